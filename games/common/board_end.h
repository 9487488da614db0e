#pragma once

#include "hub/chrome_hosted/fgui_manager.h"

namespace vt {

/// Ends the view of a board when the result comes, which is after the chrome's `wait`: the board shrinks, and
/// the sound of the end is heard.
///
///     chrome.wait = 1.2f;  // the last board is seen before the result
///     chrome.lost(score);
///     put_away(board, chrome, "Lose");
void put_away(Object& board, FGUIManager& chrome, const char* sound = nullptr);

}  // namespace vt
