/*
 * Shows the packs of one bundle and slides to a neighbouring one when a button is clicked.
 * Initialize makes an item pool for each bundle and selects the first, so it must run before Show.
 * A click goes through turn, which sets the index and tells the game, to UpdateUI, which fills a
 * container from the bundle's pool. Two containers take turns: one slides in with the new items
 * while the other slides out, and ActivePackListContainer names the current one.
 */
#pragma once

#include "games/level_packs/framework/recyclable_list.h"
#include "games/level_packs/framework/screens.h"

namespace vt::level_packs {

/// A screen with the packs of one bundle at a time, which slide when the player goes to the next one. `Base`
/// is the screen of either generation.
template <class Base>
class BundleScreen : public Base {
  public:
    Ref<Label> bundleText;
    Ref<Button> leftBundleButton;
    Ref<Button> rightBundleButton;
    Ref<Rect> packListContainer;
    Ref<Rect> packListContainerClone;  // the other of the two that change places
    Ref<ScrollView> packListScrollRect;

    void Initialize() override {
        Object& waiting = ObjectPool::CreatePoolContainer(this->object());
        for (int bundle = 0; bundle < bundle_count(); ++bundle)
            packListPools.emplace_back(item_template(bundle), 1, waiting);
        previousBundleIndex = -1;
        // This calls selected(0) while ActivePackListContainer is still unset, so an override of
        // selected must not call UpdateUI, which dereferences it.
        SetBundleIndex(0);
        ActivePackListContainer = packListContainer;
    }
    void Show(bool back, bool immediate) override {
        Base::Show(back, immediate);
        UpdateUI(false);
    }
    void OnLeftButtonClicked() { turn(-1); }
    void OnRightButtonClicked() { turn(1); }

  protected:
    virtual int bundle_count() const = 0;
    virtual std::string bundle_name(int bundle) const = 0;
    /// Of the items in the list of that bundle.
    virtual ObjectTemplate item_template(int bundle) const = 0;
    /// Tells the game.
    virtual void selected(int bundle) = 0;
    /// Takes the bundle's items from the pool into the container.
    virtual void fill(int bundle, ObjectPool& items, Object& container) = 0;

    int current_bundle() const { return currentBundleIndex; }
    void UpdateUI(bool animate) {
        const Ref<Rect> other =
            ActivePackListContainer == packListContainer ? packListContainerClone : packListContainer;
        Rect& from = *ActivePackListContainer;
        // Without animation the active container is emptied and refilled in place. With it the
        // other one is the target, so the old items stay in place to slide out.
        Rect& target = animate ? *other : from;
        Object& list = target.object();
        empty(list);
        UpdateBundleHeader(animate);
        fill(currentBundleIndex, packListPools[currentBundleIndex], list);
        packListScrollRect->set_content(target);
        if (animate) slide(from, target);
        ActivePackListContainer = target;
    }

  private:
    // The count is read anew in each round, so the loop relies on ReturnObjectToPool taking the
    // object out of the list.
    static void empty(Object& list) {
        while (list.child_count() > 0) ObjectPool::ReturnObjectToPool(list.child(list.child_count() - 1));
    }
    void SetBundleIndex(int index) {
        currentBundleIndex = index;
        selected(index);
    }
    // A turn during a slide is dropped, as both containers are in use then. The new index isn't
    // checked here: UpdateBundleHeader keeps the buttons from leaving the range by disabling the
    // left one at bundle 0 and the right one at the last.
    void turn(int step) {
        if (isAnimatingContainers) return;
        previousBundleIndex = currentBundleIndex;
        SetBundleIndex(currentBundleIndex + step);
        UpdateUI(true);
    }
    void UpdateBundleHeader(bool animate) {
        leftBundleButton->set_interactable(currentBundleIndex > 0);
        rightBundleButton->set_interactable(currentBundleIndex < bundle_count() - 1);
        if (animate)
            UIAnimation::SwapText(*bundleText, bundle_name(currentBundleIndex), 0.5f);
        else
            bundleText->text = bundle_name(currentBundleIndex);
    }
    void slide(Rect& from, Rect& to) {
        constexpr float seconds = 0.5f;
        const float width = this->screen_width();
        // From bundle 0 to 1 at a width of 1000, the old list moves from 0 to -1000 and the new
        // one from 1000 to 0. Going back, both signs flip.
        const float side = currentBundleIndex >= previousBundleIndex ? width : -width;
        packListScrollRect->set_enabled(false);
        isAnimatingContainers = true;
        UIAnimation& leave = UIAnimation::PositionX(from, 0, -side, seconds);
        UIAnimation& come = UIAnimation::PositionX(to, side, 0, seconds);
        // The old list is captured by its own Ref, because ActivePackListContainer names the new
        // one as soon as UpdateUI ends. Its items go back to the pool after the slide, and turns
        // and scrolling are possible again.
        come.OnAnimationFinished = [this, left = Ref<Object>(from.object())](Object&) {
            empty(*left);
            packListScrollRect->set_enabled(true);
            isAnimatingContainers = false;
        };
        for (UIAnimation* animation : {&leave, &come}) {
            animation->style = UIAnimation::Style::EaseOut;
            animation->startOnFirstFrame = true;
            animation->Play();
        }
    }

    std::vector<ObjectPool> packListPools;  // one for each bundle
    int previousBundleIndex = -1;
    int currentBundleIndex = 0;
    bool isAnimatingContainers = false;
    Ref<Rect> ActivePackListContainer;
};

}  // namespace vt::level_packs
