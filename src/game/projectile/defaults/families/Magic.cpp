// Spells, stars and what equipment casts by itself.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddBolts(Catalogue& table) {
    // The common shot is invisible at first and runs two extra updates. A row that wants neither
    // must write .alpha = 0 or .updates = 0, since leaving a field out means taking the family's
    // value. The family sets no .hits, so shots without a count, such as LaserMachinegunLaser,
    // keep the default. With two extra updates, GreenLaser's life of 600 is spent in 200 ticks,
    // while PurpleLaser with four needs only 120.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly | kMagic, .size = 10, .alpha = 255, .updates = 2}, {
        {{GreenLaser}, {.size = 4, .scale = 1.4f, .life = 600, .hits = 3, .light = 0.75f}},
        {{PurpleLaser}, {.size = 4, .scale = 1.4f, .life = 600, .hits = 3, .updates = 4, .light = 0.75f}},
        {{PoisonFang}, {.size = 12, .life = 45, .hits = 3, .updates = 0, .ownCooldown = 10}},
        {{PineNeedleFriendly}, {.size = 6, .alpha = 0, .updates = 1}},
        {{Blizzard}, {.is = kCold | kThroughTiles, .alpha = 0, .updates = 1}},
        {{VenomFang}, {.size = 12, .life = 60, .hits = 5, .updates = 0, .ownCooldown = 10}},
        {{Meteor1, Meteor2, Meteor3}, {.is = kThroughTiles, .size = 24, .alpha = 0}},
        {{LaserMachinegunLaser}, {.is = kIgnoresWater, .size = 6}},
        {{ChargedBlasterOrb}, {.is = kIgnoresWater, .size = 22, .updates = 0}},
        {{NebulaBlaze1}, {.is = kIgnoresWater, .size = 40, .life = 900}},
        {{NebulaBlaze2}, {.is = kIgnoresWater, .size = 40, .life = 900, .updates = 3}},
        {{LunarFlare}, {.is = kThroughTiles, .hits = kUnlimited, .updates = 5, .ownCooldown = kSetByHit}},
        {{SkyFracture}, {.is = kIgnoresWater, .life = 600, .updates = 0}},
        {{ApprenticeStaffT3Shot}, {.size = 32, .updates = 1, .ownCooldown = kHitsOnce}},
        {{BookStaffShot}, {.life = 600, .hits = 2, .updates = 1}},
        {{BookOfSkullsSkull}, {.size = 26, .life = 600, .hits = 3, .updates = 0}},
        {{ZapinatorLaser}, {.size = 4, .scale = 1.4f, .hits = kUnlimited, .updates = 3, .light = 0.3f}},
    });

    // Gem bolts are all dust; the finer stones pierce.
    table.AddFamily(Style::GemBolt, {.is = kFriendly | kMagic, .size = 10, .alpha = 255}, {
        {{AmethystBolt, TopazBolt, SapphireBolt, NebulaArcanumExplosionShot}},
        {{EmeraldBolt, RubyBolt, DiamondBolt, AmberBolt}, {.hits = 2}},
        {{CrystalPulse}, {.size = 14, .updates = 1}},
        {{CrystalPulse2, NebulaArcanumExplosionShotShard}, {.updates = 1}},
        {{ThunderStaffShot}, {.size = 14, .life = 90}},
    });

    // The family has no .is because its rows differ in side and in class. Its kUnlimited is meant
    // for the hostile rows; each friendly one sets its own count from 1 to 3. A new friendly row
    // without .hits would pierce without end.
    table.AddFamily(Style::FrostBolt, {.size = 14, .hits = kUnlimited, .alpha = 255}, {
        {{IceBolt}, {.is = kFriendly | kMelee | kCold, .size = 10, .hits = 1}},
        {{FrostBoltSword}, {.is = kFriendly | kMelee | kCold, .size = 10, .hits = 2, .typeCooldown = 10}},
        {{FrostBlastHostile, IcewaterSpit}, {.is = kHostile | kMagic | kCold}},
        {{RuneBlast}, {.is = kHostile | kMagic | kThroughTiles}},
        {{FrostBlastFriendly}, {.is = kFriendly | kCold, .hits = 3, .updates = 3, .typeCooldown = 10}},
        {{FrostBoltStaff}, {.is = kFriendly | kMagic | kCold, .hits = 2, .updates = 1}},
        {{HoundiusShootiusFireball}, {.is = kFriendly, .size = 16, .hits = 1, .alpha = 0}},
    });

    // Here it is the other way round from the frost bolts: the family leaves .hits out, so
    // BallofFire and BallofFrost keep the default, and the hostile row asks for kUnlimited.
    // Meowmere writes .alpha = 0 and .light = 0 to switch off the shared glow, because omitting
    // them would keep 100 and 0.8.
    table.AddFamily(Style::BouncingBolt, {.size = 16, .alpha = 100, .light = 0.8f}, {
        {{BallofFire}, {.is = kFriendly | kMagic}},
        {{WaterBolt},
         {.is = kFriendly | kMagic | kIgnoresWater, .size = 12, .life = 600, .hits = 8, .alpha = 255, .light = 0.3f}},
        {{CursedFlameFriendly}, {.is = kFriendly | kMagic, .hits = 2}},
        {{CursedFlameHostile, Fireball}, {.is = kHostile | kMagic, .hits = kUnlimited}},
        {{BallofFrost}, {.is = kFriendly | kMagic | kCold}},
        {{Meowmere}, {.is = kFriendly | kMelee, .hits = 5, .alpha = 0, .light = 0, .ownCooldown = 10}},
    });

    // All four are friendly through the family, and the rows add only class and water. The two
    // that pierce a limited number of times also set a cooldown of 12, so that one target does not
    // take all their hits at once. The knife clears alpha and light, as it is no ball of light.
    table.AddFamily(Style::SteeredMissile, {.is = kFriendly, .size = 32, .alpha = 100, .light = 0.8f}, {
        {{MagicMissile}, {.is = kMagic | kIgnoresWater}},
        {{Flamelash}, {.is = kMagic, .hits = 2, .ownCooldown = 12}},
        {{RainbowRodBullet}, {.is = kMagic | kIgnoresWater, .hits = 3, .alpha = 0, .ownCooldown = 12}},
        {{FlyingKnife}, {.is = kMelee, .size = 30, .hits = kUnlimited, .alpha = 0, .light = 0}},
    });

    // The family's 5 hits serve the two friendly streams, and the hostile one replaces them with
    // kUnlimited. The side is left to the rows, so a new stream must name it.
    table.AddFamily(Style::Stream, {.is = kMagic | kIgnoresWater, .size = 16, .hits = 5, .alpha = 255, .updates = 2}, {
        {{WaterStream}, {.is = kFriendly, .light = 0.3f}},
        {{GoldenShowerFriendly}, {.is = kFriendly}},
        {{GoldenShowerHostile}, {.is = kHostile, .hits = kUnlimited}},
    });

    // Rays cross the screen within a tick or two and show as the light that they leave.
    table.AddFamily(Style::Ray, {.size = 4, .life = 100, .hits = kUnlimited, .updates = 100}, {
        {{MagnetSphereBolt}, {.is = kFriendly | kMagic, .hits = 1}},
        {{HeatRay}, {.is = kFriendly | kMagic, .life = 200}},
        {{ShadowBeamHostile}, {.is = kHostile | kMagic}},
        {{ShadowBeamFriendly}, {.is = kFriendly | kMagic, .life = 300}},
        {{UFOLaser}, {.is = kFriendly | kIgnoresWater, .hits = 1}},
    });

    // Bolt and blast share a style, and the blast's box is twelve times as wide, 144 against 12.
    // Only the friendly bolt can meet tiles and is spent by a single hit; the family's kUnlimited
    // holds for the other three.
    table.AddFamily(Style::Inferno, {.is = kMagic | kIgnoresWater, .size = 12, .hits = kUnlimited, .alpha = 255}, {
        {{InfernoHostileBolt}, {.is = kHostile | kThroughTiles}},
        {{InfernoHostileBlast}, {.is = kHostile | kThroughTiles, .size = 144}},
        {{InfernoFriendlyBolt}, {.is = kFriendly, .hits = 1}},
        {{InfernoFriendlyBlast}, {.is = kFriendly | kThroughTiles, .size = 144}},
    });

    // The hostile soul goes through walls and is never used up. The friendly one stops at them,
    // moves with an extra update and has three hits.
    table.AddFamily(Style::LostSoul, {.is = kMagic, .size = 12, .alpha = 255}, {
        {{LostSoulHostile}, {.is = kHostile | kThroughTiles, .life = 600, .hits = kUnlimited}},
        {{LostSoulFriendly}, {.is = kFriendly, .hits = 3, .updates = 1, .typeCooldown = 10}},
    });

    // A cooldown of 60 fits the friendly streak's life of 240: on one target its three hits can
    // fall at 0, 60 and 120. The hostile one needs no count, as its family neighbour's limits are
    // not shared.
    table.AddFamily(Style::RainbowStreak, {.is = kIgnoresWater, .size = 30, .alpha = 255}, {
        {{HallowBossRainbowStreak}, {.is = kHostile | kThroughTiles, .life = 200, .hits = kUnlimited}},
        {{FairyQueenMagicItemShot}, {.is = kFriendly | kMagic, .life = 240, .hits = 3, .ownCooldown = 60}},
    });
}

