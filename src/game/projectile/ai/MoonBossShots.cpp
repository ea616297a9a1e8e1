// What the last boss sets on its victims: small eyes that rise and then dive, spheres that it hurls, and its leech.

#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/WorldModes.h"

namespace sod::ProjectileAI {
namespace {

// The eye passes through its phases in order and never goes back. One slot, ai[1], serves as the
// turn rate at first and as the target's slot in the dive.
struct SmallEye {
    enum Phase { Rising, Drifting, Diving };

    Projectile& eye;

    Phase phase() const { return static_cast<Phase>(ToInt(eye.ai[0])); }
    /// In each tick, until it dives.
    float& turn() const { return eye.ai[1]; }
    float& targetSlot() const { return eye.ai[1]; }
    float& ticks() const { return eye.localAI[0]; }

    bool HasFinished(float length, Phase next) const {
        // Each call counts a step, so it must be called just once per step. The counter restarts
        // for the next phase, and the update tells other machines of the change.
        if (++ticks() < length) {
            return false;
        }
        ticks() = 0;
        eye.ai[0] = next;
        eye.netUpdate = true;
        return true;
    }
};

void Drift(SmallEye small) {
    Projectile& eye = small.eye;
    // Only the X of the turned velocity is kept, so the turn sways the eye sideways while the
    // lines below alone control its height.
    eye.velocity.X = Clamp(eye.velocity.RotatedBy(ToDouble(small.turn())).X, -6, 6);
    eye.velocity.Y -= 0.08f;
    // An eye that is still falling brakes harder, by 0.28 a step in place of 0.08. Its climb is
    // limited to a speed of 7.
    if (eye.velocity.Y > 0) {
        eye.velocity.Y -= 0.2f;
    }
    eye.velocity.Y = Max(eye.velocity.Y, -7);
}

void SteerAxis(float& speed, float wanted) {
    constexpr float kStep = 0.4f;
    if (speed == wanted) {
        return;
    }
    const float step = speed < wanted ? kStep : -kStep;
    speed += step;
    // While the speed still points away from the wanted one, a second step doubles the braking:
    // from -3 towards 5 it goes to -2.2 in one call.
    if (speed * wanted < 0) {
        speed += step;
    }
}

Step Dive(SmallEye small) {
    Projectile& eye = small.eye;
    const Vector2 gap = PlayerInSlot(small.targetSlot()).Center() - eye.Center();
    if (gap.Length() < 30) {
        // The caller must stop at this result, or it would go on to draw dust for a dead eye.
        return KillAndEnd(eye);
    }
    Vector2 wanted = Vector2::Lerp(eye.velocity, WithLength(gap, 14), 0.6f);
    // The wanted speed is always at least 6 downwards, so an eye that has dropped below its victim
    // doesn't climb back.
    wanted.Y = Max(wanted.Y, 6);
    SteerAxis(eye.velocity.X, wanted.X);
    SteerAxis(eye.velocity.Y, wanted.Y);
    return Step::Continues;
}

// The sign of headMark gives the direction of travel and its size tells which head the leech
// belongs to, so one number carries both.
struct Leech {
    static constexpr Vector2 kMouth{0, 216};

    Projectile& tongue;

    /// The head's slot + 1, negative on the way back.
    float& headMark() const { return tongue.ai[0]; }
    float& ticks() const { return tongue.localAI[0]; }
    float& hasBitten() const { return tongue.localAI[1]; }

