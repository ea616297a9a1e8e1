// Loading a character for the list, and putting right what its file should not have held.

#include "content/ids/ItemID.h"
#include "content/ids/PlayerIDs.h"
#include "engine/Resources.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/FileUtilities.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/saves/RestoredSaves.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/legacy/LegacyPlayers.h"

namespace sod {
namespace {

constexpr int kFirstAccessorySlot = Player::SupportedSlotsArmor;
constexpr int kAccessorySlotsEnd = Player::SupportedSlotSets;
constexpr int kLavaCharmTime = 420;
/// What a new character has.
constexpr int kLeastGreatestLife = 100;

constexpr Array kLavaCharms{ItemID::LavaCharm,       ItemID::LavaWaders,  ItemID::LavaSkull,
                            ItemID::MoltenSkullRose, ItemID::MoltenCharm, ItemID::HavensparkBoots};
constexpr Array kHorseshoes{ItemID::LuckyHorseshoe, ItemID::ObsidianHorseshoe, ItemID::BlueHorseshoeBalloon,
                            ItemID::WhiteHorseshoeBalloon, ItemID::YellowHorseshoeBalloon};

using LegacyReader = bool (*)(const std::string& playerPath, PlayerFileData& playerFileData);

void FixLoadedData_Items(std::span<Item> items) {
    for (Item& item : items) {
        item.FixAgainstExploit();
    }
}

/// Grants at once the protections that a character may need in its very first tick.
void LoadPlayer_LastMinuteFixes(Player& newPlayer) {
    newPlayer.skinVariant = Clamp(newPlayer.skinVariant, 0, PlayerVariantID::Count - 1);
    // From far below nothing, neither life nor mana would ever come back.
    newPlayer.statLifeMax = Max(newPlayer.statLifeMax, kLeastGreatestLife);
    newPlayer.statLife = Max(newPlayer.statLife, newPlayer.dead ? 0 : 1);
    newPlayer.statManaMax = Max(newPlayer.statManaMax, 0);
    newPlayer.statMana = Max(newPlayer.statMana, 0);
    // The dead have no effects worked out, and may have minutes to look at these.
    newPlayer.statLifeMax2 = newPlayer.statLifeMax;
    newPlayer.statManaMax2 = newPlayer.statManaMax;
    for (int slot = kFirstAccessorySlot; slot < kAccessorySlotsEnd; slot++) {
        const Item& accessory = newPlayer.armor[slot];
        if (kLavaCharms.Contains(accessory.type)) {
            newPlayer.lavaMax += kLavaCharmTime;
        }
        if (newPlayer.wingsLogic == 0 && accessory.wingSlot >= 0) {
            newPlayer.wingsLogic = accessory.wingSlot;
        }
        newPlayer.noFallDmg |= kHorseshoes.Contains(accessory.type);
        newPlayer.pStone |= accessory.type == ItemID::PhilosophersStone || accessory.type == ItemID::CharmofMyths;
    }
    newPlayer.lavaTime = newPlayer.lavaMax;
    newPlayer.FixLoadedData();
}

void ReadCurrentFormat(std::span<const uint8_t> bytes, const Aes::Key& key, PlayerFileData& entry,
                       const std::shared_ptr<Player>& player) {
    PlayerFormat::Decode(bytes, key, entry, *player);
    if (player->loadStatus == PlayerLoadStatus::Ok) {
        LoadPlayer_LastMinuteFixes(*player);
        player->PlayerFrame();
    }
    entry.SetPlayer(player);
}

bool TryCurrentFormat(PlayerFileData& entry, const std::shared_ptr<Player>& player) {
    try {
        ReadCurrentFormat(FileUtilities::ReadAllBytes(entry.Path, entry.IsCloudSave), PlayerFormat::ENCRYPTION_KEY(),
                          entry, player);
        return true;
    } catch (const std::exception& error) {
        Log::Warning("Could not read {}: {}", entry.Path, error.what());
        return false;
    }
}

bool TryLegacyFormat(LegacyReader read, PlayerFileData& entry, const std::shared_ptr<Player>& player) {
    try {
        entry.Metadata = FileMetadata::FromCurrentSettings(FileType::Player);
        entry.SetPlayer(player);
        const bool wasRead = read(entry.Path, entry);
        player->savedPerPlayerFieldsThatArentInThePlayerClass = {};
        CreativePowerManager::Instance().ResetDataForNewPlayer(*player);
        if (wasRead) {
            LoadPlayer_LastMinuteFixes(*player);
            player->loadStatus = PlayerLoadStatus::Ok;
            entry.Name = player->name;
        }
        return wasRead;
    } catch (const std::exception& error) {
        Log::Warning("{}: {}", entry.Path, error.what());
        return false;
    }
}

bool TryEveryFormat(PlayerFileData& entry, const std::shared_ptr<Player>& player) {
    const std::string& path = entry.Path;
    const std::string oldFolder = Main::OldSavePath();
    const bool isLegacy = !oldFolder.empty() && path.find(oldFolder) != std::string::npos;
    const bool isConsole = path.ends_with(".plr") || path.ends_with(".plr.bak");
    if (isLegacy
            ? TryLegacyFormat(isConsole ? Player_OldConsole::LoadPlayer : Player_OldMobile::LoadPlayer, entry, player)
            : TryCurrentFormat(entry, player)) {
        return true;
    }
    return QelPlatform::CurrentPlatform == QelPlatformType::Switch &&
           TryLegacyFormat(Player_OldSwitch::LoadPlayer, entry, player);
}

std::shared_ptr<Player> StandInForDamaged(const std::string& nameRead, const std::string& path) {
    const std::string fileName = FileUtilities::GetFileName(path);
    auto standIn = std::make_shared<Player>();
    standIn->loadStatus = PlayerLoadStatus::Damaged;
    standIn->name = nameRead.empty() ? fileName.substr(0, fileName.find('.')) : nameRead;
    return standIn;
}

/// Only a backup that loads takes the file's place, and the damaged file is kept beside it.
bool TryRestoreBackup(const std::string& file, bool cloudSave) {
    const std::string backup = file + ".bak";
    try {
        if (!FileUtilities::Exists(backup, cloudSave) ||
            Player::LoadPlayer(backup, cloudSave)->Player()->loadStatus != PlayerLoadStatus::Ok) {
            return false;
        }
        if (FileUtilities::Exists(file, cloudSave)) {
            FileUtilities::Copy(file, file + ".bad", cloudSave);
        }
        FileUtilities::Move(backup, file, cloudSave);
        RestoredSaves::Note(file);
        return true;
    } catch (const std::exception& error) {
        Log::Error("Could not restore {}: {}", backup, error.what());
        return false;
    }
}

} // namespace

std::shared_ptr<PlayerFileData> Player::LoadPlayer(const std::string& playerPath, bool cloudSave) {
    const auto entry = std::make_shared<PlayerFileData>(playerPath, cloudSave);
    if (cloudSave && !SocialAPI::Cloud) {
        return entry;
    }
    const auto player = std::make_shared<Player>();
    if (!TryEveryFormat(*entry, player) && player->loadStatus != PlayerLoadStatus::LaterVersion) {
        entry->SetPlayer(StandInForDamaged(player->name, playerPath));
    }
    return entry;
}

std::shared_ptr<PlayerFileData> Player::GetFileData(const std::string& file, bool cloudSave) {
    if (file.empty() || (cloudSave && !SocialAPI::Cloud)) {
        return nullptr;
    }
    const std::shared_ptr<PlayerFileData> entry = LoadPlayer(file, cloudSave);
    if (entry->Player()->loadStatus == PlayerLoadStatus::Damaged && TryRestoreBackup(file, cloudSave)) {
        return LoadPlayer(file, cloudSave);
    }
    return entry;
}

std::shared_ptr<PlayerFileData> Player::LoadTutorialPlayer() {
    const auto entry = std::make_shared<PlayerFileData>();
    const auto bytes = engine::Resources::LoadBytes("Tutorial/Player");
    if (!bytes) {
        throw IOException("The tutorial's character is missing from the content.");
    }
    ReadCurrentFormat(*bytes, PlayerFormat::KeyFromText(PlayerFormat::kDefaultKeyText), *entry,
                      std::make_shared<Player>());
    return entry;
}

void Player::FixLoadedData() {
    for (const std::span<Item> items :
         std::initializer_list<std::span<Item>>{armor, dye, inventory, miscEquips, miscDyes, bank.item, bank2.item,
                                                bank3.item, bank4.item, _temporaryItemSlots}) {
        FixLoadedData_Items(items);
    }
    FixLoadedData_EliminiateDuplicateAccessories(armor);
    for (EquipmentLoadout& loadout : Loadouts) {
        loadout.FixLoadedData();
    }
}

void Player::FixLoadedData_EliminiateDuplicateAccessories(Array<Item, 20>& armorArray) {
    for (int first = kFirstAccessorySlot; first < kAccessorySlotsEnd; first++) {
        for (int later = first + 1; later < kAccessorySlotsEnd && !armorArray[first].IsAir(); later++) {
            if (armorArray[later].type == armorArray[first].type) {
                armorArray[later].TurnToAir();
            }
        }
    }
}

} // namespace sod
