/*
 * Checks the journey mode powers through the three ways in which they change: the local player's
 * controls, packets from a client, and saved worlds or characters. The power manager is a single
 * shared instance, so the fixture resets it before each test and then works on the powers it hands
 * out. Packets go straight into a power's reader as if client 3 had sent them, and whether they
 * take effect depends on the net mode, the game mode and the permissions.
 */
#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "content/ids/PlayerIDs.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/PlayerPool.h"
#include "game/net/NetworkInitializer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "support/RunningGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace CreativePowers;
using Bytes = std::vector<std::uint8_t>;

constexpr int kClient = 3;

class PowersTest : public testing::Test {
protected:
    // The manager outlives the fixture, so the values an earlier test left behind have to be
    // cleared here.
    PowersTest() {
        NetworkInitializer::Load();
        powers.Reset();
    }
    // Some tests turn the process into a host, and the mode is static, so it has to be put back.
    ~PowersTest() override { Main::netMode = Main::kSinglePlayer; }

    template <class Power>
    Power& Get() {
        return powers.GetPower<Power>();
    }

    /// What a packet says to a power after its id.
    static void Receive(ICreativePower& power, const std::function<void(BinaryWriter&)>& write) {
        BinaryWriter writer;
        write(writer);
        BinaryReader reader(writer.Bytes());
        power.DeserializeNetMessage(reader, kClient);
    }

    // The leading 1 announces the switch of one player, followed by the player's index and the new
    // state. A leading 0 stands for the switches of everybody.
    static void ReceiveSwitchOf(ICreativePower& power, int player) {
        Receive(power, [player](BinaryWriter& writer) {
            writer.WriteByte(1);
            writer.WriteByte(player);
            writer.WriteBoolean(true);
        });
    }

    RunningGame game;
    CreativePowerManager& powers = CreativePowerManager::Instance();
};

TEST_F(PowersTest, ASliderSetsItsPowerInTheWholeRangeThatItPromises) {
    // Setting the value only moves the slider; the power changes when the change is pushed.
    const auto choose = [](auto& power, float value) {
        power.SetValueKeyboard(value);
        power.AttemptPushingChange();
    };
    auto& rate = Get<ModifyTimeRate>();
    // The ends of the slider must reach the ends of the range: 0 still gives a rate of 1, not a
    // standstill, and 1 gives 24.
    for (const auto& [slider, expected] : {std::pair{1.0f, 24}, {0.5f, 12}, {0.0f, 1}}) {
        choose(rate, slider);
        EXPECT_EQ(rate.TargetTimeRate, expected);
    }
    auto& difficulty = Get<DifficultySliderPower>();
    for (const auto& [slider, expected] : {std::pair{1.0f, 3.0f}, {0.66f, 2.0f}, {0.33f, 1.0f}, {0.0f, 0.5f}}) {
        choose(difficulty, slider);
        EXPECT_FLOAT_EQ(difficulty.StrengthMultiplierToGiveNPCs, expected);
    }
    auto& wind = Get<ModifyWindDirectionAndStrength>();
    choose(wind, 1);
    EXPECT_FLOAT_EQ(Main::windSpeedCurrent, 0.8f);
    EXPECT_FLOAT_EQ(wind.GetSliderValue(), 1);

    auto& spawns = Get<SpawnRateSliderPerPlayerPower>();
    float factor = 0;
    // An untouched slider has to mean the normal spawn rate, a factor of 1.
    EXPECT_TRUE(spawns.GetRemappedSliderValueFor(Main::myPlayer(), factor));
    EXPECT_FLOAT_EQ(factor, 1);
    choose(spawns, 0);
    EXPECT_TRUE(spawns.GetShouldDisableSpawnsFor(Main::myPlayer()));
    EXPECT_FALSE(spawns.GetShouldDisableSpawnsFor(kClient));
    // An index outside the players is refused rather than looked up.
    EXPECT_FALSE(spawns.GetRemappedSliderValueFor(-1, factor));
}