    bool IsReaching() const { return headMark() > 0; }
    void TurnBack() const {
        // Slot 3 is kept as 4 and becomes -4, from which HeadOf still gets 3. The added 1 is
        // needed because a 0 could not carry a sign.
        headMark() = -headMark();
        tongue.netUpdate = true;
    }
};

const NPC* HeadOf(Leech leech) {
    const int slot = ToInt(Abs(leech.headMark())) - 1;
    // The slot may be empty by now or hold another creature, so the type is checked as well. A
    // mark of 0 gives slot -1 and so no head.
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active;
    return isThere && Main::npc[slot].type == NPCID::MoonLordHead ? &Main::npc[slot] : nullptr;
}

/// Tells whether it has arrived.
bool FlyTo(Projectile& tongue, Vector2 goal) {
    const Vector2 gap = goal - tongue.Center();
    // The speed is capped by the distance left, so the tip doesn't overshoot: with 10 to go it
    // moves by 10. Arrival is judged by the gap before this move.
    tongue.velocity = WithLength(gap, Min(gap.Length(), 16));
    return gap.Length() < 20;
}

} // namespace

void AI_082_PhantasmalEye(Projectile& projectile) {
    const SmallEye small{projectile};
    FadeIn(projectile, 40);
    switch (small.phase()) {
    case SmallEye::Rising:
        if (small.HasFinished(45, SmallEye::Drifting)) {
            // Reversing the turn makes the eye sway the other way while it drifts.
            small.turn() = -small.turn();
        }
        Drift(small);
        break;
    case SmallEye::Drifting:
        if (small.HasFinished(90, SmallEye::Diving)) {
            small.targetSlot() = Player::FindClosest(projectile.position, projectile.width, projectile.height);
        }
        Drift(small);
        break;
    case SmallEye::Diving:
        if (Dive(small) == Step::Ends) {
            return;
        }
        break;
    }
    // Dust waits until the eye has almost fully faded in.
    if (projectile.alpha < 40) {
        Emit({projectile.Center() - Vector2(5, 5), 10, 10}, {.type = DustID::Vortex,
                                                             .speed = projectile.velocity / -3,
                                                             .alpha = 150,
                                                             .color = Color::Transparent,
                                                             .scale = 1.2f,
                                                             .noGravity = true});
    }
    PointAlongFlight(projectile, MathHelper::PiOver2);
}

void AI_083_PhantasmalSphere(Projectile& projectile) {
    constexpr float kThrown = -1;
    constexpr float kHeldTicks = 30;
    float& age = projectile.ai[0];
    // Alpha is first cut to 200, so a sphere that starts at 255 is at 195 after one step and fully
    // visible after 40. The scale follows it, from about 0.24 up to 1.
    projectile.alpha = Max(Min(projectile.alpha, 200) - 5, 0);
    projectile.scale = 1 - projectile.alpha / 255.0f;
    // A thrown sphere keeps its negative mark, because counting on would bring it back to 0 and
    // into the holder's grip.
    if (age >= 0) {
        ++age;
    }
    if (age == kThrown) {
        projectile.frame = 1;
        // The extra update lets a thrown sphere take two steps per tick.
        projectile.extraUpdates = 1;
    } else if (age < kHeldTicks) {
        const int holder = Clamp(ToInt(projectile.ai[1]), 0, Main::maxNPCs);
        // The velocity is taken off because the move that follows the step adds it again; the
        // sphere so stays centred on its holder.
        projectile.position = Main::npc[holder].Center() - projectile.Size() / 2 - projectile.velocity;
    } else {
        // After 30 steps the sphere is let go and loses 4 percent of its speed each step until it
        // is thrown.
        projectile.velocity *= 0.96f;
        Animate(projectile, 6, 2);
    }
    if (projectile.alpha > 39) {
        return;
    }
    for (int spark = 0; spark < 2; ++spark) {
        const double around = (Main::rand().NextDouble() - 0.5) * 2 * std::numbers::pi;
        // The dust appears on a circle that grows with the sphere: at a width of 100 and full
        // scale it lies 65 from the centre.
        const Vector2 rim = Vector2(projectile.width * -0.65f * projectile.scale, 0)
                                .RotatedBy(around)
                                .RotatedBy(ToDouble(projectile.velocity.ToRotation()));
        Emit(projectile.Center(), {.type = DustID::Vortex,
                                   .alpha = 150,
                                   .color = Color::Transparent,
                                   .scale = 0.7f,
                                   .pace = 0,
                                   .place = projectile.Center() + rim,
                                   .noGravity = true});
    }
}

void AI_085_MoonLeech(Projectile& projectile) {
    const Leech leech{projectile};
    FadeIn(projectile, 15);
    const NPC* head = HeadOf(leech);
    // Without its head the leech has no mouth to return to, so it ends at once.
    if (head == nullptr) {
        projectile.Kill();
        return;
    }
    Player& victim = PlayerInSlot(projectile.ai[1]);
    ++leech.ticks();
    // One machine decides on the return and the others learn of it through the update. Testing
    // IsReaching first matters: a second TurnBack would flip the sign and send the leech out
    // again.
    if (Main::LogicHost() && leech.IsReaching() && (leech.ticks() >= 330 || !victim.active || victim.dead)) {
        leech.TurnBack();
    }
    const Vector2 mouth = head->Center() + Leech::kMouth;
    // The angle runs along the line from victim to mouth, not along the flight, so the tongue
    // keeps its direction on the way back.
    projectile.rotation = (mouth - victim.Center()).ToRotation() + MathHelper::PiOver2;
    if (!leech.IsReaching()) {
        // Reached in the same step as a turn on the deciding machine, so the way back begins
        // without delay.
        if (FlyTo(projectile, mouth)) {
            projectile.Kill();
        }
    } else if (FlyTo(projectile, victim.Center()) && FirstTime(leech.hasBitten()) && !victim.creativeGodMode) {
        // The leech stays on its victim after the bite but gives the debuff once, for 16 seconds
        // in expert mode or else 14. The bite is used up before god mode is tested, so such a
        // victim isn't bitten later by the same leech.
        victim.AddBuff(BuffID::MoonLeech, Main::expertMode() ? 960 : 840, true);
    }
}

} // namespace sod::ProjectileAI
