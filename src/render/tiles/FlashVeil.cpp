/*
 * Tones down flicker by painting a square of averaged colour over the cells in view that flash too
 * fast. When a new look is due, a first pass feeds the light of each cell to its flash counter and
 * counts those over the limit. From that number the whole view is judged, and only then can a
 * second pass raise, hold or fade the veils. The last pass paints them on each call, due or not,
 * from the state kept per user.
 */
#include "render/tiles/FlashVeil.h"

#include "content/assets/TextureAssets.h"
#include "framework/platform/users/PerUser.h"
#include "game/map/MapHelper.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/light/Flashes.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LayerView.h"

namespace sod {
namespace {

/// What tells whether a cell has to be looked at again.
using Look = std::array<int, 6>;

struct Ground {
    Look look{};
    Vector3 color;
    FlashCount flashes;
    Vector3 mean;
    float veil = 0;
};

PerUser<ViewMemory<Ground>> views;

Look LookOf(Tile tile) {
    // Liquid counts only as present or absent, so a mere change of its level does not cause a new
    // colour lookup.
    return {tile.type(),        tile.wall(),         tile.sTileHeader(),
            tile.bTileHeader(), tile.bTileHeader3(), tile.liquid() > 0 ? 1 : 0};
}

Vector3 ColorOf(Point cell, Tile tile) {
    constexpr std::uint8_t kFullLight = 255;
    const Color color = MapHelper::GetMapTileXnaColor(MapHelper::CreateMapTile(cell.X, cell.Y, kFullLight));
    return (tile.inActive() ? tile.actColor(color) : color).ToVector3();
}

/// Watches the cell, and says whether it flashes.
bool Watch(Ground& ground, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (const Look look = LookOf(tile); look != ground.look) {
        ground.look = look;
        ground.color = ColorOf(cell, tile);
    }
    // As much light as it throws back, not the number that stands for it.
    ground.flashes.Add(Lighting::ToEye(ground.color * ground.color));
    return ground.flashes.IsTooFast();
}

} // namespace

void Main::DrawFlashVeil(bool isDue) {
    constexpr float kDensest = 0.9f;
    constexpr float kFading = 0.05f;
    constexpr float kSlowness = 0.95f;
    const Vector2 offset = LayerDrawOffset();
    const TileArea area = CellsInView(screenPosition(), offset, 0);
    ViewMemory<Ground>& view = views.Mine();
    view.Fit(area.lastX - area.firstX, area.lastY - area.firstY);
    const auto forEachCell = [&](auto visit) {
        for (int x = area.firstX; x < area.lastX; x++) {
            for (int y = area.firstY; y < area.lastY; y++) {
                visit(view({x, y}), Point(x, y));
            }
        }
    };
    if (isDue) {
        int flashing = 0;
        forEachCell([&](Ground& ground, Point cell) { flashing += Watch(ground, cell) ? 1 : 0; });
        const bool isHarmful = FlashCount::FillView(flashing);
        forEachCell([&](Ground& ground, Point cell) {
            // A cell that already has a veil goes on even when the danger is over, since it still
            // has to fade out.
            if (ground.veil <= 0 && !(isHarmful && ground.flashes.IsTooFast())) {
                return;
            }
            const Vector3 shown = ground.color * Lighting::GetColorVector3(cell.X, cell.Y);
            // A new veil starts from the present colour. After that the mean moves a twentieth of
            // the way to it each time: from 0 towards 1 it first reaches 0.05.
            ground.mean = ground.veil > 0 ? Vector3::Lerp(shown, ground.mean, kSlowness) : shown;
            // The veil is at full density at once but leaves slowly, from 0.9 in steps of 0.05,
            // which takes about 18 due calls.
            ground.veil = isHarmful && ground.flashes.IsTooFast() ? kDensest : Max(ground.veil - kFading, 0.0f);
        });
    }
    forEachCell([&](const Ground& ground, Point cell) {
        if (ground.veil > 0) {
            spriteBatch2->Draw(TextureAssets::MagicPixel.Value(),
                               cell.ToVector2() * kTileSize - screenPosition().Floor() + offset, Rectangle(0, 0, 1, 1),
                               Color(ground.mean) * ground.veil, 0, Vector2::Zero, Vector2(kTileSize),
                               SpriteEffects::None, 0);
        }
    });
}

} // namespace sod