// Types are grouped by style, so hostile, melee and ranged ones stand among the spells. The traits
// are designated initializers, which C++ wants in the order of declaration: .is, .size, .scale,
// .life, .hits, .alpha, .updates, .light and then a cooldown. A field added out of order does not
// compile. No entry sets both kinds of cooldown.
void AddSpells(Catalogue& table) {
    // Every piece of a chain is a projectile with these traits. They pass through tiles so that a
    // chain can grow into a wall, and the crystal pieces add nothing but light.
    table.AddFamily(Style::ThornChain,
                    {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 28, .hits = kUnlimited,
                     .alpha = 255}, {
        {{VilethornBase, VilethornTip, NettleBurstRight, NettleBurstLeft, NettleBurstEnd}},
        {{CrystalVileShardHead, CrystalVileShardShaft}, {.light = 0.2f}},
    });

    // Tiles meet only the middle of a sickle.
    table.AddFamily(Style::Sickle, {.size = 48, .scale = 0.9f, .hits = 5, .alpha = 100, .light = 0.2f}, {
        {{DemonSickle}, {.is = kHostile, .hits = kUnlimited}},
        {{DemonScythe}, {.is = kFriendly | kMagic}},
        {{IceSickle},
         {.is = kFriendly | kMelee | kCold, .size = 42, .scale = 1, .life = 180, .hits = 3, .light = 0.5f,
          .typeCooldown = 8}},
        {{DeathSickle}, {.is = kFriendly | kMelee, .scale = 1, .life = 180, .light = 0.5f, .typeCooldown = 10}},
    });

    // Hits do not use the notes up, so the life of 180 bounds them.
    table.Add(Style::MusicNote, {QuarterNote, EighthNote, TiedEighthNote},
              {.is = kFriendly | kMagic, .size = 22, .life = 180, .hits = kUnlimited, .alpha = 100, .light = 0.3f});
    // The block names neither life nor hits and takes the defaults for both.
    table.Add(Style::IceBlock, {IceBlock},
              {.is = kFriendly | kMagic | kCold | kThroughTiles, .size = 16, .light = 0.5f});

    // Only the ranged shard passes through tiles; the magic one does not. Both rows rely on
    // kFriendly from the family.
    table.AddFamily(Style::CrystalShard, {.is = kFriendly, .size = 8, .life = 600, .alpha = 50, .light = 0.5f}, {
        {{CrystalShard}, {.is = kRanged | kThroughTiles}},
        {{CrystalStorm}, {.is = kMagic}},
    });

    // Insects leave the hive fast and slow down as they appear.
    table.AddFamily(Style::Bee, {.size = 16, .life = 600, .hits = 4, .alpha = 255, .updates = 3}, {
        {{Bee}, {.is = kFriendly | kMagic | kNoImbueDust, .size = 8, .hits = 3}},
        {{Wasp}, {.is = kFriendly | kMagic, .size = 8, .typeCooldown = 10}},
        {{TinyEater}, {.is = kMelee, .hits = 1}},
        {{Bat}, {.is = kFriendly | kMagic, .hits = 1, .updates = 0}},
        {{GiantBee}, {.is = kFriendly | kMagic | kNoImbueDust, .life = 660}},
    });

    table.Add(Style::Leaf, {Leaf}, {.is = kFriendly | kMagic, .size = 14, .life = 600, .alpha = 255});

    // The family's narrow box of 4 by 40 is that of a falling drop, and both kinds of cloud
    // replace it. The clouds carry no side, so by their flags the harm comes from the drops.
    // Friendly drops have 5 hits, while the nimbus's rain keeps the family's kUnlimited. With one
    // extra update, a friendly drop's life of 300 lasts 150 ticks.
    table.AddFamily(Style::RainCloud, {.size = Size(4, 40), .hits = kUnlimited}, {
        {{RainCloudMoving, BloodCloudMoving}, {.is = kMagic | kImportant, .size = 28}},
        {{RainCloudRaining, BloodCloudRaining},
         {.is = kMagic | kThroughTiles | kImportant, .size = Size(54, 28), .life = 18000}},
        {{RainFriendly, BloodRain},
         {.is = kFriendly | kMagic | kIgnoresWater, .life = 300, .hits = 5, .updates = 1, .typeCooldown = 10}},
        {{RainNimbus}, {.is = kHostile | kIgnoresWater, .life = 120, .updates = 1}},
    });

    // The front names no side and can meet tiles. The back is the friendly part, and it passes
    // through them.
    table.AddFamily(Style::Rainbow,
                    {.is = kMagic | kIgnoresWater, .size = 14, .hits = kUnlimited, .alpha = 255, .typeCooldown = 10}, {
        {{RainbowFront}},
        {{RainbowBack}, {.is = kFriendly | kThroughTiles, .light = 0.3f}},
    });

    // The ball itself names no side. The friendly part is MagnetSphereBolt, which AddBolts lists
    // among the rays.
    table.Add(Style::MagnetSphere, {MagnetSphereBall},
              {.is = kMagic, .size = 40, .life = 900, .hits = kUnlimited, .light = 0.5f});
    // Two extra updates spend the life of 300 in 100 ticks. Raising .updates for speed would
    // shorten that unless .life rises too.
    table.Add(Style::Typhoon, {Typhoon},
              {.is = kFriendly | kMagic | kIgnoresWater, .size = 30, .life = 300, .hits = kUnlimited, .alpha = 255,
               .updates = 2});
    // The bubble is short lived, and with no .hits it keeps the default count.
    table.Add(Style::Bubble, {Bubble},
              {.is = kFriendly | kMagic | kIgnoresWater, .size = 14, .life = 60, .alpha = 255});
    // The wall is a single tall box of 16 by 200. It is never used up, so its cooldown of 10 paces
    // the damage to whatever stands in it.
    table.Add(Style::ClingerWall, {ClingerStaff},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater | kImportant, .size = Size(16, 200),
               .life = 18000, .hits = kUnlimited, .alpha = 255, .typeCooldown = 10});
    // Three hits with a cooldown of 10 for each flame, so several flames can strike the same
    // target without blocking one another.
    table.Add(Style::ShadowFlame, {ShadowFlame},
              {.is = kFriendly | kMagic | kIgnoresWater, .size = 40, .hits = 3, .alpha = 255, .updates = 2,
               .ownCooldown = 10});

    // The family is friendly and the trap adds kHostile, so its gas is flagged for both sides.
    // Moving kFriendly into the first row would change the trap too.
    table.AddFamily(Style::ToxicCloud,
                    {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 32, .hits = kUnlimited, .alpha = 255}, {
        {{ToxicCloud, ToxicCloud2, ToxicCloud3}, {.is = kMagic}},
        {{GasTrap}, {.is = kHostile | kTrap}},
    });

    // Five extra updates make it cover its path within few ticks. It is melee and stands here for
    // its style alone.
    table.Add(Style::IchorSplash, {IchorSplash},
              {.is = kFriendly | kMelee | kIgnoresWater, .size = 10, .hits = kUnlimited, .alpha = 255, .updates = 5,
               .typeCooldown = 10});
    // The head goes with MedusaHeadRay in the family below; both are kHidden and magic.
    table.Add(Style::MedusaHead, {MedusaHead},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater | kHidden, .size = 18, .hits = kUnlimited});

    // The minecart's laser has an empty row and so belongs to no class of damage, while the ray of
    // the head adds kMagic.
    table.AddFamily(Style::AttachedRay,
                    {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 8, .hits = kUnlimited}, {
        {{MinecartMechLaser}},
        {{MedusaHeadRay}, {.is = kMagic | kHidden}},
    });

    // The arcanum's types are spread over three styles: this one, the subshot below and the
    // explosion shots among the gem bolts in AddBolts. A change to the weapon's balance has to
    // look at all of them.
    table.Add(Style::NebulaArcanum, {NebulaArcanum},
              {.is = kFriendly | kMagic | kIgnoresWater | kHidden, .size = 32, .hits = 3, .alpha = 255,
               .ownCooldown = kSetByHit});
    // Unlike its parent, the subshot passes through tiles and is never used up. Its life of 420 is
    // spent in 210 ticks because of the extra update.
    table.Add(Style::NebulaSubshot, {NebulaArcanumSubshot},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 18, .life = 420, .hits = kUnlimited,
               .alpha = 255, .updates = 1, .ownCooldown = kSetByHit});

    // Box and life are shared by both sides, so changing them for the player's tornado changes the
    // hostile one as well. The mark that belongs to the latter is in Hostile.cpp.
    table.AddFamily(Style::Sandnado, {.is = kThroughTiles, .size = 10, .life = 1200, .hits = kUnlimited}, {
        {{SandnadoFriendly}, {.is = kFriendly | kMagic, .ownCooldown = kSetByHit}},
        {{SandnadoHostile}, {.is = kHostile}},
    });

    table.Add(Style::SpiritFlame, {SpiritFlame},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 14, .life = 240, .hits = kUnlimited,
               .alpha = 255});
    // kUnlimited and kHitsOnce work together: the storm can strike any number of targets in its
    // box of 60 by 210, but each of them once.
    table.Add(Style::ApprenticeStorm, {SiegeApprenticeStorm},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = Size(60, 210), .life = 600,
               .hits = kUnlimited, .ownCooldown = kHitsOnce});

    // The player's spike has three hits and a cooldown of 25, while the hostile one is unlimited
    // and cold. The side is left to the rows.
    table.AddFamily(Style::GroundSpike, {.is = kThroughTiles | kIgnoresWater, .size = 32, .alpha = 255}, {
        {{SharpTears}, {.is = kFriendly | kMagic, .hits = 3, .ownCooldown = 25}},
        {{RuruzedivIceSpike}, {.is = kHostile | kCold, .hits = kUnlimited}},
    });

    // There is no .life here, so the default is spent three times as fast through the two extra
    // updates.
    table.Add(Style::SparkleGuitar, {SparkleGuitar},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 24, .hits = kUnlimited, .updates = 2,
               .ownCooldown = kSetByHit});
    // A box of 200 that exists for 3 updates acts as a single burst over an area and not as
    // something that flies.
    table.Add(Style::SoulDrain, {SoulDrain},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 200, .life = 3, .hits = kUnlimited,
               .alpha = 255});
    table.Add(Style::PrincessWeapon, {PrincessWeapon},
              {.is = kFriendly | kMagic | kThroughTiles | kIgnoresWater, .size = 160, .life = 180, .hits = kUnlimited,
               .alpha = 255});
    // With four hits and kHitsOnce, a flame can burn up to four different targets but none of them
    // twice.
    table.Add(Style::Flames, {Flames},
              {.is = kFriendly | kRanged, .size = 8, .hits = 4, .updates = 2, .ownCooldown = kHitsOnce});
}

