#pragma once

#include "game/saves/legacy/ConsoleEdition.h"

namespace sod {

/// Fills the cleared world from the tile section of a file of an earlier console or Switch release.
void LoadConsoleTiles(BinaryReader& reader, const List<bool>& importance, int release, ConsoleEdition edition);
/// Moves the chandeliers of a Switch world from one column of styles into as many as they fill today.
void MoveChandeliers();
/// Brings the items that mannequins and weapon racks kept in their frames up to date.
void CleanItemsStoredInTiles(ConsoleEdition edition);

} // namespace sod
