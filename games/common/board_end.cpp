/*
 * Shrinks a board once the chrome's wait is over.
 */
#include "games/common/board_end.h"

#include "engine/motion/tween.h"
#include "hub/game.h"

namespace vt {

void put_away(Object& board, FGUIManager& chrome, const char* sound) {
    // The board may be destroyed during the wait, so a Ref is kept and asked first.
    chrome.delay("Board", chrome.wait, [board = Ref<Object>(board), sound] {
        if (sound) hub::play(sound);
        if (board) scale_to(*board, 0, 0.3f).ease(ease::in_back);
    });
}

}  // namespace vt
