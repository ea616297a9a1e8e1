#include "game/state/ProjectileTrackers.h"
#include "content/ids/DustID.h"
#include "game/entities/Dust.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TreasureSense.h"

namespace sod {

void SpelunkerProjectileHelper::OnPreUpdateAllProjectiles() {
    constexpr int kMargin = 2;
    constexpr int kWindowTicks = 10;
    _clampBox = {kMargin, kMargin, Main::maxTilesX - 2 * kMargin, Main::maxTilesY - 2 * kMargin};
    if (++_frameCounter >= kWindowTicks) {
        _frameCounter = 0;
        _positionsChecked.clear();
        _tilesChecked.clear();
    }
}

void SpelunkerProjectileHelper::AddSpotToCheck(Vector2 spot) {
    if (!spot.HasNaNs() && _positionsChecked.emplace(spot.X, spot.Y).second) {
        CheckSpot(spot);
    }
}

void SpelunkerProjectileHelper::CheckSpot(Vector2 center) {
    constexpr int kRadius = 30;
    const Point middle = center.ToTileCoordinates();
    const Rectangle area =
        Rectangle::Intersect({middle.X - kRadius, middle.Y - kRadius, 2 * kRadius + 1, 2 * kRadius + 1}, _clampBox);

    for (int x = area.Left(); x < area.Right(); x++) {
        for (int y = area.Top(); y < area.Bottom(); y++) {
            const Tile tile = Main::tile(x, y);
            if (!tile.active() || !Main::IsTileSpelunkable(tile) ||
                Vector2(x - middle.X, y - middle.Y).Length() > kRadius) {
                continue;
            }
            if (_tilesChecked.emplace(x, y).second && Main::rand().Next(4) == 0) {
                Dust& dust = Dust::NewDustDirect({x * kTileSize, y * kTileSize}, 16, 16, DustID::TreasureSparkle, 0, 0,
                                                 150, {}, 0.3f);
                dust.fadeIn = 0.75f;
                dust.velocity *= 0.1f;
                dust.noLight = true;
            }
        }
    }
}

void ChumBucketProjectileHelper::OnPreUpdateAllProjectiles() {
    std::swap(_chumCountsPendingForThisFrame, _chumCountsFromLastFrame);
    _chumCountsPendingForThisFrame.clear();
}

void ChumBucketProjectileHelper::AddChumLocation(Vector2 spot) {
    const Point cell = spot.ToTileCoordinates();
    _chumCountsPendingForThisFrame[{cell.X, cell.Y}]++;
}

int ChumBucketProjectileHelper::GetChumsInLocation(Point tileCoords) const {
    const auto found = _chumCountsFromLastFrame.find({tileCoords.X, tileCoords.Y});
    return found != _chumCountsFromLastFrame.end() ? found->second : 0;
}

} // namespace sod
