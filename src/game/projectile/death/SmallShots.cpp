// How flasks, sword beams, seeds, fangs, rain and other small things end.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/Hsl.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

void PlayShatter(const Projectile& flask) {
    SoundEngine::PlaySound(SoundID::Shatter, flask.position);
}

// Flasks.

void SpillWater(const Projectile& flask, int water) {
    PlayShatter(flask);
    Emit(5, flask, {.type = DustID::Glass});
    for (int i = 0; i < 30; i++) {
        // The stretch below comes after Emit has set the velocity, so it acts on the upward drift
        // and the random part alike, and spreads the drops more sideways than up and down.
        Dust& drop = Emit(flask, {.type = water, .speed = {0, -2}, .scale = 1.1f});
        drop.alpha = 100;
        drop.velocity *= Vector2(4.5f, 3.0f);
    }
}

/// Hearts or clouds that fly out all around.
void ThrowGores(const Projectile& flask, float reach, int firstType, int types, int smallest, int largest) {
    for (int i = 0; i < 30; i++) {
        // Both the start and the speed grow with reach: at 1 a gore starts 10 pixels from the
        // centre at 2.64 to 5.28, at 0.4 only 4 pixels away and at 1.06 to 2.11. The 1.5 added
        // below draws all of them downwards.
        const Vector2 way = WithLength(Jitter(10, 1), reach);
        const float speed = ToFloat(Main::rand().Next(4, 9)) * 0.66f;
        // The upper bound is left out: 1 type gives firstType alone, 3 give firstType to firstType
        // + 2.
        const int type = firstType + Main::rand().Next(types);
        // The bounds are hundredths: 40 and 141 give 0.40 to 1.40.
        const float scale = Main::rand().Next(smallest, largest) * 0.01f;
        Gore::NewGoreDirect(flask.Center() + way * 10, way * speed + Vector2(0.0f, 1.5f), type, scale).sticky = false;
    }
}

// Draws a hue from violet to pink, 0.7 to 0.9, at full saturation, then halves the red, which
// leaves the colour bluer. Each call draws anew, so every dust of SplashGel gets its own shade;
// the lightness alone is the caller's choice.
Color GelColor(float lightness) {
    Color color = Main::hslToRgb(0.7f + 0.2f * Main::rand().NextFloat(), 1, lightness);
    color.R /= 2;
    return color;
}

void SplashGel(const Projectile& balloon) {
    Play(balloon, SoundID::Item21);
    // Each turn gives a pale dust that falls and a darker, larger one that floats and flies
    // faster, 40 in all.
    for (int i = 0; i < 20; i++) {
        Emit(balloon, {.type = DustID::TintableDust, .alpha = 150, .color = GelColor(0.7f), .pace = 1.5f});
        Emit(balloon, {.type = DustID::TintableDust,
                       .alpha = 150,
                       .color = GelColor(0.5f),
                       .scale = 1.8f,
                       .pace = 3,
                       .noGravity = true});
    }
}

// Says whether the shot was a flask, so that DieAsSmallShot knows when to go on to the beams.
bool BreakFlask(const Projectile& flask) {
    switch (flask.type) {
    case HolyWater:
        SpillWater(flask, DustID::Water);
        return true;
    case UnholyWater:
        SpillWater(flask, DustID::PlainSplash);
        return true;
    case BloodWater:
        SpillWater(flask, DustID::SomethingRed);
        return true;
    case LovePotion:
        Play(flask, SoundID::Item4);
        Emit(5, flask, {.type = DustID::Glass});
        ThrowGores(flask, 1, GoreID::Heart, 1, 40, 141);
        return true;
    case FoulPotion:
        PlayShatter(flask);
        Play(flask, SoundID::Item16);
        Emit(5, flask, {.type = DustID::Glass});
        ThrowGores(flask, 0.4f, GoreID::FartCloud1, 3, 20, 100);
        return true;
    case GelBalloon:
        SplashGel(flask);
        return true;
    default:
        return false;
    }
}

// Sword beams.

/// Dust strung out backwards along the last motion, the denser the nearer.
void TrailBack(const Projectile& beam, Vector2 from, std::initializer_list<DustLook> looks) {
    Play(beam, SoundID::Item10);
    // The offset is 30 / i steps of the last motion: 7.5 steps back at i = 4, one at i = 30. The
    // 27 places crowd toward the beam because 30 / i changes less and less. Starting at 4 limits
    // the tail to 7.5 steps and keeps the division clear of zero.
    for (int i = 4; i < 31; i++) {
        const Vector2 place = from - beam.oldVelocity * (30.0f / ToFloat(i));
        // Taken by value, as the elements of an initializer_list are const and the speed depends
        // on the beam.
        for (DustLook look : looks) {
            look.speed = beam.oldVelocity;
            Emit({place, 8, 8}, look);
        }
    }
}

