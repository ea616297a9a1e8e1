#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Projectile;

/// How a pet is placed and animated beside its owner in the character list, where its own behaviour does not run.
struct SettingsForCharacterPreview {
    struct SelectionBasedSettings {
        int StartFrame = 0;
        int FrameCount = 0; ///< 0 leaves the frame alone.
        int DelayPerFrame = 0;
        bool BounceLoop = false; ///< Plays forward and then backward.
    };
    using CustomAnimationCode = void (*)(Projectile& proj, bool walking);

    Vector2 Offset{};
    SelectionBasedSettings Selected{};
    SelectionBasedSettings NotSelected{};
    int SpriteDirection = 1;
    CustomAnimationCode CustomAnimation = nullptr;

    /// Poses the pet for one frame. The offset is added each time, so the caller first gives it its base position.
    void ApplyTo(Projectile& proj, bool walking) const;
};

} // namespace sod
