#include "game/state/MenuState.h"

#include "content/ids/MenuID.h"
#include "game/entities/PlayerPool.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/LocalUserGameState.h"

namespace sod::Main {

bool CanPlayCreditsRoll() {
    const bool askedFor = gameMenu() ? menuMode() == MenuID::CreditsRoll : LocalPlayer().hasCreditsSceneMusicBox;
    return askedFor || CreditsRollEvent::IsEventOngoing();
}

} // namespace sod::Main
