// Torches, campfires, ropes, explosives, food and drink.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/RecipeGroupID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Hands Declare the recipes for torches, flares, campfires and living fire blocks. Most torch and
// flare rows convert a batch one for one: 33 Torch and a single CursedFlame give 33 CursedTorch,
// so the output count has to change together with the base count. Torch and PinkTorch are the
// exceptions, being made from gel and wood without a base torch. Campfires then consume the
// finished torches, which links rows of this table: changing a torch's yield also changes what its
// campfire costs.
void AddTorchesAndCampfires() {
    // Row fields are positional: result, ingredients, station, flags. A bare id such as Gel reads
    // as one, and {Torch, 3} as a counted stack. kByHand fills the station place in rows that go
    // on to a flag, because kAnyWood would otherwise land in the wrong field. One ingredient may
    // serve two results: PurpleIceBlock turns 3 Torch into either IceTorch or CorruptTorch.
    // Campfires take 10 of a base material and 5 torches, so a Campfire needs two Torch crafts (6
    // made, 1 left). MushroomCampfire uses GlowingMushroom instead of wood and so carries no
    // kAnyWood.
    static constexpr Row kRows[] = {
        {{Torch, 3}, {Gel, Wood}, kByHand, kAnyWood},
        {{IceTorch, 3}, {{Torch, 3}, IceBlock}},
        {{IceTorch, 3}, {{Torch, 3}, PurpleIceBlock}},
        {{IceTorch, 3}, {{Torch, 3}, PinkIceBlock}},
        {{IceTorch, 3}, {{Torch, 3}, RedIceBlock}},
        {{DesertTorch, 3}, {{Torch, 3}, HardenedSand}},
        {{DesertTorch, 3}, {{Torch, 3}, CorruptHardenedSand}},
        {{DesertTorch, 3}, {{Torch, 3}, CrimsonHardenedSand}},
        {{DesertTorch, 3}, {{Torch, 3}, HallowHardenedSand}},
        {{CoralTorch, 3}, {{Torch, 3}, Coral}},
        {{CorruptTorch, 3}, {{Torch, 3}, EbonstoneBlock}},
        {{CorruptTorch, 3}, {{Torch, 3}, PurpleIceBlock}},
        {{CorruptTorch, 3}, {{Torch, 3}, CorruptHardenedSand}},
        {{CrimsonTorch, 3}, {{Torch, 3}, CrimstoneBlock}},
        {{CrimsonTorch, 3}, {{Torch, 3}, RedIceBlock}},
        {{CrimsonTorch, 3}, {{Torch, 3}, CrimsonHardenedSand}},
        {{HallowedTorch, 3}, {{Torch, 3}, PearlstoneBlock}},
        {{HallowedTorch, 3}, {{Torch, 3}, PinkIceBlock}},
        {{HallowedTorch, 3}, {{Torch, 3}, HallowHardenedSand}},
        {{JungleTorch, 25}, {{Torch, 25}, JungleSpores}},
        {{MushroomTorch, 3}, {{Torch, 3}, GlowingMushroom}},
        {{PinkTorch, 3}, {PinkGel, Wood}, kByHand, kAnyWood},
        {{DemonTorch, 3}, {{Torch, 3}, Obsidian}},
        {{CursedTorch, 33}, {{Torch, 33}, CursedFlame}},
        {{IchorTorch, 33}, {{Torch, 33}, Ichor}},
        {{RainbowTorch, 10}, {{Torch, 10}, RainbowBrick}},
        {{BlueTorch, 10}, {{Torch, 10}, Sapphire}},
        {{RedTorch, 10}, {{Torch, 10}, Ruby}},
        {{GreenTorch, 10}, {{Torch, 10}, Emerald}},
        {{YellowTorch, 10}, {{Torch, 10}, Topaz}},
        {{PurpleTorch, 10}, {{Torch, 10}, Amethyst}},
        {{WhiteTorch, 10}, {{Torch, 10}, Diamond}},
        {{OrangeTorch, 20}, {{Torch, 20}, Amber}},
        {{CursedFlare, 33}, {{Flare, 33}, CursedFlame}},
        {{RainbowFlare, 10}, {{Flare, 10}, RainbowBrick}},
        {SpelunkerFlare, {Flare, SpelunkerGlowstick}},
        {Campfire, {{Wood, 10}, {Torch, 5}}, kByHand, kAnyWood},
        {FrozenCampfire, {{Wood, 10}, {IceTorch, 5}}, kByHand, kAnyWood},
        {DemonCampfire, {{Wood, 10}, {DemonTorch, 5}}, kByHand, kAnyWood},
        {CursedCampfire, {{Wood, 10}, {CursedTorch, 5}}, kByHand, kAnyWood},
        {IchorCampfire, {{Wood, 10}, {IchorTorch, 5}}, kByHand, kAnyWood},
        {RainbowCampfire, {{Wood, 10}, {RainbowTorch, 5}}, kByHand, kAnyWood},
        {UltraBrightCampfire, {{Wood, 10}, {UltrabrightTorch, 5}}, kByHand, kAnyWood},
        {BoneCampfire, {{Wood, 10}, {BoneTorch, 5}}, kByHand, kAnyWood},
        {DesertCampfire, {{Wood, 10}, {DesertTorch, 5}}, kByHand, kAnyWood},
        {CoralCampfire, {{Wood, 10}, {CoralTorch, 5}}, kByHand, kAnyWood},
        {CorruptCampfire, {{Wood, 10}, {CorruptTorch, 5}}, kByHand, kAnyWood},
        {CrimsonCampfire, {{Wood, 10}, {CrimsonTorch, 5}}, kByHand, kAnyWood},
        {HallowedCampfire, {{Wood, 10}, {HallowedTorch, 5}}, kByHand, kAnyWood},
        {JungleCampfire, {{Wood, 10}, {JungleTorch, 5}}, kByHand, kAnyWood},
        {MushroomCampfire, {{GlowingMushroom, 10}, {MushroomTorch, 5}}},
        {ShimmerCampfire, {{Wood, 10}, {ShimmerTorch, 5}}, kByHand, kAnyWood},
        {{LivingCursedFireBlock, 20}, {{LivingFireBlock, 20}, CursedFlame}, TileID::CrystalBall},
        {{LivingDemonFireBlock, 20}, {{LivingFireBlock, 20}, DemonTorch}, TileID::CrystalBall},
        {{LivingFrostFireBlock, 20}, {{LivingFireBlock, 20}, {IceBlock, 10}}, TileID::CrystalBall},
        {{LivingIchorBlock, 20}, {{LivingFireBlock, 20}, Ichor}, TileID::CrystalBall},
        {{LivingUltrabrightFireBlock, 20}, {{LivingFireBlock, 20}, {UltrabrightTorch, 2}}, TileID::CrystalBall},
    };
    // Only the array is passed, with no separate count. Since the bound of kRows is deduced from
    // its initialiser, a new row needs no second edit.
    Declare(kRows);
}

