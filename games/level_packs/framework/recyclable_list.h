#pragma once

#include <any>
#include <functional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "games/level_packs/framework/object_pool.h"
#include "games/level_packs/framework/ui_behaviour.h"

namespace vt::level_packs {

/// An entry of a list. A press on its button is told with its place and its data.
class ClickableListItem : public UIBehaviour {
  public:
    int Index = 0;
    std::any Data;
    std::function<void(int index, const std::any& data)> OnListItemClicked;

    Button* UIButton() const { return get<Button>(); }

    void on_started() override;

  private:
    void clicked() const;
};

/// One of the views that a long list hands from row to row. T is copied: let it be small, a pointer say.
template <class T>
class RecyclableListItem : public ClickableListItem {
  public:
    /// Once in its life.
    virtual void Initialize(const T& dataObject) = 0;
    /// For each row that it is given.
    virtual void Setup(const T& dataObject) = 0;
    /// It was taken off its row.
    virtual void Removed() = 0;
};

/// The rows of a scrolling list, of which only those in view have something to show. Several may stand in a
/// line: how, the layout of the container says.
class RecyclableRows {
  public:
    struct View {
        std::function<void(Object& view, int row, bool instantiated)> show;
        std::function<void(Object& view, int row)> refresh;
        std::function<void(Object& view)> removed;
    };

    RecyclableRows(ObjectTemplate listItemTemplate, Rect& listContainer, ScrollView& listScrollRect,
                   View view);

    void Setup(int count);
    void Update(int count);
    void Refresh();
    vec2 ListItemSize() const { return size; }

  private:
    bool visible(int row) const;
    bool exists(int row) const { return row >= 0 && row < count; }
    float top(int row) const;  // below the content's upper edge
    void scrolled();
    void reset();
    void synchronise();
    void lay_out();
    int fill(int start, int step);
    void recycle();
    void jump();
    void add_row(int row);
    void remove_row(Object& placeholder);

    View view;
    Ref<Rect> listContainer;
    Ref<ScrollView> listScrollRect;
    ObjectPool listItemPool;
    std::vector<Ref<Rect>> listItemPlaceholders;
    vec2 size{0};
    int count = 0;
    int topItemIndex = 0;
    int bottomItemIndex = 0;
};

/// A list of data of one type in a scrolling view:
///
///     list_ = std::make_unique<RecyclableListHandler<LevelData*>>(levels, make_item, container, scroll);
///     list_->OnListItemClicked = [this](int, LevelData* level) { play(*level); };
///     list_->Setup();
///
/// The template makes objects with a RecyclableListItem<T>; their size gives the rows theirs.
template <class T>
class RecyclableListHandler {
  public:
    RecyclableListHandler(std::vector<T> dataObjects, ObjectTemplate listItemTemplate, Rect& listContainer,
                          ScrollView& listScrollRect)
        : dataObjects(std::move(dataObjects)),
          rows(std::move(listItemTemplate), listContainer, listScrollRect,
               {.show = [this](Object& view, int row, bool made) { show(item_of(view), row, made); },
                .refresh = [this](Object& view, int row) { item_of(view).Setup(this->dataObjects[row]); },
                .removed = [](Object& view) { item_of(view).Removed(); }}) {}
    RecyclableListHandler(const RecyclableListHandler&) = delete;
    RecyclableListHandler& operator=(const RecyclableListHandler&) = delete;

    std::function<void(RecyclableListItem<T>& item)> OnListItemCreated;
    std::function<void(int index, const T& dataObject)> OnListItemClicked;

    /// Once.
    void Setup() { rows.Setup(static_cast<int>(dataObjects.size())); }
    /// Other data, from the top.
    void UpdateDataObjects(std::vector<T> newDataObjects) {
        dataObjects = std::move(newDataObjects);
        rows.Update(static_cast<int>(dataObjects.size()));
    }
    /// Sets up anew what is in view.
    void Refresh() { rows.Refresh(); }
    vec2 ListItemSize() const { return rows.ListItemSize(); }

  private:
    static RecyclableListItem<T>& item_of(Object& view) { return view.need<RecyclableListItem<T>>(); }

    void show(RecyclableListItem<T>& item, int row, bool made) {
        const T& dataObject = dataObjects[row];
        item.Index = row;
        if (OnListItemClicked) {
            item.Data = dataObject;
            item.OnListItemClicked = [this](int index, const std::any& data) {
                OnListItemClicked(index, std::any_cast<const T&>(data));
            };
        }
        if (made && OnListItemCreated) OnListItemCreated(item);
        if (made) item.Initialize(dataObject);
        item.Setup(dataObject);
    }

    std::vector<T> dataObjects;
    RecyclableRows rows;
};

using ShuntboxClickableListItem = ClickableListItem;
using LinePuzzleGame_ClickableListItem = ClickableListItem;
template <class T>
using ShuntboxRecyclableListItem = RecyclableListItem<T>;
template <class T>
using LinePuzzleGame_RecyclableListItem = RecyclableListItem<T>;
template <class T>
using ShuntboxRecyclableListHandler = RecyclableListHandler<T>;
template <class T>
using LinePuzzleGame_RecyclableListHandler = RecyclableListHandler<T>;

}  // namespace vt::level_packs
