// Light shots, summons and creatures' attacks, which vanish in a puff.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Scatter.h"
#include "game/state/Pulses.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

/// Twenty sparkles in a star of five long, five middle and ten short rays.
void BurstStreak(const Projectile& streak) {
    constexpr int kRays = 20;
    // Each entry holds a speed and a scale, and the four repeat round the star. The second and
    // fourth are alike, which gives the ten short rays.
    constexpr Array<Vector2, 4> kSpeedAndScale{Vector2(3.2f, 2.3f), Vector2(1, 1.6f), Vector2(1.8f, 1.9f),
                                               Vector2(1, 1.6f)};
    // Ray 0 points along the flight, so one of the long rays leads and the next ones follow every
    // 72 degrees.
    const float start = streak.velocity.ToRotation();
    const Color color = streak.AI_171_GetColor();
    for (int ray = 0; ray < kRays; ray++) {
        const auto [speed, scale] = kSpeedAndScale[ray % 4];
        const Vector2 way = Utils::ToRotationVector2(start + MathHelper::TwoPi * ray / kRays);
        // Each sparkle also keeps up to half of the streak's velocity, so the star drifts on
        // instead of standing still. Its colour is mixed with up to 40 percent white.
        Dust& sparkle = Dust::NewDustPerfect(streak.Center(), DustID::RainbowMk2,
                                             way * speed + streak.velocity * (Main::rand().NextFloat() * 0.5f), 100,
                                             Color::Lerp(color, Color::White, Main::rand().NextFloat() * 0.4f));
        sparkle.scale = scale;
        sparkle.fadeIn = 1;
        sparkle.noGravity = true;
    }
}

Vector2 Somewhere(float radius) {
    // The offset is around zero: callers add it to a centre to get a place, or use it as it is for
    // a velocity.
    return Main::rand().NextVector2Circular(radius, radius);
}

/// Dust along the length of a spike that grew out of the ground.
void CrumbleSpike(const Projectile& spike, int count, int dustType) {
    // The velocity serves as the spike's direction, and the length is 200 at scale 1. A spike
    // without velocity is taken to point down.
    const Vector2 length = spike.velocity.SafeNormalize(Vector2::UnitY) * (200 * spike.scale);
    for (int i = 0; i < count; i++) {
        // Steps evenly from the base and stops one step short of the tip. At scale 1, 40 dusts lie
        // 5 apart and 4 lie 50 apart, at 0, 50, 100 and 150, each shifted at random by up to 16.
        const Vector2 place = spike.Center() + Somewhere(16) * spike.scale + length * (ToFloat(i) / ToFloat(count));
        Dust::NewDustPerfect(place, dustType, Somewhere(3) + Vector2(0, -0.3f) + spike.velocity * 0.2f, 100);
    }
}

void PuffShard(const Projectile& shard) {
    for (int i = 0; i < 20; i++) {
        Dust::NewDustPerfect(shard.Center() + Somewhere(16) * shard.scale, DustID::Cloud,
                             Somewhere(2) + shard.velocity * 0.1f, 100);
    }
}

void PuffTorch(const Projectile& torch) {
    // The dust type is stored in the shot itself, so the same code serves torches of different
    // kinds.
    const int dustType = ToInt(TorchFireView{torch}.dustType());
    const bool isRainbow = dustType == DustID::RainbowTorch;
    SoundEngine::PlaySound(SoundID::Item10, torch.Center());
    for (int i = 0; i < 20; i++) {
        // Rainbow sparks all float; of the others about one in three falls.
        Dust& spark = Emit({torch.position, 4, 4},
                           {.type = dustType, .alpha = 100, .pace = 0.8f, .noGravity = isRainbow || !OneIn(3)});
        if (isRainbow) {
            spark.color = {Main::DiscoR, Main::DiscoG, Main::DiscoB};
        }
    }
}

// The second shot of the haven blade.

struct Wave {
    int count;
    // Sparks start between near and far from the blade's centre, before its scale is applied.
    float near;
    float far;
    // A spark trails behind the arc by 70 times leastLag plus a random part of moreLag. The three
    // waves trail by 0 to 70, 14 to 31.5 and 35 to 52.5.
    float leastLag;
    float moreLag;
    // How much size the greatest lag costs: at 1 the last sparks shrink to nothing, at 0.25 they
    // keep three quarters.
    float shrink;
};

