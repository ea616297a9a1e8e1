// Bolts, spit, lasers and bubbles, which leave nothing but a burst of dust.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Shards.h"
#include "game/state/Hsl.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;
using DustTypes = std::initializer_list<int>;

// The first of three ids in a row, 584 to 586, one for each part of the shark.
constexpr int kSharkGore = 584;
constexpr int kBoneCrack = 27;

// `more` is the width of the range and not its upper end: `Roll(1.25f, 1)` gives 1.25 up to just
// under 2.25.
float Roll(float least, float more) {
    return least + Main::rand().NextFloat() * more;
}

// Draws a type for every dust. Callers weight the draw by repeating a type in the list.
void EmitMagic(const Projectile& shot, int count, DustTypes types, float pace) {
    for (int i = 0; i < count; i++) {
        Emit(shot, {.type = Utils::SelectRandom(Main::rand(), types),
                    .pace = pace,
                    .size = Roll(1.25f, 1),
                    .fadeIn = 0.25f,
                    .noGravity = true,
                    .noLight = true});
    }
}

// The defaults suit most bolts, so a caller names only what differs from them.
struct Sparks {
    int type;
    int count;
    int alpha = 100;
    bool noGravity = true;
    Vector2 offset{};
    /// How much of the shot's speed the last one takes along.
    float carry = 0;
};

// Starts every spark at the centre of the bolt, then adjusts its velocity and its position, in
// that order.
void EmitSparks(const Projectile& bolt, const Sparks& sparks) {
    for (int i = 0; i < sparks.count; i++) {
        Dust& spark = Emit(bolt.Center(), {.type = sparks.type,
                                           .alpha = sparks.alpha,
                                           .scale = 0.5f,
                                           .pace = 1.6f,
                                           .push = {0.0f, -1.0f},
                                           .noGravity = sparks.noGravity});
        // Without a carry the halving is skipped too, so ordinary bolts keep the full velocity of
        // their sparks.
        if (sparks.carry != 0) {
            // Multiplying by the float first keeps this from being an integer division, which
            // would give 0 each time. With 5 sparks and a carry of 0.7 the shares are 0, 0.14,
            // 0.28, 0.42 and 0.56, so the last stays one step short of the full carry.
            spark.velocity = spark.velocity * 0.5f + bolt.velocity * (sparks.carry * i / sparks.count);
        }
        spark.position += sparks.offset;
        // Comes after the offset, so that the shifted position is the one that gets moved.
        MoveHalfwayIn(spark, bolt);
    }
}

void EmitLaserSparks(const Projectile& laser, int type, float scale, float pace) {
    // Gives 3 to 6 sparks, half a step behind the centre: at a velocity of (10, 0) they start 5 to
    // the left of it.
    Emit(Main::rand().Next(3, 7), laser.Center() - laser.velocity / 2,
         {.type = type, .alpha = 100, .scale = scale, .pace = pace, .noGravity = true});
}

void PopBubble(const Projectile& bubble, int count, int radius) {
    Play(bubble, SoundID::Item54);
    for (int i = 0; i < count; i++) {
        // The spot where the drop lands serves only to pick a direction. Its distance from the
        // centre is thrown away below.
        Dust& drop = Emit(DustArea(bubble.Center()).Grown(radius), {.type = DustID::Bubble});
        // A drop exactly on the centre has no direction. The zero fallback leaves it there at rest
        // and avoids a division by zero.
        const Vector2 way = (drop.position - bubble.Center()).SafeNormalize(Vector2::Zero);
        // Puts every drop on one circle that grows with the bubble: radius 10 at scale 1.5 gives
        // 15.
        drop.position = bubble.Center() + way * (ToFloat(radius) * bubble.scale);
        // Keeps the speed the drop was given, but turns it straight outwards.
        drop.velocity = way * drop.velocity.Length();
        drop.color = Color::Lerp(Main::hslToRgb(Roll(0.4f, 0.2f), 0.9f, 0.5f), Color::White, 0.3f);
        drop.noGravity = true;
        drop.scale = 0.7f;
    }
}

