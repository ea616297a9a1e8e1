/*
 * Projectile drawing by index, by cached list and by direct reference, with two sorting steps. No
 * list is filled, reordered or walked here.
 */
#include "render/projectile/DrawProjectiles.h"

namespace sod {

void Main::CacheProjDraws() {
    Pending();
}

void Main::DrawProj(int) {
    Pending();
}

void Main::DrawProjectiles() {
    Pending();
}

// The list is const, so drawing cannot change which projectiles are cached.
void Main::DrawCachedProjs(const List<int>&, bool) {
    Pending();
}

void Main::DrawSuperSpecialProjectiles(const List<int>&, bool) {
    Pending();
}

// Takes a mutable list but leaves its order and length unchanged.
void Main::SortBabyBirdProjectiles(List<int>&) {
    Pending();
}

void Main::SortStardustDragonProjectiles(List<int>&) {
    Pending();
}

// Works on a projectile reference, where DrawProj() takes an int.
void Main::DrawProjDirect(Projectile&) {
    Pending();
}

} // namespace sod
