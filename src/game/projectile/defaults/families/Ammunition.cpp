// Ammunition: what bows, guns and blowpipes fire.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddArrows(Catalogue& table) {
    // Arrows. Those that burn or glow give light.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly | kRanged | kArrow, .size = 10, .life = 1200}, {
        {{WoodenArrowFriendly, ChlorophyteArrow, BoneArrowFromMerchant, ShimmerArrow}},
        {{FireArrow, CursedArrow, IchorArrow}, {.light = 1}},
        {{UnholyArrow}, {.hits = 4, .light = 0.3f}},
        {{JestersArrow}, {.is = kIgnoresWater, .life = 150, .hits = kUnlimited, .updates = 1, .light = 0.4f}},
        {{HellfireArrow}, {.hits = kUnlimited, .light = 0.4f}},
        {{HolyArrow}, {.light = 0.2f}},
        {{BoneArrow, VenomArrow}, {.updates = 1}},
        {{FrostArrow}, {.is = kCold, .updates = 1}},
        {{FrostburnArrow}, {.is = kCold, .light = 1}},
        {{BeeArrow}, {.alpha = 255}},
        {{Hellwing}, {.size = 24, .life = 600, .hits = kUnlimited}},
        {{ShadowFlameArrow}, {.hits = 3}},
        {{MoonlordArrow},
         {.is = kIgnoresWater, .life = 210, .hits = 4, .alpha = 255, .updates = 2, .ownCooldown = kSetByHit}},
        {{SiegeZedidArrow},
         {.size = 14, .life = 300, .hits = kUnlimited, .alpha = 255, .updates = 1, .ownCooldown = kHitsOnce}},
        {{BloodArrow}, {.size = 12, .alpha = 255, .updates = 1}},
    });

    // Faster shots that don't count as arrows. Two extra updates make three moves a tick, so a
    // life of 600 lasts 200 ticks, and Stake with its four moves has 150. SiegePhoenixBowShot has
    // to state 0 updates, or it would inherit the 2 and live a third as long.
    table.AddFamily(Style::StraightFlyer,
                    {.is = kFriendly | kRanged, .size = 8, .life = 600, .alpha = 255, .updates = 2}, {
        {{Stake}, {.hits = 10, .updates = 3}},
        {{PulseBolt}, {.hits = 5}},
        {{MoonlordArrowTrail}, {.is = kIgnoresWater, .size = 10, .life = 120, .hits = 4, .ownCooldown = kSetByHit}},
        {{SiegePhoenixBowShot},
         {.is = kThroughTiles, .size = 24, .life = 3600, .hits = kUnlimited, .updates = 0, .ownCooldown = 10}},
    });

    // The family names no side, because the bolt is hostile and the arrow friendly, and a row
    // couldn't take back a trait of its family.
    table.AddFamily(Style::HomingBolt, {.is = kThroughTiles | kIgnoresWater, .alpha = 255}, {
        {{TowerDamageBolt}, {.is = kHostile, .size = 8, .hits = kUnlimited}},
        {{PhantasmArrow}, {.is = kFriendly | kRanged | kArrow, .size = 10, .life = 600}},
    });

    // Two moves a tick make its life 60 ticks. The cooldown of 60 updates is half that life, so
    // the five hits are mostly for different creatures. When it ends, EndEmpressBolt rebuilds its
    // path from position and velocity.
    table.Add(Style::FairyArrow, {FairyQueenRangedItemShot},
              {.is = kFriendly | kRanged | kArrow | kIgnoresWater, .size = 12, .life = 120, .hits = 5, .alpha = 255,
               .updates = 1, .ownCooldown = 60});
}