void Splash(Projectile& jet, int count, const DustLook& look) {
    // Changes the jet itself, once and before the loop, because each drop adds this velocity. It
    // is taken from `oldVelocity`, so whatever the jet's current velocity is gets replaced.
    jet.velocity = jet.oldVelocity * 0.2f;
    for (int i = 0; i < count; i++) {
        Dust& drop = Emit(jet, look);
        // Three coin flips add 0, 25, 50 or 75, with the middle values more likely. The slime jet
        // starts at 175 and so ends at 250 at most, still below 255.
        for (int chance = 0; chance < 3; chance++) {
            drop.alpha += OneIn(2) ? 25 : 0;
        }
        // Half of the drops float at full scale, and the other half are small ones that keep the
        // gravity of their look.
        if (OneIn(2)) {
            drop.noGravity = true;
        } else {
            drop.scale = 0.6f;
        }
        // Ranges from 0 to 2, so some drops all but stop while others go twice as fast.
        const float burst = 1 + Main::rand().Next(-100, 101) * 0.01f;
        // The jitter is added after the scaling, so even a burst of 0 leaves a little movement. An
        // old velocity of (10, 0) makes the jet (2, 0), and a burst of 1.5 adds (3, 0) to the
        // drop.
        drop.velocity = (drop.velocity * 0.3f + jet.velocity) * burst + Jitter(50, 0.015f);
        // Gathers the drops in one point, whatever place they were emitted at.
        drop.position = jet.Center();
    }
}

// Single types.

void BurstCurse(const Projectile& skull) {
    SoundEngine::PlaySound(SoundID::Dig, skull.position, kBoneCrack);
    // The bone dust is thrown back the way the skull came, at 30% of its old velocity.
    const Vector2 recoil = skull.oldVelocity * -0.3f;
    Emit(20, skull,
         {.type = DustID::Bone, .alpha = 100, .pace = 1.2f, .push = recoil, .size = 1.3f, .noGravity = true});
    // A negative growth shrinks the area, so the flames start further in than the bone dust.
    Emit(20, DustArea(skull).Grown(-4),
         {.type = DustID::Shadowflame, .alpha = 100, .scale = 2, .pace = 3, .noGravity = true});
}

void SplatPaint(const Projectile& ball) {
    SoundEngine::PlaySound(SoundID::Dig, ball.position, 1);
    // The hue is kept on the ball itself, so both layers of dust share one colour.
    const Color paint = Main::hslToRgb(PaintBallView{ball}.hue(), 1, 0.5f);
    Emit(10, ball,
         {.type = DustID::Snow,
          .alpha = 200,
          .color = paint,
          .pace = 1.2f,
          .push = ball.oldVelocity * -0.3f,
          .size = 0.9f,
          .noGravity = true});
    Emit(10, DustArea(ball).Grown(-4),
         {.type = DustID::Snow, .alpha = 200, .color = paint, .scale = 1.1f, .pace = 2, .noGravity = true});
}

void BurstSpore(const Projectile& spore) {
    // Exactly 1 means smoke; any other value gives glowing spores and silver puffs.
    const bool isSmoke = SporeView{spore}.isSmoke() == 1;
    SoundEngine::PlaySound(SoundID::Dig, spore.position, kBoneCrack);
    Emit(10, spore,
         {.type = isSmoke ? DustID::Smoke : DustID::GlowingSpore,
          .alpha = 50,
          .scale = 1.5f,
          .pace = 2,
          .noGravity = true});
    // Rolled once, from 0.6 up to 1, so the three puffs match in size.
    const float scale = Roll(0.6f, 0.4f);
    for (int puff = 0; puff < 3; puff++) {
        // Counts up from the first id, so each kind needs its three puff ids in a row.
        const int first = isSmoke ? GoreID::Smoke1 : GoreID::SilverPuff1;
        Gore::NewGoreDirect(spore.position, {}, first + puff, scale).velocity *= 0.3f;
    }
}

