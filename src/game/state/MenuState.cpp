#include "game/state/MenuState.h"

#include "features/events/CreditsRollEvent.h"
#include "game/state/LocalUserGameState.h"
#include "player/PlayerPool.h"

namespace sod::Main {

bool CanPlayCreditsRoll() {
    const bool askedFor = gameMenu() ? menuMode() == MenuID::CreditsRoll : LocalPlayer().hasCreditsSceneMusicBox;
    return askedFor || CreditsRollEvent::IsEventOngoing();
}

} // namespace sod::Main
