// An eye that has torn itself free of the last boss. It cannot be hurt, and fights until the core is dead.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/MoonBoss.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

// Runs one eye for one tick: it vanishes when no core is found, and otherwise FollowPlan tells
// which attack is due and how many ticks old it is. That tick count drives everything else, since
// the longer attacks are cut into phases by fixed bounds, and one-off acts such as firing the ray
// hang on one exact tick. What must outlast a tick lives in the NPC's own slots. ai[2] carries it
// from phase to phase: AimRing leaves a direction there for HurlRing, and ScatterInSpiral a
// turning speed for Spiral.
constexpr Vector2 kEyeSize{30, 30};

// The plan's attack.id is matched against these values, 0 to 4, so a new order would change what
// each step of the plan does.
enum Attack { Hover, Bolts, SphereRing, EyeSpiral, Ray };

// A view built afresh every tick. Its const methods return references into the NPC's slots and can
// therefore still write. npc must stay declared before pupil, whose initializer uses it.
struct FreeEye {
    NPC& npc;
    MoonBossEye pupil{npc, kEyeSize};

    /// The way to the target, the spin of the spiral or the sweep of the ray.
    float& heading() const { return npc.ai[2]; }
    float& pupilScale() const { return npc.localAI[2]; }

    // Each call covers a fifth of what is left: from 1 towards 0.4 the scale goes to 0.88, then
    // 0.784.
    void ScalePupil(float goal) const { pupilScale() = MathHelper::Lerp(pupilScale(), goal, 0.2f); }
    void StandUpright() const { npc.rotation = Utils::AngleLerp(npc.rotation, 0, 0.2f); }
};

// The factor alone would never bring the eye to rest, so a speed under 1 is cut to zero. From
// speed 10 that takes 45 ticks at 0.95, but only 11 at 0.8.
void Slow(NPC& npc, float factor) {
    npc.velocity *= factor;
    if (npc.velocity.Length() < 1) {
        npc.velocity = {};
    }
}

void Retarget(NPC& npc) {
    npc.TargetClosest(false);
    npc.netUpdate = true;
}

void HoverAbove(const FreeEye& eye) {
    NPC& npc = eye.npc;
    npc.TargetClosest(false);
    eye.pupil.Track(20);
    eye.pupil.Widen(0.05f, 0.7f);
    eye.ScalePupil(1);
    // Y grows downwards, so the goal is a point 200 above the target.
    Blend(npc, WithLength(ToTarget(npc) - Vector2(0, 200), 24), 29);
    // Comes after the steering, so that the pushes add to it. Each neighbour within 150 pushes
    // equally hard, near or far: one to the left and below adds 0.25 to X and takes 0.25 from Y.
    for (const NPC& other : ActiveNPCs()) {
        if (&other != &npc && other.type == NPCID::MoonLordFreeEye && npc.Distance(other.Center()) < 150) {
            npc.velocity.X += npc.position.X < other.position.X ? -0.25f : 0.25f;
            npc.velocity.Y += npc.position.Y < other.position.Y ? -0.25f : 0.25f;
        }
    }
}

void FireBolts(const FreeEye& eye, const MoonBossAttack& attack) {
    if (attack.ticks == 0) {
        Retarget(eye.npc);
    }
    Slow(eye.npc, 0.95f);
    const Vector2 aim = eye.pupil.Track(20);
    eye.pupil.Widen(0.05f);
    eye.ScalePupil(attack.ticks < 20 ? 1.1f : 0.4f);
    eye.pupil.FireBolts(attack, aim, 35);
}

// The opening that the sphere ring and the spiral share, 15 ticks long in both.
void Concentrate(const FreeEye& eye, float friction) {
    eye.pupil.Narrow(0.07f);
    eye.ScalePupil(0.4f);
    Slow(eye.npc, friction);
}

