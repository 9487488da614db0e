/*
 * Moves the plane's holder frame by frame: forward, around the axis while a side is held, and
 * firing while that is held and ammunition is left. Buttons and keys only set flags, which
 * on_frame() acts on. begin() has to run first, since it fetches the manager, the sounds and the
 * muzzles. Once gameOver() has set gameOverDO, frames and contacts change nothing more.
 */
#include "games/panel_hosted/plane_tunnel/player.h"

#include "engine/input/input.h"
#include "engine/motion/easing.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/plane_tunnel/manager.h"
#include "games/panel_hosted/plane_tunnel/shots.h"
#include "games/panel_hosted/plane_tunnel/view.h"
#include "hub/game.h"

namespace vt::plane_tunnel {

void playerControl::begin() {
    gm = find_tagged("gameManage")->need<gameManage>();
    sr = gm->need<soundResources>();
    for (Object* muzzle : all_tagged("firePoint")) firePoint.emplace_back(muzzle);
    // Copies what was set up before, so bulletCount and speed need their final values by now.
    bulletCountTemp = bulletCount;
    speedTemp = speed;
    distTemp = transform().position().z + speedAddDist;
}

void playerControl::on_frame() {
    if (gameOverDO) return;
    fly();
    if (slideDO) turn();
    if (fireDO && Time::now() > timeTemp && bulletCountTemp > 0) fire();
    read_keys();
}

void playerControl::fly() {
    transform().move_local({0, 0, speed * Time::step()});
    const float z = transform().position().z;
    if (z <= distTemp || speed >= top_speed) return;
    speed += speedAdd;
    distTemp = z + speedAddDist;
}

void playerControl::turn() {
    // Eases towards full speed from the 0 that slide() sets, so a roll starts softly.
    speedRotateTemp = smooth_damp(speedRotateTemp, speedRotate, velocity, smoothTime, Time::step());
    transform().turn({0, 0, roll() * Time::step()});
}

void playerControl::fire() {
    for (std::size_t i = 0; i < 2; ++i) {
        const Transform& muzzle = firePoint.at(i)->transform();
        flash_at(object(), muzzle);
        // Shots gain what the plane has gained since the start: at speed 20 after a start at 12
        // they fly 8 faster, and so keep their lead.
        make_bullet(muzzle, speed - speedTemp);
    }
    bulletCountTemp -= 1;
    timeTemp = Time::now() + fireCD;
    gm->show_ammunition(bulletCountTemp);
    sr->play("fire");
}

void playerControl::read_keys() {
    if (Input::pressed("a"))
        slideL();
    else if (Input::pressed("d"))
        slideR();
    else if (Input::released("d") || Input::released("a"))
        slideOff();
    if (Input::pressed("space")) fireOn();
    if (Input::released("space")) fireOff();
}

void playerControl::slide(int way) {
    // Pressing the same way again keeps the speed built up so far; a new way starts from 0.
    if (slideDO && fangxiang == way) return;
    slideDO = true;
    fangxiang = way;
    speedRotateTemp = 0;
}

void playerControl::slideOff() {
    slideDO = false;
    speedRotateTemp = 0;
}

void playerControl::fireOn() {
    fireDO = true;
    timeTemp = Time::now() + fireCD;
}

void playerControl::on_trigger_enter(const Contact& contact) {
    if (gameOverDO) return;
    const std::string& tag = contact.other.tag();
    if (tag == "zhangai" || tag == "zhangaiDestroy") {
        show_culprit(contact.other);
        return gameOver();
    }
    if (tag == "coin")
        gm->coinAdd();
    else if (tag == "bulletObj")
        gm->show_ammunition(bulletCountTemp += 50);
    else
        return;
    take(contact.other);
}

void playerControl::take(Object& thing) {
    show_pickup(thing.transform().position(), {0, 0, speed});
    destroy(thing);
    sr->play("coin");
}

void playerControl::gameOver() {
    gameOverDO = true;
    Object& plane = object().at("plane");
    show_crash(plane.transform().position() + vec3(0, 0, -0.5f));
    plane.set_active(false);
    hub::play("Explosion");
    // Runs on the holder, which stays active while the plane is switched off.
    run(crash());
}

Sequence playerControl::crash() {
    find_tagged("camera")->at("Main Camera").need<cameraJump>().camera_jump();
    co_await seconds(0.5f);
    gm->gameOver();
}

}  // namespace vt::plane_tunnel
