#include "game/dyes/GameShaders.h"
#include "game/entities/Player.h"
#include "game/state/TileSize.h"
#include "game/world/light/FigureLight.h"

namespace sod {

Color Player::GetHairColor(bool useLighting) const {
    const int headX = ToInt(ToDouble(position.X) + width * 0.5) / kTileSize;
    const int headY = ToInt((ToDouble(position.Y) + height * 0.25) / kTileSize);
    return GameShaders::Hair.GetColor(hairDye, *this,
                                      useLighting ? Lighting::GetFigureColor(headX, headY) : Color::White);
}

} // namespace sod
