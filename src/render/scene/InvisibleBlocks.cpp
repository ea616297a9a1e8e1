/*
 * Decides whether hidden blocks show: either the scene's EchoMonolith or the local player's own
 * sight is enough.
 */
#include "render/scene/InvisibleBlocks.h"

#include "game/state/LocalUserGameState.h"
#include "player/Player.h"
#include "player/PlayerPool.h"
#include "player/simulation/SceneMetrics.h"

namespace sod::Main {

bool ShouldShowInvisibleWalls() {
    return SceneMetrics().EchoMonolith || player[myPlayer()].CanSeeInvisibleBlocks;
}

} // namespace sod::Main
