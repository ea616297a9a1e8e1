// What is brewed, and what is fired.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Hands Declare the bottles, waters, healing and mana potions and herbal brews. The first rows
// feed the rest: Glass becomes 2 Bottle at Furnaces, a Bottle becomes BottledWater under
// kNeedWater, and most brews then use one BottledWater at TileID::Bottles. LesserHealingPotion and
// RestorationPotion are different, as they take the empty Bottle directly.
void AddPotions() {
    // Higher healing tiers come in uneven batches. SuperHealingPotion needs 4
    // GreaterHealingPotion, which are made 3 at a time, so two crafts give 6 and leave 2.
    // GarlandHat uses the same seven herbs as GenderChangePotion, without the water or a station.
    // Ore alternatives take two rows: LeadOre for IronskinPotion and PlatinumOre for
    // SpelunkerPotion carry kNotDecraftable, while IronOre and GoldOre do not. GillsPotion and
    // SonarPotion ask for exactly the same items. The three luck potions differ only in the pearl.
    static constexpr Row kRows[] = {
        {{Bottle, 2}, {Glass}, TileID::Furnaces},
        {BottledWater, {Bottle}, kByHand, kNeedWater},
        {BottledHoney, {Bottle}, kByHand, kNeedHoney},
        {{HolyWater, 10}, {{BottledWater, 10}, {PixieDust, 2}, HallowedSeeds}},
        {{UnholyWater, 10}, {{BottledWater, 10}, EbonsandBlock, CorruptSeeds}},
        {{BloodWater, 10}, {{BottledWater, 10}, CrimsandBlock, CrimsonSeeds}},
        {{LesserHealingPotion, 2}, {Mushroom, {Gel, 2}, {Bottle, 2}}, TileID::Bottles, kNotDecraftable},
        {RestorationPotion, {Mushroom, GlowingMushroom, PinkGel, Bottle}, TileID::Bottles, kNotDecraftable},
        {HealingPotion, {{LesserHealingPotion, 2}, GlowingMushroom}, TileID::Bottles, kNotDecraftable},
        {{GreaterHealingPotion, 3},
         {{BottledWater, 3}, {PixieDust, 3}, CrystalShard},
         TileID::Bottles,
         kNotDecraftable},
        {{SuperHealingPotion, 4},
         {{GreaterHealingPotion, 4}, FragmentNebula, FragmentSolar, FragmentStardust, FragmentVortex},
         TileID::Bottles,
         kNotDecraftable},
        {ManaPotion, {{LesserManaPotion, 2}, GlowingMushroom}, TileID::Bottles, kNotDecraftable},
        {{RizuvOraaPotion, 15},
         {{GreaterManaPotion, 15}, FallenStar, {CrystalShard, 3}, UnicornHorn},
         TileID::Bottles,
         kNotDecraftable},
        {GenderChangePotion,
         {BottledWater, Daybloom, Moonglow, Blinkroot, Waterleaf, Deathweed, Shiverthorn, Fireblossom},
         TileID::Bottles},
        {GarlandHat, {Daybloom, Moonglow, Blinkroot, Waterleaf, Deathweed, Shiverthorn, Fireblossom}},
        {ObsidianSkinPotion, {BottledWater, Fireblossom, Waterleaf, Obsidian}, TileID::Bottles},
        {RegenerationPotion, {BottledWater, Daybloom, Mushroom}, TileID::Bottles},
        {SwiftnessPotion, {BottledWater, Blinkroot, Cactus}, TileID::Bottles},
        {GillsPotion, {BottledWater, Waterleaf, Coral}, TileID::Bottles},
        {IronskinPotion, {BottledWater, Daybloom, IronOre}, TileID::Bottles},
        {IronskinPotion, {BottledWater, Daybloom, LeadOre}, TileID::Bottles, kNotDecraftable},
        {ManaRegenerationPotion, {BottledWater, Moonglow, Daybloom, FallenStar}, TileID::Bottles},
        {MagicPowerPotion, {BottledWater, Moonglow, Deathweed, FallenStar}, TileID::Bottles},
        {FeatherfallPotion, {BottledWater, Daybloom, Blinkroot, Feather}, TileID::Bottles},
        {SpelunkerPotion, {BottledWater, Blinkroot, Moonglow, GoldOre}, TileID::Bottles},
        {SpelunkerPotion, {BottledWater, Blinkroot, Moonglow, PlatinumOre}, TileID::Bottles, kNotDecraftable},
        {InvisibilityPotion, {BottledWater, Blinkroot, Moonglow}, TileID::Bottles},
        {ShinePotion, {BottledWater, Daybloom, GlowingMushroom}, TileID::Bottles},
        {NightOwlPotion, {BottledWater, Daybloom, Blinkroot}, TileID::Bottles},
        {BattlePotion, {BottledWater, Deathweed, RottenChunk}, TileID::Bottles},
        {BattlePotion, {BottledWater, Deathweed, Vertebrae}, TileID::Bottles},
        {ThornsPotion, {BottledWater, Deathweed, Cactus}, TileID::Bottles},
        {WaterWalkingPotion, {BottledWater, Waterleaf, SharkFin}, TileID::Bottles},
        {ArcheryPotion, {BottledWater, Daybloom, Lens}, TileID::Bottles},
        {HunterPotion, {BottledWater, Daybloom, Blinkroot, SharkFin}, TileID::Bottles},
        {GravitationPotion, {BottledWater, Fireblossom, Deathweed, Blinkroot, Feather}, TileID::Bottles},
        {FishingPotion, {BottledWater, CrispyHoneyBlock, Waterleaf}, TileID::Bottles},
        {CratePotion, {BottledWater, Amber, Moonglow, Shiverthorn, Waterleaf}, TileID::Bottles},
        {BuilderPotion, {BottledWater, Blinkroot, Shiverthorn, Moonglow}, TileID::Bottles},
        {TitanPotion, {BottledWater, Bone, Deathweed, Shiverthorn}, TileID::Bottles},
        {TrapsightPotion, {BottledWater, Shiverthorn, {Cobweb, 10}}, TileID::Bottles},
        {SonarPotion, {BottledWater, Waterleaf, Coral}, TileID::Bottles},
        {MiningPotion, {BottledWater, AntlionMandible, Blinkroot}, TileID::Bottles},
        {FlipperPotion, {BottledWater, Shiverthorn, Waterleaf}, TileID::Bottles},
        {HeartreachPotion, {BottledWater, CrimsonTigerfish, Daybloom}, TileID::Bottles},
        {CalmingPotion, {BottledWater, Damselfish, Daybloom}, TileID::Bottles},
        {SummoningPotion, {BottledWater, VariegatedLardfish, Moonglow}, TileID::Bottles},
        {AmmoReservationPotion, {BottledWater, DoubleCod, Moonglow}, TileID::Bottles},
        {LifeforcePotion, {BottledWater, Prismite, Moonglow, Shiverthorn, Waterleaf}, TileID::Bottles},
        {EndurancePotion, {BottledWater, ArmoredCavefish, Blinkroot}, TileID::Bottles},
        {InfernoPotion, {BottledWater, FlarefinKoi, {Obsidifish, 2}, Fireblossom}, TileID::Bottles},
        {RagePotion, {BottledWater, Hemopiranha, Deathweed}, TileID::Bottles},
        {WrathPotion, {BottledWater, Ebonkoi, Deathweed}, TileID::Bottles},
        {RecallPotion, {BottledWater, SpecularFish, Daybloom}, TileID::Bottles},
        {{WormholePotion, 3}, {{BottledWater, 3}, SpecularFish, Blinkroot}, TileID::Bottles},
        {TeleportationPotion, {BottledWater, ChaosFish, Fireblossom}, TileID::Bottles},
        {LovePotion, {BottledWater, PrincessFish, Shiverthorn}, TileID::Bottles},
        {StinkPotion, {BottledWater, Stinkfish, Deathweed}, TileID::Bottles},
        {WarmthPotion, {BottledWater, FrostMinnow, Shiverthorn}, TileID::Bottles},
        {LuckPotionLesser, {BottledWater, Waterleaf, LadyBug, WhitePearl}, TileID::Bottles},
        {LuckPotion, {BottledWater, Waterleaf, LadyBug, BlackPearl}, TileID::Bottles},
        {LuckPotionGreater, {BottledWater, Waterleaf, LadyBug, PinkPearl}, TileID::Bottles},
        {PotionOfReturn, {RecallPotion, Obsidifish}, TileID::Bottles},
        {BiomeSightPotion, {BottledWater, Fireblossom, Blinkroot, Moonglow, {GrassSeeds, 5}}, TileID::Bottles},
    };
    // PotionOfReturn builds on another row of this table: it takes a finished RecallPotion, so its
    // full cost is a BottledWater, a SpecularFish, a Daybloom and an Obsidifish.
    Declare(kRows);
}

