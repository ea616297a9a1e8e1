/*
 * Numbers the creative powers, finds them by id, and carries their permissions and settings to and
 * from worlds, characters and joining players. The id is a power's place in the tuple, and both
 * files and packets refer to it. Saved settings form a run of records, each a true, a 16-bit id
 * and the power's own payload, closed by a false. A cast to the per-world or per-player interface
 * decides which powers take part. Instance depends on the current user state, so split-screen code
 * switches that state first.
 */
#include "game/creative/CreativePowerManager.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/ScopeGuard.h"
#include "base/utils/Strings.h"
#include "content/ids/PlayerIDs.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/creative/NetCreativeModules.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

struct PowerNames {
    /// By which a server's configuration knows it.
    const char* config;
    // Copied into the power's NameKey: a key to look a text up by, not the text itself.
    const char* text;
};

/// By the powers' ids.
constexpr Array kNames{PowerNames{"time_setfrozen", "CreativePowers.FreezeTime"},
                       PowerNames{"time_setdawn", "CreativePowers.StartDayImmediately"},
                       PowerNames{"time_setnoon", "CreativePowers.StartNoonImmediately"},
                       PowerNames{"time_setdusk", "CreativePowers.StartNightImmediately"},
                       PowerNames{"time_setmidnight", "CreativePowers.StartMidnightImmediately"},
                       PowerNames{"godmode", "CreativePowers.Godmode"},
                       PowerNames{"wind_setstrength", "CreativePowers.ModifyWindDirectionAndStrength"},
                       PowerNames{"rain_setstrength", "CreativePowers.ModifyRainPower"},
                       PowerNames{"time_setspeed", "CreativePowers.ModifyTimeRate"},
                       PowerNames{"rain_setfrozen", "CreativePowers.FreezeRainPower"},
                       PowerNames{"wind_setfrozen", "CreativePowers.FreezeWindDirectionAndStrength"},
                       PowerNames{"increaseplacementrange", "CreativePowers.InfinitePlacementRange"},
                       PowerNames{"setdifficulty", "CreativePowers.DifficultySlider"},
                       PowerNames{"biomespread_setfrozen", "CreativePowers.StopBiomeSpread"},
                       PowerNames{"setspawnrate", "CreativePowers.NPCSpawnRateSlider"}};

/// Writes a record for each power that keeps a setting of this kind.
template <class Content, class Powers, class... Target>
void SaveRecords(const Powers& powers, BinaryWriter& writer, const Target&... target) {
    // Powers without this kind of setting leave no record, so a reader cannot expect one for each
    // power. If none has it, the output is just the closing false.
    for (const ICreativePower* power : powers) {
        if (const auto* content = dynamic_cast<const Content*>(power)) {
            writer.WriteBoolean(true);
            writer.WriteUInt16(power->PowerId);
            content->Save(target..., writer);
        }
    }
    writer.WriteBoolean(false);
}

/// Calls `read` with each power that the stream names, until the records end or it answers false.
template <class Read>
void ReadRecords(CreativePowerManager& powers, BinaryReader& reader, Read read) {
    // A record does not carry its length, so the payload of an unknown id cannot be skipped and
    // reading ends there. The callback must take exactly what Save wrote, or the next boolean
    // would come from the middle of a payload.
    while (reader.ReadBoolean()) {
        ICreativePower* power = powers.TryGetPower(reader.ReadUInt16());
        if (power == nullptr || !read(*power)) {
            return;
        }
    }
}

} // namespace

// The result follows the current user state, so a reference obtained under one UserStateScope
// should not be kept for use under another.
CreativePowerManager& CreativePowerManager::Instance() {
    return *LocalUserGameState::Current().CreativePowerManager;
}

CreativePowerManager::CreativePowerManager() {
    int id = 0;
    // Names are matched by position alone, so the tuple and kNames must keep the same order; the
    // first power gets id 0 and "time_setfrozen". Moving a power also changes the id under which
    // existing worlds and characters have stored it.
    for (ICreativePower* power : All()) {
        power->PowerId = id;
        power->ServerConfigName = kNames[id].config;
        power->NameKey = kNames[id].text;
        id++;
    }
}

