#pragma once

#include <algorithm>
#include <cmath>

#include "engine/motion/easing.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade_template/template/coin_manager.h"
#include "games/arcade_template/template/sound_manager.h"

namespace vt::arcade_template {

/// A coin in the world: bobs and turns until it is collected, then rises and is gone. One from a pool comes
/// as new.
template <const Variant& variant>
class CoinController : public Component {
  public:
    /// Collects it, once. A game that pays for its coins itself calls it.
    void GoUp() {
        if (!std::exchange(stop_, true)) this->run(Up(), "Up");
    }

    void on_enabled() override {
        stop_ = false;
        this->run(Bounce());
    }
    void on_frame() override { this->transform().turn({0, 60 * Time::step(), 0}); }
    void on_trigger_enter(const Contact& contact) override {
        if (stop_ || !is_taken_by(contact.other)) return;
        CoinManager<variant>::Instance->AddCoins(1);
        if (variant.coin_sounds)
            SoundManager<variant>::Instance->PlaySound(SoundManager<variant>::Instance->coin);
        GoUp();
    }

  protected:
    /// Whose touch collects it and pays a coin.
    virtual bool is_taken_by(const Object& other) const {
        return !variant.coin_taker.empty() && other.tag() == variant.coin_taker;
    }

  private:
    void set_height(float height) {
        vec3 place = this->transform().position();
        place.y = height;
        this->transform().set_position(place);
    }
    Sequence Bounce() {
        constexpr float half = 0.5f, height = 0.5f;
        while (!stop_) {
            const float rest = this->transform().position().y;
            for (float t = 0; t < 2 * half && !stop_;) {
                t = std::min(t + Time::step(), 2 * half);
                set_height(rest + height * (1 - std::abs(1 - t / half)));
                co_await next_frame();
            }
        }
    }
    Sequence Up() {
        constexpr float height = 10;
        const float rest = this->transform().position().y;
        for (float t = 0; t < variant.coin_rise;) {
            t = std::min(t + Time::step(), variant.coin_rise);
            set_height(rest + height * t / variant.coin_rise);
            co_await next_frame();
        }
        park();
    }
    /// With the coin manager: what it lay on may go.
    void park() {
        Object& coin = this->object();
        if (variant.coin_ends) return destroy(coin);
        coin.set_active(false);
        coin.set_parent(&CoinManager<variant>::Instance->object());
        coin.transform().set_position(vec3(0));
    }

    bool stop_ = false;
};

}  // namespace vt::arcade_template
