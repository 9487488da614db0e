#pragma once

#include <optional>

#include "engine/draw/sprite.h"
#include "engine/model/model.h"
#include "games/common/shop.h"
#include "games/common/showcase.h"

namespace vt {

/// Whether the models stand side by side or around a ring.
enum class ScrollerStyle { Line, Circle };

/// A row of models on a card that is swiped: the one in the middle is larger, turns, and can be bought or
/// chosen. It stands beside a `Showcase`, whose card takes the finger. `add_character_selection` builds the
/// whole screen around it.
class CharacterScroller : public Component {
  public:
    /// Makes the copy that stands in the row.
    using Copy = std::function<Object&()>;

    const Shop* shop = nullptr;
    std::vector<Copy> characters;  // in the order of the shop's goods

    float minScale = 1;
    float maxScale = 1.5f;
    float characterSpace = 3;
    float apart = 1;              // characterSpaces between neighbours in the line
    float moveForwardAmount = 2;  // along the stage's z axis
    float swipeThresholdX = 5;    // pixels
    float rotateSpeed = 30;       // degrees a second
    float snapTime = 0.3f;
    float resetRotateSpeed = 180;
    float scrollSpeedFactor = 0.25f;
    ScrollerStyle scrollerStyle = ScrollerStyle::Line;
    float characterScrollerRadius = 100;
    vec3 centerPoint{0};  // on the stage
    vec3 originalScale{1};
    vec3 originalRotation{0};
    Color lockColor = Color::white;  // tints what isn't owned yet

    Ref<Label> totalCoins;
    Ref<Label> priceText;
    Ref<Image> priceImg;
    Ref<Button> selectButon;
    Ref<Button> unlockButton;
    Ref<Button> lockButton;  // in place of the one to unlock when the coins don't suffice

    std::vector<Ref<Object>> listCharacter;
    Ref<Object> currentCharacter;
    Ref<Object> lastCurrentCharacter;  // the one before the last snap

    virtual void UnlockCharacter();
    virtual void SelectCharacter();

    void StartRotateCurrentCharacter();
    void StopRotateCurrentCharacter(bool resetRotation = false);
    void MoveAndScale(Transform& character, vec3 move);
    void MoveAndScaleCircleVer(Transform& character, int number);
    Object& FindCharacterNearestToCenter() const;
    Object& FindCharacterNearestToCenterCircleVer() const;
    /// The number of the one in the middle.
    int current() const;

    void on_enabled() override;
    void on_started() override;
    void on_frame() override;
    void on_pointer_down(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;

  protected:
    virtual void play_tick();
    virtual void play_unlock();

  private:
    /// A model or a sprite of a copy.
    struct Painted {
        Ref<Component> part;
        Color* tint;  // the part's
        Color own;    // as it was made
    };
    template <class Part>
    static void remember(const Object& copy, std::vector<Painted>& parts) {
        for (Part* part : copy.all_in_children<Part>(true)) parts.push_back({part, &part->tint, part->tint});
    }

    bool in_circle() const { return scrollerStyle == ScrollerStyle::Circle; }
    void place_characters(int first);
    void move_all(float by);
    void turn_ring(float by);
    void follow_finger();
    void swipe(float dx, float seconds);
    void snap();
    void show_price();
    void show_buttons();
    void paint(int character);
    void spin_again();
    Sequence SnapAndRotate(float snapDistance);
    Sequence SnapAndRotateCircleVer();
    Sequence CRRotateCharacter(Ref<Object> character);
    Sequence CRResetCharacterRotation(Ref<Object> character);

    std::vector<std::vector<Painted>> painted_;
    Ref<SequenceRun> spin_;
    bool isCurrentCharacterRotating = false;
    bool hasMoved = false;
    float characterAngleSpace = 1;  // radians
    float currentAngle = 0;
    std::optional<int> finger_;
    bool lifted_ = false;
    float startPos = 0, endPos = 0;  // pixels
    double startTime = 0;
};

}  // namespace vt
