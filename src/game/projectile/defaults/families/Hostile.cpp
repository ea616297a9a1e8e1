// The attacks of creatures and bosses. Hits never use them up, but for a few that discharge.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddCreatureShots(Catalogue& table) {
    // Arrows, spears, spikes and feathers.
    table.AddFamily(Style::StraightFlyer, {.is = kHostile, .size = 6, .hits = kUnlimited}, {
        {{HarpyFeather}, {.size = 14}},
        {{Stinger, WoodenArrowHostile, QueenBeeStinger}, {.size = 10}},
        {{FlamingArrow}, {.size = 10, .light = 1}},
        {{IceSpike}, {.is = kCold, .alpha = 255}},
        {{JungleSpike, SpikedSlimeSpike, QueenSlimeMinionBlueSpike}, {.alpha = 255}},
        {{PineNeedleHostile, Nail}, {.life = 300}},
        {{JavelinHostile, SiegeJavelinHostile, SiegeJavelinHostileT3}, {.size = 16}},
        {{RuruzedivRangedProjectile}, {.is = kCold, .size = 16}},
    });

    // Bullets and lasers.
    table.AddFamily(Style::StraightFlyer,
                    {.is = kHostile, .size = 4, .life = 600, .hits = kUnlimited, .alpha = 255, .updates = 1}, {
        {{EyeLaser}, {.is = kMagic, .scale = 1.7f, .hits = 3, .updates = 2, .light = 0.75f}},
        {{PinkLaser, DeathLaser}, {.is = kMagic, .scale = 1.4f, .hits = 3, .updates = 2, .light = 0.75f}},
        {{BulletSnowman, BulletDeadeye}, {.is = kRanged, .scale = 1.2f, .light = 0.5f}},
        {{FrostBeam}, {.is = kMagic | kCold, .size = 8, .light = 0.75f}},
        {{EyeBeam}, {.is = kMagic, .size = 8, .light = 0.75f}},
        {{SniperBullet}, {.is = kRanged, .scale = 1.2f, .updates = 7, .light = 0.3f}},
        {{RayGunnerLaser, PhantasmalBolt, MartianWalkerLaser}, {.is = kIgnoresWater, .size = 8, .updates = 3}},
        {{SaucerLaser, NebulaLaser, VortexLaser}, {.is = kIgnoresWater, .size = 6}},
    });

    // Bolts, spit and fire.
    table.AddFamily(Style::StraightFlyer, {.size = 14, .hits = kUnlimited, .alpha = 255}, {
        {{Skull}, {.is = kHostile | kThroughTiles, .size = 26, .life = 300}},
        {{SeedDezazudi, PoisonSeedDezazudi, FlamingWood}, {.is = kHostile, .life = 600}},
        {{Shadowflames}, {.is = kHostile | kThroughTiles, .size = 6, .life = 600, .updates = 2}},
        {{FrostWave}, {.is = kHostile | kCold | kThroughTiles, .size = 48, .life = 600}},
        {{FrostShard}, {.is = kHostile | kCold, .size = 12}},
        {{Missile}, {.is = kHostile | kThroughTiles, .life = 600}},
        {{MartianTurretBolt, BrainScramblerBolt, SiegeLightningBugZap}, {.is = kHostile | kIgnoresWater, .hits = 1}},
        {{GigaZapperSpear}, {.is = kHostile | kThroughTiles | kIgnoresWater, .hits = 1, .alpha = 0}},
        {{CultistBossFireBall, CultistBossFireBallClone}, {.is = kHostile | kIgnoresWater, .size = 40, .updates = 1}},
        {{WebSpit, SalamanderSpit, VortexAcid}, {.is = kHostile, .size = 10, .life = 600, .alpha = 0}},
        {{AncientDoomProjectile}, {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 16, .life = 300}},
        {{BlowupSmoke, BlowupSmokeMoonlord}, {.is = kThroughTiles, .size = 40}},
        {{SiegeDrakinShot, SiegeDarkMageBolt, SiegeOgreSpit, BloodShot, BloodNautilusShot}, {.is = kHostile}},
        {{SiegeZedidFireball}, {.is = kHostile, .size = 32, .updates = 1}},
        {{QueenSlimeMinionPinkBall, QueenSlimeGelAttack}, {.is = kHostile, .size = 12, .hits = 3}},
    });

    // The cannonball and the bone are the plain case and take size 16 as it is. The flask sets
    // .hits to 1 to undo the family's kUnlimited, so its first hit spends it. The hammer adds
    // kThroughTiles to the shared kHostile.
    table.AddFamily(Style::Thrown, {.is = kHostile, .size = 16, .hits = kUnlimited}, {
        {{CannonballHostile, SkeletonBone}},
        {{PaladinsHammerHostile}, {.is = kThroughTiles, .size = 36}},
        {{OrnamentHostileShrapnel}, {.size = 6}},
        {{VaDuzAziFlask}, {.hits = 1}},
        {{RockGolemRock}, {.size = 22}},
    });

    // Hits do not use these up, so life bounds how long one can go on bouncing. The family's 360
    // serves the first row, and the others replace it with anything from 120 for Twinkle to 3600
    // for ThornBall.
    table.AddFamily(Style::Bouncer, {.is = kHostile, .size = 14, .life = 360, .hits = kUnlimited}, {
        {{GreekFire1, GreekFire2, GreekFire3, SaucerScrap}},
        {{ThornBall}, {.size = 38, .life = 3600, .alpha = 255}},
        {{OrnamentHostile}, {.size = 18, .life = 300}},
        {{Spike}, {.size = 30, .life = 1200}},
        {{Twinkle}, {.size = 12, .life = 120, .alpha = 255}},
    });

    // NebulaEye has an empty row and so keeps the default life, while its two neighbours set
    // theirs. A life added to the family would reach NebulaEye as well.
    table.AddFamily(Style::CelestialEscort,
                    {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 20, .hits = kUnlimited}, {
        {{StardustJellyfishSmall}, {.life = 600}},
        {{NebulaEye}},
        {{NebulaBolt}, {.size = 8, .life = 300, .alpha = 255}},
    });

    // The traits are those of the escorts plus full alpha. It is a separate entry because its
    // style differs.
    table.Add(Style::TowerMark, {StardustTowerMark},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 20, .hits = kUnlimited, .alpha = 255});

    // The family gives no size, since its two rows share none. A new row has to bring its own size
    // and life or it falls back to the defaults.
    table.AddFamily(Style::SeekingCurse, {.is = kHostile | kThroughTiles | kIgnoresWater, .hits = kUnlimited}, {
        {{NebulaSphere}, {.size = 30, .life = 420}},
        {{DesertDjinnCurse}, {.size = 10, .life = 180}},
    });

    // These are the only entries in this file that carry both kFriendly and kHostile. The three
    // types share one set of traits, so a change made for one of them reaches the other two.
    table.Add(Style::SummoningPortal, {VortexVortexLightning, VortexVortexPortal, BloodNautilusTears},
              {.is = kFriendly | kHostile | kThroughTiles | kIgnoresWater | kHidden, .size = 32, .hits = kUnlimited,
               .alpha = 255});
    // This is only the mark. SandnadoHostile itself is in Magic.cpp, next to the friendly one
    // whose style it shares, so a change to the attack may need both files.
    table.Add(Style::SandnadoMark, {SandnadoHostileMark},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 14, .hits = kUnlimited, .alpha = 255});
}