void ScatterGlitter(const Projectile& beam) {
    Play(beam, SoundID::Item10);
    // Spaced as in TrailBack, but with 20 places that end about 1.3 steps back, each with one dust
    // of a type drawn anew and a fifth of the beam's speed.
    for (int i = 4; i < 24; i++) {
        const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
        Emit({beam.position - beam.oldVelocity * (30.0f / ToFloat(i)), 8, 8}, {.type = type,
                                                                               .speed = beam.oldVelocity * 0.2f,
                                                                               .alpha = 100,
                                                                               .scale = 1.8f,
                                                                               .pace = 1.5f,
                                                                               .noGravity = true});
    }
}

bool BreakBeam(const Projectile& beam) {
    switch (beam.type) {
    case UnholyTridentFriendly:
    case UnholyTridentHostile:
        TrailBack(beam, beam.position,
                  {{.type = DustID::Shadowflame, .alpha = 100, .scale = 1.4f, .pace = 0.5f, .noGravity = true},
                   {.type = DustID::Shadowflame, .alpha = 100, .scale = 0.9f, .pace = 0.5f}});
        return true;
    case SwordBeam:
        TrailBack(beam, beam.position,
                  {{.type = DustID::YellowTorch, .alpha = 100, .scale = 1.8f, .noGravity = true},
                   {.type = DustID::YellowTorch, .alpha = 100, .scale = 1.4f, .noGravity = true}});
        return true;
    case HavenBeam:
        // Strung out from the former position, so the whole trail lies one step farther back than
        // a SwordBeam's.
        TrailBack(beam, beam.oldPosition,
                  {{.type = DustID::Haven, .alpha = 100, .scale = 1.8f, .pace = 0.5f, .noGravity = true},
                   {.type = DustID::Haven, .alpha = 100, .scale = 1.4f, .pace = 0.05f}});
        return true;
    case LightBeam:
        TrailBack(beam, beam.oldPosition,
                  {{.type = DustID::PinkFairy, .alpha = 255, .scale = 1.8f, .pace = 0.5f, .noGravity = true},
                   {.type = DustID::PinkFairy, .alpha = 255, .scale = 1.4f, .pace = 0.05f, .noGravity = true}});
        return true;
    case NightBeam:
        Play(beam, SoundID::Item10);
        // As many dusts as TrailBack has places, but spread over the beam's box instead of behind
        // it.
        Emit(27, beam,
             {.type = DustID::Haven,
              .speed = beam.oldVelocity,
              .alpha = 100,
              .scale = 1.8f,
              .pace = 0.5f,
              .noGravity = true});
        return true;
    case EnchantedBeam:
        ScatterGlitter(beam);
        return true;
    default:
        return false;
    }
}

// Small things.

void SplashDrop(const Projectile& drop, int type, bool noGravity) {
    // Down is positive, so only a falling drop splashes. One that rests or rises leaves no dust,
    // yet BreakSmallShot still reports it as handled.
    if (drop.velocity.Y <= 0) {
        return;
    }
    // Starts in a box of 2 by 2 at the lower left corner, and takes a quarter of the last motion
    // turned round: a drop that fell at 12 throws the splash up at 3.
    Dust& splash =
        Emit({drop.BottomLeft() - Vector2(0, 2), 2, 2},
             {.type = type, .pace = 0.1f, .push = drop.oldVelocity * -0.25f, .size = 0.95f, .noGravity = noGravity});
    splash.position.X -= 2;
    splash.alpha = 38;
}

/// Splinters that fly on against the last motion.
void Splinter(const Projectile& shot, int count, int type, float scale) {
    Emit(count, shot,
         {.type = type,
          .alpha = 100,
          .scale = scale,
          .pace = 1.2f,
          .push = shot.oldVelocity * -0.3f,
          .noGravity = true});
}

void BreakBoulder(const Projectile& boulder) {
    PlayDig(boulder);
    Emit(15, boulder, {.type = DustID::t_Lihzahrd, .pace = 2, .push = {0.0f, -0.4f}});
    for (int i = 0; i < 3; i++) {
        Dust& spark = Emit(boulder, {.type = DustID::GoldFlame, .pace = 2, .push = {0.0f, -0.3f}, .noLight = true});
        spark.scale *= 0.8f;
    }
}