TEST_F(PowersTest, AWorldKeepsItsSettingsAndAnEmptyListLeavesTheDefaults) {
    Get<FreezeTime>().RequestUse();
    Get<DifficultySliderPower>().SetValueKeyboard(0.66f);
    Get<DifficultySliderPower>().AttemptPushingChange();
    BinaryWriter writer;
    powers.SaveToWorld(writer);
    // The size is fixed here because it is the saved format; a change to it affects worlds that
    // already exist.
    EXPECT_EQ(writer.Bytes().size(), 31U);

    powers.Reset();
    // A single zero byte ends the list before its first entry, so nothing is loaded and the
    // defaults stay.
    BinaryReader empty(Bytes{0});
    powers.LoadFromWorld(empty, 279);
    EXPECT_FALSE(Get<FreezeTime>().Enabled);

    BinaryReader checked(writer.Bytes());
    // Validation has to walk over all 31 bytes without applying any of them, which is why time is
    // still running afterwards.
    powers.ValidateWorld(checked, 279);
    EXPECT_EQ(checked.Position(), 31);
    EXPECT_FALSE(Get<FreezeTime>().Enabled);
    BinaryReader reader(writer.Bytes());
    powers.LoadFromWorld(reader, 279);
    EXPECT_TRUE(Get<FreezeTime>().Enabled);
    EXPECT_FLOAT_EQ(Get<DifficultySliderPower>().StrengthMultiplierToGiveNPCs, 2);
}

TEST_F(PowersTest, ACharacterKeepsItsSettingsEvenWhenItIsSavedFromTheMenus) {
    Player& player = Main::LocalPlayer();
    player.difficulty = PlayerDifficultyID::Creative;
    powers.ResetDataForNewPlayer(player);
    Get<GodmodePower>().RequestUse();
    Get<SpawnRateSliderPerPlayerPower>().PushChangeAndSetSlider(0.25f);

    // Leaving the world clears the powers.
    powers.Reset();
    EXPECT_FALSE(Get<GodmodePower>().IsEnabledForPlayer(Main::myPlayer()));
    BinaryWriter writer;
    // The powers are already cleared, so what is written here has to come from the values kept
    // with the player.
    powers.SaveToPlayer(player, writer);
    EXPECT_EQ(writer.Bytes().size(), 16U);

    // Loading only fills the player's saved values. ApplyLoadedDataToPlayer then hands them to the
    // powers, so both steps are needed, in this order.
    const auto load = [&](Player& into) {
        powers.ResetDataForNewPlayer(into);
        BinaryReader reader(writer.Bytes());
        powers.LoadToPlayer(into, reader, 279);
    };
    load(player);
    powers.ApplyLoadedDataToPlayer(player);
    EXPECT_TRUE(Get<GodmodePower>().IsEnabledForPlayer(Main::myPlayer()));
    // No test step switched this power on; it is on by default and has to come back that way.
    EXPECT_TRUE(Get<FarPlacementRangePower>().IsEnabledForPlayer(Main::myPlayer()));
    EXPECT_FLOAT_EQ(Get<SpawnRateSliderPerPlayerPower>().GetSliderValue(), 0.25f);

    // The same bytes loaded into a character who is not a journey one must leave god mode off.
    player.difficulty = PlayerDifficultyID::SoftCore;
    load(player);
    EXPECT_FALSE(player.savedPerPlayerFieldsThatArentInThePlayerClass.godmodePowerEnabled);
}

