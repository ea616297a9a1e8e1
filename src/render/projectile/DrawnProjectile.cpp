/*
 * Works out what is needed to draw one projectile and hands it out as sprites. The constructor
 * fixes the light, offsets and mirroring from the state at that moment, while position, rotation
 * and opacity are read when a sprite is made. Centred builds the basic sprite around the
 * projectile's centre, and Placed re-anchors that sprite by the offsets against the hitbox.
 */
#include "render/projectile/DrawnProjectile.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Mount.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/TypeProperties.h"
#include "game/world/light/FigureLight.h"
#include "render/projectile/DrawOffsets.h"

namespace sod::ProjectileDrawing {
namespace {

Color LightOn(const Projectile& projectile) {
    // Bullets show at full brightness, even in the dark.
    if (projectile.type == ProjectileID::Bullet) {
        return Color::White;
    }
    // A hidden projectile is taken as held and is lit at its owner's hand, unless its type is
    // exempt.
    const bool held = projectile.hide && !ProjectileID::Sets::DontAttachHideToAlpha[projectile.type];
    const Point tile =
        (held ? HandOf(OwnerOf(projectile)) : projectile.position + projectile.Size() / 2).ToTileCoordinates();
    return Lighting::GetFigureColor(tile.X, tile.Y);
}

} // namespace

DrawnProjectile::DrawnProjectile(Projectile& drawn) : projectile(drawn), projLightColor(LightOn(drawn)) {
    const Offsets offsets = OffsetsOf(drawn);
    drawOffsetX = offsets.x;
    drawOriginOffsetY = offsets.originY;
    drawOriginX = Utils::Width(texture()) * 0.5f - (drawn.type == ProjectileID::StickyGrenade ? 1 : 0);
    if (drawn.aiStyle == ProjectileStyle::Drill) {
        // Its end is in the hands, and alike on both sides, however large its picture is.
        constexpr int kHands = 4;
        // With no table offset, a frame 50 high and a velocity of length 20, Placed pivots at 50 -
        // 20 + 4 = 34, since it adds the half height back.
        drawOriginOffsetY += frame().Height - ToInt(drawn.velocity.Length()) + kHands - drawn.height / 2;
        // Centres the picture on the hitbox: widths of 22 and 30 give -4.
        drawOffsetX += (drawn.width - Utils::Width(texture())) / 2;
    }

    const bool thrownRight = drawn.type == ProjectileID::SiegeGoblinBomb && drawn.velocity.X > 0;
    // The inequality works as an exclusive or: a goblin bomb thrown right has its usual mirroring
    // reversed.
    drawEffects = (drawn.spriteDirection == -1) != thrownRight ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
}

const Asset<Texture2D>& DrawnProjectile::texture() const {
    return TextureAssets::Projectile[projectile.type];
}

Rectangle DrawnProjectile::frame() const {
    return Utils::Frame(texture(), 1, Main::projFrames[projectile.type], 0, projectile.frame);
}

Sprite DrawnProjectile::Centred(Rectangle source) const {
    return {.texture = texture().Value(),
            .position = ToScreen(projectile.Center()) + Vector2(0, projectile.gfxOffY),
            .source = source,
            .color = projectile.GetAlpha(projLightColor),
            .rotation = projectile.rotation,
            .origin = source.Size() / 2,
            .scale = Vector2(projectile.scale),
            .effects = drawEffects};
}

Sprite DrawnProjectile::Placed(Rectangle source) const {
    // Half the height goes into both anchor and pivot, so it moves only the turning point, not an
    // unturned picture at scale 1.
    const int halfHeight = projectile.height / 2;
    const Vector2 anchor(drawOriginX + drawOffsetX, halfHeight + projectile.gfxOffY);
    return Centred(source)
        .At(ToScreen(projectile.position) + anchor)
        .Pivoted({drawOriginX, drawOriginOffsetY + halfHeight});
}

Player& OwnerOf(const Projectile& projectile) {
    return Main::player[projectile.owner];
}

Vector2 HandOf(const Player& owner) {
    // On a wolf the hand lies 14 pixels ahead and 10 up; otherwise the mounted centre serves.
    return owner.MountedCenter() + (IsOnWolf(owner) ? Vector2(owner.direction * 14, -10) : Vector2::Zero);
}

} // namespace sod::ProjectileDrawing