// Unpacks the tuple in its own order, so the index in this array equals the PowerId. The pointers
// refer to the manager's own members and must not outlive it.
Array<ICreativePower*, CreativePowerManager::kCount> CreativePowerManager::All() {
    return std::apply([](auto&... powers) { return Array<ICreativePower*, kCount>{&powers...}; }, _powers);
}

ICreativePower* CreativePowerManager::TryGetPower(int id) {
    return id >= 0 && id < kCount ? All()[id] : nullptr;
}

bool CreativePowerManager::TryListingPermissionsFrom(const std::string& line) {
    constexpr std::string_view kPrefix = "journeypermission_";
    const std::string setting = Utils::ToLowerAscii(line);
    if (!setting.starts_with(kPrefix)) {
        return false;
    }
    // Spaces around the sign let one form of reading serve "godmode=1" and "godmode = 1": both
    // split into a name, "=" and a number. The line was lowered above, to match the lower-case
    // names in kNames.
    std::istringstream words(Utils::ReplaceAll(setting.substr(kPrefix.size()), "=", " = "));
    std::string name;
    std::string equals;
    int level = 0;
    // Blanks after the number are skipped, and then the text must end, so "godmode=1 x" is
    // refused.
    if (!(words >> name >> equals >> level) || equals != "=" || !(words >> std::ws).eof()) {
        return false;
    }
    bool exists = false;
    for (ICreativePower* power : Instance().All()) {
        if (power->ServerConfigName == name) {
            exists = true;
            // A level of 7 becomes 2, and -1 becomes 0. The default is set along with the current
            // level because Reset goes back to the default.
            power->DefaultPermissionLevel = static_cast<PowerPermissionLevel>(Clamp(level, 0, 2));
            power->CurrentPermissionLevel = power->DefaultPermissionLevel;
        }
    }
    return exists;
}

void CreativePowerManager::Reset() {
    for (ICreativePower* power : All()) {
        power->CurrentPermissionLevel = power->DefaultPermissionLevel;
        if (auto* ofWorld = dynamic_cast<IPersistentPerWorldContent*>(power)) {
            ofWorld->Reset();
        }
        if (auto* ofPlayer = dynamic_cast<IPersistentPerPlayerContent*>(power)) {
            ofPlayer->Reset();
        }
    }
}

void CreativePowerManager::SaveToWorld(BinaryWriter& writer) {
    SaveRecords<IPersistentPerWorldContent>(All(), writer);
}

void CreativePowerManager::LoadFromWorld(BinaryReader& reader, int) {
    ReadRecords(*this, reader, [&reader](ICreativePower& power) {
        auto* content = dynamic_cast<IPersistentPerWorldContent*>(&power);
        if (content != nullptr) {
            content->Load(reader);
        }
        // SaveToWorld writes no record for a power without a world setting, so meeting one means
        // that the stream cannot be followed further, and false ends the reading.
        return content != nullptr;
    });
}

// Walks the same records as LoadFromWorld, but each power drops its payload, so no setting
// changes.
void CreativePowerManager::ValidateWorld(BinaryReader& reader, int) {
    ReadRecords(*this, reader, [&reader](ICreativePower& power) {
        const auto* content = dynamic_cast<const IPersistentPerWorldContent*>(&power);
        if (content != nullptr) {
            content->ValidateWorld(reader);
        }
        return content != nullptr;
    });
}

void CreativePowerManager::SaveToPlayer(Player& player, BinaryWriter& writer) {
    SaveRecords<IPersistentPerPlayerContent>(All(), writer, player);
}

void CreativePowerManager::LoadToPlayer(Player& player, BinaryReader& reader, int) {
    ReadRecords(*this, reader, [&player, &reader](ICreativePower& power) {
        if (const auto* content = dynamic_cast<const IPersistentPerPlayerContent*>(&power)) {
            content->Load(player, reader);
        }
        return true;
    });
    // Settings are kept only for characters of the Creative difficulty. The records are read for
    // the others too, which moves the stream past them, and the defaults then replace what was
    // loaded.
    if (player.difficulty != PlayerDifficultyID::Creative) {
        ResetPowersForPlayer(player);
    }
}

