// A local user's registry of journey mode's powers.
#pragma once

#include "game/creative/CreativePowers.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class Player;

class CreativePowerManager {
public:
    /// Registers the powers.
    CreativePowerManager();

    /// The current user's registry.
    static CreativePowerManager& Instance();
    /// Applies a line of the server's configuration. False for one that gives no power's permission.
    static bool TryListingPermissionsFrom(const std::string& line);
    static void SyncSplitScreenPlayer(int playerIndex);
    /// Whoever takes the place of a player who has left must not inherit their powers.
    static void ForgetPlayer(int playerIndex);

    template <class Power>
    Power& GetPower() {
        return std::get<Power>(_powers);
    }

    /// Returns every power and permission to its default.
    void Reset();

    void SaveToWorld(BinaryWriter& writer);
    void LoadFromWorld(BinaryReader& reader, int version);
    /// Reads what LoadFromWorld reads, and discards it.
    void ValidateWorld(BinaryReader& reader, int version);

    void SaveToPlayer(Player& player, BinaryWriter& writer);
    void LoadToPlayer(Player& player, BinaryReader& reader, int version);
    void ResetPowersForPlayer(Player& player);
    void ResetDataForNewPlayer(Player& player);
    /// Puts a character's saved settings into effect in the world just entered.
    void ApplyLoadedDataToPlayer(Player& player);
    void SyncThingsToJoiningPlayer(int playerIndex);
    /// Null for an unknown id.
    ICreativePower* TryGetPower(int id);

private:
    static constexpr int kCount = 15;

    void SyncSplitScreenPlayerInternal(int playerIndex);
    /// In the order of their ids.
    Array<ICreativePower*, kCount> All();

    /// The order gives the ids, which files and peers know.
    std::tuple<CreativePowers::FreezeTime, CreativePowers::StartDayImmediately, CreativePowers::StartNoonImmediately,
               CreativePowers::StartNightImmediately, CreativePowers::StartMidnightImmediately,
               CreativePowers::GodmodePower, CreativePowers::ModifyWindDirectionAndStrength,
               CreativePowers::ModifyRainPower, CreativePowers::ModifyTimeRate, CreativePowers::FreezeRainPower,
               CreativePowers::FreezeWindDirectionAndStrength, CreativePowers::FarPlacementRangePower,
               CreativePowers::DifficultySliderPower, CreativePowers::StopBiomeSpreadPower,
               CreativePowers::SpawnRateSliderPerPlayerPower>
        _powers;
};

} // namespace sod