// Most attacks here have a style to themselves and are added one by one with all their traits
// written out. Families appear only where several types share a style.
void AddBossAttacks(Catalogue& table) {
    // It passes through tiles and hits do not use it up, so the life of 420 is the limit that the
    // table puts on it.
    table.Add(Style::FlamingScythe, {FlamingScythe},
              {.is = kHostile | kThroughTiles, .size = 80, .life = 420, .hits = kUnlimited, .light = 0.25f});
    table.Add(Style::HorsemanPumpkin, {HorsemanPumpkin},
              {.is = kHostile | kThroughTiles, .size = 26, .life = 360, .hits = kUnlimited, .alpha = 255});
    // Without kThroughTiles a present can meet the ground. It has no .life, so the default
    // applies.
    table.Add(Style::Present, {Present}, {.is = kHostile, .size = 24, .hits = kUnlimited, .alpha = 255});

    // Size takes two sides where the box is not square, here 150 by 42. The two types differ only
    // in life, 540 against 840, so a trait meant for both belongs in the family.
    table.AddFamily(Style::Sharknado,
                    {.is = kHostile | kThroughTiles | kIgnoresWater, .size = Size(150, 42), .hits = kUnlimited,
                     .alpha = 255}, {
        {{Sharknado}, {.life = 540}},
        {{Cthulunado}, {.life = 840}},
    });

    // Unlike the tornado above, the bolt lacks both kThroughTiles and kIgnoresWater, so tiles and
    // water affect it on its way.
    table.Add(Style::SharknadoBolt, {SharknadoBolt},
              {.is = kHostile, .size = 30, .life = 300, .hits = kUnlimited, .alpha = 255});
    table.Add(Style::SaucerDeathray, {SaucerDeathray},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 240, .hits = kUnlimited});
    // This is the only entry in this file that ends up without kUnlimited and without a count of
    // its own. It keeps the default number of hits, so the missile is spent when it strikes.
    // Adding kUnlimited for uniformity would change that.
    table.Add(Style::SaucerMissile, {SaucerMissile}, {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 14});
    // The eye lacks the kThroughTiles that the sphere below has, so walls give cover from the one
    // and not from the other.
    table.Add(Style::PhantasmalEye, {PhantasmalEye},
              {.is = kHostile | kIgnoresWater, .size = 14, .life = 600, .hits = kUnlimited, .alpha = 255});
    // It lives as long as the eye, 600, but has a box of 46 instead of 14 and passes through
    // tiles.
    table.Add(Style::PhantasmalSphere, {PhantasmalSphere},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 46, .life = 600, .hits = kUnlimited,
               .alpha = 255});

    // The rays that players cast work the same way.
    table.AddFamily(Style::Deathray, {.is = kThroughTiles, .size = 18, .hits = kUnlimited, .alpha = 255}, {
        {{PhantasmalDeathray}, {.is = kHostile, .size = 36, .life = 600}},
        {{ChargedBlasterLaser, LastPrismLaser}, {.is = kFriendly | kMagic}},
        {{StardustSoldierLaser}, {.is = kHostile, .size = 22, .life = 240}},
        {{MoonlordTurretLaser}, {.is = kFriendly, .ownCooldown = kSetByHit}},
    });

    // No life is given here, so the default applies unless the behaviour ends it sooner.
    table.Add(Style::MoonLeech, {MoonLeech},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 16, .hits = kUnlimited});
    table.Add(Style::IceMist, {CultistBossIceMist},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 60, .hits = kUnlimited, .alpha = 255});

    // The arcs run four extra updates, so their life of 600 is spent in 600 / 5 = 120 ticks. The
    // orb has to write .updates = 0, because a row that leaves it out would take the family's 4
    // and burn its 3600 five times as fast.
    table.AddFamily(Style::Lightning,
                    {.is = kHostile | kIgnoresWater, .size = 14, .life = 600, .hits = kUnlimited, .alpha = 255,
                     .updates = 4}, {
        {{CultistBossLightningOrbArc, VortexLightning}},
        {{CultistBossLightningOrb}, {.is = kThroughTiles, .size = 80, .life = 3600, .updates = 0}},
    });

    table.Add(Style::Ritual, {CultistRitual},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 14, .hits = kUnlimited, .alpha = 255});
    // The particle names neither side, unlike the other entries in this function that are added
    // singly, so by its flags it hurts nobody.
    table.Add(Style::CultistParticle, {CultistBossParticle},
              {.is = kThroughTiles | kIgnoresWater, .size = 8, .life = 120, .hits = kUnlimited, .alpha = 255});
    // The core outlives no more than 240 updates, and being kThroughTiles and kUnlimited it is not
    // cut short by walls or by the players it touches.
    table.Add(Style::PelletStorm, {HallowBossSplitShotCore},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 240, .hits = kUnlimited});
    // At 660 this has the longest life among the single entries of this function, so it stays on
    // screen together with attacks that start after it.
    table.Add(Style::LastingRainbow, {HallowBossLastingRainbow},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 660, .hits = kUnlimited,
               .alpha = 255});
    table.Add(Style::FairyLance, {FairyQueenLance},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 8, .life = 240, .hits = kUnlimited,
               .alpha = 255});
    // Besides the flags of its neighbours it carries kHidden, as the portals and the dark mage's
    // spells in this file do.
    table.Add(Style::SunDance, {FairyQueenSunDance},
              {.is = kHostile | kThroughTiles | kIgnoresWater | kHidden, .size = 30, .life = 180, .hits = kUnlimited,
               .alpha = 255});
    // Style::None gives it no behaviour, so nothing but the life of 210 is set here to end it.
    table.Add(Style::None, {HallowBossDeathAurora},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 210, .hits = kUnlimited});
}

