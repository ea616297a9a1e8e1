/*
 * Answers how far a projectile's picture is shifted against its hitbox. OffsetsOf first handles
 * the types whose shift depends on their state, such as the way they face or their height. What
 * remains is either a bobber, with one shared shift, or is looked up by type in a constant table.
 * DrawnProjectile reads the result once when it is constructed and uses it to place and pivot the
 * sprite.
 */
#include "render/projectile/DrawOffsets.h"

#include "content/ids/ProjectileSets.h"
#include "game/entities/Projectile.h"

namespace sod::ProjectileDrawing {
namespace {

// Each entry is a pair of x and originY, followed by the types that share it; types not listed
// keep the empty default of no shift. For example {-6, 6} starts the picture 6 pixels left of the
// hitbox and 6 above its top, while a negative originY such as -26 starts it 26 pixels below the
// top. An entry has no effect for a type that has its own case in OffsetsOf, or for a projectile
// marked as a bobber.
constexpr auto kOffsets = ProjectileID::Sets::Factory.CreateGroupedSet<Offsets>(
    {}, {
            {{0, 6},
             {ProjectileID::MagicMissile, ProjectileID::OrnamentFriendly, ProjectileID::Nail, ProjectileID::BouncyBomb,
              ProjectileID::BouncyGrenade, ProjectileID::SiegeGoblinBomb}},
            {{0, 2}, {ProjectileID::DirtBall, ProjectileID::SandBallFalling}},
            {{3, 3}, {ProjectileID::ShadowOrb, ProjectileID::BeachBall}},
            {{-6, 6},
             {ProjectileID::BallOHurt, ProjectileID::BlueMoon, ProjectileID::Sunfury, ProjectileID::TheDaoofPow,
              ProjectileID::TheMeatball, ProjectileID::BombFish}},
            {{0, 8},
             {ProjectileID::Bomb, ProjectileID::StickyBomb, ProjectileID::HappyBomb, ProjectileID::Turtle,
              ProjectileID::MiniMinotaur}},
            {{0, 11}, {ProjectileID::Dynamite, ProjectileID::StickyDynamite, ProjectileID::BouncyDynamite}},
            {{0, 4}, {ProjectileID::Tombstone, ProjectileID::OrnamentHostile}},
            {{-8, 0},
             {ProjectileID::Glowstick, ProjectileID::StickyGlowstick, ProjectileID::Squashling,
              ProjectileID::IlluminantHook, ProjectileID::BouncyGlowstick, ProjectileID::FairyGlowstick}},
            {{4, 4}, {ProjectileID::HolyWater, ProjectileID::UnholyWater}},
            {{-16, 8}, {ProjectileID::BlueFairy, ProjectileID::PinkFairy, ProjectileID::GreenFairy}},
            {{-6, 0}, {ProjectileID::DualHookRed}},
            {{0, 1},
             {ProjectileID::Boulder, ProjectileID::BeeHive, ProjectileID::RollingCactus, ProjectileID::BouncyBoulder,
              ProjectileID::LifeCrystalBoulder}},
            {{-16, 18}, {ProjectileID::Bunny}},
            {{1, 1}, {ProjectileID::CannonballFriendly}},
            {{0, 10},
             {ProjectileID::Flare, ProjectileID::BabyEater, ProjectileID::BlueFlare, ProjectileID::SpelunkerFlare,
              ProjectileID::CursedFlare, ProjectileID::RainbowFlare, ProjectileID::ShimmerFlare}},
            {{-12, 12}, {ProjectileID::PetLizard}},
            {{-12, 2}, {ProjectileID::Parrot}},
            {{-8, 4}, {ProjectileID::Truffle}},
            {{-22, 2}, {ProjectileID::Sapling}},
            {{0, 14}, {ProjectileID::Wisp}},
            {{-14, 30}, {ProjectileID::BabyDino}},
            {{-10, 18}, {ProjectileID::RainbowBack, ProjectileID::JunimoPet}},
            {{0, 3}, {ProjectileID::MagnetSphereBall}},
            {{-10, 10}, {ProjectileID::BabySlime}},
            {{-2, 22}, {ProjectileID::EyeSpring}},
            {{-14, 18}, {ProjectileID::BabySnowman}},
            {{2, 0}, {ProjectileID::ChainKnife}},
            {{-6, -13}, {ProjectileID::BatHook}},
            {{-12, 10}, {ProjectileID::BlackCat}},
            {{-6, 22}, {ProjectileID::CursedSapling}},
            {{-4, 0}, {ProjectileID::CandyCaneHook}},
            {{-18, 8}, {ProjectileID::Puppy}},
            {{-12, 36}, {ProjectileID::BabyGrinch}},
            {{-10, 6}, {ProjectileID::Hornet, ProjectileID::BabyImp}},
            {{-11, 12}, {ProjectileID::FlyingImp}},
            {{0, -6}, {ProjectileID::SpiderHiver, ProjectileID::TendonHook}},
            {{-2, -2}, {ProjectileID::StickyGrenade}},
            {{-5, 0}, {ProjectileID::UFOMinion}},
            {{-6, 2}, {ProjectileID::SpelunkerGlowstick}},
            {{0, -2}, {ProjectileID::WormHook}},
            {{-4, 5}, {ProjectileID::MagicLantern}},
            {{0, 12}, {ProjectileID::BabyFaceMonster, ProjectileID::FrostDaggerfish}},
            {{0, 5}, {ProjectileID::FlyingPiggyBank}},
            {{-16, 22}, {ProjectileID::SugarGlider}},
            {{-19, 6}, {ProjectileID::FennecFox}},
            {{-19, 14}, {ProjectileID::BabyRedPanda}},
            {{-14, 10}, {ProjectileID::Plantero}},
            {{-8, 16}, {ProjectileID::DynamiteKitten}},
            {{-8, 8}, {ProjectileID::BabyWerewolf}},
            {{-8, 34}, {ProjectileID::ShadowMimic}},
            {{-16, 16}, {ProjectileID::VoltBunny}},
            {{-8, 14}, {ProjectileID::KingSlimePet}},
            {{-12, 16}, {ProjectileID::ZezavOrEzavoviPet, ProjectileID::VuzizoRir}},
            {{-9, 26}, {ProjectileID::DezazudiPet}},
            {{-12, 30}, {ProjectileID::GolemPet}},
            {{-13, 38}, {ProjectileID::EverscreamPet}},
            {{-12, 28}, {ProjectileID::MartianPet}},
            {{-30, 54}, {ProjectileID::SiegeOgrePet}},
            {{-20, 14}, {ProjectileID::QueenSlimePet}},
            {{-4, 4}, {ProjectileID::Mace, ProjectileID::FlamingMace}},
            {{-20, 48}, {ProjectileID::RuruzedivPet}},
            {{-14, 24}, {ProjectileID::LugboxPet}},
            {{-6, -26}, {ProjectileID::HoundiusShootius}},
            {{-10, 14}, {ProjectileID::BlueChickenPet}},
        });

} // namespace

// The answer depends on the projectile's present state, so it has to be asked for again after a
// turn or a change of height. The type is used as an index into the table and must be a valid one.
Offsets OffsetsOf(const Projectile& projectile) {
    // Any value other than 1 counts as facing left. Some cases below go by direction instead,
    // which is a separate field.
    const bool facesRight = projectile.spriteDirection == 1;
    switch (projectile.type) {
    case ProjectileID::Penguin:
        // Facing right gives 4 - 8 = -4, and facing left gives -4 - 8 = -12.
        return {projectile.spriteDirection * 4 - 8, 14};
    case ProjectileID::Pygmy:
    case ProjectileID::Pygmy2:
    case ProjectileID::Pygmy3:
    case ProjectileID::Pygmy4:
        // The two values lie 6 to either side of -16, so turning round moves the picture by 12
        // pixels.
        return {projectile.direction == 1 ? -10 : -22, 26};
    // The pose is told by the hitbox alone: a height of exactly 54 means no shift, and any other
    // height gets the shift for walking. Whatever sets that height must keep to the same number.
    case ProjectileID::Spider:
        // It is taller while it climbs a wall.
        return projectile.height == 54 ? Offsets{} : Offsets{-12, 20};
    case ProjectileID::VenomSpider:
    case ProjectileID::JumperSpider:
        // The picture leans 4 pixels towards the side it faces: 4 for direction 1, -4 for
        // direction -1.
        return {projectile.direction * 4, 0};
    case ProjectileID::DangerousSpider:
        // Shifted sideways like the spiders above, but the picture also starts 2 pixels below the
        // hitbox's top.
        return {projectile.direction * 4, -2};
    case ProjectileID::PigPet:
        // Turning left moves the picture 8 pixels further left, while its height against the
        // hitbox stays the same.
        return {facesRight ? -14 : -22, 40};
    case ProjectileID::Bunbrel:
        return {facesRight ? -10 : -18, 22};
    case ProjectileID::CavelingGardener:
        return {facesRight ? -12 : -18, 26};
    default:
        // The bobber flag is tested before the table, so one shift serves all bobbers that reach
        // this point, whatever their type.
        return projectile.bobber ? Offsets{0, 8} : kOffsets[projectile.type];
    }
}

} // namespace sod::ProjectileDrawing
