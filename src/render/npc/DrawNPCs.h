#pragma once

namespace sod {

namespace Main {
void CacheNPCDraws();
void DrawNPCs(bool behindTiles = false);
void DrawCachedNPCs(const List<int>& npcCache, bool behindTiles);
void DrawWoF();
} // namespace Main

} // namespace sod