void DissolveArc(const Projectile& blade) {
    constexpr Array kWaves{Wave{20, 60, 85, 0, 1, 1}, Wave{10, 70, 85, 0.2f, 0.25f, 0.25f},
                           Wave{10, 60, 75, 0.5f, 0.25f, 0.25f}};
    const bool hasFaded = SwordSlashView{blade}.isBlocked() == 1;
    // A slash marked this way leaves no dust at all.
    if (hasFaded) {
        return;
    }
    const Vector2 forward = Utils::ToRotationVector2(blade.rotation);
    for (const Wave& wave : kWaves) {
        for (int i = 0; i < wave.count; i++) {
            const float side = Main::rand().NextFloatDirection();
            const float lag = Main::rand().NextFloat();
            const float reach = MathHelper::Lerp(wave.near, wave.far, Main::rand().NextFloat());
            // The side runs from -1 to 1, so the arc reaches 81 degrees to either side of the
            // blade's rotation.
            const Vector2 arc = Utils::ToRotationVector2(blade.rotation + side * MathHelper::PiOver2 * 0.9f) * reach;
            const Vector2 back = forward * (70 * (wave.leastLag + lag * wave.moreLag));
            // The velocity fans out by up to 45 degrees towards the spark's own side, at no more
            // than a fifth of the blade's speed.
            const Vector2 velocity =
                blade.velocity.RotatedBy(ToDouble(side * MathHelper::PiOver4)) * (0.2f * Main::rand().NextFloat());
            // The size is greatest in the middle of the arc and falls to zero at its ends. With a
            // side of 0.5, a lag of 0.5 and a shrink of 1, it is 0.5 * 1.4 * 0.5 = 0.35.
            Dust::NewDustPerfect(blade.Center() + (arc - back) * blade.scale -
                                     velocity * (Main::rand().NextFloat() * 3),
                                 DustID::Haven, velocity, 100, {}, (1 - Abs(side)) * 1.4f * (1 - lag * wave.shrink));
        }
    }
}

void Crumble(const Projectile& waffle) {
    constexpr Array kDough{Color(226, 116, 56), Color(243, 175, 93), Color(254, 210, 146)};
    PlayDig(waffle);
    for (int i = 0; i < 40; i++) {
        const Vector2 speed(0, 2 + Main::rand().NextFloat() * 0.5f);
        // A downward speed of 2 to 2.5, plus anything from none to all of the waffle's own
        // velocity.
        const Vector2 push = speed + waffle.velocity * Main::rand().NextFloat();
        const DustArea area(waffle.position + Somewhere(18) * waffle.scale, 2, 2);
        // About two in three crumbs are fine amber dust with 0.3 of the push; the others are
        // larger pieces in a random dough colour that get all of it.
        const bool isFine = !OneIn(3);
        Dust& crumb = isFine ? Emit(area, {.type = DustID::GemAmber,
                                           .pace = 0,
                                           .push = push * 0.3f,
                                           .size = 0.6f + Main::rand().NextFloat() * 0.3f})
                             : Emit(area, {.type = DustID::FoodPiece,
                                           .color = kDough[Main::rand().Next(3)],
                                           .pace = 0,
                                           .push = push,
                                           .size = 1 + Main::rand().NextFloat(),
                                           .fadeIn = 1});
        // Sets the crumb back along the flight by one step of the waffle's velocity.
        crumb.position -= waffle.velocity;
    }
}

// The look is taken by value, so the changes below don't reach the caller. Its scale, pace, push
// and gravity are overwritten; type, colour and a nonzero alpha are the caller's to choose.
void ThrowGel(int count, const DustArea& area, DustLook look, float speed) {
    // An alpha of 0 counts as not given and becomes 80, so fully opaque gel can't be asked for.
    look.alpha = look.alpha == 0 ? 80 : look.alpha;
    look.scale = 1.5f;
    look.pace = 0;
    look.noGravity = true;
    for (int i = 0; i < count; i++) {
        const float angle = Main::rand().NextFloat() * MathHelper::TwoPi;
        // The directions are random and the speed varies by no more than 0.5, so the gel opens as
        // a fairly even ring.
        look.push = Utils::ToRotationVector2(angle) * (speed + Main::rand().NextFloat() * 0.5f);
        Emit(area, look);
    }
}

void BurstGel(const Projectile& gel, int count) {
    for (int i = 0; i < count; i++) {
        // Thrown one at a time so that the colour is asked for anew for each dust. A single call
        // with the full count would give them all the same one.
        ThrowGel(1, DustArea(gel).Grown(8),
                 {.type = DustID::Smoke, .alpha = 40, .color = NPC::AI_121_QueenSlime_GetDustColor()}, 3);
    }
}

void SpillAle(const Projectile& mug) {
    constexpr Color kAle(245, 200, 30, 155);
    const DustArea area(mug.Center(), 20, 20);
    SoundEngine::PlaySound(SoundID::Shatter, mug.position);
    // A little pale foam first, then the ale in two equal batches, of which the faster and larger
    // one is weightless.
    Emit(10, area,
         {.type = DustID::TintableDust, .alpha = 100, .color = {255, 255, 255, 110}, .scale = 1.1f, .pace = 1.4f});
    Emit(40, area,
         {.type = DustID::TintableDust, .alpha = 50, .color = kAle, .scale = 1.2f, .pace = 4, .noGravity = true});
    Emit(40, area, {.type = DustID::TintableDust, .alpha = 50, .color = kAle, .scale = 0.8f, .pace = 2});
}