/// Flames where it just was, embers where it was before, and cinders behind them all.
void TrailFire(const Projectile& fireball) {
    SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidFireballImpact, fireball.Center());
    // The length of the history decides how much is emitted. With 20 positions, flames use steps 0
    // to 8 and embers 10 to 18, both by twos, and cinders use every step from 5 to 19. With 10 or
    // fewer there are no embers.
    const int stored = static_cast<int>(fireball.oldPos.size());
    // Takes the look by value, since it fills in the speed and light before emitting.
    const auto EmitAt = [&](int step, DustLook look, Color from, Color to) {
        look.speed = {ToFloat(fireball.direction), -2.5f};
        look.noLight = true;
        Dust& dust = Emit({fireball.oldPos[step], fireball.width, fireball.height}, look);
        // The alpha also tells the flames apart: at 200 the scale changes by -0.5 to 0.5, and for
        // embers and cinders by -0.5 to 0.2.
        dust.scale += Roll(-0.5f, look.alpha == 200 ? 1.0f : 0.7f);
        // Only pixie dust is tinted, so `from` and `to` have no effect on the two torch types.
        if (dust.type == DustID::PixieDust) {
            dust.color = Color::Lerp(from, to, Main::rand().NextFloat());
        }
    };
    for (int step = 0; step < stored / 2; step += 2) {
        for (int i = 0; i < 3; i++) {
            const int type = Utils::SelectRandom(Main::rand(), {DustID::Torch, DustID::PixieDust, DustID::OrangeTorch});
            EmitAt(step, {.type = type, .alpha = 200, .pace = 2.4f}, Color::Red, Color::Gold);
        }
    }
    for (int step = 10; step < stored; step += 2) {
        for (int i = 0; i < 2; i++) {
            EmitAt(step, {.type = DustID::PixieDust, .alpha = 120, .pace = 2.4f}, Color::Purple, Color::Black);
        }
    }
    for (int step = 5; step < stored; step++) {
        EmitAt(step, {.type = DustID::PixieDust, .alpha = 80, .pace = 0.3f, .push = fireball.velocity * 0.5f},
               Color::Purple, Color::Black);
    }
    // These come from the fireball's current box and do not depend on the stored positions.
    for (int i = 0; i < 30; i++) {
        Emit(fireball, {.type = DustID::GoldFlame,
                        .pace = 6,
                        .size = Roll(1.25f, 1),
                        .fadeIn = 1.5f,
                        .noGravity = true,
                        .noLight = true});
    }
}

void BurstBoom(const Projectile& boom) {
    // The upper bound is left out, so there are 15 to 24 sparks.
    const int count = Main::rand().Next(15, 25);
    for (int i = 0; i < count; i++) {
        Dust& spark = Emit(boom.Center(), {.type = DustID::RedTorch,
                                           .alpha = 100,
                                           .color = {255, 255, 255, 0},
                                           .scale = 1.3f,
                                           .pace = Roll(0.3f, 0.7f) * 8,
                                           .fadeIn = Roll(1.3f, 0.2f),
                                           .noGravity = true,
                                           .noLight = true});
        // Moves each spark four steps ahead, so the burst opens as a spread cloud: a spark with
        // speed 5 starts 20 from the centre.
        spark.position += spark.velocity * 4;
    }
}

void BurstHellwing(const Projectile& bat) {
    for (int i = 0; i < 15; i++) {
        // Rolled for each dust: between 20% and 59% of the old velocity, turned backwards.
        const float recoil = Main::rand().Next(20, 60) * -0.01f;
        Emit(bat, {.type = DustID::Torch, .push = bat.oldVelocity * recoil, .noGravity = true});
    }
}

void PopToxicBubble(const Projectile& bubble) {
    Play(bubble, SoundID::Item54);
    for (int i = 0; i < 25; i++) {
        const Vector2 way = RandomWay();
        Dust& drop = Emit(bubble, {.type = DustID::ToxicBubble,
                                   .pace = 0,
                                   .push = way * (Main::rand().Next(1, 30) * 0.1f),
                                   .noGravity = true});
        drop.position = (drop.position + bubble.position) / 2;
        // Copies the bubble's transparency, so a faded bubble leaves equally faded drops.
        drop.alpha = bubble.alpha;
    }
}

