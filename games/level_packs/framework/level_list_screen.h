#pragma once

#include "games/level_packs/framework/recyclable_list.h"
#include "games/level_packs/framework/screens.h"

namespace vt::level_packs {

/// A screen with the levels of one pack. `Base` is the screen of either generation.
template <class Base, class Pack, class Level>
class LevelListScreen : public Base {
  public:
    ObjectTemplate levelListItemTemplate;
    Ref<Rect> levelListContainer;
    Ref<ScrollView> levelListScrollRect;
    Ref<Label> packNameText;

    /// What is in view may have changed: levels were completed, others opened.
    void Show(bool back, bool immediate) override {
        Base::Show(back, immediate);
        if (levelListHandler) levelListHandler->Refresh();
    }

  protected:
    virtual std::vector<Level*> levels_of(Pack& packInfo) = 0;
    virtual void OnLevelListItemClicked(Pack& packInfo, Level& levelData) = 0;

    /// Leaves the list as it is for the same pack.
    void OnPackSelected(Pack& packInfo) {
        if (&packInfo != currentPackInfo) UpdateList(packInfo);
    }

  private:
    void UpdateList(Pack& packInfo) {
        currentPackInfo = &packInfo;
        packNameText->text = packInfo.packName;
        if (levelListHandler) return levelListHandler->UpdateDataObjects(levels_of(packInfo));
        levelListHandler = std::make_unique<RecyclableListHandler<Level*>>(
            levels_of(packInfo), levelListItemTemplate, *levelListContainer, *levelListScrollRect);
        levelListHandler->OnListItemClicked = [this](int, Level* level) {
            OnLevelListItemClicked(*currentPackInfo, *level);
        };
        levelListHandler->Setup();
    }

    Pack* currentPackInfo = nullptr;
    std::unique_ptr<RecyclableListHandler<Level*>> levelListHandler;
};

}  // namespace vt::level_packs