void BurstPhantasmArrow(const Projectile& arrow) {
    // The upper bound is exclusive, so there are 5 to 9 sparks.
    const int count = Main::rand().Next(5, 10);
    for (int i = 0; i < count; i++) {
        Dust& spark =
            Emit(arrow.Center(),
                 {.type = DustID::Vortex, .alpha = 100, .pace = 1.6f, .push = {0.0f, -1.0f}, .noGravity = true});
        spark.position -= Vector2(4, 4);
        MoveHalfwayIn(spark, arrow);
    }
}

void BurstFlare(const Projectile& flare) {
    // Tests the cell under the corner of the flare's box. Inside solid ground the dust gives no
    // light.
    const bool isBuried = WorldGen::SolidTile(flare.position.ToTileCoordinates());
    EmitSmoke(flare, 4, 1.5f);
    Emit(4, flare, {.type = DustID::Vortex, .scale = 2.5f, .pace = 3, .noGravity = true, .noLight = isBuried});
    Emit(4, flare,
         {.type = DustID::Vortex, .alpha = 100, .scale = 1.5f, .pace = 2, .noGravity = true, .noLight = isBuried});
    PuffCloudInBox(flare);
}

void FizzlePortalBolt(const Projectile& bolt) {
    // The colour depends on the owner and on which of the portals the bolt was to open. Its alpha
    // is then forced to full.
    Color color = PortalHelper::GetPortalColor(bolt.owner, ToInt(PortalBoltView{bolt}.form()));
    color.A = 255;
    for (int i = 0; i < 6; i++) {
        const float angle = Main::rand().NextFloat() * MathHelper::TwoPi;
        // A random speed of up to 3 in any direction, plus a fifth of the bolt's velocity, so the
        // fizzle drifts on along the flight.
        Emit(bolt, {.type = DustID::PortalBolt,
                    .color = color,
                    .pace = 0,
                    .push = Utils::ToRotationVector2(angle) * (Main::rand().NextFloat() * 3) + bolt.velocity / 5,
                    .place = bolt.Center(),
                    .size = 2,
                    .noGravity = true,
                    .noLight = true});
    }
}

// Picks a small square at a random point measured from the shot's corner. The cases below evaluate
// it once per call to ThrowGel, so all the gel of one shot bursts from the same spot, while
// BurstGel spreads its gel over the whole box.
DustArea RandomSpot(const Projectile& shot, int side) {
    const Vector2 spot(Main::rand().NextFloat() * shot.width, Main::rand().NextFloat() * shot.height);
    return {shot.position + spot, side, side};
}

} // namespace

// Returns whether the type was dealt with. For a type not listed it does nothing and returns
// false, so the caller may try elsewhere.
bool DieInPuff(Projectile& shot) {
    switch (shot.type) {
    case HallowBossRainbowStreak:
        BurstStreak(shot);
        return true;
    case SharpTears:
        CrumbleSpike(shot, 40, DustID::Blood);
        return true;
    // Shares the spike's code with the case above but leaves a tenth of the dust.
    case RuruzedivIceSpike:
        CrumbleSpike(shot, 4, DustID::Cloud);
        return true;
    case RuruzedivRangedProjectile:
        PuffShard(shot);
        return true;
    case TorchGod:
        PuffTorch(shot);
        return true;
    case HavenBlade2Shot:
        DissolveArc(shot);
        return true;
    case Waffle:
        Crumble(shot);
        return true;
    case QueenSlimeMinionBlueSpike:
        // The look names no alpha, so ThrowGel's 80 applies.
        ThrowGel(6, RandomSpot(shot, 4), {.type = DustID::TintableDust, .color = {78, 136, 255, 150}}, 2);
        return true;
    case QueenSlimeMinionPinkBall:
        ThrowGel(12, RandomSpot(shot, 6), {.type = DustID::PinkSlime}, 3);
        return true;
    case QueenSlimeGelAttack:
        BurstGel(shot, 22);
        return true;
    case VolatileGelatinBall:
        BurstGel(shot, 12);
        return true;
    case Ale:
        SpillAle(shot);
        return true;
    case StardustCellMinionShot:
        Emit(10, shot, {.type = DustID::Vortex, .pace = 3, .noGravity = true});
        return true;
    case StardustDragon1:
    case StardustDragon2:
    case StardustDragon3:
    case StardustDragon4:
        Emit(6, shot, {.type = DustID::IceTorch, .alpha = 100, .scale = 2, .noGravity = true, .noLight = true});
        return true;
    case PhantasmArrow:
        BurstPhantasmArrow(shot);
        return true;
    case LunarFlare:
        BurstFlare(shot);
        return true;
    case PortalGunBolt:
        FizzlePortalBolt(shot);
        return true;
    default:
        return false;
    }
}

} // namespace sod
