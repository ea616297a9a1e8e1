// Steered missiles and the empress's bolts end in glitter all along the way that they just flew.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/particles/ParticleOrchestrator.h"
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

/// A place on the way, and how much of the burst it gets: 1 at the newest, less with age.
struct Stop {
    // Top left of the hitbox when the bolt was there, not its middle. Dusts are strewn over a box
    // of the bolt's present size from this corner.
    Vector2 corner;
    /// Towards the next newer stop.
    Vector2 ahead;
    // Falls in even steps along the trail and stays above 0: with ten stops the newest has 1 and
    // the oldest 0.1.
    float freshness;

    // Freshness 0.5 gives 0.3 + 0.7 * 0.5 = 0.65. The result never drops below 0.3, so old stops
    // still show and a caller may divide by it.
    float Amount() const { return MathHelper::Lerp(0.3f, 1, freshness); }
};

// How a sparkle looks before the age of its stop is counted in. Its scale lies between leastScale
// and leastScale + scaleSpread, and EmitSparkle then multiplies that by the stop's Amount.
struct Sparkle {
    Color color;
    float leastScale = 0;
    float scaleSpread = 0.8f;
    float fadeIn = 1.2f;
    float push = 6;
    // A factor on the fadeIn already rolled for the coloured dust, not a value of its own.
    float coreFadeIn = 0.5f;
    /// Draws the older ones in to the middle of the trail.
    bool gathers = false;
};

// Emits one coloured dust somewhere in the bolt's box at the stop, then lays a smaller white copy
// over it as a bright core.
void EmitSparkle(const Projectile& bolt, const Stop& stop, const Sparkle& look) {
    Dust& dust = Emit({stop.corner, bolt.width, bolt.height},
                      {.type = DustID::RainbowMk2, .color = look.color, .noGravity = true});
    // The random drift is cut to at most 0.8 of itself before the push is added. As ahead has
    // length 1, push is the speed gained along the path, and an empty ahead adds nothing.
    dust.velocity = dust.velocity * (Main::rand().NextFloat() * 0.8f) + stop.ahead * look.push;
    dust.scale = (look.leastScale + Main::rand().NextFloat() * look.scaleSpread) * stop.Amount();
    dust.fadeIn = stop.Amount() * Main::rand().NextFloat() * look.fadeIn;
    if (look.gathers) {
        // At freshness 1 the dust stays where it was strewn. At 0.1 it keeps a tenth of its
        // distance from the middle of the box, so the trail narrows towards its old end.
        dust.position = Vector2::Lerp(stop.corner + bolt.Size() / 2, dust.position, stop.freshness);
    }
    // Cloning comes last, so that the core starts from the finished place, velocity, scale and
    // fadeIn. A refused dust gets no core.
    if (dust.dustIndex != Dust::Refused) {
        Dust& core = Dust::CloneDust(dust);
        core.scale *= 0.5f;
        core.fadeIn *= look.coreFadeIn;
        core.color = Color::White;
    }
}

// Emits plain glitter that starts at a fifth of the bolt's velocity, backwards. The reference is
// returned so that each caller can finish speed, scale and gravity itself.
Dust& EmitGlitter(const Projectile& bolt, const Stop& stop, int type) {
    return Emit({stop.corner, bolt.width, bolt.height},
                {.type = type, .speed = bolt.velocity * -0.2f, .alpha = 100, .noLight = true});
}

/// Beyond each share of the trail a stop gets that many dusts fewer.
struct Thinning {
    // A share of the trail's length, compared with the stop's place: 0.3 of a trail of 20 begins
    // at place 6.
    float from;
    int fewer;
};

// How many dusts the stops of one trail get, and what makes each of them.
struct Burst {
    /// The upper end is excluded.
    int mostDusts = 4;
    // The entries add up. In a trail of 20, places 0 to 5 lose nothing, 6 to 14 lose one dust and
    // 15 to 19 lose three. The last entry takes nothing away and just fills the array.
    Array<Thinning, 3> thinning{Thinning{0.3f, 1}, Thinning{0.75f, 2}, Thinning{1, 0}};
    std::function<void(const Stop&)> emit;
};

