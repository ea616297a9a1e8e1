/*
 * Combines the scene's monolith flag with the local player's sight flag, read afresh at each call;
 * either one suffices.
 */
#include "game/world/framing/InvisibleBlocks.h"

#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"

namespace sod::Main {

bool ShouldShowInvisibleWalls() {
    return sceneMetrics().EchoMonolith || player[myPlayer()].CanSeeInvisibleBlocks;
}

} // namespace sod::Main
