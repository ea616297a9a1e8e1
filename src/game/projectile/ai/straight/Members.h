#pragma once

// What single types add to the common flight of a straight flyer. Each file of this folder lists its own members.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

/// A part of a member's behaviour: nothing, a routine, or a routine that may end the update step.
class FlyerAction {
public:
    constexpr FlyerAction() = default;
    constexpr FlyerAction(void (*routine)(Projectile&)) : _plain(routine) {}
    constexpr FlyerAction(Step (*routine)(Projectile&)) : _ending(routine) {}

    Step operator()(Projectile& shot) const {
        if (_plain != nullptr) {
            _plain(shot);
        }
        return _ending != nullptr ? _ending(shot) : Step::Continues;
    }

private:
    void (*_plain)(Projectile&) = nullptr;
    Step (*_ending)(Projectile&) = nullptr;
};

/// One step runs: launch sound, `beforeFading`, fade, ageing, `inFlight`, gravity, `afterFalling`, light, rotation.
struct FlyerMember {
    int type = ProjectileID::None;
    FlyerAction beforeFading{};
    FlyerAction inFlight{};
    FlyerAction afterFalling{};
    Vector3 light{};
};

// A type is in at most one of these.
std::span<const FlyerMember> HomingFlyers();
std::span<const FlyerMember> FlyersWithLifeCycles();
std::span<const FlyerMember> PlayerShots();
std::span<const FlyerMember> CreatureShots();

/// The steps flown, for the types that age. Gravity holds it at the type's delay.
inline float& AgeOf(Projectile& shot) {
    return shot.ai[0];
}

// Most shots mark their first step in one of these two slots.
inline bool IsLaunching(Projectile& shot) {
    return FirstTime(shot.ai[1]);
}

inline bool IsLaunchingLocally(Projectile& shot) {
    return FirstTime(shot.localAI[0]);
}

/// The box less four pixels on every side, from which flames trail.
inline DustArea CoreOf(const Projectile& shot) {
    return DustArea(shot).Grown(-4);
}

/// The offset of dust `index` of `count` on an ellipse, starting from its top.
Vector2 OnEllipse(int index, int count, Vector2 radii);

/// Fills the way just flown with still dust that is as faint as the shot.
void DrawStreak(const Projectile& shot, int dustType);

/// A ring that flies apart from the centre at `speed` as it moves along.
void BurstOutward(const Projectile& shot, int count, float speed, const DustLook& look);

/// Drops that fly from the centre in all directions and are carried `forward` along the flight.
void Splash(const Projectile& shot, float forward, const DustLook& look, int count = 8);

/// The fade and the embers of the dragon's fireball, which a staff copies.
void BurnAsDragonFireball(Projectile& fireball);

void PlayLaunchSound(Projectile& shot);
void FadeInByType(Projectile& shot);

} // namespace sod::ProjectileAI
