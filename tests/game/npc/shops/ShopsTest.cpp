#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"
#include "game/entities/Slots.h"
#include "game/npc/shops/CustomCurrencyManager.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/npc/shops/ItemTrader.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class ShopsTest : public HuntingGround {
protected:
    Chest shop;

    List<int> Stock(int type) {
        shop.SetupShop(type);
        List<int> types;
        for (const Item& item : shop.item) {
            if (item.type != ItemID::None) {
                types.Add(item.type);
                EXPECT_TRUE(item.isAShopItem);
            }
        }
        return types;
    }
};

TEST_F(ShopsTest, StockFollowsTheWorldAndTheCustomer) {
    Main::dayTime = true;
    const List<int> byDay = Stock(1);
    EXPECT_EQ(byDay.First(), ItemID::MiningHelmet);
    EXPECT_FALSE(byDay.Contains(ItemID::Glowstick));
    Main::dayTime = false;
    hero.inventory[0] = MakeItem(ItemID::FlareGun);
    const List<int> byNight = Stock(1);
    EXPECT_TRUE(byNight.Contains(ItemID::Glowstick) && byNight.Contains(ItemID::BlueFlare));
    EXPECT_EQ(shop.item[byNight.Count()].type, ItemID::None) << "no gaps";
}

TEST_F(ShopsTest, NoShopOverflowsInAnyWorld) {
    for (const bool late : {false, true}) {
        Main::hardMode = late;
        for (bool* flag :
             {&NPC::downedBoss1, &NPC::downedBoss2, &NPC::downedBoss3, &NPC::downedQueenBee, &NPC::downedSlimeKing,
              &NPC::downedMechBossAny, &NPC::downedPlantBoss, &NPC::downedGolemBoss, &NPC::downedMartians,
              &NPC::downedPirates, &NPC::downedClown, &NPC::downedFrost, &NPC::downedAncientCultist,
              &NPC::downedMoonlord, &Main::bloodMoon, &Main::halloween, &Main::xMas}) {
            *flag = late;
        }
        hero.golferScoreAccumulated = late ? 3000 : 0;
        for (int type = 1; type <= 25; type++) {
            for (Main::moonPhase = 0; Main::moonPhase < 8; Main::moonPhase++) {
                EXPECT_NO_THROW(Stock(type)) << type;
            }
        }
    }
    Main::moonPhase = 0;
}

TEST_F(ShopsTest, TheTravellingStockNeverRepeatsItself) {
    for (int roll = 0; roll < 200; roll++) {
        Main::hardMode = roll % 2 == 1;
        Chest::SetupTravelShop();
        const std::set<int> kinds(Main::travelShop.begin(), Main::travelShop.end());
        const auto listed = 40 - std::ranges::count(Main::travelShop, 0);
        EXPECT_EQ(std::ssize(kinds) - 1, listed);
        EXPECT_GE(listed, 5);
    }
}

TEST_F(ShopsTest, WhatWasBoughtHereIsNotOfferedAgainAsSecondHand) {
    ItemShopSellbackHelper& bought = Main::shopSellbackHelper();
    bought.Add(MakeItem(ItemID::Torch, 4));
    const Item torches = MakeItem(ItemID::Torch, 10);
    EXPECT_EQ(bought.GetAmount(torches), 4);
    shop.AddItemToShop(torches);
    EXPECT_EQ(shop.item[0].stack, 6);
    EXPECT_TRUE(shop.item[0].buyOnce);
    EXPECT_EQ(bought.GetAmount(torches), 0);
}

TEST_F(ShopsTest, MedalsAreTakenFromThePurseAndThenFromTheBanks) {
    const int medals = CustomCurrencyID::DefenderMedals;
    hero.inventory[5] = MakeItem(ItemID::DefenderMedal, 30);
    hero.bank.item[2] = MakeItem(ItemID::DefenderMedal, 25);
    EXPECT_FALSE(hero.BuyItem(56, medals));
    EXPECT_EQ(hero.inventory[5].stack, 30);
    EXPECT_TRUE(hero.BuyItem(50, medals));
    EXPECT_EQ(hero.inventory[5].type, ItemID::None);
    EXPECT_EQ(hero.bank.item[2].stack, 5);
}

TEST_F(ShopsTest, TheExtractinatorTradesOresForTheirCounterparts) {
    ItemTrader::TradeOption trade;
    const auto gives = [&](int type) {
        return ItemTrader::ChlorophyteExtractinator().TryGetTradeOption(MakeItem(type), trade) ? trade.GivingITemType
                                                                                               : 0;
    };
    EXPECT_EQ(gives(ItemID::TinOre), ItemID::CopperOre);
    EXPECT_EQ(gives(ItemID::PinkBrick), ItemID::BlueBrick);
    EXPECT_EQ(gives(ItemID::StoneBlock), 0);
}

} // namespace
} // namespace sod
