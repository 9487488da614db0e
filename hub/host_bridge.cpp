#include "hub/host_bridge.h"

#include <utility>

#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/platform/host.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int frames_to_load = 30;  // then the new run has asked for what it shares with the last one

/// A number as the log shows it: "0", "1", "0.5".
std::string plain(float number) {
    std::string text = std::to_string(number);
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    return text;
}

void set_time_and_volume(float value) {
    Time::set_scale(value);
    log_info("timeScale参数接收：" + plain(Time::own_scale()));
    Sound::set_volume(value);
    log_info("volume参数接收：" + plain(Sound::volume()));
}

}  // namespace

void GantryOrAndroid::on_created() {
    MonoSingleton::on_created();
    if (all_of<GantryOrAndroid>().size() == 1) object().survive_scenes();
}

void GantryOrAndroid::on_frame() {
    if (++frames_of_run_ == frames_to_load) ResourceManager::GetInstance().forget_unloaded();
    if (Input::pressed("0")) AndroidCommon("");
    if (Input::pressed("q")) GameStopOrPlay("0");
    if (Input::pressed("w")) GameStopOrPlay("1");
    if (Input::pressed("z")) Scenes::load("Main");
}

void GantryOrAndroid::receive(const std::string& message, const std::string& argument) {
    // The first bridge, not the instance: a second one takes the registration over and ends with its scene.
    const Ref<GantryOrAndroid> bridge = first_of<GantryOrAndroid>();
    try {
        if (message == "ReceiveGameConfigMessage")
            bridge->ReceiveGameConfigMessage(argument);
        else if (message == "GameStopOrPlay")
            bridge->GameStopOrPlay(argument);
        else if (message == "AndroidCommon")
            bridge->AndroidCommon(argument);
        else
            log_error("there is no message \"" + message + "\"");
    } catch (const std::exception& failure) {
        log_error(message + " failed: " + failure.what());
    }
}

void GantryOrAndroid::GameStopOrPlay(const std::string& str) {
    log_info("Android传来参数接收：" + str);
    // The scale that the game set: time goes on standing behind a game's own pause window.
    if (str == "0" && Time::own_scale() == 1) {
        set_time_and_volume(0);
        silenced_ = true;
    } else if (str == "1" && Time::own_scale() == 0) {
        set_time_and_volume(1);
        silenced_ = false;
    } else if (str == "1" && std::exchange(silenced_, false)) {
        Sound::set_volume(1);  // the game has set time going by itself meanwhile, which leaves it silent
    }
    log_info("参数接收结束");
}

void GantryOrAndroid::AndroidCommon(const std::string& str) {
    const std::string record = PlayerDatManager::GetInstance().ReadGameDate();
    log_info("调用Androi暴露方法成功:" + str + "   分数集合数据:" + record);
    try {
        Host::current().call("gantryCallAndroid", {record});
    } catch (const std::exception& failure) {
        log_info(failure.what());
    }
}

void GantryOrAndroid::gantryUploadAndroid(const std::string& str) {
    log_info("调用原始量化 暴露方法:" + str);
    try {
        Host::current().call("gantryUploadAndroid", {"user/add_hyperopia_quantitative_log", "post", str});
    } catch (const std::exception& failure) {
        log_info(failure.what());
    }
}

}  // namespace vt
