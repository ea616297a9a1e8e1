// What the parts of the last boss share: their attack plans, and eyes whose pupils aim what they fire.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// How the core stands. The other parts read it.
enum class MoonBossPhase { Reawakening = -2, Awakening, Guarded, Exposed, Dying, Leaving };

/// The state of a hand or the head once its eye has torn itself free, and of a head that hangs limp.
inline constexpr float kEyeIsLost = -2;
inline constexpr float kHangsLimp = -3;

/// The core that a part belongs to, or null when it is gone.
NPC* MoonBossCoreOf(const NPC& part);

struct MoonBossAttack {
    int id;
    int ticks;
    int length;
};

/// Moves a part on in its plan, a list of attacks and one of their lengths that starts over at its end.
MoonBossAttack FollowPlan(NPC& part, std::span<const int> attacks, std::span<const int> lengths);

/// The pupil's angle and its reach from the middle are kept in `localAI`, where the drawing finds them.
struct MoonBossEye {
    NPC& npc;
    Vector2 size;

    float& angle() const { return npc.localAI[0]; }
    float& reach() const { return npc.localAI[1]; }

    void Widen(float step, float limit = 1) const { reach() = Min(reach() + step, limit); }
    void Narrow(float step) const { reach() = Max(reach() - step, 0); }

    Vector2 Pupil() const;
    /// Follows the target, `lead` ticks ahead of it, and returns the way there.
    Vector2 Track(float lead) const;
    /// Two bolts at the end of an attack, after a warning.
    void FireBolts(const MoonBossAttack& attack, Vector2 aim, int damage) const;

    /// Sparks that run together in the middle while a ray is charged.
    void GatherSparks(int ticks) const;
    /// The ray starts a sixth of a turn to one side of the target and sweeps across it.
    void FireRay(int damage) const;
    void FollowRay() const;
};

/// Spheres that a part has made and not thrown yet.
void ForEachHeldSphere(const NPC& holder, const std::function<void(Projectile&)>& action);

} // namespace sod
