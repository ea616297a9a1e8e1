/*
 * Plays the closing sound, returns to the title menu and resets the net mode, so the title does
 * not keep a multiplayer state.
 */
#include "unwired/interface/menus/RejectionMenuInfo.h"

#include "content/ids/MenuID.h"
#include "content/ids/SoundKinds.h"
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
