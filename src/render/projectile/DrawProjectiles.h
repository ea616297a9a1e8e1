#pragma once

namespace sod {

class Projectile;

namespace Main {
void DrawProjDirect(Projectile& projectile);
void CacheProjDraws();
void DrawProjectiles();
void DrawCachedProjs(const List<int>& projCache, bool startSpriteBatch = true);
void DrawSuperSpecialProjectiles(const List<int>& projCache, bool startSpriteBatch = true);
void SortBabyBirdProjectiles(List<int>& list);
void SortStardustDragonProjectiles(List<int>& list);
} // namespace Main

} // namespace sod
