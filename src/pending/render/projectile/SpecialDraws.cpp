/*
 * One drawing routine per special projectile look. The spear routine builds a DrawnProjectile and
 * draws it, while the others take their projectile by reference and use none of its data. They
 * return nothing, so a caller cannot learn from them whether something was drawn.
 */
#include "render/projectile/SpecialDraws.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod {

void Main::DrawWhip(Projectile&) {
    Pending();
}

void Main::DrawKite(Projectile&) {
    Pending();
}

void Main::DrawMultisegmentPet(Projectile&) {
    Pending();
}

void Main::DrawContinuousTrail(Projectile&) {
    Pending();
}

void Main::DrawTwinsPet(Projectile&) {
    Pending();
}

void Main::DrawProj_CoolWhipMinion(Projectile&) {
    Pending();
}

// The colour and sprite effects are unnamed references, so they are neither read nor written, and
// a caller's tint or flip does not influence this draw.
void Main::DrawProj_Spear(Projectile& projectile, Color&, SpriteEffects&) {
    Pending();
    // The wrapper is const and local, so it lasts for this one draw and must not outlive the
    // projectile it was built from.
    const ProjectileDrawing::DrawnProjectile drawn(projectile);
    // The current frame is asked from the wrapper and handed back to Centred(), then the result is
    // drawn at once.
    drawn.Centred(drawn.frame()).Draw();
}

void Main::DrawProj_LightsBane(Projectile&) {
    Pending();
}

void Main::DrawProj_NightsEdge(Projectile&) {
    Pending();
}

void Main::DrawProj_TrueNightsEdge(Projectile&) {
    Pending();
}

void Main::DrawProj_Excalibur(Projectile&) {
    Pending();
}

void Main::DrawProj_TrueExcalibur(Projectile&) {
    Pending();
}

void Main::DrawProj_HavenBlade2(Projectile&) {
    Pending();
}

void Main::DrawProj_HavenBlade2Shot(Projectile&) {
    Pending();
}

void Main::DrawProj_TheHorsemansBlade(Projectile&) {
    Pending();
}

void Main::DrawProj_FairyQueenLance(Projectile&) {
    Pending();
}

void Main::DrawProj_FairyQueenRangedItemShot(Projectile&) {
    Pending();
}

// The extra float is ignored, so differing values give the same outcome.
void Main::DrawProj_EmpressBlade(Projectile&, float) {
    Pending();
}

void Main::DrawMurderAurora(Projectile&) {
    Pending();
}

} // namespace sod