void BurstAt(const Stop& stop, int place, int length, const Burst& burst) {
    // With the default of 4 this rolls 1 to 3, so a stop that loses three dusts emits none.
    int count = Main::rand().Next(1, burst.mostDusts);
    for (const Thinning& thinning : burst.thinning) {
        count -= ToFloat(place) >= thinning.from * ToFloat(length) ? thinning.fewer : 0;
    }
    // Thinning can take the count below zero, which the test for more than zero treats as nothing
    // to emit.
    for (; count > 0; count--) {
        burst.emit(stop);
    }
}

// Walks from the newest place to the oldest and hands BurstAt the direction from each to the one
// before. A zero place marks the unfilled rest of the trail and ends the walk. Freshness still
// goes by the full length, so a short flight doesn't fade sooner.
void BurstAlongTrail(const Projectile& bolt, const Burst& burst) {
    const int length = bolt.oldPos.Count();
    Vector2 newer = bolt.Center();
    for (int i = 0; i < length && bolt.oldPos[i] != Vector2::Zero; i++) {
        const Vector2 place = bolt.oldPos[i];
        BurstAt({place, WithLength(newer - place, 1), 1 - ToFloat(i) / ToFloat(length)}, i, length, burst);
        newer = place;
    }
}

void EndMagicMissile(Projectile& bolt) {
    BlastAround(bolt, 128);
    SoundEngine::PlaySound(SoundID::Item10, bolt.Center());
    BurstAlongTrail(bolt, {.emit = [&](const Stop& stop) {
                        if (OneIn(3)) {
                            // Runs from 4/9 to 6/9 of the colour wheel, which is cyan to blue.
                            const float hue = (2 + Main::rand().NextFloat()) * 2 / 9;
                            EmitSparkle(bolt, stop, {.color = Main::hslToRgb(hue, 1, 0.65f)});
                            return;
                        }
                        Dust& glitter = EmitGlitter(bolt, stop, DustID::BlueMagic);
                        glitter.noGravity = true;
                        // EmitGlitter's backward drift is doubled, then outweighed by a push of 9
                        // along the path unless the bolt was fast.
                        glitter.velocity = glitter.velocity * 2 + stop.ahead * 9;
                        glitter.scale *= stop.Amount();
                        glitter.fadeIn = stop.Amount() * (0.6f + Main::rand().NextFloat() * 0.4f);
                        glitter.noLightEmittence = true;
                    }});

    for (int i = 0; i < 20; i++) {
        // Each turn makes a pair: a core that ignores gravity and has a fresh random velocity, and
        // a fainter spark that falls and keeps most of what Emit gave it.
        for (const bool isCore : {true, false}) {
            Dust& spark = Emit(bolt, {.type = DustID::BlueMagic, .alpha = isCore ? 0 : 100, .noLight = true});
            spark.noLightEmittence = true;
            spark.noGravity = isCore;
            spark.velocity = isCore ? Main::rand().NextVector2Circular(1, 1) * 1.5f : spark.velocity * 1.2f;
            spark.velocity += bolt.velocity * 0.01f;
            spark.scale = isCore ? 1.2f + Main::rand().NextFloat() * 0.5f
                                 : spark.scale * (0.8f + Main::rand().NextFloat() * 0.2f);
            // Moves the spark 1 to 15 steps along its final velocity, so the burst starts out
            // already spread. It has to follow the changes to velocity above.
            spark.position += spark.velocity * ToFloat(Main::rand().Next(1, 16));
        }
    }
}

void EndFlamelash(Projectile& bolt) {
    BlastAround(bolt, 96);
    SoundEngine::PlaySound(SoundID::Item10, bolt.position);
    BurstAlongTrail(bolt,
                    {.mostDusts = 5, .emit = [&](const Stop& stop) {
                         if (OneIn(3)) {
                             // A ninth of the wheel from 0 up: red to orange.
                             const Color color = Main::hslToRgb(Main::rand().NextFloat() / 9, 1, 0.5f);
                             // EmitSparkle multiplies fadeIn by the stop's Amount, and dividing by
                             // it here cancels that. The fadeIn is thus rolled between 0 and 2 at
                             // old and new stops alike.
                             EmitSparkle(bolt, stop,
                                         {.color = color, .scaleSpread = 1, .fadeIn = 2 / stop.Amount(), .push = 8});
                             return;
                         }
                         Dust& flame = EmitGlitter(bolt, stop, DustID::Torch);
                         if (OneIn(2)) {
                             flame.noGravity = true;
                             flame.scale *= 2.5f;
                         }
                         flame.velocity = flame.velocity * 2 + stop.ahead * 6;
                         flame.scale *= stop.Amount();
                         flame.noLightEmittence = true;
                     }});

    const DustLook ember{.type = DustID::Torch,
                         .speed = bolt.velocity * -0.2f,
                         .alpha = 100,
                         .pace = 2,
                         .push = bolt.velocity * 0.1f,
                         .noLight = true};
    for (int i = 0; i < 20; i++) {
        // The copy keeps ember's drift and overrides the rest, so the loop gives twenty flares and
        // twenty embers.
        DustLook flare = ember;
        flare.pace = 0;
        flare.push += Main::rand().NextVector2Circular(1, 1) * 6;
        flare.size = 1.6f;
        flare.fadeIn = 1.3f + Main::rand().NextFloat();
        flare.noGravity = true;
        Emit(bolt, flare).noLightEmittence = true;
        Emit(bolt, ember).noLightEmittence = true;
    }
}

