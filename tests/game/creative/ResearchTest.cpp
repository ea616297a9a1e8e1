/*
 * Checks item research from its data file to the player's saved progress. The fixture loads the
 * game data, then the tests compare the sacrifice table with the item list, feed stacks through
 * ResearchItem into the local player's tracker, sort item lists, and load and save the tracker.
 * AmountOf gives the number an item needs, and the stack sizes in the tests are worked out from
 * it.
 */
#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/utils/Strings.h"
#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "engine/Resources.h"
#include "game/creative/CreativeItemSacrificesCatalog.h"
#include "game/creative/LocalResearch.h"
#include "game/creative/SortingSteps.h"
#include "game/items/ContentSamples.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class ResearchTest : public testing::Test {
protected:
    ResearchTest() { InitializeGameData(); }

    static int AmountOf(int item) {
        int amount = 0;
        CreativeItemSacrificesCatalog::Instance().TryGetSacrificeCountCapToUnlockInfiniteItems(item, amount);
        return amount;
    }

    static Item Stack(int type, int count) {
        Item item;
        item.SetDefaults(type);
        item.stack = count;
        return item;
    }

    // Members are built in this order, so the world exists before research is bound to the local
    // player's tracker.
    SmallWorld world;
    ItemsSacrificedUnlocksTracker& research = Main::LocalPlayerCreativeTracker().ItemSacrifices;
};

TEST_F(ResearchTest, EveryLineOfTheTableNamesAnItemAndEveryItemHasALine) {
    for (const std::string& line : Utils::Split(engine::Resources::LoadText("Sacrifices").value(), '\n')) {
        if (!line.empty() && !line.starts_with("//")) {
            const List<std::string> fields = Utils::Split(line, '\t');
            ASSERT_EQ(fields.Count(), 3) << line;
            EXPECT_TRUE(ItemID::Search().ContainsName(fields[0])) << line;
            // Compared as text, so the third column must match the catalog's number digit for
            // digit.
            EXPECT_EQ(std::to_string(AmountOf(ItemID::Search().GetId(fields[0]))), fields[2]) << line;
        }
    }
    // The reverse direction: an item that can be held and has a name must need at least one
    // sacrifice. Deprecated items, pickups and those barred from the inventory are exempt.
    for (int type = 1; type < ItemID::Count; type++) {
        const Item& item = ContentSamples::ItemsByType[type];
        if (item.type == type && !item.Name().empty() && !ItemID::Sets::Deprecated[type] &&
            !ItemID::Sets::IsAPickup[type] && !ItemID::Sets::ItemsThatShouldNotBeInInventory[type]) {
            EXPECT_GT(AmountOf(type), 0) << item.Name();
        }
    }
}

TEST_F(ResearchTest, TheTableAcceptsWhatItsFormatAllowsAndReportsAnUnknownAmount) {
    CreativeItemSacrificesCatalog table;
    // The comment, the DirtBlock line with two fields and the unknown name leave no entry. An
    // empty second field still counts and gives StoneBlock 50.
    table.Read("// DirtBlock\tb\t\r\nDirtBlock\tb\r\nStoneBlock\t\t\nWood\tE\t\rWood\tC\t\nNoSuchItem\tb\t\n");
    EXPECT_EQ(table.SacrificeCountNeededByItemId(), (std::map<int, int>{{ItemID::StoneBlock, 50}, {ItemID::Wood, 5}}));
    EXPECT_THROW(table.Read("WoodenSword\tz\t"), InvalidOperationException);
}

TEST_F(ResearchTest, ResearchTakesWhatIsMissingAndThenNoMore) {
    const int needed = AmountOf(ItemID::DirtBlock);
    // This leaves exactly 30 missing, so the next stack of 45 gives up 30 and keeps 15.
    Item dirt = Stack(ItemID::DirtBlock, needed - 30);
    EXPECT_FALSE(ResearchItem(dirt).IsComplete());
    EXPECT_TRUE(dirt.IsAir());

    dirt = Stack(ItemID::DirtBlock, 45);
    const ResearchStep last = ResearchItem(dirt);
    EXPECT_TRUE(last.IsComplete());
    EXPECT_EQ(last.amountTaken, 30);
    EXPECT_EQ(dirt.stack, 15);
    // A step that takes nothing converts to false, and the stack stays as it was.
    EXPECT_FALSE(ResearchItem(dirt));
    EXPECT_EQ(dirt.stack, 15);

    List<int> unlocked;
    research.FillListOfItemsThatCanBeObtainedInfinitely(unlocked);
    EXPECT_EQ(unlocked, (List<int>{ItemID::DirtBlock}));
}

TEST_F(ResearchTest, CountsStayInRangeAndFormsOfOneItemShareTheirs) {
    // 9997 + 5 would be 10002, so the count stops at 9999.
    research.RegisterItemSacrifice(ItemID::Wood, 9997);
    research.RegisterItemSacrifice(ItemID::Wood, 5);
    EXPECT_EQ(research.GetSacrificeCount(ItemID::Wood), 9999);
    research.RegisterItemSacrifice(ItemID::ShellphoneOcean, 1);
    EXPECT_EQ(research.GetSacrificeCount(ItemID::ShellphoneHell), 1);
}

TEST_F(ResearchTest, AListIsOrderedByKindOrByName) {
    ContentSamples::RebuildItemCreativeSortingIDsAfterRecipesAreSetUp();
    CreativeItemSorter sorter = SortingSteps::MakeItemSorter();
    List<int> items{ItemID::Silk, ItemID::WoodenSword, ItemID::DirtBlock, ItemID::Torch};
    SortingSteps::Sort(items, sorter);
    EXPECT_EQ(items, (List<int>{ItemID::Torch, ItemID::DirtBlock, ItemID::WoodenSword, ItemID::Silk}));
    // The same sorter now puts step 1 first, which orders the items by name.
    sorter.SetPrioritizedStepIndex(1);
    SortingSteps::Sort(items, sorter);
    EXPECT_EQ(items, (List<int>{ItemID::DirtBlock, ItemID::Silk, ItemID::Torch, ItemID::WoodenSword}));
}

TEST_F(ResearchTest, ASaveKeepsItemsThatTheGameDoesNotKnow) {
    BinaryWriter writer;
    // The saved form is the number of entries, then a name and a count for each.
    writer.WriteInt32(2);
    writer.WriteString("FromTheFuture");
    writer.WriteInt32(12);
    writer.WriteString("Wood");
    writer.WriteInt32(40);
    BinaryReader reader(writer.Bytes());
    research.Load(reader);
    EXPECT_EQ(research.GetSacrificeCount(ItemID::Wood), 40);
    BinaryWriter again;
    research.Save(again);
    // Equal bytes mean that the unknown name, its count of 12 and the order of entries all
    // survive.
    EXPECT_TRUE(std::ranges::equal(again.Bytes(), writer.Bytes()));
}

} // namespace
} // namespace sod
