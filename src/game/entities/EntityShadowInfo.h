#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Player;

/// A past pose of a player, kept for the after-image trail.
struct EntityShadowInfo {
    Vector2 Position;
    float Rotation = 0;
    Vector2 Origin;
    int Direction = 0;
    int GravityDirection = 0;
    int BodyFrameIndex = 0;

    void CopyPlayer(const Player& player);
};

} // namespace sod
