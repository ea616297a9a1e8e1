// What changes a tile's light before it is drawn: its own shine, and the player's senses.
#pragma once

namespace sod {

class Player;

/// Whether the danger sense marks the tile.
bool IsTileDangerous(const Player& localPlayer, int sTileHeader, int typeCache, int tileFrameX);

bool ShouldTileShine(int type, int frameX, int frameY);

namespace Main {

/// Brightens a light as the type's shine does.
void shine(Color& newColor, int type);
/// The same as factors, for smooth lighting.
Vector3 shine(int type);

/// Whether biome sight marks the type, and if so in which colour.
bool IsTileBiomeSightable(int type, Color& sightColor);

} // namespace Main

} // namespace sod
