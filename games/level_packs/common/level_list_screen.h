#pragma once

#include <algorithm>

#include "games/level_packs/common/recyclable_list.h"
#include "games/level_packs/common/screens.h"

namespace vt::level_packs {

/// A page with the levels of one pack. `Page` is the screen of either generation.
template <class Page, class Pack, class Level>
class LevelListScreen : public Page {
  public:
    ObjectTemplate levelListItemTemplate;
    Ref<Rect> levelListContainer;
    Ref<ScrollView> levelListScrollRect;
    Ref<Label> packNameText;

  protected:
    virtual std::vector<Level*> levels_of(Pack& packInfo) = 0;
    virtual int completed_levels(Pack& packInfo) = 0;
    virtual void OnLevelListItemClicked(Pack& packInfo, Level& levelData) = 0;

    /// For another pack, begins where the player goes on; leaves the list as it is for the same one.
    void OnPackSelected(Pack& packInfo) {
        if (&packInfo == currentPackInfo) return;
        UpdateList(packInfo);
        show_next_level();
    }
    /// After progress was made.
    void Refresh() {
        if (levelListHandler) levelListHandler->Refresh();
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

    void show_next_level() {
        int row = std::min(completed_levels(*currentPackInfo),
                           static_cast<int>(currentPackInfo->levelFiles.size()) - 1);
        for (const auto& child : levelListContainer->object().children())
            if (child->name() == "list_item" && row-- == 0)
                return levelListScrollRect->show(child->template need<Rect>());
    }

    Pack* currentPackInfo = nullptr;
    std::unique_ptr<RecyclableListHandler<Level*>> levelListHandler;
};

}  // namespace vt::level_packs
