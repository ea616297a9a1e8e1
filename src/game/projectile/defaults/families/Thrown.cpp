// Thrown weapons, toys and lights.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddMissiles(Catalogue& table) {
    // Knives and stars. Most pass through a victim or two.
    table.AddFamily(Style::Thrown, {.is = kFriendly, .size = 12}, {
        {{Shuriken, StarAnise}, {.is = kRanged, .size = 22, .hits = 4}},
        {{Bone}, {.is = kRanged, .size = 16}},
        {{ThrowingKnife, PoisonedKnife}, {.is = kRanged, .hits = 2}},
        {{MagicDagger}, {.is = kMagic, .hits = 2, .light = 0.2f, .ownCooldown = 20}},
        {{CannonballFriendly}, {.size = 18, .hits = 4}},
        {{SnowBallFriendly}, {.is = kRanged | kCold, .size = 14}},
        {{StyngerShrapnel}, {.is = kRanged}},
        {{VampireKnife}, {.is = kMelee | kIgnoresWater, .size = 28, .light = 0.2f}},
        {{EatersBite}, {.is = kMelee, .size = 14, .alpha = 255, .updates = 1}},
        {{RottenEgg}, {.is = kRanged, .size = 14}},
        {{ShadowFlameKnife}, {.is = kMelee, .size = 28, .hits = 3}},
        {{FrostDaggerfish}, {.is = kRanged | kCold, .size = 16, .hits = 3}},
        {{BoneDagger}, {.is = kRanged, .size = 16, .hits = 3}},
        {{PewMaticHornShot}, {.is = kRanged, .alpha = 255}},
        {{Waffle}, {.is = kMelee, .size = 16}},
    });

    // Sparks are all dust.
    table.AddFamily(Style::Thrown, {.is = kFriendly | kNoImbueDust, .size = 10, .hits = 2, .alpha = 255}, {
        {{Spark}, {.is = kMelee, .typeCooldown = 10}},
        {{WandOfSparkingSpark}, {.is = kMagic}},
        {{WandOfFrostingFrost}, {.is = kMagic | kCold}},
    });

    // Flasks, globes and toys.
    table.AddFamily(Style::Thrown, {.is = kFriendly, .size = 14}, {
        {{HolyWater, UnholyWater, LovePotion, FoulPotion, NurseSyringeHurt, SantaBombs, BloodWater}},
        {{ToxicFlask}, {.is = kMagic, .size = 18}},
        {{Football}, {.is = kImportant, .size = 18, .hits = kUnlimited}},
        {{TreeGlobe, WorldGlobe, MoonGlobe}, {.size = 18}},
        {{GelBalloon}, {.size = 22, .alpha = 101}},
    });

    // StraightFlyer is also used by the melee and tool tables. The values in braces belong to this
    // call and not to the style, so changing them leaves those entries alone. Geode must say hits
    // of 1 because the family gives 3, which JavelinFriendly, BoneGloveProj and
    // VolatileGelatinBall keep.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly, .size = 16, .hits = 3}, {
        {{JavelinFriendly}, {.is = kRanged}},
        {{BoneGloveProj}, {.size = 18, .updates = 1, .ownCooldown = 10}},
        {{Geode}, {.hits = 1}},
        {{VolatileGelatinBall}, {.size = 14, .alpha = 255, .typeCooldown = 10}},
    });

    // These stick in their victim. The hidden ones are drawn behind it.
    table.AddFamily(Style::Javelin, {.is = kFriendly, .size = 16, .hits = kUnlimited, .alpha = 255}, {
        {{BoneJavelin}, {.is = kRanged | kHidden}},
        {{StardustCellMinionShot}, {.updates = 1}},
        {{Daybreak}, {.is = kMelee | kHidden, .updates = 1}},
        {{TentacleSpike}, {.is = kMelee | kHidden}},
        {{BloodButcherer}, {.is = kMelee}},
    });

    // The fire that goes with the cocktail is registered apart, as MolotovFire and its two
    // variants among the bouncers, where it has finite hits and a life of 360.
    table.Add(Style::Bottle, {MolotovCocktail, Ale},
              {.is = kFriendly | kRanged | kNoImbueDust, .size = 14, .hits = kUnlimited, .alpha = 255});
    // No hits are given, so unlike the bottles above these planes are not marked kUnlimited.
    table.Add(Style::PaperAirplane, {PaperAirplaneA, PaperAirplaneB},
              {.is = kFriendly | kRanged | kOwnDirection, .size = 10});
}

