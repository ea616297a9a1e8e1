#pragma once

namespace sod {

class LightMap;
class NPC;
class SpriteBatch;

namespace Main {

/// Lists the creatures that are also drawn at other points of the frame than the two layers.
void CacheNPCDraws();
/// One of the two layers. A creature whose drawing fails is removed.
void DrawNPCs(bool behindTiles = false);
void DrawCachedNPCs(const List<int>& npcCache, bool behindTiles);
/// The wall of flesh with its tongues and ropes. The three that follow are its parts.
void DrawWoF();
void DrawWOFTongueToPlayer(int i);
void DrawWOFRopeToTheHungry(int i);
void DrawWOFBody();
/// Moves its picture on by a tick.
void AnimateWOFBody();

void DrawNPC(int iNPCIndex, bool behindTiles, const LightMap* lightMap, Rectangle lightRegion);
/// Puts a town resident's own look into the texture slot that its type shares.
void DrawNPCCheckAlt(const NPC& n);

/// Draws one creature of the world into a batch that has been begun.
void DrawNPCDirect(SpriteBatch& mySpriteBatch, NPC& rCurrentNPC, bool behindTiles, Vector2 screenPos,
                   const LightMap* lightMap, Rectangle lightRegion);
/// The same for the bestiary and the credits, which have no light map.
void DrawNPCDirect(SpriteBatch& mySpriteBatch, NPC& rCurrentNPC, bool behindTiles, Vector2 screenPos);

} // namespace Main

} // namespace sod
