/*
 * Checks what becomes of coins that a creature has taken when it gets away. LetEscape caches a
 * thief in NPC::RevengeManager and removes it, and CheckRespawns then brings back those that are
 * due, with their coins. The manager is shared by the whole program, so the fixture empties it
 * before each test.
 */
#include "content/ids/NPCID.h"
#include "game/entities/ItemPool.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class CoinLossRevengeTest : public HuntingGround {
protected:
    CoinLossRevengeTest() { NPC::RevengeManager.Reset(); }

    // The coins must be set before CacheEnemy looks at the thief, and the slot is freed only
    // afterwards. No death is involved, so nothing is dropped.
    static void LetEscape(int coins) {
        NPC& thief = Spawn(NPCID::Zombie, 10);
        thief.extraValue = coins;
        NPC::RevengeManager.CacheEnemy(thief);
        thief.active = false;
    }

    static int Zombies() { return NPC::CountNPCS(NPCID::Zombie); }
};

TEST_F(CoinLossRevengeTest, ThiefComesBackOnceWithItsCoins) {
    LetEscape(999);
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(Zombies(), 0) << "too little to remember";

    LetEscape(1000);
    // Without an active player the thief stays remembered and does not appear.
    hero.active = false;
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(Zombies(), 0);
    hero.active = true;
    NPC::RevengeManager.CheckRespawns();
    // The second call shows that a thief is forgotten once it has returned.
    NPC::RevengeManager.CheckRespawns();
    ASSERT_EQ(Zombies(), 1);
    EXPECT_EQ(Main::npc[NPC::FindFirstNPC(NPCID::Zombie)].extraValue, 1000);
}

TEST_F(CoinLossRevengeTest, OfAWormTheHeadBringsTheCoinsBack) {
    NPC& head = Spawn(NPCID::DevourerHead, 10);
    NPC& body = Spawn(NPCID::DevourerBody, 12);
    // Both parts belong to one worm and both are cached with coins. If each of them brought back a
    // worm, there would be two heads.
    head.realLife = body.realLife = head.whoAmI;
    for (NPC* part : {&head, &body}) {
        part->extraValue = 1000;
        NPC::RevengeManager.CacheEnemy(*part);
        part->active = false;
    }
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(NPC::CountNPCS(NPCID::DevourerHead), 1);
}

TEST_F(CoinLossRevengeTest, WhatVanishesInAFightLeavesTheCoins) {
    NPC& hand = Spawn(NPCID::SkeletronHand, 10);
    hand.extraValue = Item::buyPrice(0, 3);
    Vanish(hand);
    EXPECT_TRUE(std::ranges::any_of(Main::item, [](const Item& item) { return item.active && item.IsACoin(); }));
}

TEST_F(CoinLossRevengeTest, OfThousandsTheRichestComeBack) {
    // Thieves with 1000 to 3000 coins are 2001 entries, and one more with 1000 follows. Just 1000
    // of them, those with 2001 to 3000, carry more than 2000, so a thousand returns above that sum
    // must include every one. The late poor thief must not push out a richer one.
    for (int coins = 1000; coins <= 3000; coins++) {
        LetEscape(coins);
    }
    LetEscape(1000);
    for (int back = 0; back < 1000;) {
        NPC::RevengeManager.CheckRespawns();
        const int before = back;
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            NPC& npc = Main::npc[slot];
            if (npc.active) {
                EXPECT_GT(npc.extraValue, 2000);
                npc.active = false;
                back++;
            }
        }
        // Without this check, a round that brings nobody back would repeat forever.
        ASSERT_GT(back, before);
    }
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(Zombies(), 0);
}

TEST_F(CoinLossRevengeTest, CoinsWaitForAFreeSlot) {
    LetEscape(5000);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        Main::npc[slot].SetDefaults(NPCID::BlueSlime);
        Main::npc[slot].active = true;
    }
    // With every slot taken the respawn fails, and the entry has to be kept for the next call.
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(Zombies(), 0);
    Main::npc[50].active = false;
    NPC::RevengeManager.CheckRespawns();
    EXPECT_EQ(Zombies(), 1);
}

} // namespace
} // namespace sod
