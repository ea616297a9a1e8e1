/*
 * Checks Item on its own: clearing, the byte format, repair after loading, names, ammunition slots
 * and the banner tables. Stack fills in the fields directly and does not call SetDefaults, so
 * stats such as damage or ammo are whatever each test sets.
 */
#include "game/entities/Item.h"
#include "content/ids/AmmoID.h"
#include "content/ids/BannerTypes.h"
#include "content/ids/ItemID.h"

namespace sod {
namespace {

Item Stack(int type, int stack) {
    Item item;
    item.type = item.netID = type;
    item.stack = stack;
    item.maxStack = Item::CommonMaxStack;
    return item;
}

TEST(Item, EmptyingKeepsTheStatsAndResettingKeepsThePlace) {
    Item item = Stack(ItemID::Gel, 5);
    item.damage = 9;
    item.shimmered = true;
    item.position = {3, 4};
    // Turning to air leaves damage alone. Reset clears it but keeps the position and the shimmered
    // flag.
    item.TurnToAir();
    EXPECT_TRUE(item.IsAir());
    EXPECT_EQ(item.damage, 9);
    item.Reset();
    EXPECT_EQ(item.damage, 0);
    EXPECT_TRUE(item.shimmered);
    EXPECT_EQ(item.position, Vector2(3, 4));
}

TEST(Item, TheSavedFormIsNineBytesAndUnknownIdsReadAsAir) {
    BinaryWriter writer;
    Stack(ItemID::Gel, 300).Serialize(writer, ItemSerializationContext::SavingAndLoading);
    Stack(ItemID::Gel, 1).Serialize(writer, ItemSerializationContext::Syncing);
    // Four bytes of id, four of stack with the low byte first (44 + 1 * 256 = 300), and one more.
    // The synced item adds nothing here.
    EXPECT_THAT(writer.ToArray(), testing::ElementsAre(23, 0, 0, 0, 44, 1, 0, 0, 0));
    Stack(6000, 1).Serialize(writer, ItemSerializationContext::SavingAndLoading);

    BinaryReader reader(writer.Bytes());
    Item item;
    item.DeserializeFrom(reader, ItemSerializationContext::SavingAndLoading);
    EXPECT_FALSE(item.IsNotTheSameAs(Stack(ItemID::Gel, 300)));
    // Starts right after the first nine bytes, so it also shows that the first read took no more
    // than its share.
    item.DeserializeFrom(reader, ItemSerializationContext::SavingAndLoading);
    EXPECT_TRUE(item.IsAir());
}

TEST(Item, LoadingClampsTheStackAndStripsImpossiblePrefixes) {
    Item item = Stack(ItemID::Gel, 10000);
    item.prefix = 1;
    item.favorited = true;
    item.FixAgainstExploit();
    EXPECT_EQ(item.stack, 9999);
    EXPECT_EQ(item.prefix, 0);
    // The repair must not lose the player's favorite mark.
    EXPECT_TRUE(item.favorited);
}

TEST(Item, TheHoverNameCountsOnlyRealStacks) {
    Item item = Stack(ItemID::Gel, 1);
    item.SetNameOverride("Goo");
    // A prefix of 255 adds no text to the name.
    item.prefix = 255;
    EXPECT_EQ(item.HoverName(), "Goo");
    item.stack = 12;
    EXPECT_EQ(item.HoverName(), "Goo (12)");
}

TEST(Item, AmmunitionSlots) {
    struct Case {
        int type;
        int ammo;
        bool notAmmo;
        bool fits;
        bool fillsEmpty;
    };
    for (const Case c : {Case{ItemID::WoodenArrow, AmmoID::Arrow, false, true, true},
                         {ItemID::Gel, AmmoID::Gel, false, true, false},
                         {ItemID::Ale, AmmoID::None, true, true, false},
                         {ItemID::CopperCoin, AmmoID::Coin, true, false, false}}) {
        Item item = Stack(c.type, 1);
        item.ammo = c.ammo;
        item.notAmmo = c.notAmmo;
        EXPECT_EQ(item.FitsAmmoSlot(), c.fits) << c.type;
        EXPECT_EQ(item.CanFillEmptyAmmoSlot(), c.fillsEmpty) << c.type;
    }
}

TEST(Banners, TheTablesAgreeWithEachOther) {
    List<int> unused;
    for (int banner = 1; banner < Main::MaxBannerTypes; ++banner) {
        if (const int npc = Item::BannerToNPC(banner); npc != 0) {
            // Only this direction has to agree. A type without a banner gives 0, and negative net
            // ids are valid input.
            EXPECT_EQ(Item::NPCtoBanner(npc), banner);
        } else {
            unused.Add(banner);
        }
    }
    EXPECT_THAT(unused, testing::ElementsAre(94, 181, 182, 194, 200));
    for (const auto [netId, banner] :
         {std::pair{-11, 0}, {-10, 131}, {-6, 90}, {1, 69}, {2, 25}, {3, 87}, {4, 0}, {9, 104}, {676, 289}, {677, 0}}) {
        EXPECT_EQ(Item::NPCtoBanner(netId), banner) << netId;
    }
    for (const auto [banner, item] :
         {std::pair{0, 1614}, {1, 1615}, {88, 2897}, {251, 3780}, {273, 4602}, {289, 5352}}) {
        EXPECT_EQ(Item::BannerToItem(banner), item);
    }
}

} // namespace
} // namespace sod
