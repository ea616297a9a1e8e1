// Recolours one kind of structure all over the world.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

void PaintTheDungeon(int tilePaintColor, int wallPaintColor);
void PaintTheLivingTrees(int livingTreePaintColor, int livingTreeWallPaintColor);
void PaintTheTemple(int tilePaintColor, int wallPaintColor);
void PaintTheClouds(int tilePaintColor, int wallPaintColor);
/// The walls take the same colour.
void PaintTheSand(int tilePaintColor);
void PaintThePyramids(int tilePaintColor, int wallPaintColor);
void PaintThePurityGrass(int tilePaintColor, int wallPaintColor);
/// Gives neighbouring trees consecutive colours.
void PaintTheTrees();
void PaintTheMushrooms();

/// The cell from which a vine hangs; the cell itself when it is not a vine.
void GetVineTop(int i, int j, int& x, int& y);
/// Whole or cracked.
bool IsDungeonBrick(int type);
/// A temple brick, or a trap set in one.
bool IsTempleBlock(Tile tile);

} // namespace sod::WorldGen
