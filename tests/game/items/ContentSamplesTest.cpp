/*
 * Checks the lookup tables built from samples of all items and creatures: names to ids, ids to
 * bestiary credits and stars, and items to their place in the catalogue. Two tests build the
 * tables inside a small world and look up chosen entries, while the star rule is tried on bare
 * creatures without any table.
 */
#include "game/items/ContentSamples.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"

#include "game/items/samples/BestiaryOrder.h"
#include "game/items/samples/CreativeOrder.h"
#include "game/items/samples/ItemNames.h"
#include "game/items/samples/NPCSamples.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod::ContentSamples {
namespace {

TEST(ContentSamples, PersistentIdsLeadBackToTheirTypes) {
    const SmallWorld world(40, 40);
    Initialize();
    EXPECT_EQ(ItemsByType[ItemID::IronPickaxe].pick, 40);
    EXPECT_EQ(ItemNetIdsByPersistentIds.at("JungleKey"), ItemID::JungleKey);
    EXPECT_EQ(ItemNetIdsByPersistentIds.at("None"), ItemID::None);
    // Variants of a creature have negative net ids, so the tables are keyed by net id and not by
    // type, which variants share.
    EXPECT_EQ(NpcNetIdsByPersistentIds.at("BigHornetStingy"), -65);
    EXPECT_EQ(NpcBestiaryCreditIdsByNpcNetIds.at(NPCID::BigHornetStingy), "Hornet");
    // Credit does not simply go to the first of a kind: the stingy hornet counts as the plain one,
    // but Salamander7 keeps a numbered name.
    EXPECT_EQ(NpcBestiaryCreditIdsByNpcNetIds.at(NPCID::Salamander7), "Salamander2");
    EXPECT_EQ(NpcBestiaryRarityStars.at(NPCID::Princess), 5);
}

TEST(ContentSamples, StarsFollowPowerAndRarity) {
    const struct {
        int damage;
        int rarity;
        bool boss;
        int stars;
    } cases[] = {{50, 0, false, 1}, {51, 0, false, 2}, {0, 1, false, 3}, {600, 0, true, 3}, {20000, 4, true, 5}};
    for (const auto& expected : cases) {
        // No defaults are loaded, so the three fields set here are the only difference between
        // cases.
        NPC npc;
        npc.damage = expected.damage;
        npc.rarity = expected.rarity;
        npc.boss = expected.boss;
        EXPECT_EQ(GetNPCBestiaryRarityStarsCount(npc), expected.stars) << expected.damage;
    }
}

TEST(ContentSamples, TheCatalogueGroupsItemsByTheFirstRuleThatFits) {
    const SmallWorld world(40, 40);
    RebuildItemCreativeSortingIDsAfterRecipesAreSetUp();
    using enum CreativeHelper::ItemGroup;
    // An item's order may come from its own figures: the iron pickaxe has a pick power of 40 and
    // gets -40, so stronger tools sort before weaker ones. The two chests, at 99 and 100, are
    // neighbours instead.
    const CreativeHelper::ItemGroupAndOrderInGroup cases[] = {
        {ItemID::PlatinumCoin, Coin, 1},
        {ItemID::CelestialSigil, BossItem, 17},
        {ItemID::GolfBall, Golf, 17},
        {ItemID::Glowstick, Glowsticks, -1},
        {ItemID::Chest, PlacableObjects, 99},
        {ItemID::GoldChest, PlacableObjects, 100},
        {ItemID::DirtBlock, Blocks, 10},
        {ItemID::GrassSeeds, Blocks, 5},
        {ItemID::IronPickaxe, Pickaxe, -40},
        {ItemID::Carrot, VanityPet, 0},
        {ItemID::HealingPotion, LifePotions, 2},
        {ItemID::Musket, RangedWeapon, -31},
    };
    for (const auto& expected : cases) {
        EXPECT_EQ(ItemCreativeSortingId[expected.ItemType].Group, expected.Group) << expected.ItemType;
        EXPECT_EQ(ItemCreativeSortingId[expected.ItemType].OrderInGroup, expected.OrderInGroup) << expected.ItemType;
    }
}

} // namespace
} // namespace sod::ContentSamples
