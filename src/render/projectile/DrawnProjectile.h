#pragma once

#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/projectile/ArmPosition.h"
#include "render/projectile/Sprite.h"

namespace sod::ProjectileDrawing {

/// A projectile on its way through one draw: its light and placement, and the sprites that the paths start from.
struct DrawnProjectile {
    Projectile& projectile;
    Color projLightColor{};
    int drawOffsetX = 0;
    float drawOriginX = 0;
    /// A positive value raises the sprite.
    int drawOriginOffsetY = 0;
    SpriteEffects drawEffects{};
    /// Where the fishing line begins, when there is one.
    Vector2 poleTip{};

    explicit DrawnProjectile(Projectile& drawn);

    const Asset<Texture2D>& texture() const;
    /// The current frame of a vertical sheet.
    Rectangle frame() const;

    /// The part of the texture with its middle on the middle of the hitbox.
    Sprite Centred(Rectangle source) const;
    /// The part of the texture with the hitbox at its top, shifted by the type's offsets.
    Sprite Placed(Rectangle source) const;
    /// How far a sprite must move to stand where the projectile was some steps ago.
    Vector2 BackTo(int age) const { return projectile.oldPos[age] - projectile.position; }
};

Player& OwnerOf(const Projectile& projectile);

/// Where tethers end, and where a hidden projectile takes its light.
Vector2 HandOf(const Player& owner);

// The sprite paths, one of which finishes each draw.
void DrawStandardPath(DrawnProjectile& drawn);
void DrawWholeTexturePath(DrawnProjectile& drawn);
/// The frame-animated or the single-frame path, as the sheet asks.
void DrawGeneralPath(DrawnProjectile& drawn);
void DrawMinionSheet(DrawnProjectile& drawn);
void DrawDashingTwin(DrawnProjectile& drawn);
void DrawSharkBolt(DrawnProjectile& drawn);
void DrawCentredFramedPath(DrawnProjectile& drawn);
void DrawSegmentedBeam(DrawnProjectile& drawn);
void DrawStretchedRay(DrawnProjectile& drawn);
void DrawHeldWeapon(DrawnProjectile& drawn);
void DrawEchoes(DrawnProjectile& drawn);
void DrawStarTrail(DrawnProjectile& drawn);
void DrawCloakStar(DrawnProjectile& drawn);
void DrawWireKite(DrawnProjectile& drawn);
void DrawColumnOrRing(DrawnProjectile& drawn);
void DrawSiegeEffect(DrawnProjectile& drawn);
void DrawDrillBeam(DrawnProjectile& drawn);
void DrawLightningArc(DrawnProjectile& drawn);
void DrawFlameJet(DrawnProjectile& drawn);
void DrawLightningTrail(DrawnProjectile& drawn);

// The lines that hang off the paths above.
void DrawRainbowRibbon(DrawnProjectile& drawn);
void DrawMarkerBeam(DrawnProjectile& drawn, Color color);
void DrawMountLaser(DrawnProjectile& drawn);

} // namespace sod::ProjectileDrawing
