#pragma once

#include "render/animations/AnimationSegment.h"

namespace sod {

/// The farm's portal: it opens, stays for a while and closes.
class FarrowdaleAnimation {
public:
    FarrowdaleAnimation();
    void Draw(SpriteBatch& spriteBatch, int timeInAnimation, Vector2 positionInScreen);

private:
    AnimationSegments _segments;
};

namespace Main {

inline std::shared_ptr<FarrowdaleAnimation> _farrowAnimation;

} // namespace Main

} // namespace sod
