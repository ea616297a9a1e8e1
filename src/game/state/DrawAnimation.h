#pragma once

#include "base/math/Rectangle.h"

namespace sod {

class Texture2D;

/// Chooses which part of a texture an item shows. The base shows all of it.
class DrawAnimation {
public:
    virtual ~DrawAnimation() = default;

    virtual void Update() {}
    /// The current frame, or with an override the frame shown after that many ticks.
    virtual Rectangle GetFrame(const Texture2D& texture, int frameCounterOverride = -1) const;

    int Frame = 0;
    int FrameCount = 0;
    int TicksPerFrame = 0;
    int FrameCounter = 0;
};

/// Steps through a strip of equal frames, top to bottom, with a two-pixel gap below each.
class DrawAnimationVertical : public DrawAnimation {
public:
    DrawAnimationVertical(int ticksPerFrame, int frameCount, bool pingPong = false);

    void Update() override;
    Rectangle GetFrame(const Texture2D& texture, int frameCounterOverride = -1) const override;

    /// Runs back up the strip in place of jumping to its top.
    bool PingPong;
    bool NotActuallyAnimating = false;
};

} // namespace sod
