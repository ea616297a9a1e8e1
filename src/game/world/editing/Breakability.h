#pragma once

namespace sod::WorldGen {

enum class SpecialKillTileContext { None, MowingTheGrass };

/// Whether a tool may choose the tile as its target.
bool CanKillTile(int i, int j);
bool CanKillTile(int i, int j, SpecialKillTileContext context);
/// `blockDamaged` tells that a refused hit still cracks the tile.
bool CanKillTile(int i, int j, bool& blockDamaged);
/// Whether that is an altar which strikes back at any tool, as all do until hard mode.
bool IsCursedAltar(int x, int y);

// The answers of CheckTileBreakability.
inline constexpr int kTileBreakable = 0;
inline constexpr int kTileDamageOnly = 1;
inline constexpr int kTileUnbreakable = 2;

/// What a hit on the tile may do, given what stands on it and beside it.
int CheckTileBreakability(int x, int y);
/// Whether the tile is a container with something in it. A client leaves that to its host.
bool HoldsItems(int x, int y);
/// The same of a tile that is being broken. An empty chest loses its record by being asked.
bool CheckTileBreakability2_ShouldTileSurvive(int x, int y);

} // namespace sod::WorldGen
