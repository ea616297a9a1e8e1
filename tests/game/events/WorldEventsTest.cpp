/*
 * Puts the world into the state that each event waits for, calls the event's own hooks by hand and
 * checks when it starts and stops. The morning, night and update hooks stand in for the passing of
 * time, so no test has to run whole days. Guests, bosses and fairies are ordinary creatures in the
 * yard, which the events find for themselves.
 */
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/events/MysticLogFairiesEvent.h"
#include "game/events/Sandstorm.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "support/CreatureYard.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class WorldEventsTest : public CreatureYard {
protected:
    WorldEventsTest() { Main::dayRate = 1; }

    // Returns how many mornings were tried before a party began. A result below the limit proves
    // that one came, while the limit itself means that none came before the last try.
    static int Mornings(int limit) {
        int mornings = 0;
        while (mornings < limit && !BirthdayParty::PartyIsUp()) {
            BirthdayParty::CheckMorning();
            mornings++;
        }
        return mornings;
    }
};

TEST_F(WorldEventsTest, PartyNeedsFiveGuestsAndEndsAtDuskOrWithThem) {
    for (const int type : {NPCID::PartyGirl, NPCID::Guide, NPCID::Merchant, NPCID::Nurse}) {
        Spawn(type);
    }
    // Parties come by chance, so a single morning would prove nothing. Four guests must fail 300
    // times in a row, and the fifth must bring a party within as many.
    EXPECT_EQ(Mornings(300), 300);
    Spawn(NPCID::Dryad);
    EXPECT_LT(Mornings(300), 300);
    EXPECT_GE(BirthdayParty::CelebratingNPCs.Count(), 1);
    BirthdayParty::CheckNight();
    EXPECT_FALSE(BirthdayParty::PartyIsUp());

    // What a damaged world file may hold.
    BirthdayParty::GenuineParty = true;
    // Replaces the whole guest list with entries that name no guest, so the update has to pass
    // over them and end the party for want of anyone to celebrate.
    BirthdayParty::CelebratingNPCs = {-4, 5000};
    BirthdayParty::UpdateTime();
    EXPECT_FALSE(BirthdayParty::PartyIsUp());
}

TEST_F(WorldEventsTest, EarnedLanternNightWaitsForPeaceAndEndsWithABoss) {
    Main::dayTime = false;
    LanternNight::NextNightIsLanternNight = true;
    // The reference stays with the slot, so switching active takes the boss away and brings the
    // same one back.
    NPC& boss = Spawn(NPCID::KingSlime);
    LanternNight::CheckNight();
    EXPECT_FALSE(LanternNight::LanternsUp());
    boss.active = false;
    // The refused night must not use up the earned one: the flag is not set again before this
    // second try.
    LanternNight::CheckNight();
    EXPECT_TRUE(LanternNight::LanternsUp());
    boss.active = true;
    LanternNight::UpdateTime();
    EXPECT_FALSE(LanternNight::LanternsUp());

    LanternNight::NextNightIsLanternNight = true;
    LanternNight::WorldClear();
    EXPECT_FALSE(LanternNight::NextNightIsLanternNight) << "it would come in the next world";
}

TEST_F(WorldEventsTest, SandstormFollowsTheWind) {
    Main::windSpeedCurrent = 0.8f;
    Sandstorm::StartSandstorm();
    // Severity is given 400 updates to build up, whereas the end needs just one update without
    // wind.
    for (int tick = 0; tick < 400; tick++) {
        Sandstorm::UpdateTime();
    }
    EXPECT_TRUE(Sandstorm::Happening);
    EXPECT_GE(Sandstorm::Severity, 0.4f);
    Main::windSpeedCurrent = 0;
    Sandstorm::UpdateTime();
    EXPECT_FALSE(Sandstorm::Happening);
}

TEST_F(WorldEventsTest, FairiesComeToALogOnceANight) {
    // Places the log, in rows 198 and 199, above the line where the surface ends.
    Main::worldSurface = 220;
    Main::dayTime = false;
    Main::time = Main::nightLength / 2;
    SmallWorld::Fill(280, 198, 3, 2, TileID::FallenLog);
    for (int x = 0; x < 3; x++) {
        for (int y = 0; y < 2; y++) {
            Main::tile(280 + x, 198 + y).frameX(ToShort(x * 18));
            Main::tile(280 + x, 198 + y).frameY(ToShort(y * 18));
        }
    }
    const auto fairies = [] {
        return NPC::CountNPCS(NPCID::FairyCritterPink) + NPC::CountNPCS(NPCID::FairyCritterGreen) +
               NPC::CountNPCS(NPCID::FairyCritterBlue);
    };
    WorldGen::mysticLogsEvent.StartNight();
    ASSERT_TRUE(NPC::fairyLog);
    for (int tick = 0; tick < 100'000 && fairies() == 0; tick++) {
        WorldGen::mysticLogsEvent.UpdateTime();
    }
    const int first = fairies();
    EXPECT_TRUE(first >= 1 && first <= 4) << first;
    // Just as many updates again must add no fairy, though the night goes on and the log still
    // lies there.
    for (int tick = 0; tick < 100'000; tick++) {
        WorldGen::mysticLogsEvent.UpdateTime();
    }
    EXPECT_EQ(fairies(), first);
}

} // namespace
} // namespace sod
