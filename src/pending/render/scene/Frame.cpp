/*
 * Draws one frame by choosing between the splash screen and the menu. With neither showing, the
 * call only counts the frame and marks drawing as in progress.
 */
#include "render/scene/Frame.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/GameTime.h"
#include "game/loop/Menu.h"
#include "game/startup/Splash.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

void Main::Draw(const GameTime&) {
    Pending();
    // The guard needs a name: an unnamed temporary would be destroyed at the end of this line
    // instead of at the end of the function.
    const ScopedValue drawing(_isDrawingOrUpdating, true);
    // Counted before the branch, so splash and menu frames are included.
    fpsCount++;
    // The splash wins when both conditions hold, so the menu waits until showSplash is false.
    if (showSplash) {
        DrawSplash();
    } else if (gameMenu()) {
        // A sprite batch has to be begun before sprites are drawn through it, hence before
        // DrawMenu().
        spriteBatch->Begin();
        DrawMenu();
    }
}

void Main::InitTargets() {
    Pending();
}

} // namespace sod
