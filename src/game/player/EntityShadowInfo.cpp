#include "game/entities/EntityShadowInfo.h"

#include "game/entities/Player.h"

namespace sod {

void EntityShadowInfo::CopyPlayer(const Player& player) {
    Position = player.position;
    Rotation = player.fullRotation;
    Origin = player.fullRotationOrigin;
    Direction = player.direction;
    GravityDirection = ToInt(player.gravDir);
    BodyFrameIndex = Div(player.bodyFrame.Y, player.bodyFrame.Height);
}

} // namespace sod
