// Money and items through the residents' pages: nothing may be made or lost.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemTransfers.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LookWindows.h"
#include "interface/pages/GUIHairWindow.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/ColourSliders.h"
#include "support/BootedGame.h"
#include "support/GuiStage.h"
#include "support/Hero.h"

namespace sod {
namespace {

using namespace Page;

// Gives each test a hero at full life, a resident to talk to and a purse that can be counted in
// copper.
class TownPagesTest : public HeroTest {
protected:
    TownPagesTest() {
        InitializeGameData();
        player.statLifeMax = player.statLifeMax2 = player.statLife = 100;
        player.currentShoppingSettings = ShoppingSettings::NotInShop();
    }

    // Uses slot 0 each time, so a later call replaces the resident of an earlier one. The slot
    // number is also what talkNPC holds.
    NPC& TalkTo(int type) {
        NPC& npc = Main::npc[0];
        npc.SetDefaults(type);
        npc.active = true;
        player.talkNPC = 0;
        return npc;
    }

    // Replaces what slot 50 held instead of adding to it.
    void Pay(int gold) {
        player.inventory[50].SetDefaults(ItemID::GoldCoin);
        player.inventory[50].stack = gold;
    }

    // Adds up the coins wherever they lie, since change may end up in other slots. A coin's value
    // is divided by 5 to get copper, and the sum is 64 bits wide.
    int64_t Purse() const {
        int64_t copper = 0;
        for (const Item& item : player.inventory) {
            copper += item.IsACoin() ? int64_t{item.stack} * (item.value / 5) : 0;
        }
        return copper;
    }

    Player& player = hero;
    GuiStage stage;
};

TEST_F(TownPagesTest, TheLastOfAKindIsSoldOnce) {
    TalkTo(NPCID::TravellingMerchant);
    Pay(10);
    Item offer;
    offer.SetDefaults(ItemID::Stopwatch);
    offer.shopCustomPrice = Item::gold;
    // With buyOnce the purchase empties the offer itself, so it cannot be bought a second time.
    offer.buyOnce = offer.isAShopItem = true;
    EXPECT_TRUE(ItemSlot::BuyOne(offer, true));
    EXPECT_TRUE(offer.IsAir());
    EXPECT_EQ(Main::mouseItem().stack, 1);
    // The price of one gold takes a fifth of a gold from the purse, which leaves 9 gold and 80
    // silver of the 10 gold.
    EXPECT_EQ(Purse(), 10 * Item::gold - Item::gold / 5);
    Main::mouseItem() = Item();
}

TEST_F(TownPagesTest, HairIsPaidForOnceAndOnlyIfItChanged) {
    TalkTo(NPCID::Stylist);
    player.hair = 3;
    player.hairColor = Color(151, 100, 69);
    Main::OpenHairWindow();
    EXPECT_EQ(GUIHairWindow::GetPrice(), 0);
    // The look from before the window was opened is the basis of the price, so it was 0 until now.
    // One step of red is enough to count as a change.
    player.hair = 60;
    player.hairColor.R++;
    EXPECT_EQ(GUIHairWindow::GetPrice(), 60'000);

    Main::BuyHairWindow();
    // A refused purchase keeps the window open, and cancelling it must bring back both the style
    // and the colour.
    EXPECT_TRUE(Main::hairWindow()) << "the player cannot pay";
    Main::CancelHairWindow();
    EXPECT_EQ(player.hair, 3);
    EXPECT_EQ(player.hairColor, Color(151, 100, 69));

    Pay(7);
    TalkTo(NPCID::Stylist);
    Main::OpenHairWindow();
    // Just the style changes this time, and that costs one gold: 7 become 6.
    player.hair = 4;
    Main::BuyHairWindow();
    EXPECT_FALSE(Main::hairWindow());
    EXPECT_EQ(Purse(), 6 * Item::gold);
    EXPECT_EQ(player.hair, 4);
}

TEST_F(TownPagesTest, ClothesComeBackWhenTheDresserIsLeft) {
    player.skinVariant = 2;
    player.shirtColor = Color(1, 2, 3);
    Main::OpenClothesWindow();
    // Changed after opening, so cancelling has to return to the values set before it.
    player.skinVariant = 8;
    player.shirtColor = Color::White;
    Main::CancelClothesWindow();
    EXPECT_EQ(player.skinVariant, 2);
    EXPECT_EQ(player.shirtColor, Color(1, 2, 3));
}

} // namespace
} // namespace sod
