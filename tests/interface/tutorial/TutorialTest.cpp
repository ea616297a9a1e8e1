/*
 * Plays the tutorial from the first lesson to the last by faking what a player would do, and
 * checks the guide's words, his gifts and his return. Items are put in the bag, placements are
 * reported and talks are held through the fixture's helpers, each of which updates the tutorial so
 * that it notices. Lessons follow a fixed order, so a step moved or left out changes all the words
 * after it. The tutorial is one shared instance, begun in the constructor and switched off in the
 * destructor.
 */
#include "base/core/Clock.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/NPCPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/TutorialLevel.h"
#include "game/state/View.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/pages/GUIBestiary.h"
#include "support/BootedGame.h"
#include "support/GuiStage.h"
#include "support/Hero.h"

namespace sod {
namespace {

class TutorialTest : public HeroTest {
protected:
    TutorialTest() {
        InitializeGameData();
        Main::gameMenu() = false;
        // The guide takes slot 0, which Talk relies on when it sets talkNPC to 0.
        Main::npc[0].SetDefaults(NPCID::Guide);
        Main::npc[0].active = true;
        tutorial.Begin();
        tutorial.Update();
    }
    ~TutorialTest() override { tutorial.Enabled = false; }

    // Takes the first empty slot and does not add to stacks, so two calls with one item fill two
    // slots. When the bag is full nothing is added.
    void Carry(int itemType, int stack = 1) {
        for (Item& item : hero.inventory) {
            if (item.IsAir()) {
                item.SetDefaults(itemType);
                item.stack = stack;
                break;
            }
        }
        tutorial.Update();
    }

    // No tile is put into the world: the tutorial is merely told of it. SetDefaults has to come
    // first, as it gives the item its createTile.
    void Place(int itemType) {
        Item item;
        item.SetDefaults(itemType);
        tutorial.OnItemPlaced(itemType, item.createTile);
        tutorial.Update();
    }

    /// Speaks with the guide, and gives what he says.
    std::string Talk() {
        // The words are fetched before the talk opens, since the talk itself can lead to the next
        // lesson. An update follows both the opening and the closing, so that each is noticed.
        std::string words = tutorial.GetGuideString();
        hero.talkNPC = 0;
        tutorial.OnGuideDialogueOpen();
        tutorial.Update();
        hero.talkNPC = -1;
        tutorial.Update();
        return words;
    }

