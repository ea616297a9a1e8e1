// Columns and rows of the world as scripts write them: "2105", or "~3" for three past the spawn point's.
#pragma once

#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "playtest/Script.h"

namespace sod::playtest {

inline float ParseCoordinate(std::string_view word, int spawn) {
    const bool relative = word.starts_with('~');
    const std::optional<double> number = ParseNumber(word.substr(relative ? 1 : 0));
    if (!number) {
        throw ScriptFailure(fmt::format("\"{}\" is not a coordinate, such as 10 or ~-2", word));
    }
    return ToFloat(*number + (relative ? spawn : 0));
}

inline float ParseColumn(std::string_view word) {
    return ParseCoordinate(word, Main::spawnTileX());
}

inline float ParseRow(std::string_view word) {
    return ParseCoordinate(word, Main::spawnTileY());
}

/// From the argument at `index` and the one after it.
inline Point CellAt(const Command& command, int index) {
    return {ToInt(ParseColumn(command.Word(index))), ToInt(ParseRow(command.Word(index + 1)))};
}

/// From the arguments at `index` on: X Y [WIDTH] [HEIGHT].
inline Rectangle AreaAt(const Command& command, int index) {
    const Point corner = CellAt(command, index);
    const Rectangle area(corner.X, corner.Y, command.IntOr(index + 2, 1), command.IntOr(index + 3, 1));
    if (!Rectangle(0, 0, Main::maxTilesX, Main::maxTilesY).Contains(area)) {
        throw ScriptFailure("that is outside the world");
    }
    return area;
}

inline Vector2 MiddleOf(Point cell) {
    return Vector2(cell.X, cell.Y) * 16 + Vector2(8, 8);
}

/// The player's feet go on top of the cell.
inline void StandOn(Player& player, int x, int y) {
    player.position = {x * kTileSize + (kTileSize - player.width) / 2, y * kTileSize - player.height};
    player.oldPosition = player.position;
    player.velocity = {};
    player.fallStart = ToInt(player.position.Y) / kTileSize;
}

} // namespace sod::playtest
