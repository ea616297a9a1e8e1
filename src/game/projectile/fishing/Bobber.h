#pragma once

#include "game/entities/Projectile.h"

namespace sod {

/// Names for a bobber's slots.
struct Bobber {
    static constexpr float kFloating = 0;
    static constexpr float kReeling = 1;
    /// It comes back empty, and splashes first.
    static constexpr float kLost = 2;
    static constexpr float kLostAndSplashed = 3;

    Projectile& projectile;

    float& state() const { return projectile.ai[0]; }
    /// Below 0 during a bite; afterwards the item that it carries home.
    float& load() const { return projectile.ai[1]; }
    /// An item type, or the negative of a creature type.
    int pendingCatch() const { return ToInt(projectile.localAI[1]); }
    void SetPendingCatch(int type) const { projectile.localAI[1] = ToFloat(type); }
    /// While nothing bites, the same slot counts up to the next chance of a bite.
    float& patience() const { return projectile.localAI[1]; }
    /// Shimmer splashes once, when the bobber comes to rest on it.
    float& hasSplashed() const { return projectile.localAI[2]; }
};

} // namespace sod