// Hands Declare the flasks, kept apart from the potions because they name ImbuingStation instead
// of Bottles. Each row makes one flask from one BottledWater and a single active material.
void AddFlasks() {
    // Only the amount of the second ingredient varies: 1 Stinger, 2 Ichor or CursedFlame, 3
    // Hellstone, and 5 of the remaining four. Some of these materials go much further as
    // ammunition. One VialofVenom makes 35 VenomArrow or 50 VenomBullet, but a FlaskofVenom takes
    // 5. FlaskofFire uses raw Hellstone, not the HellstoneBar that HellfireArrow needs.
    static constexpr Row kRows[] = {
        {FlaskofPoison, {BottledWater, Stinger}, TileID::ImbuingStation},
        {FlaskofFire, {BottledWater, {Hellstone, 3}}, TileID::ImbuingStation},
        {FlaskofVenom, {BottledWater, {VialofVenom, 5}}, TileID::ImbuingStation},
        {FlaskofGold, {BottledWater, {GoldDust, 5}}, TileID::ImbuingStation},
        {FlaskofIchor, {BottledWater, {Ichor, 2}}, TileID::ImbuingStation},
        {FlaskofCursedFlames, {BottledWater, {CursedFlame, 2}}, TileID::ImbuingStation},
        {FlaskofNanites, {BottledWater, {Nanites, 5}}, TileID::ImbuingStation},
        {FlaskofParty, {BottledWater, {Confetti, 5}}, TileID::ImbuingStation},
    };
    Declare(kRows);
}

