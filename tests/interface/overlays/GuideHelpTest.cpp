// The guide's hints. Any that English lacks fails the test that asks for it.
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/state/InterfaceState.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "interface/overlays/NPCDialogue.h"
#include "support/BootedGame.h"
#include "support/GuiStage.h"
#include "support/Hero.h"

#include <gmock/gmock.h>

namespace sod {
namespace {

using testing::HasSubstr;
using testing::Not;

// The hero's bag, health and defence and the world's progress decide which hints come up. All of
// them are set by hand here.
class GuideHelpTest : public HeroTest {
protected:
    GuideHelpTest() { InitializeGameData(); }

    static std::string Line(int number) { return Language::GetTextValue(fmt::format("LegacyDialog.{}", number)); }

    GuiStage stage;
};

TEST_F(GuideHelpTest, HintsFollowTheFirstDayAndNeverRunOut) {
    hero.statLifeMax = 100;
    // HelpText leaves its hint in npcChatText and moves helpText on, so asking repeatedly walks
    // through the hints in order.
    const auto ask = [] {
        Main::HelpText();
        return Main::npcChatText();
    };
    Main::helpText = 0;
    hero.inventory[0].SetDefaults(ItemID::CopperPickaxe);
    hero.inventory[1].SetDefaults(ItemID::CopperAxe);
    EXPECT_EQ(ask(), Language::GetTextValue("Mobile.TooltipFireKM"));
    EXPECT_EQ(ask(), Line(178));
    EXPECT_EQ(ask(), Language::GetTextValue("Mobile.TooltipMenuKM"));
    EXPECT_EQ(ask(), Line(180));

    // The bag counts at the moment of asking. With a hammer in it, starting again from 0 skips the
    // four lessons above and gives 188 first.
    hero.inventory[2].SetDefaults(ItemID::WoodenHammer);
    Main::helpText = 0;
    EXPECT_EQ(ask(), Line(188)) << "a hammer ends the first lessons";
    // From 1200 no hint is left that fits, so the search starts over and finds the same first one.
    Main::helpText = 1200;
    EXPECT_EQ(ask(), Line(188)) << "and the last hint leads back to the first";
}

TEST_F(GuideHelpTest, EveryHintIsWritten) {
    for (const bool crimson : {false, true}) {
        WorldGen::crimson = crimson;
        // Progress builds up step by step: at stage 0 nothing is done, at stage 3 the first three
        // bosses are down but hard mode is off, and at stage 9 everything is set.
        for (int stage = 0; stage < 10; stage++) {
            NPC::downedBoss1 = stage > 0;
            NPC::downedBoss2 = stage > 1;
            NPC::downedBoss3 = WorldGen::shadowOrbSmashed = stage > 2;
            Main::hardMode = stage > 3;
            NPC::downedMechBossAny = stage > 4;
            NPC::downedMechBoss1 = NPC::downedMechBoss2 = NPC::downedMechBoss3 = stage > 5;
            NPC::downedPlantBoss = stage > 6;
            NPC::downedGolemBoss = NPC::LunarApocalypseIsUp = stage > 7;
            NPC::downedMoonlord = stage > 8;
            // Health runs from 100 to 550 and defence from 0 to 45.
            hero.statLifeMax = 100 + 50 * stage;
            hero.statDefense = 5 * stage;
            for (int slot = 0; const int item : {ItemID::Lens, ItemID::RottenChunk, ItemID::DesertFossil,
                                                 ItemID::Hellstone, ItemID::JungleKey, ItemID::IronOre}) {
                // Even stages carry all six items and odd ones empty the same slots, so hints that
                // depend on the bag are met both with and without them.
                hero.inventory[slot++].SetDefaults(stage % 2 == 0 ? item : ItemID::None);
            }
            Main::helpText = 0;
            // Starting from -1 lets the first pass run with helpText at 0. The loop ends when
            // helpText no longer rises, which means that the hints have come round to the
            // beginning.
            for (int last = -1; Main::helpText > last;) {
                last = Main::helpText;
                Main::HelpText();
                // A brace left in the text would be a placeholder that was never filled in.
                EXPECT_THAT(Main::npcChatText(), Not(HasSubstr("{"))) << Main::helpText;
                // A world has one of the two evils, and its hints must not name the other.
                EXPECT_THAT(Main::npcChatText(), Not(HasSubstr(crimson ? "Corruption" : "Crimson")));
            }
        }
    }
}

} // namespace
} // namespace sod