// `scaleSpread` is in thousandths with its upper end left out: 1 adds nothing, and 150 adds up to
// 0.149.
void BurstShadowflame(const Projectile& shot, float pace, int scaleSpread) {
    for (int i = 0; i < 15; i++) {
        Emit({shot.Center(), 10, 10},
             {.type = DustID::Shadowflame, .pace = pace, .push = shot.oldVelocity * -0.3f, .noGravity = true})
            .scale += Main::rand().Next(scaleSpread) * 0.001f;
    }
}

void LeaveRainbow(const Projectile& cat) {
    for (const Vector2 corner : cat.oldPos) {
        // A zero entry is skipped as an empty slot; otherwise the history would put dust at the
        // origin of the world.
        if (corner != Vector2::Zero) {
            // Stored positions are corners, so half the size is added to reach the middle of the
            // cat.
            Emit(corner + Vector2(cat.width / 2, cat.height / 2),
                 {.type = DustID::RainbowTorch,
                  .alpha = 150,
                  .color = Main::hslToRgb(Main::rand().NextFloat(), 1, 0.5f),
                  .scale = 0.7f,
                  .noGravity = true});
        }
    }
}

void BurstShark(const Projectile& shark) {
    Emit(15, {shark.Center() - Vector2(10, 10), 50, 50}, {.type = DustID::Blood, .speed = {0.0f, -2.0f}, .pace = 0.5f});
    for (int part = 0; part < 3; part++) {
        // The parts leave at 0.8, 0.9 and 1 times the shark's velocity, so they drift apart as
        // they fly.
        Gore& gore =
            Gore::NewGoreDirect(shark.Center(), shark.velocity * (0.8f + 0.1f * ToFloat(part)), kSharkGore + part);
        // Cuts the life of the gore to a tenth, so the pieces go away soon.
        gore.timeLeft /= 10;
    }
}

void BurstSpit(const Projectile& spit) {
    for (int i = 0; i < 15; i++) {
        // `place` is halfway between the corner and the centre: for spit 16 wide, 4 in from the
        // left edge.
        Emit(spit, {.type = DustID::JunglePlants,
                    .speed = spit.velocity * 0.1f,
                    .alpha = 100,
                    .pace = 3,
                    .place = (spit.Center() + spit.position) / 2,
                    .size = 1.25f,
                    .noGravity = true});
    }
}

void BurstBlood(const Projectile& shot) {
    for (int i = 0; i < 30; i++) {
        Emit(shot, {.type = DustID::Blood, .pace = 2, .size = Roll(1.25f, 1)});
    }
}

// Gives 5 to 9, drawn anew for every bolt that dies.
int SparkCount() {
    return Main::rand().Next(5, 10);
}

} // namespace