// Hands Declare a mixed group: Flinx gear, DeerThing, two keys, snowballs and the two endless
// ammunition holders. Paired rows use two different schemes. Gold and platinum variants mark the
// second row kNotDecraftable, whereas the DeerThing rows are split by kCorruption and kCrimson.
void AddKeysAndSupplies() {
    // EndlessQuiver takes 3996 WoodenArrow. At 25 arrows a craft that is 160 crafts, using 160
    // wood and 160 StoneBlock and leaving 4 arrows, so a change to the arrow yield in
    // AddAmmunition changes this cost too. The counts are the same on both sides of a metal pair:
    // 8 bars for FlinxFurCoat, 10 for FlinxStaff.
    static constexpr Row kRows[] = {
        {FlinxFurCoat, {{Silk, 10}, {FlinxFur, 8}, {GoldBar, 8}}, TileID::Loom},
        {FlinxFurCoat, {{Silk, 10}, {FlinxFur, 8}, {PlatinumBar, 8}}, TileID::Loom, kNotDecraftable},
        {FlinxStaff, {{FlinxFur, 6}, {GoldBar, 10}}, TileID::WorkBenches},
        {FlinxStaff, {{FlinxFur, 6}, {PlatinumBar, 10}}, TileID::WorkBenches, kNotDecraftable},
        {DeerThing, {{FlinxFur, 3}, {DemoniteOre, 5}, Lens}, TileID::DemonAltar, kCorruption},
        {DeerThing, {{FlinxFur, 3}, {CrimtaneOre, 5}, Lens}, TileID::DemonAltar, kCrimson},
        {LightKey, {{SoulofLight, 15}}, TileID::WorkBenches},
        {NightKey, {{SoulofNight, 15}}, TileID::WorkBenches},
        {{Snowball, 15}, {SnowBlock}},
        {EndlessQuiver, {{WoodenArrow, 3996}}, TileID::CrystalBall},
        {EndlessMusketPouch, {{MusketBall, 3996}}, TileID::CrystalBall},
    };
    Declare(kRows);
}