void EndRainbow(Projectile& bolt) {
    BlastAround(bolt, 128);
    SoundEngine::PlaySound(SoundID::Item10, bolt.Center());
    // Rolled once for the whole trail, so that neighbouring stops get neighbouring colours.
    const float hue = Main::rand().NextFloat();
    BurstAlongTrail(
        bolt, {.thinning = {Thinning{0.3f, 1}, Thinning{0.65f, 2}, Thinning{0.85f, 3}}, .emit = [&](const Stop& stop) {
                   // The colour turns with age and wraps at 1: hue 0.7 with freshness 0.5 gives
                   // 0.2.
                   const Color color = Main::hslToRgb(Mod(hue + stop.freshness, 1.0f), 1, 0.65f);
                   EmitSparkle(
                       bolt, stop,
                       {.color = color, .leastScale = 0.9f, .scaleSpread = 1.2f, .coreFadeIn = 0.85f, .gathers = true});
               }});

    // One hit effect along each axis, which together make a cross.
    for (const Vector2 axis : {Vector2(16, 0), Vector2(0, 16)}) {
        ParticleOrchestrator::RequestParticleSpawn(/*clientOnly=*/true, ParticleOrchestraType::RainbowRodHit,
                                                   {.PositionInWorld = bolt.Center(), .MovementVector = axis},
                                                   bolt.owner);
    }
    for (int i = 0; i < 14; i++) {
        Emit(bolt, {.type = DustID::RainbowTorch,
                    .alpha = 100,
                    .color = Main::hslToRgb(Main::rand().NextFloat(), 1, 0.5f),
                    .scale = 1.7f,
                    .pace = 3,
                    .noGravity = true});
    }
}

void EndEmpressBolt(const Projectile& bolt) {
    SoundEngine::PlaySound(SoundID::Item10, bolt.Center());
    const Color color = bolt.GetFairyQueenWeaponsColor();
    // Rolls 1 or 2 dusts, so the default thinning leaves none beyond three quarters of the trail.
    // Push is 0, so a stop needs no direction.
    const Burst burst{
        .mostDusts = 3, .emit = [&](const Stop& stop) {
            EmitSparkle(bolt, stop,
                        {.color = color, .leastScale = 0.9f, .scaleSpread = 1.2f, .push = 0, .coreFadeIn = 0.85f});
        }};
    if (bolt.type == FairyQueenMagicItemShot) {
        BurstAlongTrail(bolt, burst);
        return;
    }
    // Her arrow keeps no such trail, but flies straight.
    constexpr int kStops = 10;
    for (int i = 0; i < kStops; i++) {
        // Rebuilds the path by stepping back one velocity per stop from the present position. The
        // direction stays empty because this burst doesn't push.
        BurstAt({bolt.position - bolt.velocity * ToFloat(i), {}, 1 - ToFloat(i) / kStops}, i, bolt.oldPos.Count(),
                burst);
    }
}

} // namespace

// True means that the bolt's end was handled here; for other types nothing is done.
bool DieInTrailOfGlitter(Projectile& bolt) {
    switch (bolt.type) {
    case MagicMissile:
        EndMagicMissile(bolt);
        return true;
    case Flamelash:
        EndFlamelash(bolt);
        return true;
    case RainbowRodBullet:
        EndRainbow(bolt);
        return true;
    case FairyQueenMagicItemShot:
    case FairyQueenRangedItemShot:
        EndEmpressBolt(bolt);
        return true;
    default:
        return false;
    }
}

} // namespace sod
