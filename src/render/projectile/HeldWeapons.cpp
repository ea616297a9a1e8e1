// Weapons that their owner keeps using, drawn in the hand with whatever glows on them.

#include "base/utils/ColorMath.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Item.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Weapons.h"
#include "game/state/Hsl.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/PortalHelper.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/scene/ItemFrames.h"

namespace sod::ProjectileDrawing {
namespace {

// Under premultiplied alpha, a colour with zero alpha adds to what lies beneath it, while one with
// half alpha also covers about half of it.
constexpr Color kGlow{255, 255, 255, 0};
constexpr Color kHalfGlow{255, 255, 255, 127};

// The weapon's sprite as DrawHeldWeapon finally placed it, for the overlays to copy. It refers to
// weapon and owner without owning them, so it must not outlive the draw.
struct HeldSprite {
    Projectile& weapon;
    const Player& owner;
    Sprite sprite;
    /// How much of it a hidden owner shows.
    float visibility = 1;

    // The body is dimmed through its light colour, but a glow ignores light and so needs the
    // visibility applied here.
    void DrawGlow(int mask, Color color) const {
        sprite.From(TextureAssets::GlowMask[mask]).Tinted(color * visibility).Draw();
    }
};

/// Under reversed gravity some are mirrored outright, whichever way they were drawn before.
SpriteEffects EffectsOf(const Projectile& weapon, const Player& owner, SpriteEffects upright) {
    if (owner.gravDir != -1) {
        return upright;
    }
    const bool right = owner.direction == 1;
    switch (weapon.type) {
    case ProjectileID::VortexBeater:
    case ProjectileID::Celeb2Weapon:
        // These two are turned over, and also mirrored when the owner faces left; the incoming
        // effects are dropped.
        return right ? SpriteEffects::FlipVertically : SpriteEffects::FlipVertically | SpriteEffects::FlipHorizontally;
    case ProjectileID::LaserMachinegun:
    case ProjectileID::PortalGun:
        return right ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    case ProjectileID::SiegePhoenixBow:
        // The bow keeps its sideways mirroring and is only turned over as well.
        return upright | SpriteEffects::FlipVertically;
    default:
        return upright;
    }
}

/// Stealth dims ranged weapons; that of the vortex also tints them.
float Hide(const Player& owner, Color& light) {
    if (!owner.HeldItem().ranged || !(owner.shroomiteStealth || owner.setVortex)) {
        return 1;
    }
    // The floor keeps a trace of the weapon in sight even at a stealth of 0.
    const float visibility = Max(owner.stealth, 0.03f);
    if (owner.shroomiteStealth) {
        light = light * visibility;
    }
    if (owner.setVortex) {
        // The more hidden, the further white shifts to a dark blue-green. A visibility of 0.5
        // gives (0.5, 0.56, 0.58, 0.5); at 1 the light stays as it was.
        const Vector4 tint = Vector4::Lerp(Vector4(1, 1, 1, 1), Vector4(0, 0.12f, 0.16f, 0), 1 - visibility);
        light = Utils::MultiplyRGBA(light, Color(tint));
    }
    return visibility;
}

void DrawCannonGlow(const HeldSprite& held) {
    const Projectile& cannon = held.weapon;
    Sprite glow = held.sprite.From(TextureAssets::GlowMask[GlowMaskID::ChargedBlasterCannon]);
    // True when the rotation lies outside 0 to pi. Less the quarter turn taken off below, that is
    // an aim to the left, where the mask would otherwise be upside down. A rotation of pi / 2 is
    // an aim straight right and needs no flip.
    if (Abs(cannon.rotation - MathHelper::PiOver2) > MathHelper::PiOver2) {
        glow.effects = glow.effects | SpriteEffects::FlipVertically;
    }
    glow.Tinted(kGlow).TurnedTo(cannon.rotation - MathHelper::PiOver2).Draw();

    // The beam lies over the cannon.
    const int beam = ToInt(HeldView{cannon}.beamSlot());
    // The slot is a stored number, so its range is checked before indexing, and its type in case
    // another projectile now occupies it.
    if (HeldView{cannon}.age() > 180 && beam >= 0 && beam < Main::maxProjectiles &&
        Main::projectile[beam].type == ProjectileID::ChargedBlasterLaser) {
        Main::DrawProj(beam);
    }
}

void DrawPhantasmFlash(const HeldSprite& held) {
    const int ticksLeft = ToInt(HeldView{held.weapon}.flashTicks());
    if (ticksLeft <= 0) {
        return;
    }
    const auto& sheet = TextureAssets::Extra[ExtrasID::PhantasmMuzzle];
    const bool mirrored = HasFlag(held.sprite.effects, SpriteEffects::FlipHorizontally);
    // Six ticks left show row 0 and one tick left shows row 5, so the count must not exceed the
    // six rows. The pivot is the edge nearest the bow, which is the right one when mirrored, so
    // the flash extends forward.
    held.sprite.From(sheet)
        .Showing(Utils::Frame(sheet, 1, 6, 0, 6 - ticksLeft))
        .Pivoted({mirrored ? ToFloat(Utils::Width(sheet)) : 0.0f, held.sprite.origin.Y - 2})
        .Moved(held.weapon.velocity.SafeNormalize(Vector2::Zero) * 2)
        .Tinted(kHalfGlow * held.visibility)
        .Draw();
}

/// Its outline pulses as it gathers light, and then stays wide.
void DrawPrismHalo(const HeldSprite& held) {
    const float age = HeldView{held.weapon}.age();
    // The radius swings between 4 and 0 every 30 ticks: 4 at age 0, 0 at 15, 4 at 30. At 120 the
    // swing is back at 4, so it passes into the fixed radius without a jump.
    const float radius = age > 120 ? 4 : 2 + 2 * std::cos(age / 30 * MathHelper::TwoPi);
    held.sprite.Tinted(Utils::MultiplyRGBA(held.sprite.color, kGlow) * 0.03f).DrawRing(4, {0.0f, radius});
}

void DrawRainbow(const HeldSprite& held, const DrawnProjectile& drawn) {
    // The hue runs once round in 90 ticks; an age of 45 gives 0.5.
    Color color = Main::hslToRgb(std::fmod(HeldView{held.weapon}.age() / 90, 1.0f), 1, 0.5f);
    color.A = 120;
    Rectangle part = held.sprite.source;
    part.Y = held.weapon.frame * part.Height;
    // Goes back to the projectile's own sheet, since the body of this weapon was drawn from the
    // item's picture. The row is chosen by hand because that picture's source starts at 0.
    held.sprite.From(drawn.texture()).Showing(part).Tinted(color * held.visibility).Draw();
}

void DrawOverlay(const HeldSprite& held, const DrawnProjectile& drawn) {
    const Projectile& weapon = held.weapon;
    switch (weapon.type) {
    case ProjectileID::LaserMachinegun:
        held.DrawGlow(GlowMaskID::LaserMachinegun, kGlow);
        break;
    case ProjectileID::ChargedBlasterCannon:
        DrawCannonGlow(held);
        break;
    case ProjectileID::PortalGun: {
        const Color portal = PortalHelper::GetPortalColor(weapon.owner, ToInt(HeldView{weapon}.portal()));
        held.sprite.From(TextureAssets::GlowMask[GlowMaskID::PortalGunProj]).Tinted({portal, 70}).Draw();
        break;
    }
    case ProjectileID::VortexBeater:
        held.DrawGlow(GlowMaskID::VortexBeaterProj, kHalfGlow);
        break;
    case ProjectileID::Phantasm:
        held.DrawGlow(GlowMaskID::Phantasm, kHalfGlow);
        DrawPhantasmFlash(held);
        break;
    case ProjectileID::LastPrism:
        DrawPrismHalo(held);
        break;
    case ProjectileID::Celeb2Weapon:
        DrawRainbow(held, drawn);
        break;
    default:
        break;
    }
}

} // namespace

void DrawHeldWeapon(DrawnProjectile& drawn) {
    Projectile& weapon = drawn.projectile;
    const Player& owner = OwnerOf(weapon);
    // A copy, because Hide changes it and the drawn projectile's own light should stay as it is.
    Color light = drawn.projLightColor;
    const float visibility = Hide(owner, light);

    HeldSprite held{weapon, owner, drawn.Centred(drawn.frame()), visibility};
    if (weapon.type == ProjectileID::Celeb2Weapon) {
        Main::LoadItem(ItemID::Celeb2);
        const auto& item = TextureAssets::Item[ItemID::Celeb2];
        // The body comes from the item's picture, but with the height of one projectile frame,
        // which DrawRainbow later uses to find its row.
        held.sprite = held.sprite.From(item).CentredOn({0, 0, Utils::Width(item), drawn.frame().Height});
    }
    if (weapon.type == ProjectileID::Phantasm || weapon.type == ProjectileID::SiegePhoenixBow) {
        const Vector2 way = weapon.velocity.SafeNormalize(Vector2::Zero);
        // The aim is handed to BowLift with its vertical part turned by gravity, while the shift
        // itself follows the real aim.
        held.sprite.position += way * Main::BowLift(way * Vector2(1, owner.gravDir));
    }
    if (weapon.type == ProjectileID::ChargedBlasterCannon) {
        // Above the hand, which turns about the shoulder.
        const Vector2 shoulder = owner.MountedCenter() + Vector2(-2 * owner.direction, owner.gfxOffY);
        // Replaces the position instead of shifting it: 20 pixels along the aim from a point 2
        // pixels behind the owner's centre.
        held.sprite.position = ToScreen(shoulder + weapon.velocity.SafeNormalize(Vector2::Zero) * 20);
    }
    // Rounded after the last move, and before the overlays copy the sprite, so that body and glows
    // share the same whole pixel.
    held.sprite.position = held.sprite.position.Floor();
    held.sprite.color = weapon.GetAlpha(light);
    // Colour and effects must be set before drawing and before DrawOverlay, whose layers start
    // from this sprite.
    held.sprite.effects = EffectsOf(weapon, owner, drawn.drawEffects);
    held.sprite.Draw();
    DrawOverlay(held, drawn);
}

} // namespace sod::ProjectileDrawing