/// Draws a six-pointed figure with its pupil and leaves a sphere at each corner.
void DrawRing(const FreeEye& eye, int ticks) {
    // Six sides of ten ticks, so ticks must stay within 0 to 59: on the last side, side + 1 is
    // already the last index of kCorners. At tick 25 the side is 2 and the pen is halfway from
    // corner 5 to corner 3.
    constexpr int kSideTicks = 10;
    // In sixths of a turn.
    constexpr int kCorners[] = {0, 2, 5, 3, 1, 4, 0};
    const NPC& npc = eye.npc;
    const int side = ticks / kSideTicks;
    const auto corner = [&](int index) {
        return Vector2(0, -kEyeSize.Y).RotatedBy(kCorners[index] * std::numbers::pi / 3);
    };
    const Vector2 pen = Vector2::Lerp(corner(side), corner(side + 1), ticks % kSideTicks / ToFloat(kSideTicks));
    eye.pupil.angle() = pen.ToRotation();
    // The corners lie at full reach, but the sides from 2 to 5 and from 1 to 4 cross the centre.
    // Going halfway each tick softens those swings.
    eye.pupil.reach() = MathHelper::Lerp(eye.pupil.reach(), pen.Length() / kEyeSize.X, 0.5f);
    for (int mote = 0; mote < 2; ++mote) {
        Dust& dust = Dust::NewDustDirect(npc.Center() + pen - Vector2(4, 4), 0, 0, DustID::Vortex);
        dust.velocity += pen / 15;
        dust.noGravity = true;
    }
    // A side's first tick has the pen exactly on a corner, which gives six spheres, each leaving
    // the centre at speed 4.
    if (ticks % kSideTicks == 0 && Main::LogicHost()) {
        Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), npc.Center() + pen,
                                  pen.SafeNormalize({0, -1}) * 4, ProjectileID::PhantasmalSphere, 40, 0,
                                  Main::myPlayer(), 30, npc.whoAmI);
    }
}

void AimRing(const FreeEye& eye, bool hasJustBegun) {
    NPC& npc = eye.npc;
    // Still the heading of the tick before, as the new one is worked out further down.
    eye.pupil.angle() = Utils::AngleLerp(eye.pupil.angle(), eye.heading() - MathHelper::PiOver2, 0.2f);
    eye.ScalePupil(0.75f);
    if (hasJustBegun) {
        Retarget(npc);
        npc.velocity = {0, -7};
        // The spheres get the same upward kick as the eye, so that ring and eye set off together.
        ForEachHeldSphere(npc, [](Projectile& sphere) {
            sphere.velocity += Vector2(0, -7);
            sphere.netUpdate = true;
        });
    }
    npc.velocity.Y *= 0.96f;
    // The heading is kept a quarter turn ahead because rotation 0 is upright: a target straight
    // above lies at -90 degrees and gives 0. Whoever needs the true direction takes the quarter
    // turn off again.
    eye.heading() = ToTarget(npc).ToRotation() + MathHelper::PiOver2;
    // 6 degrees a tick over 30 ticks make half a turn, enough to face any target that keeps still.
    npc.rotation = Utils::AngleTowards(npc.rotation, eye.heading(), MathHelper::Pi / 30);
}

void HurlRing(const FreeEye& eye, bool hasJustBegun) {
    NPC& npc = eye.npc;
    SoundEngine::PlaySound(SoundID::Zombie, npc.Center(), 102);
    npc.netUpdate |= hasJustBegun;
    // The aim is not renewed here: what AimRing left on its last tick holds for the whole charge.
    // The eye flies twice as fast as its spheres.
    const Vector2 heading = Utils::ToRotationVector2(eye.heading() - MathHelper::PiOver2);
    npc.velocity = heading * 24;
    ForEachHeldSphere(npc, [heading](Projectile& sphere) {
        sphere.ai[0] = -1;
        sphere.velocity = heading * 12;
        sphere.netUpdate = true;
    });
}

// Gathers until 15, draws until 75, aims until 105, charges until 120, then brakes. The bounds
// hang together: DrawRing needs exactly 60 ticks, and 75 and 105 are tested a second time for
// equality, so they must be changed in both places.
void ThrowSphereRing(const FreeEye& eye, int ticks) {
    if (ticks < 15) {
        Concentrate(eye, 0.8f);
    } else if (ticks < 75) {
        DrawRing(eye, ticks - 15);
    } else if (ticks < 105) {
        AimRing(eye, ticks == 75);
    } else if (ticks < 120) {
        HurlRing(eye, ticks == 105);
    } else {
        eye.npc.velocity *= 0.92f;
        eye.StandUpright();
    }
}