TEST_F(PowersTest, AHostLetsAClientChangeOnlyWhatIsItsOwnAndWhatItMay) {
    Main::netMode = Main::kHostOnly;
    auto& godmode = Get<GodmodePower>();
    ReceiveSwitchOf(godmode, kClient);
    EXPECT_FALSE(godmode.IsEnabledForPlayer(kClient)) << "Outside journey mode nobody has powers";

    const ScopedValue journey(Main::GameModeInfo, GameModeData::CreativeMode);
    // The packet names player 7 but comes from client 3. The host goes by the sender, so 3 gets
    // the power and 7 does not.
    ReceiveSwitchOf(godmode, 7);
    EXPECT_FALSE(godmode.IsEnabledForPlayer(7));
    EXPECT_TRUE(godmode.IsEnabledForPlayer(kClient));
    // Everybody's switches at once are for the server to tell.
    Receive(godmode, [](BinaryWriter& writer) {
        writer.WriteByte(0);
        // One bit per player: 32 bytes cover 256 players, all switched on.
        writer.WriteBytes(Bytes(32, 0xFF));
    });
    EXPECT_FALSE(godmode.IsEnabledForPlayer(7));

    // Level 1 leaves the power to the host, so the first attempt to freeze time fails and the
    // second works once the client counts as host.
    CreativePowerManager::TryListingPermissionsFrom("JourneyPermission_Time_SetFrozen = 1");
    auto& frozen = Get<FreezeTime>();
    const auto freeze = [&] { Receive(frozen, [](BinaryWriter& writer) { writer.WriteBoolean(true); }); };
    freeze();
    EXPECT_FALSE(frozen.Enabled);
    Main::countsAsHostForGameplay[kClient] = true;
    freeze();
    EXPECT_TRUE(frozen.Enabled);
    // The array is static and no scoped value guards it, so the flag is taken back by hand.
    Main::countsAsHostForGameplay[kClient] = false;
}

TEST_F(PowersTest, WhoeverTakesAPlaceInheritsNoPowersFromTheOneWhoLeftIt) {
    Main::netMode = Main::kHostOnly;
    const ScopedValue journey(Main::GameModeInfo, GameModeData::CreativeMode);
    ReceiveSwitchOf(Get<GodmodePower>(), kClient);
    auto& spawns = Get<SpawnRateSliderPerPlayerPower>();
    // This packet carries the player's index and then the slider, where 0 stops the spawns.
    Receive(spawns, [](BinaryWriter& writer) {
        writer.WriteByte(kClient);
        writer.WriteSingle(0);
    });
    EXPECT_TRUE(spawns.GetShouldDisableSpawnsFor(kClient));

    // Both powers are stored by slot, so leaving has to clear them before someone else gets the
    // same number.
    Player::Hooks::PlayerDisconnect(kClient);
    EXPECT_FALSE(Get<GodmodePower>().IsEnabledForPlayer(kClient)) << "They could not die for the others";
    EXPECT_FALSE(spawns.GetShouldDisableSpawnsFor(kClient));
}

TEST_F(PowersTest, ASliderTakesNoNonsenseFromAPeer) {
    auto& rate = Get<ModifyTimeRate>();
    // NaN fails every comparison and could slip past a plain range check. Like the negative value
    // it has to end up as slider 0, which is a rate of 1.
    for (const float nonsense : {std::numeric_limits<float>::quiet_NaN(), -5.0f}) {
        Receive(rate, [nonsense](BinaryWriter& writer) { writer.WriteSingle(nonsense); });
        EXPECT_EQ(rate.TargetTimeRate, 1);
        EXPECT_EQ(rate.GetSliderValue(), 0);
    }
}

TEST_F(PowersTest, AConfigurationLineSetsAPermissionOrIsIgnored) {
    const struct {
        const char* line;
        PowerPermissionLevel level;
    } cases[] = {
        {"journeypermission_godmode=1", PowerPermissionLevel::CanBeChangedByHostAlone},
        {"journeypermission_godmode=two", PowerPermissionLevel::CanBeChangedByHostAlone},
        {"journeypermission_godmode=0=0", PowerPermissionLevel::CanBeChangedByHostAlone},
        {"journeypermission_nothing=0", PowerPermissionLevel::CanBeChangedByHostAlone},
        {"journeypermission_", PowerPermissionLevel::CanBeChangedByHostAlone},
        {"JourneyPermission_GodMode = -3", PowerPermissionLevel::LockedForEveryone},
        {"journeypermission_godmode=7", PowerPermissionLevel::CanBeChangedByEveryone},
    };
    // The lines run in order on the same power, so the rejected ones must leave the level set by
    // the first. Names match in any case and with blanks around the equals sign. Numbers out of
    // range go to the nearest level: -3 locks the power and 7 opens it to everyone.
    for (const auto& [line, level] : cases) {
        CreativePowerManager::TryListingPermissionsFrom(line);
        EXPECT_EQ(Get<GodmodePower>().CurrentPermissionLevel, level) << line;
    }
}

} // namespace
} // namespace sod
