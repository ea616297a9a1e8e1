#pragma once

// The projectiles that are drawn by a routine of their own, and the ribbons that some trail behind them.

#include "framework/graphics/SpriteEffects.h"
#include "game/projectile/FinalFractalHelper.h"

namespace sod {

class Projectile;

struct FlameLashDrawer {
    void Draw(const Projectile& projectile);
};

struct MagicMissileDrawer {
    void Draw(const Projectile& projectile);
};

struct LightDiscDrawer {
    void Draw(const Projectile& projectile);
};

struct RainbowRodDrawer {
    void Draw(const Projectile& projectile);
};

struct EmpressBladeDrawer {
    Color ColorStart;
    Color ColorEnd;

    void Draw(const Projectile& projectile);
};

namespace Main {

inline FlameLashDrawer flameLashDrawer;
inline MagicMissileDrawer magicMissileDrawer;
inline RainbowRodDrawer rainbowRodDrawer;
inline EmpressBladeDrawer empressBladeDrawer;

void DrawWhip(Projectile& projectile);
void DrawKite(Projectile& projectile);
void DrawMultisegmentPet(Projectile& projectile);
void DrawContinuousTrail(Projectile& projectile);
/// Streaks and flashes that a star leaves under its own sprite.
void DrawProjWithStarryTrail(Projectile& projectile, Color projectileColor);
void DrawTwinsPet(Projectile& projectile);
void DrawProj_CoolWhipMinion(Projectile& projectile);
void DrawProj_Spear(Projectile& projectile, Color& projectileColor, SpriteEffects& effects);

// Swords.
void DrawProj_LightsBane(Projectile& projectile);
void DrawProj_NightsEdge(Projectile& projectile);
void DrawProj_TrueNightsEdge(Projectile& projectile);
void DrawProj_Excalibur(Projectile& projectile);
void DrawProj_TrueExcalibur(Projectile& projectile);
void DrawProj_HavenBlade2(Projectile& projectile);
void DrawProj_HavenBlade2Shot(Projectile& projectile);
void DrawProj_TheHorsemansBlade(Projectile& projectile);

// The empress and her weapons.
void DrawProj_FairyQueenLance(Projectile& projectile);
void DrawProj_FairyQueenRangedItemShot(Projectile& projectile);
void DrawProj_EmpressBlade(Projectile& projectile, float hue);
void DrawProj_PiercingStarlight(Projectile& projectile);
void DrawMurderAurora(Projectile& projectile);
void DrawProj_PrincessWeapon(Projectile& projectile);
void DrawProj_SunDance(Projectile& projectile);
void DrawProj_PelletStorms(Projectile& projectile);

} // namespace Main

} // namespace sod
