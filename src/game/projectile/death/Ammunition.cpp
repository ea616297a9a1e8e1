// How arrows, bullets, darts and lasers end.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/particles/Confetti.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/world/collision/TileContact.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Ends a projectile by its type: DieAsAmmunition tries the set of plain bullets, then the table of
// splinters, then BreakUp and last StrikeAgain, and the first that knows the type ends the search.
// Sounds and dust are made wherever the death runs, while new projectiles and second hits are kept
// to the owner's machine, so that they do not happen once per player. A result of false means that
// the type is not handled here.
constexpr FirePair kSmallFire{2.5f, 1.5f, 3, 2};

// Tested before everything else, so a type listed here never reaches its row in kSplinters or its
// case in the switches below.
constexpr auto kPlainBullets = Sets::Factory.CreateBoolSet(
    {Bullet,          GreenLaser,    MeteorShot,    EyeLaser,          PinkLaser,          DeathLaser,
     CursedBullet,    BulletSnowman, BulletDeadeye, ChlorophyteBullet, BulletHighVelocity, FrostBeam,
     EyeBeam,         IchorBullet,   NanoBullet,    GoldenBullet,      SniperBullet,       PulseBolt,
     MiniRetinaLaser, NebulaLaser,   VortexLaser,   ZapinatorLaser,    PewMaticHornShot});

/// A shot that ends with a thud and one kind of dust.
struct Splinters {
    // The projectile's type, by which the row is found; the kind of dust is inside the look.
    int type;
    int count;
    DustLook dust;
};

// Fields not named in a row keep the defaults of DustLook. If a type had two rows, only the first
// would be used.
constexpr Splinters kSplinters[] = {
    {FireArrow, 10, {.type = DustID::Torch, .alpha = 100}},
    {FlamingArrow, 10, {.type = DustID::Torch, .alpha = 100}},
    {FrostburnArrow, 20, {.type = DustID::IceTorch, .alpha = 100}},
    {UnholyArrow, 10, {.type = DustID::Corruption, .alpha = 150, .scale = 1.1f}},
    {BoneArrow, 10, {.type = DustID::Bone}},
    {BoneArrowFromMerchant, 20, {.type = DustID::Bone, .scale = 0.9f}},
    {Seed, 5, {.type = DustID::Dirt, .scale = 0.7f}},
    {PoisonDartBlowgun, 5, {.type = DustID::Dirt, .scale = 0.7f}},
};

void ChipTiles(const Projectile& shot) {
    Collision::HitTiles(shot.position, shot.velocity, shot.width, shot.height);
}

void StrikeAsBullet(const Projectile& bullet) {
    ChipTiles(bullet);
    Play(bullet, SoundID::Item10);
}

void Sparkle(const Projectile& shot, ParticleOrchestraType sparkle, Vector2 movement) {
    ParticleOrchestrator::RequestParticleSpawn(
        true, sparkle, {.PositionInWorld = shot.Center(), .MovementVector = movement}, shot.owner);
}

// About half of the flames are enlarged, freed from gravity and made five times as fast, so they
// burst outwards while the others stay as emitted.
void FlareUp(const Projectile& arrow, int dustType, float largeScale) {
    PlayDig(arrow);
    for (int index = 0; index < 20; index++) {
        Dust& flame = Emit(arrow, {.type = dustType, .alpha = 100});
        if (OneIn(2)) {
            flame.scale *= largeScale;
            flame.noGravity = true;
            flame.velocity *= 5;
        }
    }
}

void ScatterStardust(const Projectile& arrow) {
    Play(arrow, SoundID::Item10);
    for (int index = 0; index < 60; index++) {
        const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
        Emit(arrow, {.type = type, .speed = arrow.velocity * 0.5f, .alpha = 150, .scale = 1.5f});
    }
}

void ShatterIce(const Projectile& arrow) {
    PlayDig(arrow);
    for (int index = 0; index < 10; index++) {
        // The area is moved back by one step of flight, so the ice appears on the side the arrow
        // came from. The first five pieces float and the other five fall.
        Emit(DustArea(arrow).Moved(-arrow.velocity),
             {.type = DustID::MagicIce, .speed = arrow.velocity, .alpha = 100, .pace = 0.2f, .noGravity = index < 5});
    }
}

void SplashVenom(const Projectile& shot) {
    Play(shot, SoundID::Item10);
    EmitVenom(shot, 10);
}

