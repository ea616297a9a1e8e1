// Bringing a world that has just been read up to date.
#pragma once

namespace sod::WorldFile {

/// If any of the four early ores is unknown, takes the more common one of each pair.
void CheckSavedOreTiers();
/// Turns mannequins and weapon racks that kept their items in their frames into tile entities.
void ConvertOldTileEntities();
/// Removes the tiles that only last while their maker is about.
void ClearTempTiles();
/// Marks every cell as loaded.
void ReregisterTiles();
/// Turns what was once a paint into the glowing coating.
void ConvertIlluminantPaintToNewField();
/// Sanitises every item in chests and tile entities.
void FixAgainstExploits();
/// Gives every dresser its storage.
void FixDresserChests();
/// Moves chandelier frames to their place in a sheet with columns of 37 styles.
void RepairChandelierFrames();

} // namespace sod::WorldFile
