// The fields on which questions stand, one for each way to show them.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/brain/tasks/questions.h"

namespace vt::brain {

/// Shows a question's texts, each in its place.
class BrainGamesInterfacePlaceholder : public Component {
  public:
    std::vector<Ref<Label>> cells;
    /// Called when the player has seen all of it and may answer.
    std::function<void()> shown;

    virtual void StartWork(const Question& question);
    /// Ends what still goes on, and clears the field.
    virtual void StopWork();
};

/// One text; several come one after another, each for its time.
class BrainGamesFlashingNumbersInterfacePlaceholder : public BrainGamesInterfacePlaceholder {
  public:
    void StartWork(const Question& question) override;
    void StopWork() override;

  private:
    Sequence flash(std::vector<Cell> numbers, float seconds_shown);
    void show(std::string_view text);

    bool stopped_ = false;
};

/// Texts that drift about the field.
class BrainGamesMovingNumbersInterfacePlaceholder : public BrainGamesInterfacePlaceholder {
  public:
    void StartWork(const Question& question) override;
    void StopWork() override;
    void on_frame() override;

  private:
    vec2 reach() const;
    bool overlaps(std::size_t text) const;

    std::vector<vec2> directions_;
};

/// Two groups of pictures, and the operator between them.
class BrainGamesCountingPicturesInterfacePlaceholder : public BrainGamesInterfacePlaceholder {
  public:
    std::vector<Ref<Image>> pictures;  // the cells of the left group, then those of the right one
    std::vector<std::shared_ptr<const Picture>> things;

    void StartWork(const Question& question) override;
    void StopWork() override;

  private:
    void show(Image& picture, int kind) const;
};

/// Numbers in colours, each with its colour's mark.
class BrainGamesColorfulNumbersInterfacePlaceholder : public BrainGamesInterfacePlaceholder {
  public:
    std::vector<Ref<Image>> marks;

    void StartWork(const Question& question) override;
    void StopWork() override;
};
/// The mark of a colour; none for none.
std::shared_ptr<const Picture> mark_of(int color);

/// Numbers that stay, some of them lit.
class BrainGamesShiningNumbersInterfacePlaceholder : public BrainGamesInterfacePlaceholder {
  public:
    void StartWork(const Question& question) override;
    void StopWork() override;

  private:
    void light(std::size_t cell, bool lit, float alpha) const;
};

}  // namespace vt::brain