    GuiStage stage;
    TutorialLevel& tutorial = TutorialLevel::Instance();
};

TEST_F(TutorialTest, EveryLessonCanBeLearntWithEachKindOfInput) {
    for (const bool hasKeyboard : {true, false}) {
        SCOPED_TRACE(hasKeyboard ? "keyboard" : "touch");
        GUIInstance::Active->GUIKeyboardMappings->SetKeyboardEnabled(hasKeyboard);
        // The second round starts with nothing, or the gifts and armour of the first would count
        // in it.
        hero.inventory.Fill({});
        hero.armor.Fill({});
        GUIInstance::Active->GUIBestiary->Enabled = false;
        tutorial.Begin();
        tutorial.Update();

        // A braced list is evaluated from left to right, so the popup's text comes first and the
        // two talks follow in order.
        List<std::string> said{tutorial.TutorialPopupText, Talk(), Talk()};
        Carry(ItemID::PalmWood, 4);
        EXPECT_EQ(tutorial.GetGuideString(), said.Last()) << "that is not enough wood";
        // Different kinds of wood count together: 4 of palm are too few, and 6 of the ordinary
        // kind bring the total to 10.
        Carry(ItemID::Wood, 6);
        said.Add(Talk());
        Carry(ItemID::WorkBench);
        said.Add(Talk());
        Place(ItemID::WorkBench);
        said.Add(Talk());
        for (const int furniture : {ItemID::WoodenDoor, ItemID::WoodenTable, ItemID::WoodenChair}) {
            Place(furniture);
        }
        said.Add(Talk());
        said.Add(Talk());
        Carry(ItemID::Gel);
        said.Add(Talk());
        Place(ItemID::Torch);
        said.Add(Talk());
        said.Add(Talk());
        // The ore lies in two slots, 8 and 7, and is counted as 15.
        Carry(ItemID::IronOre, 8);
        Carry(ItemID::IronOre, 7);
        said.Add(Talk());
        said.Add(Talk());
        Carry(ItemID::IronBar, 5);
        said.Add(Talk());
        Place(ItemID::IronAnvil);
        said.Add(Talk());
        said.Add(Talk());
        const int armour[] = {ItemID::CopperHelmet, ItemID::CopperChainmail, ItemID::CopperGreaves};
        for (const int piece : armour) {
            Carry(piece);
        }
        said.Add(Talk());
        EXPECT_EQ(Talk(), said.Last()) << "the armour is still in the bag";
        // The pieces are listed from head to legs, in the order of the first three armour slots.
        for (int slot = 0; slot < 3; slot++) {
            hero.armor[slot].SetDefaults(armour[slot]);
        }
        tutorial.Update();
        said.Add(Talk());
        EXPECT_FALSE(CreativePowerManager::Instance().GetPower<CreativePowers::FreezeTime>().Enabled);
        EXPECT_EQ(Talk(), said.Last()) << "the night has only begun";
        // The night passes by the clock and not by the number of updates. One update after 30
        // seconds is enough.
        Clock::Advance(TimeSpan::FromSeconds(30));
        tutorial.Update();
        said.Add(Talk());
        GUIInstance::Active->GUIBestiary->Enabled = true;
        tutorial.Update();
        said.Add(Talk());
        EXPECT_FALSE(tutorial.IsComplete());
        said.Add(Talk());
        EXPECT_TRUE(tutorial.IsComplete());

        for (int i = 0; i < said.Count(); i++) {
            // IndexOf finds the first equal text, so a result other than i means that the same
            // words came up earlier.
            EXPECT_EQ(said.IndexOf(said[i]), i) << "said twice: " << said[i];
            EXPECT_EQ(said[i].find("[cm:"), std::string::npos) << "this names a gamepad's control: " << said[i];
        }
        for (const int gift : {ItemID::CopperAxe, ItemID::CopperShortsword, ItemID::CopperPickaxe, ItemID::Rope,
                               ItemID::Furnace, ItemID::CopperBar, ItemID::IronBow, ItemID::WoodenArrow}) {
            EXPECT_TRUE(hero.HasItem(gift)) << gift;
        }
    }
}

TEST_F(TutorialTest, AGiftDoesNotCostWhatTheHandHolds) {
    Main::mouseItem().SetDefaults(ItemID::Gel);
    Main::mouseItem().stack = 7;
    Talk();
    // The seven pieces of gel end up in the bag and the hand is left empty, with the axe given
    // once.
    EXPECT_TRUE(Main::mouseItem().IsAir());
    EXPECT_EQ(hero.CountItem(ItemID::Gel, 1000), 7);
    EXPECT_EQ(hero.CountItem(ItemID::CopperAxe, 1000), 1);
}

TEST_F(TutorialTest, WhoeverHasThrownAToolAwayGetsAnother) {
    Talk();
    // The axe from the first talk is gone now. Two more talks bring exactly one back, not one
    // each.
    hero.inventory.Fill({});
    Talk();
    Talk();
    EXPECT_EQ(hero.CountItem(ItemID::CopperAxe, 1000), 1);

    // The placements alone lead past these lessons, though no wood or gel was ever carried. The
    // pickaxe is given at the talk that follows.
    for (const int furniture :
         {ItemID::WorkBench, ItemID::WoodenDoor, ItemID::WoodenTable, ItemID::WoodenChair, ItemID::Torch}) {
        Place(furniture);
    }
    Talk();
    hero.inventory.Fill({});
    Talk();
    Talk();
    EXPECT_EQ(hero.CountItem(ItemID::CopperPickaxe, 1000), 1);
}

TEST_F(TutorialTest, TheGuideComesBackWhileTimeStandsStill) {
    Main::npc[0].active = false;
    // Five seconds at 60 updates each. Just the tutorial is updated, so the guide's return cannot
    // come from the game's own clock.
    for (int tick = 0; tick < 5 * 60; tick++) {
        tutorial.Update();
    }
    EXPECT_TRUE(NPC::AnyNPCs(NPCID::Guide));
}

TEST_F(TutorialTest, AGuideWhoIsLostFromSightIsBackAtHisPost) {
    NPC& guide = Main::npc[0];
    guide.homeTileX = 100;
    guide.homeTileY = 50;
    // His home tile is made solid, so there is ground at his post.
    Main::tile(100, 50).ResetToType(TileID::Stone);
    for (const bool isInView : {true, false}) {
        guide.position = Vector2(250, 60) * 16;
        // In the first round the view is centred on him. In the second it begins two view widths
        // to his left, which leaves him beyond its right edge.
        Main::screenPosition() =
            guide.position - (isInView ? Main::ViewSize() / 2 : Vector2(2 * Main::ViewSize().X, 0));
        for (int tick = 0; tick < 2 * 60; tick++) {
            tutorial.Update();
        }
        // Seen, he stays in column 250 for the two seconds; unseen, he is back in column 100.
        EXPECT_EQ(ToInt(guide.Center().X) / 16, isInView ? 250 : 100);
    }
}

} // namespace
} // namespace sod
