// The preview of the wire that the mass-wiring tool would lay.

#include "content/assets/TextureAssets.h"
#include "game/entities/views/Objects.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// The ways in which a piece of wire goes on. Their sum is the place of the piece on its sheet.
enum Link { kPoint = 0, kUp = 18, kRight = 36, kDown = 72, kLeft = 144 };

// Each way is a different doubling of 18, so a sum identifies one combination and is also a pixel
// offset on the sheet. Up and down give 90; up and right give 54.
constexpr int kUpright = kUp + kDown;
constexpr int kLevel = kLeft + kRight;

// Draws single pieces of wire in colours settled once at construction, so a whole preview shares
// one tool mode and one blend.
class WirePainter {
public:
    // Clears the kite's own turn, scale and flips, which would otherwise distort the wire, and
    // pivots on the top left corner so that a piece fills its cell. The colours are mixed in the
    // body, once the mode and the default colours are initialised.
    explicit WirePainter(const DrawnProjectile& drawn) : _sprite(drawn.Centred({}).Pivoted({0, 0}).TurnedTo(0)) {
        _sprite.scale = Vector2::One;
        _sprite.effects = SpriteEffects::None;
        MixColours();
    }

    // Takes a cell in tile coordinates and the sum of its links. Layers go down as actuator mark,
    // wire, outline; the outlines lie in the sheet's second row, at Y 18.
    void DrawAt(Point cell, int links) const {
        const Sprite piece = _sprite.At(ToScreen(cell.ToVector2() * kTileSize)).Showing({links, 0, 16, 16});
        if (HasFlag(_mode, MultiToolMode::Actuator)) {
            const auto& mark = TextureAssets::WireUi[11];
            piece.From(mark).Showing(Utils::Frame(mark)).Tinted(_outline).Draw();
        }
        piece.Tinted(_wire).Draw();
        piece.Showing({links, 18, 16, 16}).Tinted(_outline).Draw();
    }

private:
    /// The even blend of the chosen wires.
    void MixColours() {
        constexpr std::pair<MultiToolMode, Color> kWires[] = {{MultiToolMode::Red, {255, 0, 0}},
                                                              {MultiToolMode::Blue, {0, 0, 255}},
                                                              {MultiToolMode::Green, {0, 255, 0}},
                                                              {MultiToolMode::Yellow, {255, 255, 0}}};
        int count = 0;
        for (const auto& [flag, color] : kWires) {
            if (HasFlag(_mode, flag)) {
                // A running mean: the nth colour is blended in by 1/n. The first replaces the grey
                // default entirely, then red followed by blue gives about (127, 0, 127). With no
                // wire chosen the grey remains.
                _wire = Color::Lerp(_wire, color, 1.0f / ToFloat(++count));
            }
        }
        // The listed colours are opaque and the blend takes on their alpha, so it is reset here.
        _wire.A = 0;
        if (HasFlag(_mode, MultiToolMode::Cutter)) {
            _outline = {50, 50, 50, 255};
        }
    }

    MultiToolMode _mode = WiresUI::Settings::ToolMode();
    Sprite _sprite;
    Color _wire{127, 127, 127, 0};
    Color _outline{255, 255, 255, 0};
};

/// From one cell to another, first along one axis and then along the other.
struct Path {
    Point from;
    Point to;

    int stepX() const { return SignOf(to.X - from.X); }
    int stepY() const { return SignOf(to.Y - from.Y); }
    int Along() const { return stepX() == 1 ? kRight : stepX() == -1 ? kLeft : kPoint; }
    // Y grows downwards, so a positive step means down.
    int Across() const { return stepY() == 1 ? kDown : stepY() == -1 ? kUp : kPoint; }
    // Seen from the far end, the same two methods give the links that lead back to the start.
    Path Reversed() const { return {to, from}; }
};

// Draws just the cells strictly between the two ends, whose pieces need other links. From (3, 5)
// to (6, 5) it draws (4, 5) and (5, 5). Both ends must share a row or a column, or the walk would
// never meet `to`.
void DrawRun(const WirePainter& painter, Point from, Point to, bool onlyLoaded) {
    const Point step(SignOf(to.X - from.X), SignOf(to.Y - from.Y));
    const int links = step.X != 0 ? kLevel : kUpright;
    for (Point cell = from + step; cell != to && from != to; cell = cell + step) {
        // The bounds are tested first, so the tile is looked up only for a cell inside the world.
        if (!onlyLoaded || (WorldGen::InWorld(cell.X, cell.Y, 1) && Main::tile(cell.X, cell.Y).IsLoaded())) {
            painter.DrawAt(cell, links);
        }
    }
}

void DrawPath(const WirePainter& painter, const Path& path, bool uprightFirst) {
    const Path back = path.Reversed();
    if (path.stepX() == 0 || path.stepY() == 0) {
        // On a straight path one of the two terms is 0. If both are, start and end are the same
        // cell, and a single unlinked point is drawn.
        painter.DrawAt(path.from, path.Along() + path.Across());
        if (path.from != path.to) {
            DrawRun(painter, path.from, path.to, /*onlyLoaded=*/false);
            painter.DrawAt(path.to, back.Along() + back.Across());
        }
        return;
    }

    // From (2, 2) to (5, 6) with the upright part first, the corner is (2, 6). The start then
    // links down, the corner links up and right, and the end links left.
    const Point corner = uprightFirst ? Point(path.from.X, path.to.Y) : Point(path.to.X, path.from.Y);
    painter.DrawAt(path.from, uprightFirst ? path.Across() : path.Along());
    DrawRun(painter, path.from, corner, /*onlyLoaded=*/true);
    painter.DrawAt(corner, uprightFirst ? back.Across() + path.Along() : back.Along() + path.Across());
    DrawRun(painter, corner, path.to, /*onlyLoaded=*/true);
    painter.DrawAt(path.to, uprightFirst ? back.Along() : back.Across());
}

} // namespace

void DrawWireKite(DrawnProjectile& drawn) {
    const Projectile& kite = drawn.projectile;
    // The preview is for the player who holds the tool; other players' kites draw nothing.
    if (kite.owner != Main::myPlayer()) {
        return;
    }
    const Path path{{ToInt(WireKiteView{kite}.startX()), ToInt(WireKiteView{kite}.startY())},
                    kite.Center().ToTileCoordinates()};
    // Facing right lays the upright part first, and facing left the level part.
    DrawPath(WirePainter(drawn), path, OwnerOf(kite).direction == 1);
}

} // namespace sod::ProjectileDrawing
