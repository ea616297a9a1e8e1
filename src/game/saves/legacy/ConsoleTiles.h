#pragma once

#include "game/saves/legacy/ConsoleEdition.h"

namespace sod {

/// Fills the cleared world from the tile section of a file of an earlier console or Switch release.
void LoadConsoleTiles(BinaryReader& reader, const List<bool>& importance, int release, ConsoleEdition edition);
/// Brings the items that mannequins and weapon racks kept in their frames up to date.
void CleanItemsStoredInTiles(ConsoleEdition edition);

} // namespace sod
