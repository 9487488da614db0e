#pragma once

#include "engine/ui/label.h"
#include "games/common/showcase.h"
#include "games/panel_hosted/plane_tunnel/planes.h"

namespace vt::plane_tunnel {

/// The hangar, in which planes are looked at, bought and chosen for the next flight.
class gameManage_main : public Component {
  public:
    Ref<Turntable> planePoint;
    Ref<Label> btnPlayText;
    Ref<Label> pieceText;
    Ref<Object> piece;  // the price with its coin
    Ref<Label> bulletCountText;
    Ref<Label> coinText;
    Ref<Object> showText;   // after a purchase
    Ref<Object> noMoneyUI;  // when the coins don't suffice
    int planeNum = 0;       // the one that is shown

    void on_started() override;

    void btnPrevious() { planePoint->previous(); }
    void btnNext() { planePoint->next(); }
    /// Flies off with a plane that is owned, else buys it.
    void btnPlay();
    void createPlane() { planePoint->show(planeNum); }

  private:
    void show_plane(int number);
    void show_owned(bool owned);
    void show_purchase();

    int coinCount = 0;  // as the shop knows it: the builder's keys change the stored one alone
};

/// Keys for who builds the game, on a desktop only: a tablet's keyboard has them too.
class addMoneyInput : public Component {
  public:
    std::string coinName = coins_key;
    int coinAddCount = 1000;
    void on_frame() override;
};

}  // namespace vt::plane_tunnel
