// A sword's wave that, once it has cut something, vanishes and cuts again from another side.

#include "content/ids/DustID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// In pixels, and exclusive: FindVictim passes over a creature at exactly this distance.
constexpr float kReach = 250;
constexpr float kSpriteAngle = MathHelper::PiOver4;

enum class Phase { Flying, Jumping, Slashing, Over };

// Holds a reference, so a copy passed by value still changes the same projectile.
struct Wave {
    Projectile& shot;

    /// 0 in flight. A hit adds the hits that are left, and so does each jump; the remainder counts the jumps.
    float& cuts() const { return shot.ai[0]; }
    float& isBrightening() const { return shot.ai[1]; }
    // Shares ai[1] with isBrightening. Nothing here clears it between flight and slash, so a 1
    // left by Shimmer makes the slash count start at 1.
    float& slashTicks() const { return shot.ai[1]; }
    float& age() const { return shot.localAI[0]; }

    // Reads the phase out of cuts and penetrate alone. With 3 hits left, 0 is flight, 1 to 3 a
    // jump, 4 to 6 a slash, and 7 or more is over. A change to penetrate moves these borders, so
    // the two numbers must be changed with each other in mind.
    Phase phase() const {
        const float hits = ToFloat(shot.penetrate);
        return cuts() == 0                                   ? Phase::Flying
               : cuts() >= 1 && cuts() < hits + 1            ? Phase::Jumping
               : cuts() >= hits + 1 && cuts() < hits * 2 + 1 ? Phase::Slashing
                                                             : Phase::Over;
    }
};

void ShedSpark(const Projectile& shot, float scale, bool mayFall) {
    // The sprite's tip lies down and to the left of the centre before it is turned. Taking off 4
    // centres the 8 by 8 dust area on it.
    const Vector2 tip = shot.Center() + Vector2(-32, 32).RotatedBy(ToDouble(shot.rotation)) - Vector2(4, 4);
    const int type = Main::rand().NextFromList({DustID::Electric, DustID::Vortex});
    // One spark in six falls when mayFall is set; without it none does.
    Emit({tip, 8, 8}, {.type = type, .alpha = 100, .scale = scale, .pace = 0.1f, .noGravity = !mayFall || !OneIn(6)});
}

// Moves alpha between 0 and 75 in steps of 5. Starting at 0, fifteen steps reach 75; the sixteenth
// overshoots to 80, is set back to 75 and turns the direction round.
void Shimmer(Wave wave) {
    Projectile& shot = wave.shot;
    if (wave.isBrightening() == 0) {
        shot.scale -= 0.01f;
        shot.alpha += 5;
        if (shot.alpha > 75) {
            shot.alpha = 75;
            wave.isBrightening() = 1;
        }
    } else if (wave.isBrightening() == 1) {
        shot.scale += 0.01f;
        shot.alpha -= 5;
        if (shot.alpha <= 0) {
            shot.alpha = 0;
            wave.isBrightening() = 0;
        }
    }
}

void Fly(Wave wave) {
    Projectile& shot = wave.shot;
    shot.tileCollide = true;
    // The first seven steps of flight show neither sparks nor shimmer.
    if (++wave.age() > 7) {
        ShedSpark(shot, 1, /*mayFall=*/true);
        Shimmer(wave);
    }
    PointAlongFlight(shot, kSpriteAngle);
}

/// The creature to cut, however many walls are between.
NPC* FindVictim(const Projectile& shot) {
    NPC* nearest = nullptr;
    // Starts as the reach and then shrinks to the best distance so far, so one comparison serves
    // for both. Of two equally near creatures the first visited stays, and with none in reach the
    // result is null.
    float distance = kReach;
    ForEachPrey(shot, [&](NPC& npc) {
        if (shot.Distance(npc.Center()) < distance) {
            distance = shot.Distance(npc.Center());
            nearest = &npc;
        }
    });
    return nearest;
}

void Reappear(Wave wave, const NPC& victim) {
    Projectile& shot = wave.shot;
    shot.netUpdate = true;
    // Carries the wave from Jumping into Slashing: with 3 hits left, 2 becomes 5, which phase()
    // reads as a slash.
    wave.cuts() += ToFloat(shot.penetrate);
    shot.SetCenter(victim.Center() + Main::rand().NextVector2Unit() * 100);
    // Aimed from the new centre, so the wave must be moved first; it is turned last because its
    // angle follows this velocity.
    shot.velocity = WithLength(victim.Center() - shot.Center(), 15);
    PointAlongFlight(shot, kSpriteAngle);
}

void Jump(Wave wave) {
    Projectile& shot = wave.shot;
    shot.tileCollide = false;
    shot.alpha += 15;
    shot.velocity *= 0.98f;
    wave.age() = 0;

    const NPC* victim = FindVictim(shot);
    if (shot.alpha >= kInvisible) {
        // A count of 1 ends the wave once it has faded out, even with a creature in reach. A
        // higher count needs a victim to go on.
        if (wave.cuts() == 1 || victim == nullptr) {
            shot.Kill();
        } else {
            Reappear(wave, *victim);
        }
    }
    // Keeps pace with a moving creature, also in the step in which the wave has just reappeared
    // beside it. An ended wave is left where it is.
    if (victim != nullptr && shot.active) {
        shot.position += victim->velocity;
    }
    if (OneIn(3)) {
        ShedSpark(shot, 0.6f, /*mayFall=*/false);
    }
}

void Slash(Wave wave) {
    Projectile& shot = wave.shot;
    shot.tileCollide = false;
    shot.scale = 0.9f;
    PointAlongFlight(shot, kSpriteAngle);
    // Counted from 0, fourteen steps fade the wave in, and from the fifteenth on it fades out by
    // 51 a step while it brakes harder, until it is invisible and ends.
    if (++wave.slashTicks() >= 15) {
        shot.alpha += 51;
        shot.velocity *= 0.8f;
        if (shot.alpha >= kInvisible) {
            shot.Kill();
        }
    } else {
        FadeIn(shot, 125);
        shot.velocity *= 0.98f;
    }

    wave.age()++;
    if (const NPC* victim = FindVictim(shot)) {
        shot.position += victim->velocity;
    }
    ShedSpark(shot, 0.6f, /*mayFall=*/false);
}

} // namespace

void AI_081_InfluxWaver(Projectile& projectile) {
    const Wave wave{projectile};
    switch (wave.phase()) {
    case Phase::Flying:
        Fly(wave);
        break;
    case Phase::Jumping:
        Jump(wave);
        break;
    case Phase::Slashing:
        Slash(wave);
        break;
    case Phase::Over:
        break;
    }
    Glow(projectile, Vector3(0.3f, 0.4f, 1.0f) * (ToFloat(projectile.alpha) / 255));
}

} // namespace sod::ProjectileAI