// Stars from melee and ranged weapons and from equipment are kept together because they fall
// alike.
void AddStars(Catalogue& table) {
    // A star passes through tiles until its behaviour lets it land.
    table.AddFamily(Style::FallingStar,
                    {.is = kFriendly | kThroughTiles, .size = 24, .scale = 0.8f, .hits = 5, .alpha = 50}, {
        {{Starfury}, {.is = kMelee, .hits = 2, .alpha = 0}},
        {{FallingStar}, {.size = 18, .scale = 1, .hits = kUnlimited, .light = 1}},
        {{HallowStar}, {.is = kRanged, .hits = 2, .light = 0.5f}},
        {{StarWrath}, {.is = kMelee, .scale = 1, .hits = 2, .alpha = 255, .updates = 1, .ownCooldown = 30}},
        {{ManaCloakStar, BeeCloakStar, StarVeilStar, StarCloakStar}, {.ownCooldown = 10}},
        {{StarCannonStar}, {.is = kRanged, .size = 18, .scale = 1, .hits = kUnlimited, .light = 1}},
    });

    // Unlike the stars of the family above, this one lacks kThroughTiles, so tiles count from the
    // start.
    table.Add(Style::SuperStar, {SuperStar},
              {.is = kFriendly | kRanged, .size = 24, .hits = kUnlimited, .alpha = 255, .ownCooldown = 255});
    // The spawner names no side, so by its flags it does no harm itself.
    table.Add(Style::FallingStarSpawner, {FallingStarSpawner},
              {.is = kThroughTiles, .size = 16, .hits = kUnlimited, .alpha = 255});
}

