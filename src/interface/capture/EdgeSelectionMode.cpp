// Pins the corners of the area, one with each mouse button.
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/capture/CaptureModes.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/overlays/DrawCursor.h"

namespace sod {
namespace {

constexpr int kScreenInset = 30;
constexpr float kQuarter = MathHelper::Pi / 4;
// Entries of the cursor textures.
constexpr int kFirstCorner = 4;
constexpr int kSecondCorner = 5;

/// The corner of a tile that faces away from another tile.
Vector2 FarCorner(Point tile, Point other) {
    return {tile.X + (tile.X > other.X ? 1 : 0), tile.Y + (tile.Y > other.Y ? 1 : 0)};
}

Vector2 TileOnScreen(Vector2 tile) {
    if (Main::mapFullscreen()) {
        const Vector2 corner = CaptureInterface::TileToMapPoint(tile.ToPoint()).value_or(Vector2::Zero);
        return corner + (tile - Vector2(ToInt(tile.X), ToInt(tile.Y))) * Main::mapFullscreenScale();
    }
    return CaptureView::WorldToScreen(tile * kTileSize);
}

void DrawCorner(SpriteBatch& spriteBatch, std::optional<Point> edge, std::optional<Point> other, int cursor,
                Vector2 restOffset, float restAngle) {
    const float scale = 0.8f * Main::cursorScale();
    if (!edge) {
        Utils::DrawCursorSingle(spriteBatch, Main::cursorColor(), restAngle, scale, Main::MouseScreen() + restOffset,
                                cursor);
        return;
    }
    const Vector2 place =
        TileOnScreen(other ? FarCorner(*edge, *other) : Vector2(edge->X, edge->Y) + Vector2(0.5f, 0.5f));
    const Vector2 target = other ? TileOnScreen(FarCorner(*other, *edge)) : Main::MouseScreen();
    Vector2 shown = place;
    if (!Main::mapFullscreen()) {
        shown.X = Clamp(shown.X, ToFloat(kScreenInset), ToFloat(Main::screenWidth() - kScreenInset));
        shown.Y = Clamp(shown.Y, ToFloat(kScreenInset), ToFloat(Main::screenHeight() - kScreenInset));
    }
    // A corner out of view is pointed at from the edge of the screen.
    const Vector2 direction = shown != place ? place - shown : target - place;
    Utils::DrawCursorSingle(spriteBatch, Main::cursorColor(), std::atan2(direction.Y, direction.X), scale, shown,
                            cursor, 1);
}

class EdgeSelectionMode : public CaptureMode {
public:
    void Update() override {
        if (!Selected || CaptureInterface::JustActivated) {
            return;
        }
        if (const std::optional<Point> tile = CaptureView::TileUnderPointer()) {
            if (Main::mouseLeft()) {
                CaptureInterface::EdgeA = tile;
            }
            if (KeyboardInput::GetKey(KeyCode::Mouse1)) {
                CaptureInterface::EdgeB = tile;
            }
        }
        CaptureInterface::ConstraintPoints();
    }

    void Draw(SpriteBatch& spriteBatch) override {
        if (!Selected) {
            return;
        }
        CaptureView::DrawMarkedArea(spriteBatch, Color::White);
        const std::optional<Point> a = CaptureInterface::EdgeA;
        const std::optional<Point> b = CaptureInterface::EdgeB;
        DrawCorner(spriteBatch, a, b, kFirstCorner, {7, 14.5f}, 5 * kQuarter);
        DrawCorner(spriteBatch, b, a, kSecondCorner, {14.5f, 7}, kQuarter);
    }

    bool UsingMap() const override { return true; }
};

} // namespace

std::unique_ptr<CaptureMode> MakeEdgeSelectionMode() {
    return std::make_unique<EdgeSelectionMode>();
}

} // namespace sod
