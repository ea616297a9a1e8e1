/*
 * Evaluates a condition on one cell or over a box, with the concrete tests supplying CheckValidity
 * and IsValid combining their answers. Inversion comes last, so Not() negates the answer for the
 * whole box, not for each cell.
 */
#include "game/worldgen/toolkit/Conditions.h"

#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod {

bool GenCondition::IsValid(int x, int y) const {
    if (_areaType == AreaType::None) {
        return CheckValidity(x, y) != InvertResults;
    }
    // Both modes search for one cell that settles the matter: a passing one for Or, a failing one
    // for And. If And finds a failing cell, decided is true and deciding false, so the box fails.
    const bool deciding = _areaType == AreaType::Or;
    const bool decided = Cells::Any(x, y, x + _width - 1, y + _height - 1,
                                    [&](int i, int j) { return CheckValidity(i, j) == deciding; });
    return (decided == deciding) != InvertResults;
}

bool Conditions::IsTile::CheckValidity(int x, int y) const {
    return Main::tile(x, y).active() && _types.Contains(Main::tile(x, y).type());
}

bool Conditions::IsSolid::CheckValidity(int x, int y) const {
    return WorldGen::InWorld(x, y, 10) && Main::tile(x, y).active() && Main::tileSolid[Main::tile(x, y).type()];
}

bool Conditions::HasLava::CheckValidity(int x, int y) const {
    return Main::tile(x, y).liquid() > 0 && Main::tile(x, y).lava();
}

bool Conditions::MysticSnake::CheckValidity(int x, int y) const {
    const Tile tile = Main::tile(x, y);
    return tile.active() && !Main::tileCut[tile.type()] && tile.type() != TileID::MysticSnakeRope;
}

} // namespace sod
