// Where the surface is, for what floats on it.

#include "game/entities/Projectile.h"
#include "game/world/tiles/Tile.h"

namespace sod {

float Projectile::AI_061_FishingBobber_GetWaterLine(int X, int Y) const {
    for (int y = Y - 1; y <= Y + 1; y++) {
        if (const int amount = Main::tile(X, y).liquid(); amount > 0) {
            return ToFloat((y + 1) * 16 - amount / 16);
        }
    }
    return position.Y + ToFloat(height);
}

} // namespace sod
