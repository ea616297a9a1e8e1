/*
 * Stores the answers of menu prompts, names the active world or character, and fits the interface
 * scale to the screen around the drawing of a menu. The naming callbacks fill in shared state, the
 * pending character or the active world's file data, and then set menuMode. PreDrawMenu has to run
 * first, as PostDrawMenu works from the heights that it returns.
 */
#include "app/loop/MenuCallbacks.h"

#include "framework/graphics/SpriteFont.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/net/ServerOptions.h"
#include "game/saves/SaveLists.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "interface/elements/UserInterface.h"
#include "interface/menus/MenuControls.h"

namespace sod::Main {

void OnCharacterNamed(std::string_view text) {
    Deref(PendingPlayer()).name = Menus::Trimmed(text);
    PlayerFileData::CreateAndSave(PendingPlayer());
    // Read again after the save, so that the list shown next can hold the new character.
    LoadPlayers();
    menuMode() = MenuModes::PlayerSelect;
}

void OnWorldNamed(std::string_view text) {
    menuMode() = MenuModes::Status;
    worldName = Menus::Trimmed(text);
    const bool cloudSave = SocialAPI::Cloud && SocialAPI::Cloud->EnabledByDefault;
    ActiveWorldFileData = WorldFile::CreateMetadata(worldName, cloudSave, GameMode());
    menuMode() = MenuModes::SeedEntry;
}

std::string GetWorldNameFromPath(const std::string& text) {
    return ActiveWorldFileData && !ActiveWorldFileData->Name.empty() ? ActiveWorldFileData->Name : text;
}

std::string GetPlayerNameFromPath(const std::string& text) {
    const std::shared_ptr<PlayerFileData>& active = ActivePlayerFileData();
    return active && !active->Name.empty() ? active->Name : text;
}

MenuScaling PreDrawMenu() {
    constexpr float kDesignHeight = 900;
    const float height = ToFloat(screenHeight());
    const float scaleBefore = UIScale();
    const ScopedValue keepWanted(UIScaleWanted, UIScaleWanted);
    // A height of 1350 asks for a scale of 1.5, which returns 1350 and 900, and PostDrawMenu then
    // moves the view down by 450. A height of 720 stays at 1 and moves nothing.
    SetUIScale(SettingDontScaleMainMenuUp() ? 1 : Max(height / kDesignHeight, 1.0f));
    if (UIScale() != scaleBefore) {
        MenuUI.Recalculate();
    }
    return {screenHeight(), ToInt(Round(height / UIScale()))};
}

void PostDrawMenu(MenuScaling scaling) {
    screenPosition().Y += ToFloat(scaling.screenHeight - scaling.scaledHeight);
}

void WeGameRequireExitGame() {
    GameAskedToQuit = true;
}

void ReleaseHostAndPlayProcess() {
    tServer.reset();
}

} // namespace sod::Main
