#pragma once

#include "engine/ui/build.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::snake {

/// A screen or a panel of the game. Hidden until somebody shows it.
class View : public Component {
  public:
    void show() {
        object().set_active(true);
        OnShow();
    }
    virtual void OnShow() = 0;
};

namespace K_V_ViewManager {

/// Moves a part to that height, or to that side, from where it is; the other stays.
void MoveRectY(Object& part, float y, float movingTime);
void MoveRectX(Object& part, float x, float movingTime);
/// Lets a part grow from nothing.
void ScaleRect(Object& part, float scalingTime);
void PlayClickButtonSound();

}  // namespace K_V_ViewManager

/// At once.
void put_y(Object& part, float y);
void put_x(Object& part, float x);
/// That height beyond the upper or the lower edge, past what a phone's cutouts take there.
float out_of_sight(const Object& part, float y);

/// Holds what stands along an edge; it slides in and out.
Object& add_bar(Object& view, const char* name, ui::Corner edge);
/// An icon and a number in an upper corner; the label that shows the number.
Label& add_counter(Object& bar, const char* name, const char* icon, ui::Corner corner,
                   Color tint = Color::white);
/// Opens the hub's result panel, which also records the score.
void show_result(UGUI_Settlement& panel, int score);

}  // namespace vt::snake
