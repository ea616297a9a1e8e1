#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {

void DrawCentredFramedPath(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawHeldWeapon(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawEchoes(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawStarTrail(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawCloakStar(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawStretchedRay(DrawnProjectile&) {
    Pending();
}

void DrawWireKite(DrawnProjectile&) {
    Pending();
}

void DrawColumnOrRing(DrawnProjectile&) {
    Pending();
}

void DrawSiegeEffect(DrawnProjectile&) {
    Pending();
}

void DrawDrillBeam(DrawnProjectile&) {
    Pending();
}

void DrawFlameJet(DrawnProjectile&) {
    Pending();
}

void DrawLightningTrail(DrawnProjectile&) {
    Pending();
}

void DrawRainbowRibbon(DrawnProjectile&) {
    Pending();
}

void DrawMountLaser(DrawnProjectile&) {
    Pending();
}

void DrawMarkerBeam(DrawnProjectile&, Color) {
    Pending();
}

} // namespace sod::ProjectileDrawing
