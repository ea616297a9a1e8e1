#include "game/entities/PlayerFileData.h"

#include "base/utils/Strings.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/Backups.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Reunion.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/state/FavoritesFile.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/WorldInfo.h"

namespace sod {
namespace {

constexpr const char* kEntryType = "Player";

/// For comparing paths: lower case, with forward slashes.
std::string Normalized(std::string_view path) {
    std::string result(path);
    for (char& letter : result) {
        letter = letter == '\\' ? '/' : static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    }
    return result;
}

bool IsGameActive() {
    const XNAEmberRunner* runner = XNAEmberRunner::_instance;
    return runner == nullptr || !runner->_game || runner->_game->IsActive;
}

} // namespace

PlayerFileData::PlayerFileData() : FileData(kEntryType) {}

PlayerFileData::PlayerFileData(std::string path, bool cloudSave) : FileData(kEntryType, std::move(path), cloudSave) {}

std::shared_ptr<PlayerFileData> PlayerFileData::CreateAndSave(std::shared_ptr<sod::Player> player) {
    const auto entry = std::make_shared<PlayerFileData>();
    entry->Metadata = FileMetadata::FromCurrentSettings(FileType::Player);
    entry->SetPlayer(std::move(player));
    entry->IsCloudSave = SocialAPI::Cloud && SocialAPI::Cloud->EnabledByDefault;
    entry->Path = Main::GetPlayerPathFromName(entry->Name, entry->IsCloudSave);
    FavoritesFile& favorites = entry->IsCloudSave ? Main::CloudFavoritesData : Main::LocalFavoriteData();
    favorites.ClearEntry(entry->Type, entry->GetFileName());
    Main::ActivePlayerFileData() = entry;
    sod::Player::SavePlayer(*entry, true);
    return entry;
}

void PlayerFileData::SetPlayer(std::shared_ptr<sod::Player> player) {
    _player = std::move(player);
    if (_player) {
        Name = _player->name;
    }
}

void PlayerFileData::SetAsActive() {
    sod::Player& player = Deref(_player);
    Main::ActivePlayerFileData() = std::static_pointer_cast<PlayerFileData>(shared_from_this());
    Main::player.Replace(Main::myPlayer(), _player);
    player.LocalUser = LocalUser::Active;
    if (LocalUser::Active != nullptr) {
        player.UserData = LocalUser::Active->UserId;
    }
    player.whoAmI = Main::myPlayer();
}

void PlayerFileData::MoveToCloud() {
    if (IsCloudSave || !SocialAPI::Cloud) {
        return;
    }
    const std::string localMaps = Main::PlayerPath() + "/" + GetFileName(false);
    MoveToOtherStore(Main::GetPlayerPathFromName(Name, true));
    if (!IsCloudSave) {
        return;
    }
    // The file may have been given another name there, and the maps are found by that name.
    const std::string cloudMaps = std::string(Main::CloudPlayerPath) + "/" + GetFileName(false) + "/";
    for (const std::string& map : FileUtilities::GetFiles(localMaps, "*")) {
        FileUtilities::MoveToCloud(map, cloudMaps + FileUtilities::GetFileName(map));
    }
}

void PlayerFileData::MoveToLocal() {
    if (!IsCloudSave || !SocialAPI::Cloud) {
        return;
    }
    const std::string cloudMaps = std::string(Main::CloudPlayerPath) + "/" + GetFileName(false);
    MoveToOtherStore(Main::GetPlayerPathFromName(Name, false));
    if (IsCloudSave) {
        return;
    }
    const std::string localMaps = Main::PlayerPath() + "/" + GetFileName(false) + "/";
    for (const std::string& file : SocialAPI::Cloud->GetFiles()) {
        if (MapBelongsToPath(cloudMaps, file)) {
            FileUtilities::MoveToLocal(file, localMaps + FileUtilities::GetFileName(file));
        }
    }
}

bool PlayerFileData::MapBelongsToPath(std::string_view mapPath, std::string_view filePath) {
    // Without the separator, Ann would own the maps of Anna.
    std::string folder = Normalized(mapPath);
    if (!folder.ends_with('/')) {
        folder += '/';
    }
    const std::string file = Normalized(filePath);
    return file.ends_with(".map") && file.starts_with(folder);
}

void PlayerFileData::Rename(std::string_view newName) {
    if (!_player || _player->loadStatus != 0) {
        return;
    }
    _player->name = Utils::Trimmed(newName);
    Name = _player->name;
    sod::Player::SavePlayer(*this);
}

void PlayerFileData::EraseForGood() {
    _erased = true;
    if (Path.empty()) {
        return;
    }
    std::vector<std::string> files{Path, Reunion::PathFor(Path)};
    std::ranges::copy(Backups::Of(Path, IsCloudSave), std::back_inserter(files));
    for (const std::string& file : files) {
        if (FileUtilities::Exists(file, IsCloudSave)) {
            FileUtilities::Delete(file, IsCloudSave);
        }
    }
}

void PlayerFileData::TakeBack() {
    if (!IsInOthersHands) {
        return;
    }
    const std::shared_ptr<PlayerFileData> stored = sod::Player::GetFileData(Path, IsCloudSave);
    if (stored && stored->_player->loadStatus == PlayerLoadStatus::Ok) {
        SetPlayer(stored->_player);
        SetAsActive();
        IsInOthersHands = false;
    }
}

void PlayerFileData::PreparePetProjectiles() {
    UIPetProjectile = nullptr;
    const sod::Player& player = Deref(_player);
    const Item& pet = player.miscEquips[sod::Player::miscSlotPet];
    if (player.hideMisc[0] || pet.IsAir()) {
        return;
    }
    UIPetProjectile = std::make_shared<Projectile>();
    UIPetProjectile->SetDefaults(pet.shoot);
    UIPetProjectile->isAPreviewDummy = true;
}

void PlayerFileData::UpdatePlayTimer() {
    if ((!Main::gamePaused || Main::hasFocus) && IsGameActive() && !Main::gameMenu()) {
        StartPlayTimer();
    } else {
        StopPlayTimer();
    }
}

void PlayerFileData::StartPlayTimer() {
    const std::scoped_lock lock(_timerLock);
    if (!_timer.IsRunning()) {
        _timer.Start();
    }
}

void PlayerFileData::StopPlayTimer() {
    const std::scoped_lock lock(_timerLock);
    _playTime += _timer.Elapsed();
    _timer.Reset();
}

TimeSpan PlayerFileData::GetPlayTime() const {
    const std::scoped_lock lock(_timerLock);
    return _playTime + _timer.Elapsed();
}

void PlayerFileData::SetPlayTime(TimeSpan time) {
    const std::scoped_lock lock(_timerLock);
    _playTime = time;
}

void PlayerFileData::UpdatePlayTimerAndKeepState() {
    const std::scoped_lock lock(_timerLock);
    if (_timer.IsRunning()) {
        _playTime += _timer.Elapsed();
        _timer.Restart();
    }
}

} // namespace sod
