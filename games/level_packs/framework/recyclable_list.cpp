/*
 * Shows a long list with few views. Each row has an empty placeholder that gives it its place, and
 * only placeholders in view hold an item from the pool. Scrolling first takes items off rows that
 * have left the view, then fills the rows that came in at both ends. topItemIndex and
 * bottomItemIndex bound the filled rows, and each pass starts from them.
 */
#include "games/level_packs/framework/recyclable_list.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/ui/canvas.h"
#include "engine/ui/make_part.h"

namespace vt::level_packs {

void ClickableListItem::on_started() {
    // The handler is looked up at each press, so it can be set or replaced after this.
    if (Button* button = UIButton())
        button->on_click_do([this] { clicked(); });
    else
        log_error("[ClickableListItem] " + object().name() + " has no button");
}

void ClickableListItem::clicked() const {
    // A copy: the handler may take this item off its row.
    const auto handler = OnListItemClicked;
    // Data is copied too, since giving this item to another row overwrites it.
    if (handler)
        handler(Index, std::any(Data));
    else
        log_warning("[ClickableListItem] OnListItemClicked has not been set on object " + object().name());
}

RecyclableRows::RecyclableRows(ObjectTemplate listItemTemplate, Rect& listContainer,
                               ScrollView& listScrollRect, View view)
    : view(std::move(view)),
      listContainer(listContainer),
      listScrollRect(listScrollRect),
      listItemPool(listItemTemplate, 0, ObjectPool::CreatePoolContainer(listContainer.object())) {
    // Made only to measure an item, then destroyed with its container. The template is copied into
    // the pool above, not moved, because it is still needed here.
    Object& sample = listItemTemplate(ObjectPool::CreatePoolContainer(listContainer.object(), "sample"));
    size = sample.need<Rect>().size();
    destroy(*sample.parent());
}

// Call it once: a second call would add a second scroll handler.
void RecyclableRows::Setup(int count) {
    listScrollRect->changed += [this] { scrolled(); };
    Update(count);
}

void RecyclableRows::Update(int new_count) {
    count = new_count;
    synchronise();
    reset();
}

void RecyclableRows::lay_out() {
    if (Canvas* canvas = listContainer->object().get_in_parents<Canvas>()) canvas->lay_out();
}

// Placeholders are never destroyed. When the list shrinks, those past count are switched off and
// wait for it to grow again.
void RecyclableRows::synchronise() {
    while (static_cast<int>(listItemPlaceholders.size()) < count)
        listItemPlaceholders.emplace_back(ui::make<Rect>(listContainer->object(), "list_item", size).part());
    for (int i = 0; i < static_cast<int>(listItemPlaceholders.size()); ++i)
        listItemPlaceholders[i]->object().set_active(i < count);
}

void RecyclableRows::reset() {
    listScrollRect->set_offset(0);
    for (const Ref<Rect>& placeholder : listItemPlaceholders) remove_row(placeholder->object());
    // Must come before fill, which decides by the placeholders' positions what is in view.
    lay_out();
    topItemIndex = 0;
    bottomItemIndex = fill(0, 1);
}

void RecyclableRows::scrolled() {
    // Goes first, so that the items it frees can serve the rows that fill adds.
    recycle();
    topItemIndex = fill(topItemIndex, -1);
    bottomItemIndex = fill(bottomItemIndex, 1);
}

// Y grows upwards: with the content's edge at 0, a row at -150 that reaches 50 above its own
// origin gives 0 + 150 - 50 = 100.
float RecyclableRows::top(int row) const {
    const Rect& rect = *listItemPlaceholders[row];
    return listContainer->high().y - rect.transform().local_position().y - rect.high().y;
}

bool RecyclableRows::visible(int row) const {
    const float above = top(row);
    const float offset = listScrollRect->offset();
    return above + size.y > offset && above < offset + listScrollRect->need<Rect>().size().y;
}

// Walks from start until a row is out of view and returns the last one in view, or start itself if
// there is none. With rows 100 high, a view of 250 and offset 0, fill(0, 1) fills rows 0 to 2 and
// returns 2.
int RecyclableRows::fill(int start, int step) {
    int last = start;
    for (int row = start; exists(row) && visible(row); row += step) {
        if (listItemPlaceholders[row]->object().child_count() == 0) add_row(row);
        last = row;
    }
    return last;
}

void RecyclableRows::recycle() {
    if (count == 0) return;
    const int bottom = bottomItemIndex;
    for (int row = topItemIndex; row <= bottom && !visible(row); ++row) {
        Object& placeholder = listItemPlaceholders[row]->object();
        if (placeholder.child_count() == 0) continue;
        remove_row(placeholder);
        ++topItemIndex;
    }
    for (int row = bottomItemIndex; row >= topItemIndex && !visible(row); --row) {
        Object& placeholder = listItemPlaceholders[row]->object();
        if (placeholder.child_count() == 0) continue;
        remove_row(placeholder);
        --bottomItemIndex;
    }
    // The indices cross when every filled row has left the view, as after a long scroll in one go.
    if (topItemIndex > bottomItemIndex) jump();
}

// Looks for one row in view, from which scrolled() then fills both ways. If rows 0 to 2 of height
// 100 were filled and the offset becomes 1000, it starts at row 3, goes down and stops at row 10,
// since row 9 ends exactly at the edge.
void RecyclableRows::jump() {
    const int start = topItemIndex < count ? topItemIndex : bottomItemIndex;
    const int step = listScrollRect->offset() > top(start) ? 1 : -1;
    for (int row = start; exists(row); row += step) {
        if (!visible(row)) continue;
        topItemIndex = bottomItemIndex = row;
        return;
    }
}

void RecyclableRows::add_row(int row) {
    bool instantiated = false;
    Object& item = listItemPool.GetObject(listItemPlaceholders[row]->object(), instantiated);
    // An item that was used before may still have another position.
    item.need<Rect>().set_position({0, 0});
    view.show(item, row, instantiated);
}

void RecyclableRows::remove_row(Object& placeholder) {
    if (placeholder.child_count() != 1) return;
    // Taken before the return, which moves the item out of the placeholder. By the time removed is
    // told, the item is already back in the pool.
    Object& item = placeholder.child(0);
    ObjectPool::ReturnObjectToPool(item);
    view.removed(item);
}

void RecyclableRows::Refresh() {
    // The check against count keeps an empty list out, whose indices are both 0.
    for (int row = std::max(topItemIndex, 0); row <= bottomItemIndex && row < count; ++row) {
        const Object& placeholder = listItemPlaceholders[row]->object();
        if (placeholder.child_count() == 1) view.refresh(placeholder.child(0), row);
    }
}

}  // namespace vt::level_packs
