/*
 * Grows the meadow piece by piece and answers what lies on a cell. The manager keeps the pieces in
 * order of creation and has the builder derive each next one from the last; the builder picks a
 * way, works out the place and the free cells, then makes the ground object. The cells outlive
 * that object: hiding a piece moves `shown_from_` on, which `covers` heeds, while walkability and
 * directions still count hidden pieces.
 */
#include "games/arcade_template/follow/environment.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/noise.hpp>

#include "engine/scene/random.h"
#include "games/arcade_template/follow/scenery.h"

namespace vt::follow {

void TK_EnvironmentChunkVisualController::UpdateObstacles(const CellMap& walkableMap, Cell indexOffset) {
    for (const ObstaclePlace& each : obstacles_on(walkableMap))
        add_obstacle(
            object(), each.kind,
            TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos(each.cell + indexOffset));
}

void TK_EnvironmentChunk::SetVisualContoller(TK_EnvironmentChunkVisualController& visualizer) {
    visualizer_ = visualizer;
    visualizer.transform().set_local_position(
        TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos(place_.offset));
    visualizer.UpdateObstacles(walkableMap_, place_.offset);
}

void TK_EnvironmentChunk::DisableVisualizer() {
    if (visualizer_) visualizer_->DisableSelf();
    visualizer_ = nullptr;
}

void TK_EnvironmentChunkBuilder::on_created() {
    // Drawn once for the builder, so that neighbouring pieces read one continuous field.
    noiseOffset_ = {Random::real(0, 1), Random::real(0, 1)};
}

float TK_EnvironmentChunkBuilder::noise(Cell cell) const {
    // Perlin noise lies roughly between -1 and 1, which becomes 0 to 1. It is 0 at whole-number
    // points, so without the offset cell (0, 0) would give 0.5 in every game.
    return 0.5f + 0.5f * glm::perlin(vec2(cell) / obstacleNoiseScale + noiseOffset_);
}

TK_EnvironmentChunk TK_EnvironmentChunkBuilder::Build(const TK_EnvironmentChunk* previousChunk) {
    const ChunkPlace* previous = previousChunk ? &previousChunk->place() : nullptr;
    const std::vector<Cell> ways = previous ? ways_after(previous->forward) : std::vector<Cell>{up};
    const ChunkPlace place = place_after(previous, Random::pick(ways), measures);
    const TurnType turn = previous ? GetTurnType(previous->forward, place.forward) : TurnType::VerToVer;
    TK_EnvironmentChunk chunk(
        place, free_cells(place, previous, measures, [this](Cell cell) { return noise(cell); }));
    chunk.SetVisualContoller(make_ground_piece(object(), turn));
    return chunk;
}

void TK_EnvironmentManager::GenerateNextChunk() {
    // The pointer into the vector is used up inside `Build`, before the push can move the
    // elements.
    generatedChunks_.push_back(
        chunkBuilder->Build(generatedChunks_.empty() ? nullptr : &generatedChunks_.back()));
}

int TK_EnvironmentManager::GetChunkIndex(Cell position) const {
    int index =
        static_cast<int>(generatedChunks_.size()) - 1;  // pieces never overlap, and the last are asked for
    while (index >= 0 && !generatedChunks_[static_cast<std::size_t>(index)].IsPositionInChunk(position))
        --index;
    return index;
}

bool TK_EnvironmentManager::IsWalkableCeil(Cell position) const {
    const int index = GetChunkIndex(position);
    // The piece must be found first, because its cell map does not check bounds.
    return index >= 0 && generatedChunks_[static_cast<std::size_t>(index)].IsWalkableAt(position);
}

bool TK_EnvironmentManager::covers(vec3 place) const {
    // Cells are centred on whole numbers: x = 2.6 belongs to cell 3.
    const Cell cell(std::lround(place.x), std::lround(place.z));
    return std::any_of(generatedChunks_.begin() + shown_from_, generatedChunks_.end(),
                       [&](const TK_EnvironmentChunk& chunk) { return chunk.place().has(cell); });
}

Cell TK_EnvironmentManager::GetUpDir(Cell position) const {
    const int index = GetChunkIndex(position);
    return index < 0 ? up : generatedChunks_[static_cast<std::size_t>(index)].place().forward;
}

Cell TK_EnvironmentManager::GetRightDir(Cell position) const {
    const int index = GetChunkIndex(position);
    return index < 0 ? right : generatedChunks_[static_cast<std::size_t>(index)].place().right_vector();
}

void TK_EnvironmentManager::DisableChunks(int maxIndex) {
    // Goes forward only: a smaller index than before does nothing, and one beyond the number of
    // pieces would run off the vector.
    for (; shown_from_ < maxIndex; ++shown_from_)
        generatedChunks_[static_cast<std::size_t>(shown_from_)].DisableVisualizer();
}

void TK_EnvironmentManager::Clear() {
    for (const TK_EnvironmentChunk& chunk : generatedChunks_)
        if (Object* shown = chunk.VisualizerObject()) destroy_now(*shown);
    generatedChunks_.clear();
    // Must go back together with the pieces, or `covers` would start beyond the end.
    shown_from_ = 0;
}

}  // namespace vt::follow
