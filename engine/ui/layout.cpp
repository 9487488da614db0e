/*
 * Arranges the active children of an object in a row, a column or a grid. Both layouts first
 * settle the children's sizes and their own, then read their own edges and put each child in its
 * place; the edges are only right after the size is set. Sizes and positions are written only
 * where they change, so arranging again without a change moves nothing.
 */
#include "engine/ui/layout.h"

#include <algorithm>

namespace vt {

const std::vector<Rect*>& UiLayout::parts() {
    // The list is filled anew at each call, so the reference handed out holds only the children of
    // the latest one.
    parts_.clear();
    for (const auto& child : object().children())
        if (child->active_self())
            if (Rect* rect = child->get<Rect>(); rect && !rect->floats) parts_.push_back(rect);
    return parts_;
}

void UiLayout::put(Rect& child, vec2 low) {
    // Positions are those of the pivot: a child of 100 by 40 with its pivot in the middle and its
    // lower left at (0, 0) stands at (50, 20).
    const vec2 pivot = low + child.size() * child.pivot();
    Transform& place = child.transform();
    if (vec2(place.local_position()) == pivot) return;
    child.refresh();
    place.set_local_position(vec3(pivot, place.local_position().z));
}

void Stack::arrange() {
    const auto& children = parts();
    Rect& own = need<Rect>();
    // Indices of x and y, so that one code serves rows and columns.
    const int along = column ? 1 : 0;
    const int across = 1 - along;
    // Without children there are no gaps; the count less one would wrap round to a huge number.
    float length = children.empty() ? 0 : gap * static_cast<float>(children.size() - 1);
    float widest = 0;
    const vec2 low_padding(padding.x, padding.y);
    const vec2 high_padding(padding.z, padding.w);
    const vec2 room = own.size() - low_padding - high_padding;
    // What is left after the gaps, in equal parts: 320 units with two gaps of 10 give three
    // children 100 each.
    const float share =
        (room[along] - length) / static_cast<float>(std::max<std::size_t>(children.size(), 1));
    for (Rect* child : children) {
        vec2 size = child->size();
        if (fills) size[along] = share;
        if (stretch) size[across] = room[across];
        if (size != child->size()) child->set_size(size);
        length += child->size()[along];
        widest = std::max(widest, child->size()[across]);
    }
    vec2 size = own.size();
    if (hug) size[along] = length + low_padding[along] + high_padding[along];
    if (hug_across) size[across] = widest + low_padding[across] + high_padding[across];
    if (size != own.size()) own.set_size(size);
    const vec2 low = own.low() + low_padding;
    const vec2 high = own.high() - high_padding;
    // Nothing is left over when the stack hugs its children. It is negative when they don't fit,
    // and they then stick out according to justify.
    const float spare = high[along] - low[along] - length;
    float pen = column ? high.y - spare * justify : low.x + spare * justify;
    for (Rect* child : children) {
        const vec2 size = child->size();
        vec2 at;
        at[across] = low[across] + (high[across] - low[across] - size[across]) * align;
        // In a column the pen is at the child's upper edge, so it goes down first. From 300,
        // children of 50 with a gap of 10 begin at 250 and 190.
        if (column) pen -= size.y;
        at[along] = pen;
        pen += column ? -gap : size.x + gap;
        put(*child, at);
    }
}

void Grid::arrange() {
    const auto& children = parts();
    Rect& own = need<Rect>();
    const vec2 step = cell + gap;
    const float width = own.size().x - padding.x - padding.z;
    // The last column needs no gap, so one is added to the width: cells of 100 with gaps of 10 fit
    // three times into 320. The 0.01 makes up for rounding.
    const int fitting = std::max(1, static_cast<int>((width + gap.x + 0.01f) / step.x));
    const int across = columns > 0 ? columns : fitting;
    const int count = static_cast<int>(children.size());
    // Rounded up: seven children in three columns take three rows.
    const int rows = (count + across - 1) / across;
    // A single row that isn't full counts only its own cells, so that align moves what is really
    // there.
    const int filled = std::min(across, std::max(count, 1));
    const vec2 block = vec2(filled, rows) * step - gap;
    if (hug) {
        // Without children the block's height is minus one gap, which must not eat into the
        // padding.
        const vec2 size(own.size().x, std::max(block.y, 0.0f) + padding.y + padding.w);
        if (size != own.size()) own.set_size(size);
    }
    const float left = own.low().x + padding.x + (width - block.x) * align;
    const float spare = own.size().y - padding.y - padding.w - block.y;
    const float top = own.high().y - padding.w - (centre_rows && !hug ? spare / 2 : 0);
    for (int i = 0; i < count; ++i) {
        // Rows are filled from the left and go down from the top: with three columns, child 5 is
        // in the last column of the second row.
        const vec2 low(left + static_cast<float>(i % across) * step.x,
                       top - static_cast<float>(i / across) * step.y - cell.y);
        Rect& child = *children[i];
        if (child.size() != cell) child.set_size(cell);
        put(child, low);
    }
}

}  // namespace vt
