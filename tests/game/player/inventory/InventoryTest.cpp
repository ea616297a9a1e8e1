#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/player/inventory/CursorItem.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class InventoryTest : public testing::Test {
protected:
    InventoryTest() {
        player.active = true;
        player.position = {1600, 1600};
    }

    Item Take(const Item& item) { return player.GetItem(0, item, GetItemSettings::PickupItemFromWorld); }
    int Count(int type) const { return player.CountItem(type, std::numeric_limits<int>::max()); }

    void FillSlots(int end) {
        for (int slot = 0; slot < end; slot++) {
            player.inventory[slot] = MakeItem(ItemID::CopperPickaxe);
        }
    }

    static int CountInWorld(int type) {
        int count = 0;
        for (const Item& item : Main::item) {
            count += item.active && item.type == type ? item.stack : 0;
        }
        return count;
    }

    SmallWorld world;
    Player& player = Main::LocalPlayer();
};

TEST_F(InventoryTest, EachKindOfItemHasItsPlace) {
    const std::pair<int, int> expected[] = {
        {ItemID::CopperPickaxe, 0}, {ItemID::Lens, 49}, {ItemID::CopperCoin, 53}, {ItemID::WoodenArrow, 54}};
    for (const auto& [type, slot] : expected) {
        EXPECT_TRUE(Take(MakeItem(type)).IsAir());
        EXPECT_EQ(player.inventory[slot].type, type);
    }
}

TEST_F(InventoryTest, FullCoinStacksCarryUpward) {
    player.inventory[50] = MakeItem(ItemID::CopperCoin, 90);
    player.inventory[51] = MakeItem(ItemID::SilverCoin, 99);
    EXPECT_TRUE(Take(MakeItem(ItemID::CopperCoin, 25)).IsAir());
    EXPECT_EQ(Count(ItemID::GoldCoin), 1);
    EXPECT_EQ(Count(ItemID::SilverCoin), 0);
    EXPECT_EQ(Count(ItemID::CopperCoin), 15);
}

TEST_F(InventoryTest, OverflowGoesToTheVaultOnlyWhenItIsOn) {
    FillSlots(kFirstCoinSlot);
    EXPECT_EQ(Take(MakeItem(ItemID::Lens, 3)).stack, 3);
    player.SetIsVoidVaultEnabled(true);
    EXPECT_TRUE(player.ItemSpace(MakeItem(ItemID::Lens)).ItemIsGoingToVoidVault);
    EXPECT_TRUE(Take(MakeItem(ItemID::Lens, 3)).IsAir());
    EXPECT_EQ(player.bank4.item[0].stack, 3);
}

TEST_F(InventoryTest, ANearbyItemIsPulledAndThenPickedUp) {
    Item& item = Main::item[Item::NewItem({}, 1650, 1610, 0, 0, ItemID::Wood, 7, false, 0, true)];
    item.playerIndexTheItemIsReservedFor = 0;
    item.velocity = {};
    for (int tick = 0; tick < 60 && item.active; tick++) {
        player.GrabItems(0);
        item.position += item.velocity;
    }
    EXPECT_FALSE(item.active);
    EXPECT_EQ(Count(ItemID::Wood), 7);
}

TEST_F(InventoryTest, WhatWasMeantForOnePlayerIsLikeAnythingElseOnceTheyHaveIt) {
    Item medal = MakeItem(ItemID::DefenderMedal);
    medal.instanced = true;
    medal.keepTime = 6000;
    Take(medal);
    const Item* taken = std::ranges::find(player.inventory, ItemID::DefenderMedal, &Item::type);
    ASSERT_NE(taken, player.inventory.end());
    EXPECT_FALSE(taken->instanced);
    EXPECT_EQ(taken->keepTime, 0);
}

TEST_F(InventoryTest, AFullPackStillTakesManaAndWire) {
    FillSlots(kFirstCoinSlot);
    player.statMana = 0;
    player.statManaMax2 = 200;
    for (const int type : {ItemID::ManaCloakStar, ItemID::Wire}) {
        const int x = ToInt(player.position.X);
        const int y = ToInt(player.position.Y);
        Item& item = Main::item[Item::NewItem({}, x, y, 0, 0, type, 1, false, 0, true)];
        item.playerIndexTheItemIsReservedFor = 0;
        player.GrabItems(0);
        EXPECT_FALSE(item.active) << type;
    }
    EXPECT_EQ(player.statMana, 50);
    EXPECT_EQ(player.inventory[54].type, ItemID::Wire);
}

TEST_F(InventoryTest, ClosingTheInventoryStowsTheCursorItemOrDropsIt) {
    Main::mouseItem() = MakeItem(ItemID::Lens, 30);
    player.dropItemCheck();
    EXPECT_EQ(Count(ItemID::Lens), 30);
    EXPECT_TRUE(Main::mouseItem().IsAir());

    FillSlots(kFirstCoinSlot);
    Main::mouseItem() = MakeItem(ItemID::Lens, 30);
    player.dropItemCheck();
    EXPECT_EQ(CountInWorld(ItemID::Lens), 30);
}

TEST_F(InventoryTest, WhatIsDraggedOnDeathOrLostFocusGoesBackWhereItWas) {
    Main::mouseItemSource() = player.inventory;
    Main::mouseItemSourceIndex() = 7;
    Main::mouseItem() = MakeItem(ItemID::Lens, 30);
    FillSlots(kFirstCoinSlot);
    player.inventory[7] = {};
    const Item litter = MakeItem(ItemID::Torch, 1);
    EXPECT_FALSE(player.ItemSpace(litter).CanTakeItem);
    EXPECT_EQ(player.GetItem(0, litter, {}).stack, 1) << "Litter has jumped into its place.";
    PutCursorItemAway(player);
    EXPECT_EQ(player.inventory[7].stack, 30);
    EXPECT_TRUE(Main::mouseItem().IsAir());

    FillSlots(kFirstCoinSlot);
    Main::mouseItem() = MakeItem(ItemID::Lens, 30);
    PutCursorItemAway(player);
    EXPECT_EQ(Main::mouseItem().stack, 30);
    EXPECT_EQ(CountInWorld(ItemID::Lens), 0);
}

