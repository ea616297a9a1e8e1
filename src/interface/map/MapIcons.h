// Icons that the map draws by itself: heads, death markers and the local player's own places. Also used by player
// lists. All draw to the main batch, which must be begun.
#pragma once

#include "base/core/Array.h"
#include "content/localization/LocalizedText.h"
#include "framework/graphics/SpriteEffects.h"

namespace sod {

class Player;
class SpriteBatch;
class Texture2D;
class Tile;

namespace Main {

/// A sprite with a dark ring and a light one around it, as strong as `color` is opaque. Leaves the batch in immediate
/// mode.
void DrawWithOutlines(Texture2D* tex, Vector2 position, std::optional<Rectangle> rect, Color color, float rotation,
                      Vector2 origin, float scale, SpriteEffects effects);
/// `alpha` is from 0 to 255, `npcID` an entry of `TextureAssets::NpcHead` or `NpcHeadBoss`.
void DrawNPCHeadFriendly(float alpha, float headScale, SpriteEffects dir, int npcID, float x, float y);
void DrawNPCHeadBoss(float alpha, float headScale, float rotation, SpriteEffects effects, int npcID, float x, float y);
/// The colour of the player's team; transparent for one whom the local player may not make out.
Color GetPlayerHeadBordersColor(const Player& plr);

/// Marks where the player last died, on a map that shows tile (left, top) at (X, Y). True when the pointer is on it.
bool DrawPlayerDeathMarker(float X, float Y, float scale, float left, float top, float headScale, const Player& dead);

/// The local player's portals and last golf ball. Tile `mapTopLeft` lies at `mapX2Y2AndOff`; icons outside `mapRect`
/// are left out.
void DrawMiscMapIcons(SpriteBatch& spriteBatch, Vector2 mapTopLeft, Vector2 mapX2Y2AndOff,
                      std::optional<Rectangle> mapRect, float mapScale, float drawScale, std::string& mouseTextString);

/// The kind of the chest through a cell, and its name if it has one.
std::string DrawMap_FindChestName(std::span<const LocalizedText> chestNames, Tile chestTile, int x, int y,
                                  int fullTileWidth);

} // namespace Main

/// The name of a style, or of the first one where a frame shows none of them.
const std::string& StyleName(std::span<const LocalizedText> names, int style);

} // namespace sod
