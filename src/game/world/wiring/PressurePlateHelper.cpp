#include "game/world/wiring/PressurePlateHelper.h"

#include "base/core/ScopeGuard.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/Switches.h"
#include "game/world/wiring/Wiring.h"

namespace sod::PressurePlateHelper {
namespace {

/// The part of a plate's cell that feels a foot.
constexpr Rectangle pressurePlateBounds(0, 6, 16, 10);

Array<Vector2, Main::maxPlayers> PlayerLastPosition;

void PokeLocation(Point location) {
    if (Main::LogicHost()) {
        // Or a plate on a teleporter would send whoever arrives straight back.
        const ScopedValue<bool> block(Wiring::blockPlayerTeleportationForOneIteration, true);
        Wiring::HitSwitch(location.X, location.Y);
        Send(NetMessage::SwitchHit{.cell = location});
    }
}

void MoveInto(Point location, int player) {
    const bool isFirst = !PressurePlatesPressed.ContainsKey(location);
    PressurePlatesPressed[location][player] = true;
    if (isFirst) {
        PokeLocation(location);
    }
}

void MoveAwayFrom(Point location, int player) {
    if (auto* standing = PressurePlatesPressed.Find(location)) {
        (*standing)[player] = false;
        if (!standing->Contains(true)) {
            DestroyPlate(location);
        }
    }
}

void UpdatePlatePosition(Point location, int player, bool onIt) {
    if (onIt) {
        MoveInto(location, player);
    } else {
        MoveAwayFrom(location, player);
    }
}

List<Point> PlatesUnder(Vector2 position, Vector2 size) {
    List<Point> cells;
    Collision::GetTilesIn(position + Vector2(1, 1), position + size - Vector2(2, 2), cells);
    cells.RemoveAll([](Point cell) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        return !tile.active() || tile.type() != TileID::WeightedPressurePlate;
    });
    return cells;
}

bool Touches(Rectangle body, Point plate) {
    Rectangle area = pressurePlateBounds;
    area.Offset(plate.X * kTileSize, plate.Y * kTileSize);
    return body.Intersects(area);
}

} // namespace

void UpdatePlayerPosition(Player& player) {
    // The slot after the last holds a stand-in, such as a server's own player.
    if (player.whoAmI >= Main::maxPlayers) {
        return;
    }

    const Vector2 last = PlayerLastPosition[player.whoAmI];
    const List<Point> tilesOld = PlatesUnder(last, player.Size());
    const List<Point> tilesNew = PlatesUnder(player.position, player.Size());
    Rectangle boxNew = player.Hitbox();
    boxNew.Inflate(-1, -1);
    const Rectangle boxOld(ToInt(last.X), ToInt(last.Y), boxNew.Width, boxNew.Height);

    for (const Point plate : tilesOld) {
        if (!Touches(boxNew, plate) && !tilesNew.Contains(plate)) {
            UpdatePlatePosition(plate, player.whoAmI, false);
        }
    }
    for (const Point plate : tilesNew) {
        if (Touches(boxNew, plate) && !(tilesOld.Contains(plate) && Touches(boxOld, plate))) {
            UpdatePlatePosition(plate, player.whoAmI, true);
        }
    }
    PlayerLastPosition[player.whoAmI] = player.position;
}

void DestroyPlate(Point location) {
    if (PressurePlatesPressed.Remove(location)) {
        PokeLocation(location);
    }
}

void ResetPlayer(int player) {
    for (const Point plate : PressurePlatesPressed.Keys()) {
        MoveAwayFrom(plate, player);
    }
}

void Reset() {
    PressurePlatesPressed.Clear();
    PlayerLastPosition.Fill({});
}

void Update() {
    if (!NeedsFirstUpdate) {
        return;
    }
    for (const Point plate : PressurePlatesPressed.Keys()) {
        PokeLocation(plate);
    }
    PressurePlatesPressed.Clear();
    NeedsFirstUpdate = false;
}

} // namespace sod::PressurePlateHelper