TEST_F(InventoryTest, ChangeNeedsAFreeInventorySlot) {
    FillSlots(kFirstAmmoSlot);
    player.inventory[50] = MakeItem(ItemID::GoldCoin);
    EXPECT_FALSE(player.CanAffordItem(50));
    EXPECT_FALSE(player.BuyItem(50));
    EXPECT_EQ(Count(ItemID::GoldCoin), 1);

    player.inventory[3] = {};
    EXPECT_TRUE(player.BuyItem(50));
    EXPECT_EQ(Count(ItemID::SilverCoin), 99);
    EXPECT_EQ(Count(ItemID::CopperCoin), 50);
}

TEST_F(InventoryTest, PricesRoundHalvesToEvenAndFollowTheDiscount) {
    struct Case {
        int value;
        double adjustment;
        bool discount;
        bool buyOnce;
        int64_t buy;
    };
    for (const Case& c : {Case{10, 1.25, false, false, 12}, Case{14, 1.25, false, false, 18},
                          Case{100, 1, true, false, 80}, Case{4, 1, false, true, 1}, Case{10, 1, true, true, 2}}) {
        Item item = MakeItem(ItemID::Wood);
        item.value = c.value;
        item.buyOnce = c.buyOnce;
        player.discountAvailable = c.discount;
        player.currentShoppingSettings.PriceAdjustment = c.adjustment;
        int64_t sell = 0;
        int64_t buy = 0;
        player.GetItemExpectedPrice(item, sell, buy);
        EXPECT_EQ(buy, c.buy) << c.value;
    }
}

TEST_F(InventoryTest, QuickHealWastesTheLeast) {
    player.statLifeMax2 = 400;
    player.inventory[0] = MakeItem(ItemID::GreaterHealingPotion);
    player.inventory[1] = MakeItem(ItemID::LesserHealingPotion);
    player.inventory[2] = MakeItem(ItemID::HealingPotion);
    for (const auto& [life, slot] : {std::pair{310, 2}, {390, 1}, {50, 0}}) {
        player.statLife = life;
        EXPECT_EQ(player.QuickHeal_GetItemToUse(), &player.inventory[slot]) << life;
    }
}

TEST_F(InventoryTest, QuickBuffEatsOnlyFoodAndNoneWhileFed) {
    player.inventory[0] = MakeItem(ItemID::DirtBlock, 5);
    player.inventory[1] = MakeItem(ItemID::Apple, 2);
    for (int press = 0; press < 2; press++) {
        player.QuickBuff();
        EXPECT_EQ(player.inventory[0].stack, 5);
        EXPECT_EQ(player.inventory[1].stack, 1);
    }
    EXPECT_NE(player.FindBuffIndex(BuffID::WellFed), -1);
}

TEST_F(InventoryTest, LoadoutsKeepWhatWasWorn) {
    player.armor[0] = MakeItem(ItemID::CopperHelmet);
    player.TrySwitchingLoadout(1);
    EXPECT_TRUE(player.armor[0].IsAir());
    player.TrySwitchingLoadout(3);
    player.TrySwitchingLoadout(0);
    EXPECT_EQ(player.armor[0].type, ItemID::CopperHelmet);
}

TEST_F(InventoryTest, EveryCrateAndBossBagGivesSomething) {
    for (int type = 1; type < ItemID::Count; type++) {
        const bool isMoneyOnly =
            type == ItemID::BossBagOgre || type == ItemID::BossBagDarkMage || type == ItemID::CultistBossBag;
        if (isMoneyOnly || (!ItemID::Sets::IsFishingCrate[type] && !ItemID::Sets::BossBag[type])) {
            continue;
        }
        Main::item.Clear();
        ItemID::Sets::BossBag[type] ? player.OpenBossBag(type) : player.OpenFishingCrate(type);
        EXPECT_TRUE(std::ranges::any_of(Main::item, &Item::active)) << type;
    }
}

TEST_F(InventoryTest, TheAnglersMilestoneDropsAtAFullPlayer) {
    FillSlots(kFirstCoinSlot);
    player.anglerQuestsFinished = 10;
    NPC angler;
    player.GetAnglerReward(angler, ItemID::BumblebeeTuna);
    EXPECT_EQ(CountInWorld(ItemID::AnglerHat), 1);
}

TEST_F(InventoryTest, QuickStackTakesOnlyKnownKindsAndSparesTheHotbar) {
    Main::chest[0] = std::make_unique<Chest>();
    Main::chest[0]->item[5] = MakeItem(ItemID::Wood, Item::CommonMaxStack - 2);
    player.chest = 0;
    player.inventory[0] = MakeItem(ItemID::Wood, 1);
    player.inventory[20] = MakeItem(ItemID::Wood, 10);
    player.inventory[21] = MakeItem(ItemID::Lens, 10);
    ChestUI::QuickStack({});
    EXPECT_EQ(Main::chest[0]->item[0].stack, 8);
    EXPECT_EQ(Count(ItemID::Wood), 1);
    EXPECT_EQ(Count(ItemID::Lens), 10);
}

} // namespace
} // namespace sod