// Several entries here are deliberately not kFriendly, among them the glowsticks, rope coils,
// kites and released things. The balls for golf and the beach do carry the flag, so check it when
// copying a neighbour.
void AddBouncers(Catalogue& table) {
    // The family names no flags, which lets SmokeBomb have none at all. Its hits of 3 reach only
    // the MolotovFire row and CursedDartFlame, as the other rows set their own: 6 for SpikyBall, 2
    // for DripplerFlailExtraBall, 1 for Beenade and SeedlerNut. The glowsticks below use the same
    // style in a second call, so this size and count do not touch them.
    table.AddFamily(Style::Bouncer, {.size = 14, .hits = 3}, {
        {{SpikyBall}, {.is = kFriendly | kRanged, .hits = 6}},
        {{Beenade}, {.is = kFriendly | kRanged, .life = 180, .hits = 1}},
        {{SmokeBomb}, {.hits = kUnlimited}},
        {{BoulderStaffOfEarth}, {.is = kFriendly | kMagic | kIgnoresWater, .size = 32, .hits = kUnlimited}},
        {{SpiderEgg}, {.is = kFriendly, .size = 16, .life = 60, .hits = kUnlimited}},
        {{MolotovFire, MolotovFire2, MolotovFire3}, {.is = kFriendly | kRanged | kNoImbueDust, .life = 360}},
        {{CursedDartFlame}, {.is = kFriendly | kRanged | kNoImbue, .size = 12, .life = 120, .alpha = 255}},
        {{SeedlerNut}, {.is = kFriendly | kMelee, .hits = 1}},
        {{DripplerFlailExtraBall}, {.is = kFriendly | kMelee, .size = 22, .life = 250, .hits = 2}},
    });

    // Glowsticks.
    table.AddFamily(Style::Bouncer,
                    {.is = kImportant, .size = 6, .life = 18000, .hits = kUnlimited, .alpha = 75, .light = 1}, {
        {{Glowstick, BouncyGlowstick}},
        {{StickyGlowstick}, {.is = kThroughTiles}},
        {{SpelunkerGlowstick}, {.size = 8, .life = 7200}},
        {{FairyGlowstick}, {.size = 8}},
    });

    // A coil looks for its anchor itself.
    table.Add(Style::RopeCoil, {RopeCoil, VineRopeCoil, SilkRopeCoil, WebRopeCoil},
              {.is = kThroughTiles, .size = 14, .life = 400, .hits = kUnlimited});
    // Given a style of its own instead of a row among the bouncers, and no life is set.
    table.Add(Style::BeachBall, {BeachBall},
              {.is = kFriendly | kImportant, .size = 32, .hits = kUnlimited});

    // Golf balls have physics of their own.
    table.Add(Style::GolfBall,
              {DirtGolfBall, GolfBallDyedBlack, GolfBallDyedBlue, GolfBallDyedBrown, GolfBallDyedCyan,
               GolfBallDyedGreen, GolfBallDyedLimeGreen, GolfBallDyedOrange, GolfBallDyedPink, GolfBallDyedPurple,
               GolfBallDyedRed, GolfBallDyedSkyBlue, GolfBallDyedTeal, GolfBallDyedViolet, GolfBallDyedYellow},
              {.is = kFriendly | kThroughTiles | kImportant, .size = 7, .hits = kUnlimited});
    // Not a ball but a helper with a size of 2; it is kHidden and, unlike the balls above, neither
    // kFriendly nor kImportant.
    table.Add(Style::GolfClub, {GolfClubHelper},
              {.is = kThroughTiles | kIgnoresWater | kHidden, .size = 2, .hits = kUnlimited});
    // Every pattern shares one small size of 4, however large the kite may look. The updates of 60
    // stand far above the 1 or 2 used elsewhere in this table, so treat that number with care: it
    // multiplies whatever is done per update.
    table.Add(Style::Kite,
              {KiteBlue, KiteBlueAndYellow, KiteRed, KiteRedAndYellow, KiteYellow, KiteWyvern, KiteBoneSerpent,
               KiteWorldFeeder, KiteBunny, KitePigron, KiteManEater, KiteJellyfishBlue, KiteJellyfishPink, KiteShark,
               KiteSandShark, KiteBunnyCorrupt, KiteBunnyCrimson, KiteGoldfish, KiteAngryTrapper, KiteKoi,
               KiteCrawltipede, KiteSpectrum, KiteWanderingEye, KiteUnicorn},
              {.is = kImportant, .size = 4, .hits = kUnlimited, .updates = 60});

    // No flags are set for either row. They differ in size and life only: 4 and 300 for the doves,
    // 12 and 1000 for the lantern.
    table.AddFamily(Style::Released, {.hits = kUnlimited}, {
        {{ReleaseDoves}, {.size = 4, .life = 300}},
        {{ReleaseLantern}, {.size = 12, .life = 1000}},
    });
}

// Both entries share their flags, unlimited hits and an alpha of 255. What separates a powder from
// a spray, besides the style, is the size and the updates.
void AddConversions(Catalogue& table) {
    // A powder is a cloud of dust.
    table.Add(Style::Powder, {PurificationPowder, VilePowder, ViciousPowder, Fertilizer},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 64, .hits = kUnlimited, .alpha = 255});
    // A new spray only needs its id in this list, as nothing here differs from one to the next.
    // The size is 6 against the powders' 64, with updates of 2.
    table.Add(Style::Spray,
              {PureSpray, HallowSpray, CorruptSpray, MushroomSpray, CrimsonSpray, SandSpray, SnowSpray, DirtSpray},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 6, .hits = kUnlimited, .alpha = 255,
               .updates = 2});
}
// clang-format on

} // namespace

// The order of these calls carries no meaning between them, since each one only adds to the table
// it is given.
void AddThrown(Catalogue& table) {
    AddMissiles(table);
    AddBouncers(table);
    AddConversions(table);
}

} // namespace sod::ProjectileDefaults
