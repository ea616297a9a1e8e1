#pragma once

namespace sod::WorldGen {

/// Chooses a few kinds of gem and lines the cave with them.
void gemCave(int x, int y);
/// One of the current cave's gems, from 0 for amethyst to 5 for diamond.
int randGem();
/// Stone, or now and then one of the current cave's gems.
int randGemTile();

/// Chooses the glowing moss and, unless `justNeon`, a plain one for each third of the world.
void randMoss(bool justNeon = false);
/// Makes the moss of that column's third the current one.
void setMoss(int x, int y);
void neonMossBiome(int i, int j, int maxY);

} // namespace sod::WorldGen