void Spiral(const FreeEye& eye, int ticks) {
    NPC& npc = eye.npc;
    float& spin = eye.heading();
    // Also true at tick 0, so the 9 degrees a tick set by ScatterInSpiral are 8.55 from the start
    // and about 7.33 from tick 120. With the speed growing from 8 to 20, the curve opens outwards.
    if (ticks % 40 == 0) {
        spin *= 0.95f;
    }
    eye.pupil.angle() += spin;
    eye.pupil.Widen(0.05f);
    // Its swinging may have left the pupil on the other side of the eye.
    const float side = eye.pupil.reach() < 0 ? -1 : 1;
    // A negative reach puts the pupil opposite its angle, so the sign turns flight and shots to
    // where it really is. The swing's last tick, 44, leaves a reach of about -0.2.
    const Vector2 heading = Utils::ToRotationVector2(eye.pupil.angle()) * side;
    npc.velocity = heading * MathHelper::Lerp(8, 20, ticks / 140.0f);
    npc.rotation = Utils::AngleLerp(npc.rotation, npc.velocity.ToRotation() + MathHelper::PiOver2, 0.2f);
    if (ticks % 10 == 0 && Main::LogicHost()) {
        // Up to 6 degrees to either side.
        const float stray = ToFloat(Main::rand().NextDouble() * 2 * std::numbers::pi - std::numbers::pi) / 30;
        Shoot(npc, npc.Center() + heading * kEyeSize.Length() * 0.4f, heading * 8,
              {.type = ProjectileID::PhantasmalEye, .damage = 35, .ai1 = spin * MathHelper::Pi / 180 + stray});
    }
}

void ScatterInSpiral(const FreeEye& eye, int ticks) {
    constexpr int kSpiralFrom = 45;
    NPC& npc = eye.npc;
    if (ticks < 15) {
        Concentrate(eye, 0.9f);
    } else if (ticks < kSpiralFrom) {
        // The pupil swings from side to side.
        eye.pupil.reach() = std::sin((ticks - 15) * MathHelper::TwoPi / 15) * 0.5f;
        eye.pupil.angle() = eye.pupil.reach() < 0 ? MathHelper::Pi : 0;
    } else if (ticks < 185) {
        if (ticks == kSpiralFrom) {
            // One turn in 40 ticks, either way round by chance. It is drawn once and kept in
            // ai[2], and the sync passes the result on.
            eye.heading() = (OneIn(2) ? 1 : -1) * MathHelper::TwoPi / 40;
            npc.netUpdate = true;
        }
        Spiral(eye, ticks - kSpiralFrom);
    } else {
        npc.velocity *= 0.88f;
        eye.StandUpright();
        eye.pupil.Narrow(0.07f);
        eye.ScalePupil(1);
    }
}

void SweepRay(const FreeEye& eye, const MoonBossAttack& attack) {
    // The ray is fired on this one tick, and the last 15 ticks go to closing. A plan step of 195
    // ticks or fewer would already be closing at 180 and fire nothing.
    constexpr int kCharged = 180;
    NPC& npc = eye.npc;
    if (attack.ticks == 0) {
        Retarget(npc);
    }
    if (attack.ticks < kCharged) {
        eye.ScalePupil(1);
        eye.pupil.Narrow(0.05f);
        Slow(npc, 0.95f);
        eye.pupil.GatherSparks(attack.ticks);
    } else if (attack.ticks < attack.length - 15) {
        if (attack.ticks == kCharged && Main::LogicHost()) {
            eye.pupil.FireRay(50);
        }
        eye.pupil.FollowRay();
    } else {
        eye.pupil.Narrow(0.07f);
    }
}

} // namespace

void AI_081_MoonBossFreeEye(NPC& npc) {
    if (OneIn(420)) {
        SoundEngine::PlaySound(SoundID::Zombie, npc.Center(), 100);
    }
    if (MoonBossCoreOf(npc) == nullptr) {
        Vanish(npc);
        return;
    }

    const FreeEye eye{npc};
    constexpr std::size_t kSteps = 10;
    const auto& plan = NPC::MoonLordAttacksArray2;
    // Each span runs ten entries on from the start of a row, so the rows must hold that many side
    // by side.
    const MoonBossAttack attack = FollowPlan(npc, {&plan(0, 0), kSteps}, {&plan(1, 0), kSteps});
    switch (attack.id) {
    case Hover:
        HoverAbove(eye);
        break;
    case Bolts:
        FireBolts(eye, attack);
        break;
    case SphereRing:
        ThrowSphereRing(eye, attack.ticks);
        break;
    case EyeSpiral:
        ScatterInSpiral(eye, attack.ticks);
        break;
    // Takes Ray and any number without a case of its own.
    default:
        SweepRay(eye, attack);
        break;
    }
}

} // namespace sod
