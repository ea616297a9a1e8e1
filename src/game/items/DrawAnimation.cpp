/*
 * Picks which part of a texture to show: all of it, or one row of a vertical strip that advances
 * every TicksPerFrame updates.
 */
#include "game/state/DrawAnimation.h"

#include "content/assets/SpriteSheets.h"

namespace sod {

Rectangle DrawAnimation::GetFrame(const Texture2D& texture, int /*frameCounterOverride*/) const {
    return texture.Bounds();
}

DrawAnimationVertical::DrawAnimationVertical(int ticksPerFrame, int frameCount, bool pingPong) : PingPong(pingPong) {
    TicksPerFrame = ticksPerFrame;
    FrameCount = frameCount;
}

void DrawAnimationVertical::Update() {
    if (NotActuallyAnimating || ++FrameCounter < TicksPerFrame) {
        return;
    }
    FrameCounter = 0;
    // Ping-pong leaves out both ends on the way back: with 4 frames, Frame runs from 0 to 5 and
    // GetFrame shows rows 0, 1, 2, 3, 2, 1.
    if (++Frame >= (PingPong ? 2 * FrameCount - 2 : FrameCount)) {
        Frame = 0;
    }
}

Rectangle DrawAnimationVertical::GetFrame(const Texture2D& texture, int frameCounterOverride) const {
    constexpr int kGap = 2;
    int row = Frame;
    if (frameCounterOverride != -1) {
        row = Mod(Div(frameCounterOverride, TicksPerFrame), PingPong ? 2 * FrameCount - 1 : FrameCount);
    }
    if (PingPong && row >= FrameCount) {
        row = 2 * FrameCount - row - 2;
    }
    return Utils::Frame(texture, 1, FrameCount, 0, row, 0, -kGap);
}

} // namespace sod