// Most of these name no class of damage, since no weapon fires them. The whip effects and the
// insanity shadows are listed here too.
void AddEquipmentEffects(Catalogue& table) {
    table.Add(Style::FlowerPetal, {FlowerPetal},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 20, .life = 120, .hits = kUnlimited,
               .light = 0.3f});
    // The leaf itself is long lived and never used up. What it fires is the separate type below,
    // with its own style.
    table.Add(Style::CrystalLeaf, {CrystalLeaf},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant, .size = Size(22, 42), .life = 18000,
               .hits = kUnlimited, .light = 0.4f});
    // Life and updates are both 180, so the shot runs its whole course within about one tick, much
    // like the rays in AddBolts. The two numbers belong together: with fewer updates the shot
    // would be seen travelling.
    table.Add(Style::CrystalLeafShot, {CrystalLeafShot},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 14, .life = 180, .alpha = 255, .updates = 180});

    // These name no side, so they pass by creatures without hurting them. The two differ only in
    // pace, with 3 extra updates against 10.
    table.AddFamily(Style::Heal, {.is = kThroughTiles | kIgnoresWater, .size = 6, .hits = kUnlimited, .alpha = 255}, {
        {{SpiritHeal}, {.updates = 3}},
        {{VampireHeal}, {.updates = 10}},
    });

    // It has no side either, so the flags alone do not let it hurt anything. Its life of 900 lasts
    // 225 ticks at four updates in each.
    table.Add(Style::SpectreWrath, {SpectreWrath},
              {.is = kThroughTiles | kIgnoresWater, .size = 6, .life = 900, .alpha = 255, .updates = 3});
    table.Add(Style::BrainOfConfusion, {BrainOfConfusion},
              {.is = kThroughTiles | kIgnoresWater, .size = 40, .hits = kUnlimited, .alpha = 255});
    // The traps keep the default number of hits, while the gas below is unlimited and has a box of
    // 32 instead of 14.
    table.Add(Style::SporeTrap, {SporeTrap, SporeTrap2},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 14, .alpha = 255});
    table.Add(Style::SporeGas, {SporeGas, SporeGas2, SporeGas3},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 32, .hits = kUnlimited, .alpha = 255});
    table.Add(Style::SolarFlareRay, {SolarFlareRay},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 10, .life = 600, .hits = kUnlimited,
               .alpha = 255});
    table.Add(Style::TitaniumShard, {TitaniumStormShard},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kHidden, .size = 14, .hits = kUnlimited});
    // Three hits and kHitsOnce let the spirit pass through three different targets, never the same
    // one again.
    table.Add(Style::ScytheWhipSpirit, {ScytheWhipProj},
              {.is = kFriendly | kThroughTiles, .size = 18, .hits = 3, .updates = 2, .ownCooldown = kHitsOnce});

    // Only the side is shared, so each row has to bring its size, hits and cooldown. The whip's
    // flake counts its cooldown for itself, and the other shares one among its type.
    table.AddFamily(Style::Snowflake, {.is = kFriendly}, {
        {{CoolWhipProj}, {.is = kCold | kThroughTiles, .size = 30, .hits = kUnlimited, .ownCooldown = 20}},
        {{WeatherPainShot}, {.is = kMagic, .size = Size(56, 64), .hits = 15, .typeCooldown = 25}},
    });

    // The blast reaches everything in its box of 96, and kHitsOnce keeps a target that stays
    // inside from being struck again.
    table.Add(Style::FireWhipBlast, {FireWhipProj},
              {.is = kFriendly | kThroughTiles, .size = 96, .hits = kUnlimited, .alpha = 255,
               .ownCooldown = kHitsOnce});

    // The friendly shadow can strike three different targets. The hostile one sets no .hits and
    // keeps the default, so .hits in the family would change it.
    table.AddFamily(Style::InsanityShadow, {.is = kThroughTiles | kIgnoresWater, .size = 40, .alpha = 255}, {
        {{InsanityShadowFriendly}, {.is = kFriendly, .scale = 0.7f, .hits = 3, .updates = 1, .ownCooldown = kHitsOnce}},
        {{InsanityShadowHostile}, {.is = kHostile, .life = 300}},
    });
}
// clang-format on

} // namespace

// The local helpers are reached only from here, so a new group needs its call in this list. No
// type is listed in two of them, so no call relies on rows that another has added.
void AddMagic(Catalogue& table) {
    AddBolts(table);
    AddSpells(table);
    AddStars(table);
    AddEquipmentEffects(table);
}

} // namespace sod::ProjectileDefaults
