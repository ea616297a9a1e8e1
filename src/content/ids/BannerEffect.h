#pragma once

#include "content/ids/ItemID.h"

namespace sod::ItemID {

/// The damage multipliers that an enemy's banner gives against that enemy.
struct BannerEffect {
    float NormalDamageDealt = 1;
    float ExpertDamageDealt = 1;
    float NormalDamageReceived = 1;
    float ExpertDamageReceived = 1;
    bool Enabled = false;

    static const BannerEffect None;
    static const BannerEffect Reduced;

    constexpr BannerEffect() = default;

    /// Strength 1 is an ordinary banner. Outside expert mode a banner does half as much.
    constexpr explicit BannerEffect(float strength)
        : NormalDamageDealt(1 + 0.5f * strength), ExpertDamageDealt(1 + strength),
          NormalDamageReceived(1 - 0.5f * strength / (1 + strength)), ExpertDamageReceived(1 / (1 + strength)),
          Enabled(strength != 0) {}

    constexpr BannerEffect(float normalDamageDealt, float expertDamageDealt, float normalDamageReceived,
                           float expertDamageReceived)
        : NormalDamageDealt(normalDamageDealt), ExpertDamageDealt(expertDamageDealt),
          NormalDamageReceived(normalDamageReceived), ExpertDamageReceived(expertDamageReceived), Enabled(true) {}

    bool operator==(const BannerEffect&) const = default;
};

inline constexpr BannerEffect BannerEffect::None{0.0f};
inline constexpr BannerEffect BannerEffect::Reduced{0.2f};

} // namespace sod::ItemID
