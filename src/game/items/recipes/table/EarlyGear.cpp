// Bars, tools, weapons and armour from before hard mode.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Hands one constant table to Declare, the pattern the other table functions in this namespace
// follow. The copper half and the tin half have thirteen rows each, with the same amounts and
// stations, so a change to one metal's cost has to be repeated in the other to keep them level.
// Costs build up from the bar row at 3 ore to a bar: a CopperPickaxe of 8 bars comes to 24
// CopperOre plus 4 Wood.
void AddCopperAndTinGear() {
    // Fields are positional: result, ingredients, station, flags, then two further braces.
    // Trailing fields can be left off but a middle one can't, which is why CopperShortsword spells
    // out kPlain and an empty brace before its closing {CopperOre}. That closing list names ore,
    // not the bar the row consumes, so it is separate from the ingredients. A bare id such as
    // Chain has no written count, while {Torch, 4} does. The watches brace two tiles where the
    // other rows give one.
    static constexpr Row kRows[] = {
        {CopperBar, {{CopperOre, 3}}, TileID::Furnaces},
        {CopperPickaxe, {{CopperBar, 8}, {Wood, 4}}, TileID::Anvils, kAnyWood, {}, {CopperOre, Wood}},
        {CopperAxe, {{CopperBar, 6}, {Wood, 3}}, TileID::Anvils, kAnyWood, {}, {CopperOre, Wood}},
        {CopperHammer, {{CopperBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {CopperBroadsword, {{CopperBar, 6}}, TileID::Anvils},
        {CopperShortsword, {{CopperBar, 5}}, TileID::Anvils, kPlain, {}, {CopperOre}},
        {CopperBow, {{CopperBar, 7}}, TileID::Anvils},
        {AmethystStaff, {{CopperBar, 10}, {Amethyst, 8}}, TileID::Anvils},
        {CopperHelmet, {{CopperBar, 12}}, TileID::Anvils},
        {CopperChainmail, {{CopperBar, 20}}, TileID::Anvils},
        {CopperGreaves, {{CopperBar, 16}}, TileID::Anvils},
        {CopperWatch, {{CopperBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {CopperChandelier, {{CopperBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {TinBar, {{TinOre, 3}}, TileID::Furnaces},
        {TinPickaxe, {{TinBar, 8}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {TinAxe, {{TinBar, 6}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {TinHammer, {{TinBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {TinBroadsword, {{TinBar, 6}}, TileID::Anvils},
        {TinShortsword, {{TinBar, 5}}, TileID::Anvils},
        {TinBow, {{TinBar, 7}}, TileID::Anvils},
        {TopazStaff, {{TinBar, 10}, {Topaz, 8}}, TileID::Anvils},
        {TinHelmet, {{TinBar, 12}}, TileID::Anvils},
        {TinChainmail, {{TinBar, 20}}, TileID::Anvils},
        {TinGreaves, {{TinBar, 16}}, TileID::Anvils},
        {TinWatch, {{TinBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {TinChandelier, {{TinBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
    };
    // The table has static storage, so a pointer or reference into it stays valid after this
    // function returns. Being constexpr, it also makes the compiler reject a row built from a
    // value that isn't known until run time.
    Declare(kRows);
}

// Declares the iron and lead sets, then the odds and ends that are mostly made from the same bars.
// Both metals smelt at 3 ore to a bar and match in cost down to the doors and anvils. A full suit
// of either takes 15 + 25 + 20 = 60 bars, which is 180 ore.
void AddIronAndLeadGear() {
    // An IronBar recipe appears in one of two forms. Where lead has a row of its own, as with
    // IronDoor and LeadDoor, the iron row leaves kAnyIronBar off; where there is no lead row, as
    // with Bathtub, it carries the flag. Keep to one form when adding a row, or the lead case ends
    // up covered twice or not at all. Flags are joined with |, as in the three on
    // GravediggerShovel, so they must not share bits. A braced result gives the yield: one IronBar
    // makes 15 Chain.
    static constexpr Row kRows[] = {
        {IronBar, {{IronOre, 3}}, TileID::Furnaces},
        {IronAnvil, {{IronBar, 5}}, TileID::WorkBenches},
        {ReinforcedFishingPole, {{IronBar, 8}}, TileID::Anvils, kAnyIronBar},
        {IronPickaxe, {{IronBar, 10}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {IronAxe, {{IronBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {IronHammer, {{IronBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {GravediggerShovel, {{IronBar, 12}, {Wood, 3}}, TileID::Anvils, kAnyWood | kAnyIronBar | kNeedGraveyardBiome},
        {IronBroadsword, {{IronBar, 8}}, TileID::Anvils},
        {IronShortsword, {{IronBar, 6}}, TileID::Anvils},
        {IronBow, {{IronBar, 7}}, TileID::Anvils},
        {IronHelmet, {{IronBar, 15}}, TileID::Anvils},
        {IronChainmail, {{IronBar, 25}}, TileID::Anvils},
        {IronGreaves, {{IronBar, 20}}, TileID::Anvils},
        {LeadBar, {{LeadOre, 3}}, TileID::Furnaces},
        {LeadAnvil, {{LeadBar, 5}}, TileID::WorkBenches},
        {LeadPickaxe, {{LeadBar, 10}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {LeadAxe, {{LeadBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {LeadHammer, {{LeadBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {LeadBroadsword, {{LeadBar, 8}}, TileID::Anvils},
        {LeadShortsword, {{LeadBar, 6}}, TileID::Anvils},
        {LeadBow, {{LeadBar, 7}}, TileID::Anvils},
        {LeadHelmet, {{LeadBar, 15}}, TileID::Anvils},
        {LeadChainmail, {{LeadBar, 25}}, TileID::Anvils},
        {LeadGreaves, {{LeadBar, 20}}, TileID::Anvils},
        {EmptyBucket, {{IronBar, 2}}, TileID::Anvils, kAnyIronBar},
        {BottomlessShimmerBucket, {{LunarBar, 10}, BottomlessBucket}, TileID::LunarCraftingStation, kNotDecraftable},
        {UltraAbsorbantSponge,
         {SuperAbsorbantSponge, LavaAbsorbantSponge, HoneyAbsorbantSponge},
         TileID::TinkerersWorkbench},
        {IronDoor, {{IronBar, 4}}, TileID::Anvils},
        {LeadDoor, {{LeadBar, 4}}, TileID::Anvils},
        {HeavyWorkBench, {{Wood, 12}, {IronBar, 8}}, TileID::Anvils, kAnyWood | kAnyIronBar},
        {GlassKiln, {{IronBar, 18}, {Torch, 8}}, TileID::Anvils, kAnyIronBar},
        {TrashCan, {{IronBar, 8}}, TileID::Anvils, kAnyIronBar},
        {Bathtub, {{IronBar, 14}}, TileID::Anvils, kAnyIronBar},
        {Toilet, {{IronBar, 6}}, TileID::Anvils, kAnyIronBar},
        {ToiletDiamond, {{Diamond, 6}}, TileID::Sawmill},
        {HavenToilet, {Toilet, BrokenHeroSword}, TileID::Anvils, kNotDecraftable},
        {MetalSink, {{IronBar, 3}, WaterBucket}, TileID::Anvils, kAnyIronBar},
        {CookingPot, {{IronBar, 10}, {Wood, 2}}, TileID::Anvils, kAnyWood | kAnyIronBar},
        {{Chain, 15}, {IronBar}, TileID::Anvils, kAnyIronBar},
        {ChestLock, {{Chain, 2}, {Bone, 5}}, TileID::Anvils},
        {Grate, {IronBar}, TileID::Anvils, kAnyIronBar},
    };
    // No row count is passed and the table has no end marker, so the length has to come from the
    // array's type. Turning kRows into a plain pointer before this call would lose it. A new row
    // therefore needs no second edit here.
    Declare(kRows);
}

// Covers four metals in two cost tiers, all smelting at 4 ore to a bar where copper and iron take
// 3. A silver or tungsten suit is 15 + 25 + 20 = 60 bars, or 240 ore; a gold or platinum suit is
// 20 + 30 + 25 = 75 bars, or 300 ore. Weapons and tools cost the same number of bars in both
// tiers, so the armour is what sets them apart.
void AddPreciousMetalGear() {
    // PeaceCandle and Throne are each listed twice, once for gold and once for platinum, because
    // their result is the same item whichever bar is used. The platinum row carries
    // kNotDecraftable, which leaves a single unflagged row per result. Keep that balance if the
    // rows are swapped or a third variant is added. Candle and PlatinumCandle need no such flag,
    // since they are different items. Both crowns take a Ruby, so the gem doesn't follow the metal
    // there as it does in the staffs.
    static constexpr Row kRows[] = {
        {SilverBar, {{SilverOre, 4}}, TileID::Furnaces},
        {SilverPickaxe, {{SilverBar, 10}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {SilverAxe, {{SilverBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {SilverHammer, {{SilverBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {SilverBroadsword, {{SilverBar, 8}}, TileID::Anvils},
        {SilverShortsword, {{SilverBar, 6}}, TileID::Anvils},
        {SilverBow, {{SilverBar, 7}}, TileID::Anvils},
        {SapphireStaff, {{SilverBar, 10}, {Sapphire, 8}}, TileID::Anvils},
        {SilverHelmet, {{SilverBar, 15}}, TileID::Anvils},
        {SilverChainmail, {{SilverBar, 25}}, TileID::Anvils},
        {SilverGreaves, {{SilverBar, 20}}, TileID::Anvils},
        {SilverWatch, {{SilverBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {SilverChandelier, {{SilverBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {TungstenBar, {{TungstenOre, 4}}, TileID::Furnaces},
        {TungstenPickaxe, {{TungstenBar, 10}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {TungstenAxe, {{TungstenBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {TungstenHammer, {{TungstenBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {TungstenBroadsword, {{TungstenBar, 8}}, TileID::Anvils},
        {TungstenShortsword, {{TungstenBar, 6}}, TileID::Anvils},
        {TungstenBow, {{TungstenBar, 7}}, TileID::Anvils},
        {EmeraldStaff, {{TungstenBar, 10}, {Emerald, 8}}, TileID::Anvils},
        {TungstenHelmet, {{TungstenBar, 15}}, TileID::Anvils},
        {TungstenChainmail, {{TungstenBar, 25}}, TileID::Anvils},
        {TungstenGreaves, {{TungstenBar, 20}}, TileID::Anvils},
        {TungstenWatch, {{TungstenBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {TungstenChandelier, {{TungstenBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {GoldBar, {{GoldOre, 4}}, TileID::Furnaces},
        {GoldPickaxe, {{GoldBar, 10}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {GoldAxe, {{GoldBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {GoldHammer, {{GoldBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {GoldBroadsword, {{GoldBar, 8}}, TileID::Anvils},
        {GoldShortsword, {{GoldBar, 6}}, TileID::Anvils},
        {GoldBow, {{GoldBar, 7}}, TileID::Anvils},
        {RubyStaff, {{GoldBar, 10}, {Ruby, 8}}, TileID::Anvils},
        {GoldHelmet, {{GoldBar, 20}}, TileID::Anvils},
        {GoldChainmail, {{GoldBar, 30}}, TileID::Anvils},
        {GoldGreaves, {{GoldBar, 25}}, TileID::Anvils},
        {GoldWatch, {{GoldBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {GoldCrown, {{GoldBar, 5}, Ruby}, TileID::Anvils},
        {GoldChandelier, {{GoldBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {Candle, {GoldBar, Torch}, TileID::WorkBenches},
        {PeaceCandle, {{GoldBar, 2}, PinkTorch}, TileID::WorkBenches},
        {Candelabra, {{GoldBar, 5}, {Torch, 3}}, TileID::WorkBenches},
        {PlatinumBar, {{PlatinumOre, 4}}, TileID::Furnaces},
        {PlatinumPickaxe, {{PlatinumBar, 10}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {PlatinumAxe, {{PlatinumBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {PlatinumHammer, {{PlatinumBar, 8}, {Wood, 3}}, TileID::Anvils, kAnyWood},
        {PlatinumBroadsword, {{PlatinumBar, 8}}, TileID::Anvils},
        {PlatinumShortsword, {{PlatinumBar, 6}}, TileID::Anvils},
        {PlatinumBow, {{PlatinumBar, 7}}, TileID::Anvils},
        {DiamondStaff, {{PlatinumBar, 10}, {Diamond, 8}}, TileID::Anvils},
        {PlatinumHelmet, {{PlatinumBar, 20}}, TileID::Anvils},
        {PlatinumChainmail, {{PlatinumBar, 30}}, TileID::Anvils},
        {PlatinumGreaves, {{PlatinumBar, 25}}, TileID::Anvils},
        {PlatinumWatch, {{PlatinumBar, 10}, Chain}, {TileID::Tables, TileID::Chairs}},
        {PlatinumCrown, {{PlatinumBar, 5}, Ruby}, TileID::Anvils},
        {PlatinumChandelier, {{PlatinumBar, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {PlatinumCandle, {PlatinumBar, Torch}, TileID::WorkBenches},
        {PeaceCandle, {{PlatinumBar, 2}, PinkTorch}, TileID::WorkBenches, kNotDecraftable},
        {PlatinumCandelabra, {{PlatinumBar, 5}, {Torch, 3}}, TileID::WorkBenches},
        {Throne, {{Silk, 20}, {GoldBar, 30}}, TileID::Anvils},
        {Throne, {{Silk, 20}, {PlatinumBar, 30}}, TileID::Anvils, kNotDecraftable},
    };
    // Rows go over in the order written, so the gold Throne is ahead of the platinum one, and the
    // same holds for PeaceCandle.
    Declare(kRows);
}

// Pairs DemoniteBar and ShadowScale gear with CrimtaneBar and TissueSample gear at equal amounts.
// The armour on either side takes 60 bars and 10 + 20 + 15 = 45 of the second material, so with 3
// ore to a bar a suit needs 180 ore. TheMeatball has no demonite counterpart, which is why the
// second half is one row longer.
void AddEvilGear() {
    // Magiluminescence closes both halves with one result and two recipes, told apart by
    // kCorruption and kCrimson as well as by the bar. Neither row uses kNotDecraftable, unlike the
    // paired rows for gold and platinum. Dropping a world flag would leave two rows for one item
    // with nothing but the bar between them.
    static constexpr Row kRows[] = {
        {DemoniteBar, {{DemoniteOre, 3}}, TileID::Furnaces},
        {FisherofSouls, {{DemoniteBar, 8}}, TileID::Anvils},
        {DemonBow, {{DemoniteBar, 8}}, TileID::Anvils},
        {WarAxeoftheNight, {{DemoniteBar, 10}}, TileID::Anvils},
        {LightsBane, {{DemoniteBar, 10}}, TileID::Anvils},
        {ShadowHelmet, {{DemoniteBar, 15}, {ShadowScale, 10}}, TileID::Anvils},
        {ShadowScalemail, {{DemoniteBar, 25}, {ShadowScale, 20}}, TileID::Anvils},
        {ShadowGreaves, {{DemoniteBar, 20}, {ShadowScale, 15}}, TileID::Anvils},
        {NightmarePickaxe, {{DemoniteBar, 12}, {ShadowScale, 6}}, TileID::Anvils},
        {TheBreaker, {{DemoniteBar, 10}, {ShadowScale, 5}}, TileID::Anvils},
        {CorruptYoyo, {{DemoniteBar, 12}}, TileID::Anvils},
        {Magiluminescence, {{DemoniteBar, 12}, {Topaz, 5}}, TileID::Anvils, kCorruption},
        {CrimtaneBar, {{CrimtaneOre, 3}}, TileID::Furnaces},
        {Fleshcatcher, {{CrimtaneBar, 8}}, TileID::Anvils},
        {TendonBow, {{CrimtaneBar, 8}}, TileID::Anvils},
        {BloodLustCluster, {{CrimtaneBar, 10}}, TileID::Anvils},
        {BloodButcherer, {{CrimtaneBar, 10}}, TileID::Anvils},
        {CrimsonHelmet, {{CrimtaneBar, 15}, {TissueSample, 10}}, TileID::Anvils},
        {CrimsonScalemail, {{CrimtaneBar, 25}, {TissueSample, 20}}, TileID::Anvils},
        {CrimsonGreaves, {{CrimtaneBar, 20}, {TissueSample, 15}}, TileID::Anvils},
        {DeathbringerPickaxe, {{CrimtaneBar, 12}, {TissueSample, 6}}, TileID::Anvils},
        {FleshGrinder, {{CrimtaneBar, 10}, {TissueSample, 5}}, TileID::Anvils},
        {TheMeatball, {{CrimtaneBar, 10}, {TissueSample, 5}}, TileID::Anvils},
        {CrimsonYoyo, {{CrimtaneBar, 12}}, TileID::Anvils},
        {Magiluminescence, {{CrimtaneBar, 12}, {Topaz, 5}}, TileID::Anvils, kCrimson},
    };
    Declare(kRows);
}

// Runs seven gems through the same recipes, so a new gem means a row in each group: hook, large
// gem, gem lock, phaseblade and phasesaber. The last two form a chain, where the phaseblade is
// itself an ingredient of the phasesaber. A BluePhasesaber thus comes to 15 bars, or 45 Meteorite,
// plus 10 Sapphire and 25 CrystalShard.
void AddGemAndMeteoriteGear() {
    // A hook and a large gem both take 15 of the same gem at Anvils, so those rows differ in
    // nothing but the result, and ingredients alone can't identify a recipe. Colour and gem have
    // to agree by hand across the phaseblade rows, and the phasesaber rows then inherit the choice
    // through the blade: Purple is Amethyst, White is Diamond, Yellow is Topaz and Orange is
    // Amber. The sabers move to MythrilAnvil, while the blades stay at Anvils.
    static constexpr Row kRows[] = {
        {GrapplingHook, {{Chain, 3}, Hook}, TileID::Anvils},
        {AmethystHook, {{Amethyst, 15}}, TileID::Anvils},
        {TopazHook, {{Topaz, 15}}, TileID::Anvils},
        {SapphireHook, {{Sapphire, 15}}, TileID::Anvils},
        {EmeraldHook, {{Emerald, 15}}, TileID::Anvils},
        {RubyHook, {{Ruby, 15}}, TileID::Anvils},
        {DiamondHook, {{Diamond, 15}}, TileID::Anvils},
        {AmberHook, {{Amber, 15}}, TileID::Anvils},
        {LargeAmethyst, {{Amethyst, 15}}, TileID::Anvils},
        {LargeTopaz, {{Topaz, 15}}, TileID::Anvils},
        {LargeSapphire, {{Sapphire, 15}}, TileID::Anvils},
        {LargeEmerald, {{Emerald, 15}}, TileID::Anvils},
        {LargeRuby, {{Ruby, 15}}, TileID::Anvils},
        {LargeDiamond, {{Diamond, 15}}, TileID::Anvils},
        {LargeAmber, {{Amber, 15}}, TileID::Anvils},
        {GemLockAmethyst, {{Amethyst, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockTopaz, {{Topaz, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockEmerald, {{Emerald, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockSapphire, {{Sapphire, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockRuby, {{Ruby, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockDiamond, {{Diamond, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {GemLockAmber, {{Amber, 5}, {StoneBlock, 10}}, TileID::HeavyWorkBench},
        {MeteoriteBar, {{Meteorite, 3}}, TileID::Furnaces},
        {BluePhaseblade, {{MeteoriteBar, 15}, {Sapphire, 10}}, TileID::Anvils},
        {RedPhaseblade, {{MeteoriteBar, 15}, {Ruby, 10}}, TileID::Anvils},
        {GreenPhaseblade, {{MeteoriteBar, 15}, {Emerald, 10}}, TileID::Anvils},
        {PurplePhaseblade, {{MeteoriteBar, 15}, {Amethyst, 10}}, TileID::Anvils},
        {WhitePhaseblade, {{MeteoriteBar, 15}, {Diamond, 10}}, TileID::Anvils},
        {YellowPhaseblade, {{MeteoriteBar, 15}, {Topaz, 10}}, TileID::Anvils},
        {OrangePhaseblade, {{MeteoriteBar, 15}, {Amber, 10}}, TileID::Anvils},
        {BluePhasesaber, {BluePhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {RedPhasesaber, {RedPhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {GreenPhasesaber, {GreenPhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {PurplePhasesaber, {PurplePhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {WhitePhasesaber, {WhitePhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {YellowPhasesaber, {YellowPhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {OrangePhasesaber, {OrangePhaseblade, {CrystalShard, 25}}, TileID::MythrilAnvil},
        {MeteorHamaxe, {{MeteoriteBar, 20}}, TileID::Anvils},
        {SpaceGun, {{MeteoriteBar, 20}}, TileID::Anvils},
        {StarCannon, {Minishark, {MeteoriteBar, 20}, {FallenStar, 5}}, TileID::Anvils},
        {MeteorHelmet, {{MeteoriteBar, 10}}, TileID::Anvils},
        {MeteorSuit, {{MeteoriteBar, 20}}, TileID::Anvils},
        {MeteorLeggings, {{MeteoriteBar, 15}}, TileID::Anvils},
    };
    Declare(kRows);
}

// Groups gear made straight from gathered materials, with no bar row in between, so the amounts
// are the whole cost. The fossil suit takes 15 + 25 + 20 = 60 FossilOre, the bee suit 8 + 12 + 10
// = 30 BeeWax, and the necro suit 150 Bone with 135 Cobweb.
void AddWildernessGear() {
    // The two thrown weapons yield a stack from a single FossilOre, 20 for BoneJavelin and 30 for
    // BoneDagger, so the count belongs in the result brace and not with the ingredient.
    // FossilPickaxe asks for Wood and has kAnyWood, but JungleYoyo names RichMahogany without the
    // flag and so asks for that wood in particular.
    static constexpr Row kRows[] = {
        {FossilPickaxe, {{FossilOre, 12}, {Wood, 4}}, TileID::Anvils, kAnyWood},
        {{BoneJavelin, 20}, {FossilOre}, TileID::Anvils},
        {{BoneDagger, 30}, {FossilOre}, TileID::Anvils},
        {AmberStaff, {{FossilOre, 15}, {Amber, 8}}, TileID::Anvils},
        {FossilHelm, {{FossilOre, 15}}, TileID::Anvils},
        {FossilShirt, {{FossilOre, 25}}, TileID::Anvils},
        {FossilPants, {{FossilOre, 20}}, TileID::Anvils},
        {NecroHelmet, {{Bone, 40}, {Cobweb, 40}}, TileID::WorkBenches},
        {NecroBreastplate, {{Bone, 60}, {Cobweb, 50}}, TileID::WorkBenches},
        {NecroGreaves, {{Bone, 50}, {Cobweb, 45}}, TileID::WorkBenches},
        {BoneWhip, {{Bone, 90}, {Cobweb, 55}}, TileID::WorkBenches},
        {BladeofGrass, {{Stinger, 12}, {JungleSpores, 15}, {Vine, 3}}, TileID::Anvils},
        {ThornChakram, {{JungleSpores, 6}, {Stinger, 9}}, TileID::Anvils},
        {IvyWhip, {{JungleSpores, 12}, {Vine, 3}}, TileID::Anvils},
        {JungleYoyo, {{RichMahogany, 8}, {Stinger, 12}, Vine, {JungleSpores, 9}}, TileID::Anvils},
        {ThornWhip, {{Stinger, 15}, {Vine, 3}, {JungleSpores, 12}}, TileID::Anvils},
        {JungleHat, {{JungleSpores, 8}}, TileID::Anvils},
        {JungleShirt, {{JungleSpores, 16}, {Stinger, 10}}, TileID::Anvils},
        {JunglePants, {{JungleSpores, 8}, {Vine, 2}}, TileID::Anvils},
        {HornetStaff, {{BeeWax, 14}}, TileID::Anvils},
        {BeeHeadgear, {{BeeWax, 8}}, TileID::Anvils},
        {BeeBreastplate, {{BeeWax, 12}}, TileID::Anvils},
        {BeeGreaves, {{BeeWax, 10}}, TileID::Anvils},
        {HiveFive, {{BeeWax, 14}}, TileID::Anvils},
    };
    Declare(kRows);
}

// Declares the hellstone set and then a ladder of swords in which each step consumes the one
// before: NightsEdge goes into TrueNightsEdge, that into HavenBlade, and that into Zenith. The
// ladder draws on other tables too, with LightsBane or BloodButcherer from the evil gear and
// BladeofGrass from the wilderness gear. Changing an early cost carries through to the top:
// FieryGreatsword's 20 bars put 60 Hellstone into a NightsEdge.
void AddHellstoneGearAndSwords() {
    // Flymeal and NightsEdge have two rows each, handled in different ways. For Flymeal the
    // platinum row has kNotDecraftable and the gold row doesn't; for NightsEdge the rows split on
    // kCorruption and kCrimson. Flymeal also puts kByHand in the station place, because the flags
    // after it need that position filled. Zenith lists ten ingredients, the longest list here, so
    // Row has to hold at least that many.
    static constexpr Row kRows[] = {
        {HellstoneBar, {{Hellstone, 3}, Obsidian}, TileID::Hellforge},
        {Flamarang, {{HellstoneBar, 10}, EnchantedBoomerang}, TileID::Anvils},
        {MoltenFury, {{HellstoneBar, 15}}, TileID::Anvils},
        {FieryGreatsword, {{HellstoneBar, 20}}, TileID::Anvils},
        {MoltenPickaxe, {{HellstoneBar, 20}}, TileID::Anvils},
        {MoltenHamaxe, {{HellstoneBar, 15}}, TileID::Anvils},
        {PhoenixBlaster, {{HellstoneBar, 10}, Handgun}, TileID::Anvils},
        {ImpStaff, {{HellstoneBar, 17}}, TileID::Anvils},
        {MoltenHelmet, {{HellstoneBar, 10}}, TileID::Anvils},
        {MoltenBreastplate, {{HellstoneBar, 20}}, TileID::Anvils},
        {MoltenGreaves, {{HellstoneBar, 15}}, TileID::Anvils},
        {FireproofBugNet, {{HellstoneBar, 15}, BugNet}, TileID::Hellforge},
        {Flymeal, {PlatinumBroadsword, {Stinkbug, 5}}, kByHand, kNeedHoney | kNotDecraftable},
        {Flymeal, {GoldBroadsword, {Stinkbug, 5}}, kByHand, kNeedHoney},
        {NightsEdge, {LightsBane, Muramasa, BladeofGrass, FieryGreatsword}, TileID::DemonAltar, kCorruption},
        {NightsEdge, {BloodButcherer, Muramasa, BladeofGrass, FieryGreatsword}, TileID::DemonAltar, kCrimson},
        {TrueNightsEdge, {NightsEdge, {SoulofFright, 20}, {SoulofMight, 20}, {SoulofSight, 20}}, TileID::MythrilAnvil},
        {TrueExcalibur, {Excalibur, {ChlorophyteBar, 24}}, TileID::MythrilAnvil},
        {HavenBlade, {TrueNightsEdge, TrueExcalibur, BrokenHeroSword}, TileID::MythrilAnvil},
        {Zenith,
         {HavenBlade, Meowmere, StarWrath, InfluxWaver, TheHorsemansBlade, Seedler, Starfury, BeeKeeper, EnchantedSword,
          CopperShortsword},
         TileID::MythrilAnvil},
        {DaoofPow, {DarkShard, LightShard, {SoulofNight, 7}, {SoulofLight, 7}}, TileID::MythrilAnvil},
    };
    Declare(kRows);
}

} // namespace

// Entry point for the tables above, which can't be reached by name from other source files because
// they sit in an unnamed namespace. A new table function has no effect until it is called here.
// Nothing records that the tables were already declared, so a second call would hand the same rows
// to Declare again.
void AddEarlyGear() {
    AddCopperAndTinGear();
    AddIronAndLeadGear();
    AddPreciousMetalGear();
    AddEvilGear();
    AddGemAndMeteoriteGear();
    AddWildernessGear();
    // Comes after the tables that make its sword ingredients, though the rows refer to items by
    // constant id and so would compile to the same values in any order.
    AddHellstoneGearAndSwords();
}

} // namespace sod::RecipeTable
