/*
 * Translates between tiles, world positions and screen points for the modes of the camera tool,
 * and draws the marked area with them. While the full-screen map is open, tiles are placed through
 * the map's conversions; otherwise they go through the world's view, turned over when the player's
 * gravity is reversed. DrawMarkedArea builds on MarkedAreaOnScreen, so what is drawn matches what
 * that function reports.
 */
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/capture/CaptureModes.h"
#include "interface/map/GUIMap.h"

namespace sod::CaptureView {
namespace {

constexpr int kSideWidth = 2;
const Color kMarkedAreaColor = Color(0.8f, 0.8f, 0.8f, 0.0f) * 0.3f;

// Mirrors Y about the middle of the view, and undoes itself when applied twice. With the view at
// 1000 and 600 high, 1100 becomes 1500 and 1500 becomes 1100.
Vector2 Upright(Vector2 position) {
    if (Main::LocalPlayer().gravDir == -1) {
        position.Y = 2 * Main::screenPosition().Y + ToFloat(GUIMap::WorldScreenHeight()) - position.Y;
    }
    return position;
}

// Takes the corners in any order, which matters when the mirrored view puts the lower one on top.
Rectangle Between(Vector2 a, Vector2 b) {
    const Point corner(ToInt(Min(a.X, b.X)), ToInt(Min(a.Y, b.Y)));
    return {corner.X, corner.Y, ToInt(Max(a.X, b.X)) - corner.X, ToInt(Max(a.Y, b.Y)) - corner.Y};
}

// The sides lie outside the area, so they never cover a marked tile.
Rectangle SideOf(Rectangle area, int side) {
    switch (side) {
    case 0:
        return {area.X, area.Y - kSideWidth, area.Width, kSideWidth};
    case 1:
        return {area.X, area.Bottom(), area.Width, kSideWidth};
    case 2:
        return {area.X - kSideWidth, area.Y, kSideWidth, area.Height};
    default:
        return {area.Right(), area.Y, kSideWidth, area.Height};
    }
}

} // namespace

Vector2 WorldToScreen(Vector2 position) {
    return XNAEmberRunner::AdjustWorldPositionForUI(Upright(position));
}

Vector2 ScreenToWorld(Vector2 point) {
    // Undoes the two steps of WorldToScreen in reverse order.
    return Upright(XNAEmberRunner::AdjustScreenPositionForWorld(point));
}

std::optional<Point> TileUnderPointer() {
    if (Main::mapFullscreen()) {
        return CaptureInterface::MapPointToTile(Main::MouseScreen());
    }
    // No check against the world's bounds here, unlike on the map.
    return (ScreenToWorld(Main::MouseScreen()) / kTileSize).ToPoint();
}

Rectangle MarkedAreaOnScreen() {
    if (!CaptureInterface::EdgeA || !CaptureInterface::EdgeB) {
        return {};
    }
    const Rectangle area = CaptureInterface::GetArea();
    // One tile past the last, so that the last column and row are covered in full.
    const Point corner(area.Right(), area.Bottom());
    const auto place = [](Point tile) {
        return CaptureInterface::TileToMapPoint(tile).value_or(WorldToScreen(Vector2(tile.X, tile.Y) * kTileSize));
    };
    // Where the area runs off the left, it is cut at 0 and its side falls at -2 to 0, out of
    // sight.
    const Rectangle screen(0, 0, Main::screenWidth() + 1, Main::screenHeight() + 1);
    return Rectangle::Intersect(Between(place({area.X, area.Y}), place(corner)), screen);
}

void DrawMarkedArea(SpriteBatch& spriteBatch, Color sides, int aim, bool dragging) {
    const Rectangle area = MarkedAreaOnScreen();
    if (area.IsEmpty()) {
        return;
    }
    Texture2D& pixel = *TextureAssets::MagicPixel.Value();
    const auto fill = [&](Rectangle part, Color color) { spriteBatch.Draw(pixel, part, Rectangle(0, 0, 1, 1), color); };
    fill(area, kMarkedAreaColor);
    for (int side = 0; side < 4; ++side) {
        if (side != aim) {
            fill(SideOf(area, side), sides);
        }
    }
    if (aim >= 0) {
        // Drawn after the others to lie over their ends; growing by 2 each way makes it 6 pixels
        // thick instead of 2.
        Rectangle side = SideOf(area, aim);
        side.Inflate(kSideWidth, kSideWidth);
        fill(side, dragging ? Color::Gold : Color::White);
    }
}

} // namespace sod::CaptureView
