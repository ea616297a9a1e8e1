#include "game/items/recipes/Recipe.h"

#include "content/ids/AllTiles.h"
#include "content/ids/ItemSets.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/recipes/RecipeGroup.h"
#include "game/items/recipes/Stations.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class RecipeTest : public testing::Test {
protected:
    RecipeTest() { Recipe::SetupRecipes(); }

    static int IndexOf(int result) {
        return Main::recipe.FindIndex([=](const Recipe& recipe) { return recipe.createItem.type == result; });
    }

    static bool CanCraft(int result) {
        Recipe::FindRecipes();
        const auto listed = std::span(Main::availableRecipe()).first(Main::numAvailableRecipes());
        return std::ranges::count(listed, IndexOf(result)) > 0;
    }

    SmallWorld world;
    Player& player = Main::LocalPlayer();
};

TEST_F(RecipeTest, TheTableIsWholeAndNamesOnlyWhatExists) {
    ASSERT_GE(Recipe::numRecipes, 2940);
    EXPECT_EQ(Main::recipe[Recipe::numRecipes].createItem.type, ItemID::None);
    for (int index = 0; index < Recipe::numRecipes; index++) {
        const Recipe& recipe = Main::recipe[index];
        SCOPED_TRACE(index);
        EXPECT_FALSE(recipe.createItem.IsAir());
        EXPECT_FALSE(recipe.requiredItem[0].IsAir());
        for (const Item& ingredient : recipe.requiredItem) {
            EXPECT_GE(ingredient.maxStack, 1);
        }
        for (const int station : recipe.requiredTile) {
            EXPECT_TRUE(station >= -1 && station < TileID::Count);
        }
    }
    for (const RecipeGroup& group : RecipeGroup::recipeGroups) {
        EXPECT_FALSE(group.GetText().empty());
    }
}

TEST_F(RecipeTest, APlatformIsFollowedByItsReverseWhichShimmerIgnores) {
    const int platform = IndexOf(ItemID::WoodPlatform);
    const Recipe& reverse = Main::recipe[platform + 1];
    EXPECT_EQ(reverse.createItem.type, ItemID::Wood);
    EXPECT_EQ(reverse.requiredItem[0].type, ItemID::WoodPlatform);
    EXPECT_EQ(reverse.requiredItem[0].stack, 2);
    EXPECT_EQ(ItemID::Sets::IsCrafted[ItemID::WoodPlatform], platform);
    EXPECT_EQ(ItemID::Sets::IsCrafted[ItemID::Wood], -1);
}

TEST_F(RecipeTest, MembersOfAGroupAddUpAndAreTakenInSlotOrder) {
    player.inventory[0] = MakeItem(ItemID::Ebonwood, 4);
    player.inventory[1] = MakeItem(ItemID::Torch, 5);
    player.inventory[kCursorSlot] = MakeItem(ItemID::Wood, 50);
    player.bank4.item[7] = MakeItem(ItemID::Wood, 20);
    EXPECT_FALSE(CanCraft(ItemID::Campfire));

    player.inventory[2] = MakeItem(ItemID::VoidLens);
    ASSERT_TRUE(CanCraft(ItemID::Campfire));
    Main::recipe[IndexOf(ItemID::Campfire)].Create();
    EXPECT_TRUE(player.inventory[0].IsAir());
    EXPECT_TRUE(player.inventory[1].IsAir());
    EXPECT_EQ(player.bank4.item[7].stack, 14);
    EXPECT_EQ(player.inventory[kCursorSlot].stack, 50);
}

TEST_F(RecipeTest, AVoidBagThatIsAlsoOpenCountsOnce) {
    player.inventory[0] = MakeItem(ItemID::VoidLens);
    player.bank4.item[0] = MakeItem(ItemID::Wood, 5);
    player.chest = -5;
    EXPECT_FALSE(CanCraft(ItemID::WorkBench));
}

TEST_F(RecipeTest, StationsCountWithinReachAndStandInForPlainerOnes) {
    player.position = {100 * 16, 100 * 16 - ToFloat(player.height)};
    player.inventory[0] = MakeItem(ItemID::CopperOre, 3);
    SmallWorld::Fill(105, 99, 1, 1, TileID::AdamantiteForge);
    AdjTiles(player);
    EXPECT_FALSE(CanCraft(ItemID::CopperBar));
    player.position.X += 16;
    AdjTiles(player);
    EXPECT_TRUE(CanCraft(ItemID::CopperBar));
}

TEST_F(RecipeTest, TheFocusFollowsItsRecipe) {
    player.inventory[0] = MakeItem(ItemID::Wood, 10);
    Recipe::FindRecipes();
    Main::focusRecipe() = Main::numAvailableRecipes() - 1;
    const int focused = Main::availableRecipe()[Main::focusRecipe()];
    player.inventory[1] = MakeItem(ItemID::Gel);
    ASSERT_TRUE(CanCraft(ItemID::Torch));
    EXPECT_EQ(Main::availableRecipe()[Main::focusRecipe()], focused);
}

TEST_F(RecipeTest, NothingCanBeMadeOfWhatIsGoneWithoutAWord) {
    player.inventory[0] = MakeItem(ItemID::Wood);
    player.inventory[1] = MakeItem(ItemID::Gel);
    ASSERT_TRUE(CanCraft(ItemID::Torch));
    const int listed = Main::lastRecipeUpdateId();
    Recipe::GetThroughDelayedFindRecipes();
    EXPECT_EQ(Main::lastRecipeUpdateId(), listed);

    player.inventory[0] = {};
    Recipe::GetThroughDelayedFindRecipes();
    EXPECT_EQ(Main::numAvailableRecipes(), 0);
}

} // namespace
} // namespace sod
