/*
 * Helpers for panels: an intro that plays when a panel is enabled, texts that fit the platform,
 * and buttons that call an operation by name. A button looks up its target once, at the start, and
 * a click does nothing if none was found.
 */
#include "games/action/coin_bubble/common/panels.h"

#include <SDL_platform.h>

#include <algorithm>
#include <charconv>

#include "engine/scene/time.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "games/common/named_operations.h"

namespace vt::coin_bubble {

void DBXAnimateUI::PlayAnimation() {
    if (!introAnimation) return;
    animationTime = 0;
    isAnimating = true;
    // Shows the first pose at once, so that the panel is not seen at full size before the next
    // frame.
    introAnimation->pose(object(), 0);
}

void DBXAnimateUI::on_enabled() {
    if (playOnEnabled) PlayAnimation();
}

void DBXAnimateUI::on_frame() {
    if (!isAnimating) return;
    // Cut off at the clip's end, so the last pose is exact and the test below stops the intro.
    animationTime = std::min(animationTime + Time::real_step(), introAnimation->seconds());
    introAnimation->pose(object(), animationTime);
    isAnimating = animationTime < introAnimation->seconds();
}

void add_intro(Object& panel) {
    static const auto spring =
        std::make_shared<const Clip>(Clip(0.35f).scale({{0, 0.6f}, {0.35f, 1, ease::out_back}}));
    panel.add<DBXAnimateUI>([](DBXAnimateUI& intro) { intro.introAnimation = spring; });
}

std::string number_text(float number) {
    char text[64];
    // Writes the fewest digits that give the same float: 2 becomes "2" and 1.5 "1.5". The largest
    // float has 39 digits, so 64 are enough.
    return {text, std::to_chars(text, std::end(text), number, std::chars_format::fixed).ptr};
}

namespace {

bool is_platform(std::initializer_list<std::string_view> names) {
    return std::find(names.begin(), names.end(), SDL_GetPlatform()) != names.end();
}

}  // namespace

bool on_mobile() {
    return is_platform({"Android", "iOS"});
}

void DBXTextByPlatform::on_started() {
    Label& label = need<Label>();
    if (on_mobile())
        label.text = mobileText;
    else if (is_platform({"Windows", "Mac OS X", "Linux"}))
        label.text = computerText;
    else if (is_platform({"PlayStation 4", "Xbox One"}))
        label.text = consoleText;
}

void DBXButtonFunction::on_started() {
    targetObject = find_tagged(targetTag);
    need<Button>().on_click_do([this] { ExecuteMouseDown(); });
}

void DBXButtonFunction::ExecuteMouseDown() {
    if (targetObject) call_operation(*targetObject, mouseDownFunction, static_cast<float>(parameter));
}

}  // namespace vt::coin_bubble
