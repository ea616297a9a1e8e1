#include "render/tiles/WireLayer.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/WorldSize.h"
#include "game/world/wiring/WiresUI.h"
#include "render/effects/DrawLines.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {
namespace {

constexpr int kWireDrawTime = 34;
constexpr int kPlayerSensorFrameY = 36;

/// What the builder's toggles make of a wire colour.
enum class Visibility { Bright, Lit, Faint, Hidden };

/// The wires' header bits, in the order of their toggles and of their rows on the sheet.
constexpr Array<int, 4> kWireBits{Tile::kWireBit, Tile::kWire2Bit, Tile::kWire3Bit, Tile::kWire4Bit};
constexpr int kAnyWire = Tile::kWireBit | Tile::kWire2Bit | Tile::kWire3Bit | Tile::kWire4Bit;

/// A way out of a cell. The sum of the bits of a wire's ways is its column on the sheet.
struct Way {
    int bit;
    Point step;
    /// The part of the piece that has only this way, which lies at the cell's edge.
    Rectangle arm;
};

constexpr Way kWays[] = {
    {1, {0, -1}, {0, 0, 16, 6}}, {4, {0, 1}, {0, 10, 16, 6}}, {2, {1, 0}, {10, 0, 6, 16}}, {8, {-1, 0}, {0, 0, 6, 16}}};

Visibility VisibilityOf(int toggle) {
    const Player& player = Main::LocalPlayer();
    return player.InfoAccMechShowWires ? static_cast<Visibility>(player.builderAccStatus[toggle]) : Visibility::Lit;
}

Color ColorAt(int x, int y, Visibility visibility) {
    switch (visibility) {
    case Visibility::Bright:
        return Color::White;
    case Visibility::Faint:
        return Lighting::GetColor(x, y) * 0.5f;
    case Visibility::Hidden:
        return Color::Transparent;
    default:
        return Lighting::GetColor(x, y);
    }
}

int WaysOf(int x, int y, int wireBit) {
    int ways = 0;
    for (const Way& way : kWays) {
        ways |= (Main::tile(x + way.step.X, y + way.step.Y).sTileHeader() & wireBit) != 0 ? way.bit : 0;
    }
    return ways;
}

/// Wires that cross in a junction have pictures of their own.
int JunctionRow(Tile tile) {
    if (tile.active() && tile.type() == TileID::PixelBox) {
        return 72;
    }
    const int style = tile.frameX() / 18;
    return tile.active() && tile.type() == TileID::WirePipe && style < 3 ? (style + 1) * 72 : 0;
}

/// Wires that share a cell blend, but each keeps its full colour on the way out that it has to itself.
void DrawWiresOfCell(int x, int y, Vector2 position) {
    const Tile tile = Main::tile(x, y);
    Texture2D* sheet = TextureAssets::WireNew.Value();
    int claimed = 0;
    int drawn = 0;
    for (int wire = 0; wire < kWireBits.Length(); wire++) {
        if ((tile.sTileHeader() & kWireBits[wire]) == 0) {
            continue;
        }
        const int ways = WaysOf(x, y, kWireBits[wire]);
        const Color color = ColorAt(x, y, VisibilityOf(Player::BuilderAccToggleIDs::WireVisibility_Red + wire));
        if (color == Color::Transparent) {
            claimed |= wire == 0 ? ways : 0;
            continue;
        }

        const int row = JunctionRow(tile) + 18 * wire;
        drawn++;
        SpritePose{position, {18 * ways, row, 16, 16}}.Draw(*Main::spriteBatch, sheet, color * (1.0f / drawn));
        const bool isShared = drawn > 1 || (ways & claimed) != 0;
        for (const Way& way : kWays) {
            if (isShared && (ways & ~claimed & way.bit) != 0) {
                Rectangle arm = way.arm;
                arm.Offset(18 * way.bit, row);
                SpritePose{position + way.arm.TopLeft(), arm}.Draw(*Main::spriteBatch, sheet, color);
            }
        }
        claimed |= ways;
    }
}

void DrawActuator(int x, int y, Vector2 position, float opacity) {
    const Visibility visibility = VisibilityOf(Player::BuilderAccToggleIDs::WireVisibility_Actuators);
    Texture2D* texture = TextureAssets::Actuator.Value();
    if (texture && (visibility == Visibility::Bright || Lighting::Brightness(x, y) > 0)) {
        Main::spriteBatch->Draw(texture, position, ColorAt(x, y, visibility) * opacity);
    }
}

} // namespace

void Main::DrawWires() {
    static List<Point> DrawWiresSpecialTiles;
    DrawWiresSpecialTiles.Clear();
    const bool hideWires = WiresUI::Settings::HideWires();
    const TileArea view = CellsInView(screenPosition(), Vector2::Zero, 0);

    for (int y = view.firstY; y < view.lastY + 4; y++) {
        for (int x = view.firstX; x < view.lastX + 1; x++) {
            const Tile cell = tile(x, y);
            const Vector2 position = Vector2(x * kTileSize, y * kTileSize) - screenPosition().Floor();
            if ((cell.sTileHeader() & kAnyWire) != 0 && !hideWires && LocalPlayer().CanDoWireStuffHere(x, y)) {
                DrawWiresOfCell(x, y, position);
            }
            if (cell.actuator()) {
                DrawActuator(x, y, position, hideWires ? 0.5f : 1);
            }
            if (cell.active() && cell.type() == TileID::LogicSensor && cell.frameY() == kPlayerSensorFrameY) {
                DrawWiresSpecialTiles.Add({x, y});
            }
        }
    }

    for (const Point sensor : DrawWiresSpecialTiles) {
        Utils::DrawRectangle(*spriteBatch, sensor.ToWorldCoordinates(-33, -161), sensor.ToWorldCoordinates(49, 1),
                             Color::LightSeaGreen, Color::LightSeaGreen, 2);
    }
    TimeLogger::DetailedDrawTime(kWireDrawTime);
}

} // namespace sod
