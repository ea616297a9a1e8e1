#include "game/world/framing/InvisibleBlocks.h"

#include "game/player/Player.h"
#include "game/player/PlayerPool.h"
#include "game/player/simulation/SceneMetrics.h"
#include "game/state/LocalUserGameState.h"

namespace sod::Main {

bool ShouldShowInvisibleWalls() {
    return sceneMetrics().EchoMonolith || player[myPlayer()].CanSeeInvisibleBlocks;
}

} // namespace sod::Main
