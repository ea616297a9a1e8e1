#include "game/saves/SavesForPlay.h"

#include "content/ids/MenuID.h"
#include "content/localization/Language.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Reunion.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"

namespace sod {
namespace {

bool TryOpeningWorld() {
    const std::shared_ptr<WorldFileData>& world = Main::ActiveWorldFileData;
    if (!world || world->Path.empty() || OpenSaves::TryOpening(world->Path)) {
        return true;
    }
    Main::statusText = world->Name + ": " + Language::GetTextValue("UI.SaveIsOpen");
    Main::menuMode() = MenuID::Error;
    return false;
}

} // namespace

bool OpenSavesForPlay(bool withWorld) {
    if (withWorld && !TryOpeningWorld()) {
        return false;
    }
    // It was perhaps not saved as it was left: it may have gone back to what a host knew, or picked something up.
    ReadCharacterAgain();
    if (const std::shared_ptr<PlayerFileData> stored = Main::ActivePlayerFileData(); stored && !stored->Path.empty()) {
        Reunion::ForgetWhatIsUndone(*stored);
    }
    return true;
}

void ReadCharacterAgain() {
    const std::shared_ptr<PlayerFileData> character = Main::ActivePlayerFileData();
    if (!character || character->Path.empty() || !FileUtilities::Exists(character->Path, character->IsCloudSave)) {
        return;
    }
    const auto stored = Player::GetFileData(character->Path, character->IsCloudSave);
    if (stored && stored->Player()->loadStatus == PlayerLoadStatus::Ok) {
        stored->SetAsActive();
    }
}

} // namespace sod
