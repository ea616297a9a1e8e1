/*
 * Takes a dig request for a player and calls Pending(), leaving the unnamed arguments unread.
 */
#include "game/mounts/MinecartDiggerHelper.h"

namespace sod {

void MinecartDiggerHelper::TryDigging(Player&, Vector2, int, int) {
    Pending();
}

} // namespace sod
