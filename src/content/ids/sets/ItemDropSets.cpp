/*
 * Describes how items act as world drops and pickups: lava immunity, gravity, animation, decay
 * speed and whether they belong in an inventory. Apart from ItemsForStuffCannon, which is a list
 * of IDs to walk through, the tables are indexed directly by item ID. The same small families
 * recur in several of them, namely the hearts and stars, nebula pickups, souls, fragments and
 * coins. The groups are spelled out anew in each table, so a new family member has to be added to
 * each one that should apply.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

constexpr Array<bool, Count> IsLavaImmuneRegardlessOfRarity = Factory.CreateBoolSet({
    Fireblossom, FireblossomSeeds, Obsidian, Hellstone, HellstoneBar, Grate, LivingFireBlock, EmptyBucket,
    WaterBucket, LavaBucket, HoneyBucket, MinecartTrack, BoosterTrack, PressureTrack, CrispyHoneyBlock, Chain,
});

// The nine members of IsAPickup plus SleepingIcon.
constexpr Array<bool, Count> ItemsThatShouldNotBeInInventory = Factory.CreateBoolSet({
    Heart, Star, CandyApple, SoulCake, CandyCane, SugarPlum, NebulaPickup1, NebulaPickup2, NebulaPickup3,
    SleepingIcon,
});

// Offsets run from 50 for silt and slush to 200 for dirt, snow and ash; an unlisted item gets 0,
// meaning no shift.
constexpr Array<int, Count> OverflowProtectionTimeOffset = Factory.CreateIntSet(0, {
    {DirtBlock, 200}, {StoneBlock, 150}, {EbonstoneBlock, 150}, {CrimstoneBlock, 150}, {PearlstoneBlock, 150},
    {SnowBlock, 200}, {IceBlock, 100}, {PinkIceBlock, 100}, {PurpleIceBlock, 100}, {RedIceBlock, 100},
    {SandBlock, 100}, {EbonsandBlock, 100}, {CrimsandBlock, 100}, {PearlsandBlock, 100}, {Sandstone, 150},
    {CrimsonSandstone, 150}, {HallowSandstone, 150}, {CorruptSandstone, 150}, {HardenedSand, 150},
    {CorruptHardenedSand, 150}, {CrimsonHardenedSand, 150}, {HallowHardenedSand, 150}, {MudBlock, 100},
    {AshBlock, 200}, {SiltBlock, 50}, {SlushBlock, 50}, {GraniteBlock, 100}, {MarbleBlock, 100},
});

// The first 25 entries are the blocks of OverflowProtectionTimeOffset without the pink, purple and
// red ice. The length of 50 is fixed by hand, so update it with the list.
constexpr Array<int, 50> ItemsForStuffCannon = IdList({
    DirtBlock, StoneBlock, EbonstoneBlock, CrimstoneBlock, PearlstoneBlock, SnowBlock, IceBlock, SandBlock,
    EbonsandBlock, CrimsandBlock, PearlsandBlock, Sandstone, CrimsonSandstone, HallowSandstone, CorruptSandstone,
    HardenedSand, CorruptHardenedSand, CrimsonHardenedSand, HallowHardenedSand, MudBlock, AshBlock, SiltBlock,
    SlushBlock, GraniteBlock, MarbleBlock, Wood, BorealWood, PalmWood, Ebonwood, Shadewood, Pearlwood, RichMahogany,
    Hay, Cactus, BambooBlock, Cloud, Hive, HoneyBlock, SunplateBlock, GrayBrick, RedBrick, SandstoneBrick, SnowBrick,
    IceBrick, MudstoneBlock, IridescentBrick, EbonstoneBrick, CrimstoneBrick, ObsidianBrick, PearlstoneBrick,
});

// IsAPickup plus ManaCloakStar, which is not flagged as a pickup itself.
constexpr Array<bool, Count> IgnoresEncumberingStone = Factory.CreateBoolSet({
    Heart, Star, CandyApple, SoulCake, CandyCane, SugarPlum, NebulaPickup1, NebulaPickup2, NebulaPickup3,
    ManaCloakStar,
});

constexpr Array<bool, Count> IsAPickup = Factory.CreateBoolSet({
    Heart, Star, CandyApple, SoulCake, CandyCane, SugarPlum, NebulaPickup1, NebulaPickup2, NebulaPickup3,
});

// The default is 1, not 0, so ordinary items still decay at the base rate. The six listed pickups
// go four times as fast, while the nebula pickups keep the base rate although they are in
// IsAPickup.
constexpr Array<int, Count> ItemSpawnDecaySpeed = Factory.CreateIntSet(1, {
    {Heart, 4}, {Star, 4}, {CandyCane, 4}, {SugarPlum, 4}, {CandyApple, 4}, {SoulCake, 4},
});

constexpr Array<bool, Count> NeverAppearsAsNewInInventory = Factory.CreateBoolSet({
    CopperCoin, SilverCoin, GoldCoin, PlatinumCoin,
});

// Currently the same four coins as NeverAppearsAsNewInInventory, but the two answer different
// questions and are stored separately.
constexpr Array<bool, Count> CommonCoin = Factory.CreateBoolSet({CopperCoin, SilverCoin, GoldCoin, PlatinumCoin});

constexpr Array<bool, Count> ItemIconPulse = Factory.CreateBoolSet({
    SoulofLight, SoulofNight, SoulofFlight, SoulofSight, SoulofMight, SoulofFright, FragmentVortex, FragmentNebula,
    FragmentSolar, FragmentStardust, QuenmarWings, QuenmarDarkness,
});

// Covers all of ItemIconPulse and adds the three nebula pickups and ManaCloakStar. An item that
// pulses but is missing here would fall like any other drop.
constexpr Array<bool, Count> ItemNoGravity = Factory.CreateBoolSet({
    SoulofLight, SoulofNight, SoulofFlight, SoulofSight, SoulofMight, SoulofFright, NebulaPickup1, NebulaPickup2,
    NebulaPickup3, FragmentVortex, FragmentNebula, FragmentSolar, FragmentStardust, QuenmarWings, QuenmarDarkness,
    ManaCloakStar,
});

constexpr Array<bool, Count> NebulaPickup = Factory.CreateBoolSet({NebulaPickup1, NebulaPickup2, NebulaPickup3});

// ItemIconPulse without the four fragments.
constexpr Array<bool, Count> AnimatesAsSoul = Factory.CreateBoolSet({
    SoulofFlight, SoulofFright, SoulofLight, SoulofMight, SoulofNight, SoulofSight, QuenmarWings, QuenmarDarkness,
});

} // namespace sod::ItemID::Sets
// clang-format on