void BreakSickle(const Projectile& sickle) {
    Play(sickle, SoundID::Item27);
    for (int i = 0; i < 15; i++) {
        const int alpha = Main::rand().Next(101);
        const float scale = 1 + Main::rand().Next(40) * 0.01f;
        Emit(sickle, {.type = DustID::FrostBolt,
                      .speed = sickle.velocity,
                      .alpha = alpha,
                      .scale = scale,
                      .pace = 2,
                      .noGravity = true});
    }
}

void BreakSkull(const Projectile& skull, int glow, float glowScale) {
    SoundEngine::PlaySound(SoundID::Dig, skull.position, 27);
    Splinter(skull, 20, DustID::Bone, 1.3f);
    // The glow fills a box smaller than the skull's, so it comes from within the splinters of
    // bone.
    Emit(20, DustArea(skull).Grown(-4), {.type = glow, .alpha = 100, .scale = glowScale, .pace = 3, .noGravity = true});
}

void LeaveBlaze(const Projectile& bolt, int blast, int damage) {
    // Only the owner's machine spawns the blast; otherwise each machine that runs this would add
    // one of its own.
    if (IsOwnedHere(bolt)) {
        Spawn(bolt, {.type = blast, .damage = damage, .knockBack = bolt.knockBack});
    }
}

bool BreakSmallShot(const Projectile& shot) {
    switch (shot.type) {
    case RainFriendly:
        SplashDrop(shot, DustID::Raindrop, false);
        return true;
    case BloodRain:
        SplashDrop(shot, DustID::CrimsonSpray, true);
        return true;
    case RainNimbus:
        SplashDrop(shot, DustID::Shadow, true);
        return true;
    case BoulderStaffOfEarth:
        BreakBoulder(shot);
        return true;
    case IceSickle:
        BreakSickle(shot);
        return true;
    case PoisonFang:
        Splinter(shot, 15, DustID::DryadLeaf, 1.2f);
        return true;
    case VenomFang:
        Splinter(shot, 15, DustID::VenomFang, 1.2f);
        return true;
    case VampireKnife:
        Splinter(shot, 3, DustID::RedLaser, 0.8f);
        return true;
    case Skull:
        BreakSkull(shot, DustID::Blood, 1.5f);
        return true;
    case BookOfSkullsSkull:
        BreakSkull(shot, DustID::Torch, 2);
        return true;
    case SeedDezazudi:
    case PoisonSeedDezazudi:
        PlayDig(shot);
        Emit(5, shot, {.type = DustID::Wood});
        return true;
    case InfernoHostileBolt:
        // The hostile blast keeps the full damage; the friendly one below gets three quarters, so
        // 40 becomes 30.
        LeaveBlaze(shot, InfernoHostileBlast, shot.damage);
        return true;
    case InfernoFriendlyBolt:
        LeaveBlaze(shot, InfernoFriendlyBlast, ToInt(ToFloat(shot.damage) * 0.75f));
        return true;
    case CandyCorn:
        // Goes on with half of the current velocity, where Splinter throws its dust back against
        // the former one.
        Emit(5, shot, {.type = DustID::Pumpkin, .scale = 0.85f, .push = shot.velocity / 2, .noGravity = true});
        return true;
    case Bat:
        Emit(5, shot, {.type = DustID::WroughtIron, .scale = 0.85f, .push = shot.velocity / 2, .noGravity = true});
        return true;
    case SpiderEgg:
        // A loop instead of one Emit with a count, since each thread draws for itself whether it
        // floats.
        for (int i = 0; i < 10; i++) {
            Emit(shot, {.type = DustID::Web, .noGravity = OneIn(2)});
        }
        return true;
    case DripplerFlailExtraBall:
        PlayDig(shot);
        Emit(25, shot, {.type = DustID::Blood, .speed = shot.velocity, .color = Color::White, .scale = 1.3f});
        return true;
    default:
        return false;
    }
}

} // namespace

// The first group that knows the type ends the search, as || stops at true. No type stands in two
// of the switches, so their order does not change the result. False means that nothing was done.
bool DieAsSmallShot(Projectile& shot) {
    return BreakFlask(shot) || BreakBeam(shot) || BreakSmallShot(shot);
}

} // namespace sod
