#pragma once

namespace sod {

class Projectile;

namespace Main {
void DrawProjDirect(Projectile& projectile);
void CacheProjDraws();
void DrawProjectiles();
bool IsProjInView(const Projectile& shot);
/// Draws one projectile into the open main batch, if it is in view.
void DrawProj(int index);
void DrawCachedProjs(const List<int>& projCache, bool startSpriteBatch = true);
void DrawSuperSpecialProjectiles(const List<int>& projCache, bool startSpriteBatch = true);
void SortBabyBirdProjectiles(List<int>& list);
void SortStardustDragonProjectiles(List<int>& list);
} // namespace Main

} // namespace sod