void PopConfetti(const Projectile& bullet) {
    for (int index = 0; index < 10; index++) {
        // The negative share throws the confetti back against the flight.
        ThrowConfettiDust(bullet.position, bullet.width, bullet.height, bullet.velocity * -0.3f);
    }
    for (int index = 0; index < 5; index++) {
        ThrowConfettiGore(bullet.position, bullet.velocity * -0.3f);
    }
}

/// An arrow calls one star down, and that star calls a second.
void CallStar(const Projectile& shot) {
    Play(shot, SoundID::Item10);
    Emit(10, shot, {.type = DustID::PinkMagic, .speed = shot.velocity * 0.1f, .alpha = 150, .scale = 1.2f});
    for (int index = 0; index < 3; index++) {
        Gore::NewGore(shot.position, shot.velocity * 0.05f, GoreID::YellowStar + Main::rand().Next(2));
    }
    // The arrow hands its star a 1 and a star hands on a 0, which ends the chain. An arrow with 30
    // damage calls a star with 10, and that star calls a last one, also with 10.
    const bool isArrow = shot.type == HolyArrow;
    if (!IsOwnedHere(shot) || !(isArrow || StarCallerView{shot}.callsAnother() > 0)) {
        return;
    }

    // Up to 400 pixels to either side and 600 to 899 above, as the upper bound is excluded. The
    // star then flies at speed 22 towards the centre of the shot.
    const Vector2 sky = shot.position + Vector2{Main::rand().Next(-400, 400), -Main::rand().Next(600, 900)};
    Projectile::NewProjectile(shot.GetProjectileSource_FromThis(), sky, WithLength(shot.Center() - sky, 22), HallowStar,
                              isArrow ? shot.damage / 3 : shot.damage, shot.knockBack, shot.owner, isArrow ? 1 : 0,
                              shot.position.Y);
}

void SplitIntoShards(const Projectile& bullet) {
    PlayDig(bullet);
    for (int index = 0; index < 5; index++) {
        Emit(bullet, {.type = DustID::BlueCrystalShard, .pace = 1.5f, .noGravity = true}).scale *= 0.9f;
    }
    if (!IsOwnedHere(bullet)) {
        return;
    }

    // Turns 40 to 69% of the speed around and adds up to 8 either way. A speed of 10 gives -4 to
    // -6.9 before the scatter, so a shard can still fly onwards.
    const auto rebound = [](float speed) {
        const float share = Main::rand().Next(40, 70) * 0.01f;
        return Main::rand().Next(-20, 21) * 0.4f - speed * share;
    };
    for (int shard = 0; shard < 2; shard++) {
        const Vector2 velocity{rebound(bullet.velocity.X), rebound(bullet.velocity.Y)};
        // Starts one step along its own path, with half the damage and no knockback.
        Projectile::NewProjectile(bullet.GetProjectileSource_FromThis(), bullet.position + velocity, velocity,
                                  CrystalShard, bullet.damage / 2, 0, bullet.owner);
    }
}

/// The arrow falls apart into the line of bees that it was.
void ReleaseBees(const Projectile& arrow) {
    Player& owner = OwnerOf(arrow);
    for (int place = 0; place < 6; place++) {
        // Places 0, 2 and 4 always give a bee and the odd ones only one time in three, so there
        // are three to six bees, four on average.
        if (place % 2 == 1 && !OneIn(3)) {
            continue;
        }
        // The places lie 8 pixels apart, back along the flight; the last is 40 pixels behind the
        // arrow.
        const Vector2 start = arrow.position - WithLength(arrow.oldVelocity, 8) * ToFloat(place);
        const Vector2 velocity = Jitter(35, 0.01f) + arrow.oldVelocity / 6;
        const int type = owner.beeType();
        Projectile& bee =
            Main::projectile[Projectile::NewProjectile(arrow.GetProjectileSource_FromThis(), start, velocity, type,
                                                       owner.beeDamage(arrow.damage / 3), owner.beeKB(0))];
        // The bee is made first and then changed, so that it counts as a ranged hit like the arrow
        // it came from.
        bee.magic = false;
        bee.ranged = true;
        bee.penetrate = 2;
    }
}

void ExplodeArrow(Projectile& arrow) {
    PlayBlast(arrow);
    EmitSmoke(arrow, 10, 1.5f);
    EmitFire(arrow, 5, kSmallFire);
    for (int cloud = 0; cloud < 2; cloud++) {
        PuffCloud(arrow.position, 0.4f, Jitter(10, 0.1f));
    }
    if (IsOwnedHere(arrow)) {
        // Set before Blast, since -1 lifts the limit on how many targets the arrow may hit.
        arrow.penetrate = -1;
        Blast(arrow, 64);
    }
}

