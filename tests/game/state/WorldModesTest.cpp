#include "game/state/WorldModes.h"
#include "content/ids/GameStateIDs.h"
#include "game/state/Damage.h"
#include "game/state/WorldInfo.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

TEST(NetMode, EachModeHasItsRoles) {
    const SmallWorld world;
    // Client only, client, logic host, host only, logic client, host, client and host.
    const char* expected[] = {"--x-x--", "xx--x--", "--xx-x-", "-xx-xxx"};
    for (int mode = 0; mode < 4; mode++) {
        Main::netMode = mode;
        std::string roles;
        for (auto role : {Main::NetClientOnly, Main::NetClient, Main::LogicHost, Main::NetHostOnly, Main::LogicClient,
                          Main::NetHost, Main::NetClientHost}) {
            roles += role() ? 'x' : '-';
        }
        EXPECT_EQ(roles, expected[mode]) << "mode " << mode;
    }
}

TEST(WorldModes, TheHarderWorldRaisesTheModeAndDefenceFollows) {
    const SmallWorld world;
    const struct {
        int mode;
        bool harder, expert, master;
        double damageTaken;
    } cases[] = {
        {GameModeID::Normal, false, false, false, 80}, {GameModeID::Expert, false, true, false, 70},
        {GameModeID::Master, false, true, true, 60},   {GameModeID::Creative, false, false, false, 80},
        {GameModeID::Normal, true, true, false, 70},   {GameModeID::Expert, true, true, true, 60},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(fmt::format("mode {}, harder {}", row.mode, row.harder));
        Main::SetGameMode(row.mode);
        Main::getGoodWorld = row.harder;
        EXPECT_EQ(Main::expertMode(), row.expert);
        EXPECT_EQ(Main::masterMode(), row.master);
        EXPECT_EQ(Main::CalculateDamagePlayersTake(100, 40), row.damageTaken);
        EXPECT_EQ(Main::CalculateDamagePlayersTake(10, 40), 1);
        EXPECT_EQ(Main::CalculateDamageNPCsTake(100, 41), 79.5);
    }
}

TEST(WorldModes, OverridesWinButOnlyInAWorld) {
    const SmallWorld world;
    Main::SetGameMode(GameModeID::Expert);
    Main::SetGameMode(17);
    EXPECT_EQ(Main::GameMode(), GameModeID::Expert);

    Main::_overrideForExpertMode = false;
    Main::_overrideForMasterMode = true;
    EXPECT_FALSE(Main::expertMode());
    EXPECT_TRUE(Main::masterMode());

    Main::ActiveWorldFileData.reset();
    Main::SetGameMode(GameModeID::Master);
    EXPECT_EQ(Main::GameModeInfo.Id, GameModeID::Expert);
    EXPECT_EQ(Main::GameMode(), 0);
    EXPECT_FALSE(Main::masterMode());
}

TEST(DamageVar, SpreadsByFifteenPercentAndLuckTiltsIt) {
    const SmallWorld world;
    const auto mean = [](float luck) {
        std::set<int> seen;
        double sum = 0;
        for (int i = 0; i < 20000; i++) {
            sum += *seen.insert(Main::DamageVar(100, luck)).first;
        }
        EXPECT_EQ(*seen.begin(), 85);
        EXPECT_EQ(*seen.rbegin(), 115);
        return sum / 20000;
    };
    EXPECT_NEAR(mean(0), 100, 0.3);
    EXPECT_NEAR(mean(1), 105.2, 0.3);
    EXPECT_NEAR(mean(-0.5f), 97.4, 0.3);
}

TEST(DamageVar, DrawsOnceWithoutLuck) {
    const SmallWorld world;
    UnifiedRandom twin = Main::rand();
    Main::DamageVar(100);
    twin.Next();
    EXPECT_EQ(Main::rand().Next(), twin.Next());
}

} // namespace
} // namespace sod
