#pragma once

#include <vector>

#include "engine/scene/object.h"
#include "games/arcade_template/follow/grid.h"

namespace vt::follow {

/// A piece of the meadow with what stands on its blocked cells.
class TK_EnvironmentChunkVisualController : public Component {
  public:
    void UpdateObstacles(const CellMap& walkableMap, Cell indexOffset);
    void DisableSelf() { destroy(object()); }
};

/// A piece's cells, which stay when its objects have gone.
class TK_EnvironmentChunk {
  public:
    TK_EnvironmentChunk(const ChunkPlace& place, CellMap free)
        : place_(place), walkableMap_(std::move(free)) {}

    const ChunkPlace& place() const { return place_; }
    bool IsPositionInChunk(Cell position) const { return place_.has(position); }
    bool IsWalkableAt(Cell position) const { return walkableMap_.at(position - place_.offset); }

    void SetVisualContoller(TK_EnvironmentChunkVisualController& visualizer);
    Object* VisualizerObject() const { return visualizer_ ? &visualizer_->object() : nullptr; }
    void DisableVisualizer();

  private:
    ChunkPlace place_;
    CellMap walkableMap_;
    Ref<TK_EnvironmentChunkVisualController> visualizer_;
};

class TK_EnvironmentChunkBuilder : public Component {
  public:
    static constexpr int run_order = -2;

    ChunkMeasures measures;
    float obstacleNoiseScale = 100;  // cells over which obstacles come and go

    /// The piece after another; null: the first one.
    TK_EnvironmentChunk Build(const TK_EnvironmentChunk* previousChunk);

    void on_created() override;

  private:
    float noise(Cell cell) const;

    vec2 noiseOffset_{0};
};

/// The meadow as the animals know it.
class TK_EnvironmentManager : public Component {
  public:
    static constexpr int run_order = -2;

    Ref<TK_EnvironmentChunkBuilder> chunkBuilder;

    const std::vector<TK_EnvironmentChunk>& GeneratedChunks() const { return generatedChunks_; }
    void GenerateNextChunk();
    /// -1: no piece holds it.
    int GetChunkIndex(Cell position) const;
    bool IsWalkableCeil(Cell position) const;
    /// Whether there is ground to be seen; elsewhere the user's pattern shows.
    bool covers(vec3 place) const;
    Cell GetUpDir(Cell position) const;
    Cell GetRightDir(Cell position) const;
    /// Takes away the objects of the pieces before that one.
    void DisableChunks(int maxIndex);
    void Clear();

  private:
    std::vector<TK_EnvironmentChunk> generatedChunks_;
    int shown_from_ = 0;
};

}  // namespace vt::follow
