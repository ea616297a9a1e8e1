#include "game/records/RejectionMenuInfo.h"

#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

void RejectionMenuInfo::DefaultExitAction() {
    SoundEngine::PlaySound(SoundID::MenuClose);
    Main::menuMode() = MenuID::Title;
    Main::netMode = Main::kSinglePlayer;
}

} // namespace sod
