#include "game/dyes/GameShaders.h"
#include "game/player/Player.h"
#include "game/world/light/Lighting.h"

namespace sod {

Color Player::GetHairColor(bool useLighting) const {
    const int headX = ToInt(ToDouble(position.X) + width * 0.5) / 16;
    const int headY = ToInt((ToDouble(position.Y) + height * 0.25) / 16);
    return GameShaders::Hair.GetColor(hairDye, *this, useLighting ? Lighting::GetColor(headX, headY) : Color::White);
}

} // namespace sod
