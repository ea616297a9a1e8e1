#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/chat/EmoteBubble.h"
#include "game/chat/WorldUIAnchor.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/state/Weather.h"
#include "support/BootedGame.h"
#include "support/EnglishTexts.h"

namespace sod {
namespace {

class ServerTick : public testing::Test {
protected:
    BootedGame _game;
    const ScopedValue<bool> _server{Main::dedServ, true};
    const ScopedValue<int> _mode{Main::netMode, Main::kHostOnly};
};

TEST_F(ServerTick, EmotesEndThoughNobodySeesThemThere) {
    EmoteBubble::NewBubble(1, WorldUIAnchor(Main::player[0]), 2);
    _game.Step(2);
    EXPECT_TRUE(EmoteBubble::All().empty());
}

TEST_F(ServerTick, TheWeatherIsMadeThere) {
    Main::raining = true;
    Main::rainTime = 1000;
    Main::maxRaining = 0.8f;
    Main::cloudAlpha = 0;
    Main::windSpeedTarget = 0.5f;
    Main::windSpeedCurrent = 0;
    Main::windCounter = Main::extremeWindCounter = 1000;
    Main::numClouds = 0;
    Main::cloudBGActive = 1000;
    Main::cloudBGAlpha = 0;
    _game.Step(2);
    EXPECT_EQ(Main::cloudAlpha, 0.8f);
    EXPECT_TRUE(Main::IsItStorming());
    EXPECT_GT(Main::windSpeedCurrent, 0);
    EXPECT_LT(Main::windCounter, 1000);
    EXPECT_GT(Main::numClouds, 100);
    EXPECT_GT(Main::cloudBGAlpha, 0);
}

TEST_F(ServerTick, AGuestsFindsAreInTheWorldsBestiary) {
    Player& guest = Main::player.Replace(3);
    guest.active = true;
    guest.position = {4000, 1600};
    NPC& bunny = Main::npc[NPC::NewNPC({}, 4100, 1600, NPCID::Bunny)];
    _game.Step();
    EXPECT_TRUE(Main::BestiaryTracker.Sights.GetWasNearbyBefore(bunny));
}

TEST(ServerStart, TellsADyeFromOtherThings) {
    const ScopedValue server(Main::dedServ, true);
    const TempUserData userData;
    LoadEnglish();
    XNAEmberRunner runner;
    runner.OnStart();
    EXPECT_NE(MakeItem(ItemID::RedDye).dye, 0);
    EXPECT_EQ(MakeItem(ItemID::Torch).dye, 0);
}

} // namespace
} // namespace sod
