// Spears, with a glint that runs out to the point of a long thrust.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

Color GlintOf(int type) {
    switch (type) {
    case ProjectileID::DarkLance:
        return {180, 80, 255, 0};
    case ProjectileID::Gungnir:
        return {255, 220, 80, 0};
    case ProjectileID::TheRottedFork:
        return {255, 50, 30, 15};
    case ProjectileID::NorthPoleWeapon:
        return {80, 140, 255, 0};
    default:
        return Color(255, 255, 255, 0) * 0.5f;
    }
}

/// The pictures point to the upper left.
Sprite LaidAlongThrust(const DrawnProjectile& drawn) {
    const Projectile& spear = drawn.projectile;
    const Player& owner = OwnerOf(spear);
    Sprite sprite = drawn.Centred(Utils::Frame(drawn.texture()));
    const auto hold = [&](SpriteEffects effects, Vector2 end, float turn) {
        sprite.effects = effects;
        sprite.origin = sprite.source.Size() * end;
        sprite.rotation += turn;
    };
    sprite.rotation = spear.velocity.ToRotation() + 2.355f;
    hold(SpriteEffects::None, {0, 0}, 0);
    if (owner.direction >= 1) {
        hold(SpriteEffects::FlipHorizontally, {1, 0}, -MathHelper::PiOver2);
    }
    if (owner.gravDir == -1 && spear.direction == -1) {
        hold(SpriteEffects::FlipVertically, {0, 1}, MathHelper::PiOver2);
    } else if (owner.gravDir == -1 && spear.direction == 1) {
        hold(SpriteEffects::FlipHorizontally | SpriteEffects::FlipVertically, {1, 1}, -MathHelper::PiOver2);
    }
    return sprite;
}

void DrawGlint(const Projectile& spear, const Sprite& sprite, Rectangle reach) {
    const Player& owner = OwnerOf(spear);
    const float ratio = reach.Size().Length() / spear.Size().Length();
    const float full = ToFloat(owner.itemAnimationMax);
    const float progress = Utils::Remap(ToFloat(owner.itemAnimation), full, full / 3, 0, 1);
    const float fade = Utils::Remap(progress, 0, 0.3f, 0, 1) * Utils::Remap(progress, 0.3f, 1, 1, 0);
    const float strength = 1 - (1 - fade) * (1 - fade);

    const Vector2 hand = ToScreen(owner.RotatedRelativePoint(owner.MountedCenter(), false, false));
    const Vector2 butt = sprite.position;
    const Vector2 tip = ToScreen(reach.Center().ToVector2()) + Vector2(0, spear.gfxOffY);
    const float turn = spear.spriteDirection * (MathHelper::PiOver4 + (owner.gravDir < 0 ? MathHelper::PiOver2 : 0));
    const Sprite glint = sprite.WholeOf(TextureAssets::Extra[ExtrasID::SharpTears])
                             .TurnedTo(sprite.rotation - turn)
                             .Tinted(GlintOf(spear.type) * strength);
    const auto draw = [&](Vector2 place, Vector2 size, float brightness = 1) {
        glint.At(place).Faded(brightness).AtScale(size * (ratio * spear.scale)).Draw();
    };
    draw((tip + butt) / 2, {ratio * strength, ratio});
    draw(butt, {ratio * strength, ratio * 1.5f});
    const Vector2 flash(ratio * strength * strength, ratio * 2 * strength);
    constexpr Vector2 kLower{0, 2};
    draw(Vector2::Lerp(hand, butt, progress * 1.5f - 0.5f) + kLower, flash);
    for (int i = 4; i < 10; i++) {
        const float along = i / 10.0f;
        draw(Vector2::Lerp(hand, tip, along + 0.2f) + kLower, flash, 0.75f * along);
    }
}

} // namespace

void Main::DrawProj_Spear(Projectile& projectile, Color& projectileColor, SpriteEffects& effects) {
    const DrawnProjectile drawn(projectile);
    const Sprite sprite = LaidAlongThrust(drawn);
    if (Rectangle reach; projectile.AI_019_Spears_GetExtensionHitbox(reach)) {
        DrawGlint(projectile, sprite, reach);
    }
    sprite.Tinted(projectile.GetAlpha(projectileColor)).Draw();
    effects = sprite.effects;
}

} // namespace sod