// Hands Declare the ropes, coils, throwables, sticky and bouncy variants and one bait. The
// variants follow a pattern worth keeping: Gel makes the sticky form and PinkGel the bouncy form
// of the same base item. Batch sizes differ between them, though, as StickyGrenade converts 5 at a
// time and BouncyGrenade 2.
void AddRopesAndExplosives() {
    // The double braces in {{Rope, 10}} matter: the outer pair is the ingredient list, the inner
    // one a stack. Written as {Rope, 10} it would take the two-ingredient form of {Grenade,
    // BeeWax}. Coils use 10 rope each, so one Silk gives 30 SilkRope and thus 3 coils, while a
    // WebRopeCoil needs 4 Cobweb (12 WebRope, 2 left). DirtStickyBomb has two routes that cost the
    // same in the end, a Bomb, a Gel and 25 DirtBlock; only the route through StickyBomb carries
    // kNotDecraftable.
    static constexpr Row kRows[] = {
        {RopeCoil, {{Rope, 10}}},
        {VineRopeCoil, {{VineRope, 10}}},
        {{WebRope, 3}, {Cobweb}},
        {WebRopeCoil, {{WebRope, 10}}},
        {{SilkRope, 30}, {Silk}, TileID::Loom},
        {SilkRopeCoil, {{SilkRope, 10}}},
        {{MolotovCocktail, 5}, {{Ale, 5}, Gel, Silk, Torch}},
        {Beenade, {Grenade, BeeWax}, TileID::Anvils},
        {{StickyGrenade, 5}, {{Grenade, 5}, Gel}},
        {StickyBomb, {Bomb, Gel}},
        {StickyDynamite, {Dynamite, Gel}},
        {{BouncyGrenade, 2}, {{Grenade, 2}, PinkGel}},
        {BouncyBomb, {Bomb, PinkGel}},
        {BouncyDynamite, {Dynamite, PinkGel}},
        {ScarabBomb, {Bomb, FossilOre}},
        {DirtBomb, {Bomb, {DirtBlock, 25}}},
        {DirtStickyBomb, {DirtBomb, Gel}},
        {DirtStickyBomb, {StickyBomb, {DirtBlock, 25}}, kByHand, kNotDecraftable},
        {ExplosiveBunny, {Bunny, Dynamite}},
        {{StickyGlowstick, 5}, {{Glowstick, 5}, Gel}},
        {{BouncyGlowstick, 5}, {{Glowstick, 5}, PinkGel}},
        {EnchantedNightcrawler, {Worm, FallenStar}},
    };
    // MolotovCocktail names Ale, whose own row is declared later by AddFoodAndDrink. That works at
    // this level because a row refers to an item by its id, not to the recipe that makes it.
    Declare(kRows);
}