// Nothing here resizes the shot or calls `Damage`. The parameter is not const because `Splash`
// rewrites the velocity of the water and slime jets.
bool DieInDustBurst(Projectile& shot) {
    switch (shot.type) {
    case SalamanderSpit:
        BurstSpit(shot);
        return true;
    case VortexAcid:
        // `Vortex` is listed twice, which makes it twice as likely as `Acid`.
        EmitMagic(shot, 30, {DustID::Vortex, DustID::Vortex, DustID::Acid}, 2);
        return true;
    case SiegeDrakinShot:
        EmitMagic(shot, 30, {DustID::Shadowflame, DustID::Shadowflame, DustID::PurpleTorch}, 2);
        return true;
    case SiegeDarkMageBolt:
        // `CrystalPulse2` fills three of the eight places, so it outweighs each of the other five
        // types.
        EmitMagic(shot, 40,
                  {DustID::Shadowflame, DustID::PinkTorch, DustID::PinkFairy, DustID::Gastropod, DustID::Chaos,
                   DustID::CrystalPulse2, DustID::CrystalPulse2, DustID::CrystalPulse2},
                  3);
        return true;
    case ClothiersCurse:
        BurstCurse(shot);
        return true;
    case PainterPaintball:
        SplatPaint(shot);
        return true;
    case TruffleSpore:
        BurstSpore(shot);
        return true;
    case SiegeZedidFireball:
        TrailFire(shot);
        return true;
    case BloodShot:
    case BloodNautilusShot:
        BurstBlood(shot);
        return true;
    case FlaironBubble:
        PopBubble(shot, 20, 10);
        return true;
    case Bubble:
        // The radius comes from the bubble's own size, 1.5 giving 15, and `PopBubble` then
        // multiplies it by the bubble's scale as well.
        PopBubble(shot, 10, ToInt(WaterBubbleView{shot}.size() * 10));
        return true;
    case ToxicBubble:
        PopToxicBubble(shot);
        return true;
    case Hellwing:
        BurstHellwing(shot);
        return true;
    case FrostDaggerfish:
        Play(shot, SoundID::Item50);
        Emit(10, shot,
             {.type = DustID::Crawler,
              .speed = shot.velocity * 0.1f,
              .scale = 0.75f,
              .push = shot.oldVelocity / -3,
              .noGravity = true});
        return true;
    case WebSpit:
        // Pushed forwards at 90% of the current velocity, so the web flies on where the spit was
        // heading.
        Emit(20, shot, {.type = DustID::Web, .pace = 0.45f, .push = shot.velocity * 0.9f, .noGravity = true});
        return true;
    case SiegeSquireSonicBoom:
        BurstBoom(shot);
        return true;
    case MartianTurretBolt:
        EmitSparks(shot, {.type = DustID::Electric, .count = SparkCount()});
        return true;
    case ThunderSpearShot:
        EmitSparks(shot, {.type = DustID::Electric, .count = SparkCount(), .carry = 0.7f});
        return true;
    case SiegeLightningBugZap:
        // The one bolt with a fixed number of sparks, and the one whose sparks have gravity left
        // on.
        EmitSparks(shot, {.type = DustID::WitherLightning, .count = 22, .alpha = 0, .noGravity = false});
        return true;
    case BrainScramblerBolt:
        EmitSparks(shot, {.type = DustID::FireworksGreen, .count = SparkCount()});
        return true;
    case PhantasmalBolt:
        EmitSparks(shot, {.type = DustID::Vortex, .count = SparkCount(), .offset = {-4.0f, -4.0f}});
        return true;
    case LaserMachinegunLaser:
        EmitLaserSparks(shot, DustID::IceTorch, 2.1f, 2);
        return true;
    case ZorirarLaser:
        EmitLaserSparks(shot, DustID::RedLaser, 1.6f, 1.5f);
        return true;
    case SaucerLaser:
        EmitLaserSparks(shot, DustID::GoldFlame, 2.1f, 2);
        return true;
    case ShadowFlameArrow:
        BurstShadowflame(shot, 1, 1);
        return true;
    case ShadowFlameKnife:
        BurstShadowflame(shot, 2, 150);
        return true;
    case Meowmere:
        LeaveRainbow(shot);
        return true;
    case DandelionSeed:
        Emit(3, shot,
             {.type = DustID::Smoke,
              .alpha = 50,
              .color = Color::White,
              .scale = 0.8f,
              .pace = 0.5f,
              .noGravity = true});
        return true;
    case MiniSharkron:
        BurstShark(shot);
        return true;
    case Sharknado:
    case Cthulunado:
        Emit(20, shot,
             {.type = DustID::Bubble,
              .speed = {shot.direction * 2.0f, 0.0f},
              .alpha = 100,
              .color = Color::Lerp(Color::CornflowerBlue, Color::White, 0.3f),
              .scale = 1.4f,
              .noGravity = true});
        return true;
    case WaterGun:
        Splash(shot, 100, {.type = DustID::WaterDrop, .alpha = 75, .scale = 1.2f});
        return true;
    case SlimeGun:
        Splash(shot, 40, {.type = DustID::TintableDust, .alpha = 175, .color = {0, 80, 255, 100}, .scale = 1.6f});
        return true;
    default:
        return false;
    }
}

} // namespace sod
