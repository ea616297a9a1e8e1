// Plates, pads and traps that something sets off by moving onto them.

#include "base/utils/AnyOf.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Cells.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/objects/LandMine.h"
#include "game/world/wiring/Switches.h"

namespace sod::Collision {
namespace {

constexpr int kPlateTop = 12;
constexpr int kPlateFrameHeight = 18;
constexpr int kPadFrameWidth = 22;

// Plate styles, which are the rows of the sprite sheet. The first two react to everything.
constexpr int kFirstPlayerPlate = 2;
constexpr int kEnemyPlate = 5;
constexpr int kSingleUsePlate = 7;

/// Whether the box covers the strip that begins at the plate and goes `depth` pixels down.
bool IsOnPlate(const Box& box, int x, int y, double depth) {
    const Box cell = Box::OfCell(x, y);
    const float plate = cell.top + kPlateTop;
    return box.OverlapsHorizontally(cell) && box.bottom > plate && ToDouble(box.top) < ToDouble(plate) + depth;
}

bool PlateReactsTo(int style, int user) {
    if (style == kEnemyPlate) {
        return user != SwitchUser::Player && user != SwitchUser::MovingProjectile;
    }
    return user == SwitchUser::Player || style < kFirstPlayerPlate || style > kSingleUsePlate;
}

/// A pad is sensitive on the side by which it is mounted: the floor, the ceiling, the left or the right wall.
Box SensitivePartOfPad(int x, int y, Tile tile) {
    constexpr Array<Rectangle, 4> kParts{Rectangle(0, 6, 16, 10), Rectangle(0, 0, 16, 10), Rectangle(0, 0, 10, 16),
                                         Rectangle(6, 0, 10, 16)};
    const int facing = tile.frameX() / kPadFrameWidth;
    if (!kParts.IndexInRange(facing)) {
        return {Vector2(), 0, 0};
    }
    const Rectangle part = kParts[facing];
    return {{x * 16.0f + part.X, y * 16.0f + part.Y}, part.Width, part.Height};
}

void Trip(int x, int y) {
    Wiring::HitSwitch(x, y);
    Send(NetMessage::SwitchHit{.cell = {x, y}});
}

void PressPlate(int x, int y, int style, int user) {
    if (user == SwitchUser::Player) {
        // The server has to know where the player stands before it runs the wiring, which may teleport them.
        NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, Main::myPlayer());
    }
    Trip(x, y);
    if (style == kSingleUsePlate) {
        KillTileAndReport(x, y);
    }
}

bool CanBeSetOff(int type) {
    return IsAnyOf(type, {TileID::PressurePlates, TileID::LandMine, TileID::ProjectilePressurePad, TileID::GeyserTrap});
}

/// True if the cell is a plate or a pad and it fired.
bool Touch(int x, int y, const Box& box, const Box& oldBox, int user) {
    const Tile tile = Main::tile(x, y);
    const bool reaches = IsOnPlate(box, x, y, 4.01);
    const bool stepsOn = reaches && !IsOnPlate(oldBox, x, y, 16.01);
    switch (tile.type()) {
    case TileID::PressurePlates:
        if (const int style = tile.frameY() / kPlateFrameHeight; stepsOn && PlateReactsTo(style, user)) {
            PressPlate(x, y, style, user);
            return true;
        }
        return false;
    case TileID::LandMine:
        if (reaches) {
            WorldGen::ExplodeMine(x, y, /*fromWiring=*/false);
        }
        return false;
    case TileID::ProjectilePressurePad:
        if (const Box pad = SensitivePartOfPad(x, y, tile);
            user == SwitchUser::MovingProjectile && box.Touches(pad) && !oldBox.Touches(pad)) {
            Trip(x, y);
            return true;
        }
        return false;
    case TileID::GeyserTrap:
        if (user == SwitchUser::Player && stepsOn) {
            Trip(x, y);
        }
        return false;
    default:
        return false;
    }
}

} // namespace

bool SwitchTiles(Vector2 Position, int Width, int Height, Vector2 oldPosition, int objType) {
    const Box box(Position, Width, Height);
    const Box oldBox(oldPosition, Width, Height);
    const CellWindow window = CellWindow::Touched(box);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (CanBeSetOff(tile.type()) && tile.active() && Touch(x, y, box, oldBox, objType)) {
                return true;
            }
        }
    }
    return false;
}

} // namespace sod::Collision
