/*
 * Takes a boss bar's placement and texture without dereferencing the texture pointer.
 */
#include "gui/hud/GUIBossBar.h"

namespace sod {

void GUIBossBar::Draw(float, float, Texture2D*, Rectangle, float, float) {
    Pending();
}

} // namespace sod