// Life counts updates, so speed shortens it: 600 last 200 ticks at the family's three moves a
// tick, 300 with one extra update and 75 for BulletHighVelocity with eight. Zeros in the rows are
// needed: MoonlordBullet cancels the family's light and SilverBullet its transparency.
void AddBullets(Catalogue& table) {
    // Bullets fade in as they leave the barrel, and move twice or more in a tick.
    table.AddFamily(Style::StraightFlyer,
                    {.is = kFriendly | kRanged, .size = 4, .scale = 1.2f, .life = 600, .alpha = 255, .updates = 2,
                     .light = 0.5f}, {
        {{CursedBullet, ChlorophyteBullet, IchorBullet, VenomBullet, PartyBullet, NanoBullet, ExplosiveBullet,
          GoldenBullet}},
        {{Bullet, CrystalBullet}, {.updates = 1}},
        {{MeteorShot}, {.hits = 2, .updates = 1, .ownCooldown = 15}},
        {{BulletHighVelocity}, {.hits = 3, .updates = 7, .ownCooldown = 15}},
        {{MoonlordBullet}, {.hits = kUnlimited, .updates = 5, .light = 0, .ownCooldown = kSetByHit}},
        {{SilverBullet}, {.alpha = 0, .updates = 1}},
    });

    // Coins are kept out of the bullet family because they have neither its light nor its larger
    // scale. With two moves a tick they live 300 ticks.
    table.Add(Style::StraightFlyer, {CopperCoin, SilverCoin, GoldCoin, PlatinumCoin},
              {.is = kFriendly | kRanged, .size = 8, .life = 600, .alpha = 255, .updates = 1});

    // The shots of guns that take ammunition of their own.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly, .size = 14, .alpha = 255}, {
        {{Stynger}, {.is = kRanged, .size = 10, .updates = 1}},
        {{CandyCorn}, {.is = kRanged, .size = 12, .hits = 3}},
        {{JackOLantern}, {.is = kRanged, .size = 30, .life = 300, .glow = GlowMaskID::JackOLantern}},
        {{ElectrosphereMissile}, {.is = kRanged, .life = 600}},
        {{PainterPaintball}, {.is = kRanged, .size = 8, .life = 600, .alpha = 0}},
        {{PortalGunBolt}, {.is = kIgnoresWater, .size = 10, .updates = 30}},
        {{VortexBeaterRocket}, {.is = kRanged, .life = 180, .updates = 2}},
        {{BlackBolt}, {.is = kRanged | kIgnoresWater, .life = 60, .updates = 1, .ownCooldown = kSetByHit}},
    });

    // Confetti bursts at once.
    table.Add(Style::StraightFlyer, {ConfettiGun, ConfettiMelee},
              {.is = kThroughTiles, .size = 10, .life = 2, .hits = kUnlimited, .alpha = 255});
    // No hit uses it up, so as far as the table goes just its 600 ticks of life end it.
    table.Add(Style::Nail, {NailFriendly},
              {.is = kFriendly | kRanged, .size = 8, .life = 600, .hits = kUnlimited, .alpha = 255});
    // No life is stated, so it keeps the default of 3600 updates.
    table.Add(Style::Xenopopper, {Xenopopper},
              {.is = kFriendly | kRanged | kIgnoresWater, .size = 26, .hits = kUnlimited, .alpha = 255});
    // A wide field rather than a shot: it passes through tiles, isn't used up by hits and has the
    // default life.
    table.Add(Style::Electrosphere, {Electrosphere},
              {.is = kFriendly | kRanged | kThroughTiles | kIgnoresWater, .size = 80, .hits = kUnlimited,
               .alpha = 255});
    // States no hits, so it keeps the single hit of a fresh projectile.
    table.Add(Style::ToxicBubble, {ToxicBubble}, {.is = kFriendly | kRanged, .size = 32, .life = 600, .alpha = 255});

    // Flares stay where they stick for ten minutes, but give way when there are too many shots.
    table.Add(Style::Flare, {Flare, BlueFlare, SpelunkerFlare, CursedFlare, RainbowFlare, ShimmerFlare},
              {.is = kFriendly | kRanged, .size = 6, .life = 36000, .hits = kUnlimited, .alpha = 255});
    // Neither friendly nor hostile. Three moves a tick bring the default life of 3600 updates down
    // to 1200 ticks.
    table.Add(Style::WaterGun, {WaterGun, SlimeGun},
              {.is = kIgnoresWater, .size = 16, .hits = kUnlimited, .alpha = 255, .updates = 2});
}

void AddDarts(Catalogue& table) {
    // Darts start fully transparent, except Seed, which sets alpha back to 0. CrystalDart moves
    // twice a tick, so its 600 updates last 300 ticks, as long as CursedDart's 300 at one move.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly | kRanged, .size = 12, .life = 600, .alpha = 255}, {
        {{IchorDart}},
        {{Seed}, {.size = 8, .alpha = 0}},
        {{PoisonDartBlowgun}, {.size = 8}},
        {{CrystalDart}, {.hits = 6, .updates = 1}},
        {{CursedDart}, {.life = 300}},
    });
}
// clang-format on

} // namespace

// The three parts can run in any order, but they mustn't share a type: the catalogue throws on the
// second entry.
void AddAmmunition(Catalogue& table) {
    AddArrows(table);
    AddBullets(table);
    AddDarts(table);
}

} // namespace sod::ProjectileDefaults
