#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {

void DrawCentredFramedPath(DrawnProjectile& drawn) {
    Pending();
    drawn.Centred(drawn.frame()).Draw();
}

void DrawSiegeEffect(DrawnProjectile&) {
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