// Grouping goes by style and not strictly by event, which is why QueenSlimeSmash is found here
// beside the ogre's.
void AddSiegeScenes(Catalogue& table) {
    // SiegeWin below has the same size, life and alpha, but its own style and no kIgnoresWater. A
    // new length for both scenes has to be set twice.
    table.Add(Style::ElderWins, {SiegeElderWins},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 10, .life = 900, .hits = kUnlimited,
               .alpha = 255});
    // Raising and healing share one style and one set of traits, so the behaviour has to tell them
    // apart by type.
    table.Add(Style::DarkMageSpell, {SiegeDarkMageRaise, SiegeDarkMageHeal},
              {.is = kHostile | kThroughTiles | kIgnoresWater | kHidden, .size = 30, .hits = kUnlimited, .alpha = 255});
    // The ogre and the queen slime share this entry. To tune the box or the life of 120 for one
    // alone, its type needs an entry of its own.
    table.Add(Style::GroundSmash, {SiegeOgreSmash, QueenSlimeSmash},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 120, .hits = kUnlimited,
               .alpha = 255});
    // The breath sets no life and takes the default. It lacks kIgnoresWater, which the smash above
    // has.
    table.Add(Style::FlameBreath, {SiegeZedidFlameBreath},
              {.is = kHostile | kThroughTiles, .size = 30, .hits = kUnlimited, .alpha = 255});
    table.Add(Style::SiegeWin, {SiegeWin},
              {.is = kHostile | kThroughTiles, .size = 10, .life = 900, .hits = kUnlimited, .alpha = 255});
}
// clang-format on

} // namespace

// This is the only way into the three local helpers, so a new group must be called from here. No
// type is listed in more than one of them, and so none of the calls builds on the rows of another.
void AddHostile(Catalogue& table) {
    AddCreatureShots(table);
    AddBossAttacks(table);
    AddSiegeScenes(table);
}

} // namespace sod::ProjectileDefaults