// Hands Declare the glassware, cooked dishes and drinks. Where several ingredients can make one
// dish, there are two techniques: a separate row for each ingredient, as with RoastedBird, or a
// single row with a recipe group, as with FruitJuice. With separate rows, a new ingredient needs
// its own row, and each row sets its own flags.
void AddFoodAndDrink() {
    // FruitJuice and FruitSalad use the fifth field, a list of recipe groups, so kPlain must fill
    // the flag field before it. Apple is the item written in the row and Fruit the group attached
    // to it. The group is given by address, which can be a constant expression even if the group's
    // value is not one. Each SeafoodDinner row asks for 2 of one fish, so one Ebonkoi and one
    // Prismite match neither row. MonsterLasagna takes 8 RottenChunk under kCorruption or 8
    // Vertebrae under kCrimson. Sashimi is made at WorkBenches, unlike the CookingPots rows around
    // it.
    static constexpr Row kRows[] = {
        {{GlassBowl, 2}, {Glass}, TileID::Furnaces},
        {WineGlass, {Glass}, TileID::Furnaces},
        {Mug, {Glass}, TileID::Furnaces},
        {Ale, {Mug}, TileID::Kegs},
        {BowlofSoup, {Mushroom, Goldfish}, TileID::CookingPots, kNotDecraftable},
        {GrubSoup, {Grubby, Sluggy, Buggy}, TileID::CookingPots, kNotDecraftable},
        {PumpkinPie, {{Pumpkin, 10}}, TileID::Furnaces},
        {MonsterLasagna, {{RottenChunk, 8}}, TileID::CookingPots, kCorruption},
        {MonsterLasagna, {{Vertebrae, 8}}, TileID::CookingPots, kCrimson},
        {FroggleBunwich, {{Frog, 2}}, TileID::CookingPots, kNotDecraftable},
        {SauteedFrogLegs, {Frog}, TileID::CookingPots, kNotDecraftable},
        {RoastedDuck, {Duck}, TileID::CookingPots, kNotDecraftable},
        {RoastedDuck, {MallardDuck}, TileID::CookingPots, kNotDecraftable},
        {RoastedDuck, {Grebe}, TileID::CookingPots, kNotDecraftable},
        {RoastedBird, {Bird}, TileID::CookingPots, kNotDecraftable},
        {RoastedBird, {Cardinal}, TileID::CookingPots, kNotDecraftable},
        {RoastedBird, {BlueJay}, TileID::CookingPots, kNotDecraftable},
        {RoastedBird, {Penguin}, TileID::CookingPots, kNotDecraftable},
        {RoastedBird, {Seagull}, TileID::CookingPots, kNotDecraftable},
        {GrilledSquirrel, {Squirrel}, TileID::CookingPots, kNotDecraftable},
        {GrilledSquirrel, {SquirrelRed}, TileID::CookingPots, kNotDecraftable},
        {BunnyStew, {Bunny}, TileID::CookingPots, kNotDecraftable},
        {Escargot, {Snail}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldBird}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldBunny}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldFrog}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldMouse}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {SquirrelGold}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldGrasshopper}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldWorm}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldButterfly}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldGoldfish}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldDragonfly}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldLadyBug}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldSeahorse}, TileID::CookingPots, kNotDecraftable},
        {GoldenDelight, {GoldWaterStrider}, TileID::CookingPots, kNotDecraftable},
        {CookedFish, {Bass}, TileID::CookingPots, kNotDecraftable},
        {CookedFish, {Trout}, TileID::CookingPots, kNotDecraftable},
        {CookedFish, {AtlanticCod}, TileID::CookingPots, kNotDecraftable},
        {Sashimi, {Tuna}, TileID::WorkBenches, kNotDecraftable},
        {Sashimi, {Salmon}, TileID::WorkBenches, kNotDecraftable},
        {Sashimi, {RedSnapper}, TileID::WorkBenches, kNotDecraftable},
        {Sashimi, {Flounder}, TileID::WorkBenches, kNotDecraftable},
        {CookedShrimp, {Shrimp}, TileID::CookingPots, kNotDecraftable},
        {LobsterTail, {RockLobster}, TileID::CookingPots, kNotDecraftable},
        {Teacup, {BottledWater}, TileID::TeaKettle},
        {AppleJuice, {Apple, Bottle}, TileID::CookingPots},
        {BananaDaiquiri, {Banana, Bottle, SnowBlock}, TileID::CookingPots},
        {GrapeJuice, {{Grapes, 2}, Bottle}, TileID::CookingPots},
        {Lemonade, {Lemon, Bottle}, TileID::CookingPots},
        {PeachSangria, {Peach, Bottle}, TileID::CookingPots},
        {PinaColada, {Pineapple, Coconut, Bottle}, TileID::CookingPots},
        {TropicalSmoothie, {Mango, Pineapple, Bottle}, TileID::CookingPots},
        {BloodyMoscato, {BloodOrange, Rambutan, Bottle}, TileID::CookingPots},
        {SmoothieofDarkness, {BlackCurrant, Elderberry, Bottle}, TileID::CookingPots},
        {FruitJuice, {{Apple, 2}, Bottle}, TileID::CookingPots, kPlain, {&RecipeGroupID::Fruit}},
        {FruitSalad, {{Apple, 3}, Bowl}, TileID::CookingPots, kPlain, {&RecipeGroupID::Fruit}},
        {PrismaticPunch, {Starfruit, Dragonfruit, Bottle}, TileID::CookingPots},
        {SeafoodDinner, {{ArmoredCavefish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{ChaosFish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{CrimsonTigerfish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Damselfish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{DoubleCod, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Ebonkoi, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{FlarefinKoi, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{FrostMinnow, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Hemopiranha, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Honeyfin, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{NeonTetra, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Obsidifish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{PrincessFish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Prismite, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{SpecularFish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{Stinkfish, 2}}, TileID::CookingPots, kNotDecraftable},
        {SeafoodDinner, {{VariegatedLardfish, 2}}, TileID::CookingPots, kNotDecraftable},
        {MarshmallowonaStick, {Marshmallow, Wood}, kByHand, kAnyWood},
    };
    // The rows that turn critters and fish into dishes carry kNotDecraftable, while the glassware,
    // juices and fruit drinks do not. Copying a neighbouring row therefore copies that choice too,
    // so check the flag when adding a dish.
    Declare(kRows);
}

} // namespace

// The one function here with external linkage; the three helpers sit in an unnamed namespace, so
// their names cannot clash with helpers in other source files. It has no guard against repetition,
// so a second call would pass every row to Declare again.
void AddLightAndFood() {
    // Each helper keeps its own local kRows, which is why the same name can be used three times. A
    // new helper has to be called from here, or its rows never reach Declare.
    AddTorchesAndCampfires();
    AddRopesAndExplosives();
    AddFoodAndDrink();
}

} // namespace sod::RecipeTable
