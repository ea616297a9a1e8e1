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

bool TryOpening(const FileData* save) {
    if (save == nullptr || save->Path.empty() || OpenSaves::TryOpening(save->Path)) {
        return true;
    }
    if (Main::IsPrimaryUser()) {
        Main::statusText = save->Name + ": " + Language::GetTextValue("UI.SaveIsOpen");
        Main::menuMode() = MenuID::Error;
    } else {
        // The list says why.
        Main::menuMode() = MenuID::CharacterSelect;
    }
    return false;
}

} // namespace

bool OpenSavesForPlay(bool withWorld) {
    const std::shared_ptr<PlayerFileData> character = Main::ActivePlayerFileData();
    if (!TryOpening(character.get()) || (withWorld && !TryOpening(Main::ActiveWorldFileData.get()))) {
        return false;
    }
    // Another game may have played the character since it was chosen here.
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