// Hands Declare the arrows, darts, bullets, rockets, bombs, powders and knives. Most arrows and
// bullets upgrade a stack one for one with a small extra cost: 150 WoodenArrow and one Ichor give
// 150 IchorArrow. The darts and ChlorophyteArrow have no base round and come from a single
// material. Bullets start from MusketBall or, for the WorkBenches rows, from EmptyBullet.
void AddAmmunition() {
    // SilverBullet and TungstenBullet are the only rows with a sixth field, a second item list
    // that names the ore where the ingredients name the bar. kPlain and the empty {} are there to
    // reach it, so removing either would shift the list into another field. DryRocket and DryBomb
    // can be filled under a liquid flag and emptied again one for one; the emptying rows need no
    // liquid and carry kNotDecraftable. One VileMushroom gives 5 VilePowder, enough for 250
    // PoisonedKnife.
    static constexpr Row kRows[] = {
        {{WoodenArrow, 25}, {Wood, StoneBlock}, TileID::WorkBenches, kAnyWood},
        {{FlamingArrow, 10}, {{WoodenArrow, 10}, Torch}},
        {{FrostburnArrow, 10}, {{WoodenArrow, 10}, IceTorch}},
        {{JestersArrow, 10}, {{WoodenArrow, 10}, FallenStar}},
        {{UnholyArrow, 5}, {{WoodenArrow, 5}, WormTooth}, TileID::Anvils},
        {{UnholyArrow, 5}, {{WoodenArrow, 5}, Vertebrae}, TileID::Anvils, kNotDecraftable},
        {{HellfireArrow, 100}, {{WoodenArrow, 100}, HellstoneBar}, TileID::Anvils},
        {{CursedArrow, 150}, {{WoodenArrow, 150}, CursedFlame}, TileID::MythrilAnvil},
        {{IchorArrow, 150}, {{WoodenArrow, 150}, Ichor}, TileID::MythrilAnvil},
        {{HolyArrow, 200}, {{WoodenArrow, 200}, {PixieDust, 3}, UnicornHorn}, TileID::MythrilAnvil},
        {{VenomArrow, 35}, {{WoodenArrow, 35}, VialofVenom}, TileID::MythrilAnvil},
        {{ChlorophyteArrow, 150}, {ChlorophyteBar}, TileID::MythrilAnvil},
        {{PoisonDart, 100}, {Stinger}},
        {{CrystalDart, 100}, {CrystalShard}},
        {{CursedDart, 100}, {CursedFlame}},
        {{IchorDart, 100}, {Ichor}},
        {{MeteorShot, 70}, {{MusketBall, 70}, MeteoriteBar}, TileID::Anvils},
        {{SilverBullet, 70}, {{MusketBall, 70}, SilverBar}, TileID::Anvils, kPlain, {}, {{MusketBall, 70}, SilverOre}},
        {{TungstenBullet, 70},
         {{MusketBall, 70}, TungstenBar},
         TileID::Anvils,
         kPlain,
         {},
         {{MusketBall, 70}, TungstenOre}},
        {{CrystalBullet, 100}, {{MusketBall, 100}, CrystalShard}, TileID::MythrilAnvil},
        {{CursedBullet, 150}, {{MusketBall, 150}, CursedFlame}, TileID::MythrilAnvil},
        {{IchorBullet, 150}, {{MusketBall, 150}, Ichor}, TileID::MythrilAnvil},
        {{ChlorophyteBullet, 60}, {{MusketBall, 60}, ChlorophyteBar}, TileID::MythrilAnvil},
        {{HighVelocityBullet, 50}, {{EmptyBullet, 50}, Cog}, TileID::WorkBenches},
        {{PartyBullet, 50}, {{EmptyBullet, 50}, Confetti}, TileID::WorkBenches},
        {{NanoBullet, 50}, {{EmptyBullet, 50}, Nanites}, TileID::WorkBenches},
        {{ExplodingBullet, 50}, {{EmptyBullet, 50}, ExplosivePowder}, TileID::WorkBenches},
        {{GoldenBullet, 50}, {{EmptyBullet, 50}, GoldDust}, TileID::WorkBenches},
        {{VenomBullet, 50}, {{EmptyBullet, 50}, VialofVenom}, TileID::WorkBenches},
        {WetRocket, {DryRocket}, kByHand, kNeedWater},
        {LavaRocket, {DryRocket}, kByHand, kNeedLava},
        {HoneyRocket, {DryRocket}, kByHand, kNeedHoney},
        {DryRocket, {WetRocket}, kByHand, kNotDecraftable},
        {DryRocket, {LavaRocket}, kByHand, kNotDecraftable},
        {DryRocket, {HoneyRocket}, kByHand, kNotDecraftable},
        {WetBomb, {DryBomb}, kByHand, kNeedWater},
        {LavaBomb, {DryBomb}, kByHand, kNeedLava},
        {HoneyBomb, {DryBomb}, kByHand, kNeedHoney},
        {DryBomb, {WetBomb}, kByHand, kNotDecraftable},
        {DryBomb, {LavaBomb}, kByHand, kNotDecraftable},
        {DryBomb, {HoneyBomb}, kByHand, kNotDecraftable},
        {{MiniNukeI, 100}, {{RocketIII, 100}, ShroomiteBar}, TileID::Autohammer},
        {{MiniNukeII, 100}, {{RocketIV, 100}, ShroomiteBar}, TileID::Autohammer},
        {{VilePowder, 5}, {VileMushroom}, TileID::Bottles},
        {{ViciousPowder, 5}, {ViciousMushroom}, TileID::Bottles},
        {Fertilizer, {{PoopBlock, 3}, {Bone, 3}, {AshBlock, 3}}, TileID::Bottles},
        {{PoisonedKnife, 50}, {{ThrowingKnife, 50}, VilePowder}, kByHand, kCorruption},
        {{PoisonedKnife, 50}, {{ThrowingKnife, 50}, ViciousPowder}, kByHand, kCrimson},
    };
    // PoisonedKnife has a kCorruption row with VilePowder and a kCrimson row with ViciousPowder.
    // The powders themselves carry neither flag, so the restriction sits on the knives alone.
    Declare(kRows);
}

} // namespace

// Runs the four tables. Their chains cross in both directions: flasks use BottledWater from the
// first table, and EndlessQuiver in the third uses arrows from the fourth. Since rows hold ids
// only, these links set no order for the calls.
void AddPotionsAndAmmunition() {
    AddPotions();
    AddFlasks();
    AddKeysAndSupplies();
    AddAmmunition();
}

} // namespace sod::RecipeTable
