#include "game/world/dropped/ShimmerHelper.h"

#include "game/entities/Entity.h"
#include "game/state/TileSize.h"
#include "game/world/collision/Collision.h"

namespace sod::ShimmerHelper {

std::optional<Vector2> FindSpotWithoutShimmer(const Entity& entity, int startX, int startY, int expand,
                                              bool allowSolidTop) {
    for (const bool alongRows : {true, false}) {
        for (int step = 0; step < expand; ++step) {
            const int dx = alongRows ? step : expand;
            const int dy = alongRows ? expand : step;
            for (const Point offset : {Point(-dx, -dy), Point(dx, -dy), Point(-dx, dy), Point(dx, dy)}) {
                const Vector2 spot(ToFloat((startX + offset.X) * kTileSize - entity.width / 2),
                                   ToFloat((startY + offset.Y) * kTileSize - entity.height));
                if (IsSpotShimmerFree(entity, spot, allowSolidTop)) {
                    return spot;
                }
            }
        }
    }
    return std::nullopt;
}

bool IsSpotShimmerFree(const Entity& entity, Vector2 landingPosition, bool allowSolidTop) {
    constexpr int kLongestDrop = 100;
    const Vector2 feet = landingPosition + Vector2(0, ToFloat(entity.height));
    return !Collision::SolidCollision(landingPosition, entity.width, entity.height) &&
           Collision::SolidCollision(feet, entity.width, kLongestDrop, allowSolidTop) &&
           !(Collision::WetCollision(landingPosition, entity.width, entity.height + kLongestDrop) &&
             Collision::shimmer);
}

} // namespace sod::ShimmerHelper
