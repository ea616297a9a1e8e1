// What residents say. Any key that these tests reach and English lacks fails them, through the MissingTextListener.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/shops/ShopHelper.h"
#include "game/npc/town/chat/Conversation.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "support/BootedGame.h"
#include "support/Hero.h"

#include <gmock/gmock.h>

namespace sod {
namespace {

using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class TownTalkTest : public HeroTest {
protected:
    TownTalkTest() { InitializeGameData(); }
    ~TownTalkTest() override {
        BirthdayParty::ManualParty = Main::_shouldUseStormMusic = Main::_shouldUseWindyDayMusic = false;
    }

    static NPC& Settle(int slot, int type, int homeX = 210, int homeY = 100) {
        NPC& npc = Main::npc[slot];
        npc.SetDefaults(type);
        npc.whoAmI = slot;
        npc.active = true;
        npc.homeless = false;
        npc.homeTileX = homeX;
        npc.homeTileY = homeY;
        npc.position = Vector2(homeX * 16, homeY * 16);
        return npc;
    }

    static void SettleEveryone() {
        for (int slot = 0; const std::span<const Speaker> speakers : {FirstSettlers(), LaterSettlers(), Visitors()}) {
            for (const Speaker& speaker : speakers) {
                Settle(slot++, speaker.type);
            }
        }
    }

    ShoppingSettings MoodOf(const NPC& npc) { return Main::ShopHelper.GetShoppingSettings(hero, npc); }

    static std::string Line(int number) { return Lang::dialog(number); }
};

TEST_F(TownTalkTest, EveryoneFindsWordsAtAnyTimeAndStage) {
    SettleEveryone();
    const std::function<void()> moments[] = {
        [] {},
        [] { Main::time = 40000; },
        [] { Main::raining = true; },
        [] { Main::_shouldUseStormMusic = true; },
        [] { Main::_shouldUseWindyDayMusic = true; },
        [] { BirthdayParty::ManualParty = true; },
        [this] { hero.SetZoneGraveyard(true); },
        [] { Main::dayTime = false; },
        [] { Main::bloodMoon = true; },
        [] { Main::eclipse = Main::slimeRain = true; },
        [this] {
            WorldGen::crimson = Main::hardMode = NPC::downedBoss1 = NPC::downedBoss2 = NPC::downedBoss3 = true;
            SiegeEvent::DownedInvasionT1 = true;
            hero.numberOfDeathsPVE = 50;
            hero.anglerQuestsFinished = 9;
            hero.golferScoreAccumulated = 3000;
            Main::moonPhase = 4;
        },
        [this] {
            hero.SetMale(false);
            Main::anglerQuestFinished() = true;
            Main::moonPhase = 7;
        },
    };
    for (const auto& begin : moments) {
        begin();
        for (int slot = 0; Main::npc[slot].active; slot++) {
            NPC& npc = Main::npc[slot];
            for (int round = 0; round < 40; round++) {
                npc.homeless = round % 8 == 0;
                const std::string text = npc.GetChat();
                ASSERT_FALSE(text.empty()) << npc.type;
                ASSERT_THAT(text, Not(HasSubstr("{"))) << npc.type;
            }
        }
    }
}

TEST_F(TownTalkTest, EveryNumberedLineAndEventRemarkIsWritten) {
    constexpr std::pair<int, int> kLines[] = {{1, 178},   {180, 238}, {240, 337}, {347, 369},
                                              {371, 374}, {380, 381}, {390, 404}};
    for (const auto [first, last] : kLines) {
        for (int number = first; number <= last; number++) {
            if (number != 177) {
                EXPECT_THAT(Line(number), Not(StartsWith("LegacyDialog"))) << number;
            }
        }
    }

    for (const std::span<const Speaker> speakers : {FirstSettlers(), LaterSettlers(), Visitors()}) {
        for (const Speaker& speaker : speakers) {
            const Conversation talk(Settle(0, speaker.type));
            for (const char* event : {"Graveyard", "Party", "Rain", "Windy", "Storm"}) {
                const bool silent = speaker.eventCategory == nullptr ||
                                    (event == std::string("Party") &&
                                     (speaker.type == NPCID::TaxCollector || speaker.type == NPCID::SkeletonMerchant));
                EXPECT_EQ(silent || !talk.SayAnyOf(std::string(speaker.eventCategory) + "SpecialText." + event).empty(),
                          true)
                    << speaker.type << event;
            }
        }
    }
    const Conversation wizard(Settle(0, NPCID::Wizard));
    for (const char* luck : {"Cursed", "Terrible", "Poor", "Bad", "Good", "Great", "Amazing", "Godly"}) {
        EXPECT_NE(wizard.SayAnyOf(std::string("WizardSpecialText.LuckIs") + luck), "") << luck;
    }
}

TEST_F(TownTalkTest, SomeLinesAreSaidWithoutFail) {
    NPC& guide = Settle(0, NPCID::Guide);
    NPC& dealer = Settle(1, NPCID::ArmsDealer);
    NPC& dryad = Settle(2, NPCID::Dryad);
    NPC::downedBoss3 = true;
    EXPECT_EQ(dealer.GetChat(), Line(58));
    Main::dayTime = false;
    EXPECT_EQ(guide.GetChat(), Line(173));
    hero.inventory[5].SetDefaults(ItemID::BriskoCola);
    EXPECT_EQ(dryad.GetChat(), Language::GetTextValue("FarrowTalk.PlayerHasColaButIsNotHoldingIt"));
}

// ---- Moods -----

TEST_F(TownTalkTest, MoodsSetThePrices) {
    NPC& guide = Settle(0, NPCID::Guide);
    hero.position = Vector2(200 * 16, 10 * 16);
    EXPECT_FLOAT_EQ(MoodOf(guide).PriceAdjustment, 0.89) << "the forest, and room to breathe";

    Settle(1, NPCID::Clothier);
    Settle(2, NPCID::BestiaryGirl);
    for (int slot = 3; slot < 7; slot++) {
        Settle(slot, NPCID::Merchant, 270);
    }
    const ShoppingSettings content = MoodOf(guide);
    EXPECT_FLOAT_EQ(content.PriceAdjustment, 0.83);
    EXPECT_THAT(content.HappinessReport, HasSubstr("Clothier"));

    for (int slot = 3; slot < 7; slot++) {
        Settle(slot, NPCID::Merchant);
    }
    EXPECT_FLOAT_EQ(MoodOf(guide).PriceAdjustment, 0.96) << "three too many";
    hero.SetZoneCorrupt(true);
    EXPECT_FLOAT_EQ(MoodOf(guide).PriceAdjustment, 1.5);
    hero.SetZoneCorrupt(false);
    guide.homeless = true;
    EXPECT_FLOAT_EQ(MoodOf(guide).PriceAdjustment, 1.5);

    EXPECT_FLOAT_EQ(MoodOf(Settle(0, NPCID::TravellingMerchant)).PriceAdjustment, 1);
    EXPECT_EQ(MoodOf(Settle(0, NPCID::Bunny)).HappinessReport, "") << "another machine may say that one talks to it";
    Main::remixWorld = true;
    EXPECT_EQ(MoodOf(Settle(0, NPCID::Nurse)).HappinessReport, "");
}

TEST_F(TownTalkTest, ThePrincessNeedsCompany) {
    NPC& princess = Settle(0, NPCID::Princess);
    Settle(1, NPCID::Guide);
    EXPECT_FLOAT_EQ(MoodOf(princess).PriceAdjustment, 1.5);
    Settle(2, NPCID::Merchant);
    Settle(3, NPCID::Nurse);
    EXPECT_FLOAT_EQ(MoodOf(princess).PriceAdjustment, 0.75);
}

TEST_F(TownTalkTest, EveryMoodHasWords) {
    SettleEveryone();
    const std::function<void()> places[] = {
        [this] { hero.position.Y = 10 * 16; },    [this] { hero.SetZoneDesert(true); },
        [this] { hero.SetZoneSnow(true); },       [this] { hero.SetZoneJungle(true); },
        [this] { hero.SetZoneBeach(true); },      [this] { hero.SetZoneHallow(true); },
        [this] { hero.SetZoneGlowshroom(true); }, [this] { hero.position.Y = 500 * 16; },
        [this] { hero.SetZoneCorrupt(true); },
    };
    for (const auto& go : places) {
        hero.zone1 = hero.zone2 = hero.zone3 = {};
        go();
        for (int slot = 0; Main::npc[slot].active; slot++) {
            NPC& npc = Main::npc[slot];
            for (const int form : {0, 2}) {
                npc.altTexture = form;
                npc.homeless = false;
                npc.homeTileX = 210;
                EXPECT_THAT(MoodOf(npc).HappinessReport, Not(HasSubstr("{")));
                npc.homeTileX = 399;
                MoodOf(npc);
                npc.homeless = true;
                MoodOf(npc);
            }
        }
    }
    // Alone, and neither crowded nor with room to spare.
    for (const int neighbours : {0, 3, 5}) {
        for (const std::span<const Speaker> speakers : {FirstSettlers(), LaterSettlers()}) {
            for (const Speaker& speaker : speakers) {
                Main::npc.Reset();
                for (int slot = 1; slot <= neighbours; slot++) {
                    Settle(slot, NPCID::SantaClaus);
                }
                hero.zone1 = hero.zone2 = hero.zone3 = {};
                hero.SetZoneDungeon(false);
                MoodOf(Settle(0, speaker.type));
            }
        }
    }
}

} // namespace
} // namespace sod
