/*
 * Each member calls Pending, and both frame queries return a default Rectangle. The vertical
 * animation's constructor also stores its ping-pong flag, ticks per frame and frame count.
 */
#include "common/records/DrawAnimation.h"

namespace sod {

Rectangle DrawAnimation::GetFrame(const Texture2D&, int) const {
    Pending();
    return {};
}

DrawAnimationVertical::DrawAnimationVertical(int ticksPerFrame, int frameCount, bool pingPong) : PingPong(pingPong) {
    Pending();
    TicksPerFrame = ticksPerFrame;
    FrameCount = frameCount;
}

void DrawAnimationVertical::Update() {
    Pending();
}

Rectangle DrawAnimationVertical::GetFrame(const Texture2D&, int) const {
    Pending();
    return {};
}

} // namespace sod