void ExplodeBullet(Projectile& bullet) {
    PlayBlast(bullet);
    EmitSmoke(bullet, 7, 1.5f);
    EmitFire(bullet, 3, kSmallFire);
    PuffCloud(bullet.position - Vector2(10, 10), 0.3f, Jitter(10, 0.05f));
    if (IsOwnedHere(bullet)) {
        // This and the next field must be set before Blast, which works on the same projectile.
        BlastingShotView{bullet}.isBlasting() = -1;
        bullet.maxPenetrate = 0;
        Blast(bullet, 80);
    }
}

void ExplodeNail(Projectile& nail) {
    PlayBlast(nail);
    EmitSmoke(nail, 10, 1.3f, 1.4f);
    // Fire is emitted singly, so that each of the six can bring an extra spark half of the time.
    for (int index = 0; index < 6; index++) {
        EmitFire(nail, 1, {2.1f, 1.3f, 4.6f, 3.3f});
        if (OneIn(2)) {
            Emit(nail, {.type = DustID::Torch, .alpha = 100, .scale = 1.1f, .pace = 2.7f});
        }
    }
    if (IsOwnedHere(nail)) {
        // As with the other explosions, the state is changed first and Blast comes last.
        NailView{nail}.hold() = 2;
        nail.penetrate = -1;
        Blast(nail, 112);
    }
}

/// The deaths that are only seen and heard.
bool BreakUp(const Projectile& shot) {
    switch (shot.type) {
    case CrystalDart:
    case IchorDart:
        ChipTiles(shot);
        return true;
    case MoonlordBullet:
        StrikeAsBullet(shot);
        // Two to four grains, as the upper bound is excluded.
        Emit(Main::rand().Next(2, 5), shot.Center(), {.type = DustID::Vortex, .alpha = 100, .noGravity = true});
        return true;
    case SilverBullet:
        StrikeAsBullet(shot);
        Sparkle(shot, ParticleOrchestraType::SilverBulletSparkle, {});
        return true;
    case ShimmerArrow:
        ChipTiles(shot);
        PlayDig(shot);
        // A random direction with a fixed length of 0.4.
        Sparkle(shot, ParticleOrchestraType::ShimmerArrow,
                Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi) * 0.4f);
        return true;
    case JestersArrow:
        ScatterStardust(shot);
        return true;
    case CursedArrow:
        FlareUp(shot, DustID::CursedTorch, 2.5f);
        return true;
    case IchorArrow:
        FlareUp(shot, DustID::IchorTorch, 1.5f);
        return true;
    case FrostArrow:
        ShatterIce(shot);
        return true;
    case VenomArrow:
    case VenomBullet:
        SplashVenom(shot);
        return true;
    case PartyBullet:
        PopConfetti(shot);
        return true;
    default:
        return false;
    }
}

/// The deaths that hit again, or leave other projectiles.
bool StrikeAgain(Projectile& shot) {
    switch (shot.type) {
    case HolyArrow:
    case HallowStar:
        CallStar(shot);
        return true;
    case CrystalBullet:
        SplitIntoShards(shot);
        return true;
    case BeeArrow:
        if (IsOwnedHere(shot)) {
            ReleaseBees(shot);
        }
        return true;
    case CursedDart:
        // The flame gets 80% of the damage, cut to a whole number, and half the knockback: 33
        // damage becomes 26.
        if (IsOwnedHere(shot)) {
            Spawn(shot,
                  {.type = CursedDartFlame, .damage = ToInt(shot.damage * 0.8f), .knockBack = shot.knockBack * 0.5f});
        }
        return true;
    case HellfireArrow:
        ExplodeArrow(shot);
        return true;
    case ExplosiveBullet:
        ExplodeBullet(shot);
        return true;
    case NailFriendly:
        ExplodeNail(shot);
        return true;
    default:
        return false;
    }
}

} // namespace

bool DieAsAmmunition(Projectile& projectile) {
    if (kPlainBullets[projectile.type]) {
        StrikeAsBullet(projectile);
        return true;
    }
    // Finding the end of the table means that the type has no row, and the search goes on.
    if (const Splinters* row = std::ranges::find(kSplinters, projectile.type, &Splinters::type);
        row != std::end(kSplinters)) {
        PlayDig(projectile);
        Emit(row->count, projectile, row->dust);
        return true;
    }
    // StrikeAgain is called only if BreakUp did not know the type, so one shot cannot die in both
    // ways.
    return BreakUp(projectile) || StrikeAgain(projectile);
}

} // namespace sod
