#pragma once

namespace sod::WorldGen {

/// Derives the pixel bounds and the section counts from the size in tiles.
void setWorldSize();
/// 0 for a small world, 1 for a medium one and 2 for anything larger.
int GetWorldSize();
/// Allocates the tile store, the section table and the map for the world's size.
void SetWorldSizeOnMainThread();
/// Ends what befalls the current world, once it has been saved: the menus have a sky of their own.
void ClearEvents();
/// Forgets everything about the current world. On a worker it waits for the main thread.
void clearWorld();

} // namespace sod::WorldGen