// Changes only the character's saved fields; the live values in the powers stay as they are.
void CreativePowerManager::ResetPowersForPlayer(Player& player) {
    for (const ICreativePower* power : All()) {
        if (const auto* content = dynamic_cast<const IPersistentPerPlayerContent*>(power)) {
            content->ResetDataForNewPlayer(player);
        }
    }
}

// Unlike ResetPowersForPlayer, this also puts the live values back, and does so for all player
// indexes and not just this character's.
void CreativePowerManager::ResetDataForNewPlayer(Player& player) {
    for (ICreativePower* power : All()) {
        if (auto* content = dynamic_cast<IPersistentPerPlayerContent*>(power)) {
            content->Reset();
            content->ResetDataForNewPlayer(player);
        }
    }
}

// Belongs after LoadToPlayer, as it sends what that has put into the saved fields. The player must
// be the local one, since the requests go out under Main::myPlayer().
void CreativePowerManager::ApplyLoadedDataToPlayer(Player& player) {
    for (ICreativePower* power : All()) {
        if (auto* content = dynamic_cast<IPersistentPerPlayerContent*>(power)) {
            content->ApplyLoadedDataToOutOfPlayerFields(player);
        }
    }
}

void CreativePowerManager::SyncThingsToJoiningPlayer(int playerIndex) {
    for (const ICreativePower* power : All()) {
        NetManager::SendToClient(NetCreativePowerPermissionsModule::SerializeCurrentPowerPermissionLevel(
                                     power->PowerId, power->CurrentPermissionLevel),
                                 playerIndex);
    }
    // Each power decides what a newcomer needs: a switch sends its state, while a per-player
    // slider sends nothing and sets that player's entry to the default.
    for (ICreativePower* power : All()) {
        power->OnPlayerJoining(playerIndex);
    }
}

void CreativePowerManager::SyncSplitScreenPlayer(int playerIndex) {
    // Makes the primary user's state current, so that Instance below gives the manager whose
    // settings are to be passed on.
    const UserStateScope primary(*Deref(UserManagement::PrimaryPlayer).GameState);
    Instance().SyncSplitScreenPlayerInternal(playerIndex);
}

// Per-player values are held in the manager of each local user, so the entry is reset in all of
// them. Instance has to be called inside the scope to reach the right one. The index must be a
// player's, as it goes straight into the powers' arrays.
void CreativePowerManager::ForgetPlayer(int playerIndex) {
    for (const auto& user : UserManagement::LocalUsers) {
        const UserStateScope current(*user->GameState);
        for (ICreativePower* power : Instance().All()) {
            if (auto* ofPlayer = dynamic_cast<IPersistentPerPlayerContent*>(power)) {
                ofPlayer->ResetForPlayer(playerIndex);
            }
        }
    }
}

void CreativePowerManager::SyncSplitScreenPlayerInternal(int playerIndex) {
    // Reuses the packets of a network join inside one process: sends loop back, and both modules
    // are told which player the messages are for. All three values must be set before the first
    // send, and as scoped locals they last until this method ends.
    const ScopedValue permissions(NetCreativePowerPermissionsModule::specificPlrDeserialise, playerIndex);
    const ScopedValue powers(NetCreativePowersModule::specificPlrDeserialise, playerIndex);
    const ScopedValue loopback(NetManager::LoopbackClientSends, true);
    for (const ICreativePower* power : All()) {
        NetManager::SendToServerOrLoopback(NetCreativePowerPermissionsModule::SerializeCurrentPowerPermissionLevel(
            power->PowerId, power->CurrentPermissionLevel));
    }
    for (ICreativePower* power : All()) {
        power->OnPlayerJoining(playerIndex);
    }
}

} // namespace sod
