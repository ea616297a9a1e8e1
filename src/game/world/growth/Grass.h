#pragma once

#include "content/ids/TileID.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Turns an exposed tile of type `dirt` into `grass`. With `repeat` it floods on through the neighbours.
void SpreadGrass(int i, int j, int dirt = TileID::Dirt, int grass = TileID::Grass, bool repeat = true,
                 TileColorCache color = {});
/// One random update of a grass tile, which sprouts plants and spreads over [minI, maxI) by [minJ, maxJ).
void UpdateWorld_GrassGrowth(int i, int j, int minI, int maxI, int minJ, int maxJ, bool underground);
/// The moss that `thisType` puts on stone or on gray brick; 0 when it is no moss.
int MossConversion(int thisType, int otherType);
/// Lets an infected desert cell infect one sand wall nearby.
void SpreadDesertWalls(int wallDist, int i, int j);
/// Now and then hangs a cobweb in an empty cell near a block.
void GrowWeb(int i, int j);

} // namespace sod::WorldGen
