#include "render/projectile/DrawnProjectile.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Mount.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/TypeProperties.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/DrawOffsets.h"

namespace sod::ProjectileDrawing {
namespace {

Color LightOn(const Projectile& projectile) {
    if (IsAnyOf(projectile.type, {ProjectileID::Bullet, ProjectileID::BulletSnowman, ProjectileID::SniperBullet})) {
        return Color::White;
    }
    const bool held = projectile.hide && !ProjectileID::Sets::DontAttachHideToAlpha[projectile.type];
    const Point tile =
        (held ? HandOf(OwnerOf(projectile)) : projectile.position + projectile.Size() / 2).ToTileCoordinates();
    // A weapon is told from the night as whoever wields it is.
    return Lighting::GetFigureColor(tile.X, tile.Y);
}

/// Creatures' spells that players know only as dust. Theirs must be seen coming.
constexpr auto kShowsItsBody = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::IcewaterSpit, ProjectileID::FrostBlastHostile, ProjectileID::RuneBlast,
     ProjectileID::InfernoHostileBolt, ProjectileID::LostSoulHostile});

/// What is made of coloured light alone. It has no edge that could be lost.
constexpr auto kPureLight = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::HallowBossLastingRainbow, ProjectileID::HallowBossRainbowStreak,
     ProjectileID::HallowBossSplitShotCore, ProjectileID::HallowBossDeathAurora, ProjectileID::SandnadoHostile,
     ProjectileID::SandnadoHostileMark, ProjectileID::StardustTowerMark, ProjectileID::CultistRitual});

/// The embers around a foe's shot show only if it covers what is behind it, and does so even in the dark.
Color Marked(const Projectile& shot, Color color) {
    const int brightest = Max(Max(int{color.R}, int{color.G}), int{color.B});
    if (!shot.hostile || shot.friendly || shot.damage <= 0 || kPureLight[shot.type] ||
        (brightest == 0 && color.A == 0)) {
        return color;
    }
    // A small or thin one, which could be overlooked, shines.
    const int brightness = Min(shot.width, shot.height) <= 20 ? 255 : 200;
    const int least = ToInt(brightness * Max(shot.Opacity(), shot.type == ProjectileID::Twinkle ? 0.6f : 0));
    const auto raised = [least](int channel) { return Max(channel, least); };
    return {raised(color.R), raised(color.G), raised(color.B), Max(int{color.A}, Max(brightest, least) * 9 / 10)};
}

} // namespace

Color ColorOf(Projectile& projectile, Color light) {
    if (kShowsItsBody[projectile.type]) {
        return Color::White;
    }
    const Color color = Marked(projectile, projectile.GetAlpha(light));
    // A player's own shot, thrown back at them, has no edge of embers. It glows red instead.
    return projectile.reflected && projectile.hostile ? Color(Color::Lerp(color, kEmber, 0.7f), int{color.A}) : color;
}

DrawnProjectile::DrawnProjectile(Projectile& drawn) : projectile(drawn), projLightColor(LightOn(drawn)) {
    const Offsets offsets = OffsetsOf(drawn);
    drawOffsetX = offsets.x;
    drawOriginOffsetY = offsets.originY;
    drawOriginX = Utils::Width(texture()) * 0.5f - (drawn.type == ProjectileID::StickyGrenade ? 1 : 0);
    if (drawn.aiStyle == ProjectileStyle::Drill) {
        // Its end is in the hands, and alike on both sides, however large its picture is.
        constexpr int kHands = 4;
        drawOriginOffsetY += frame().Height - ToInt(drawn.velocity.Length()) + kHands - drawn.height / 2;
        drawOffsetX += (drawn.width - Utils::Width(texture())) / 2;
    }

    const bool thrownRight = drawn.type == ProjectileID::SiegeGoblinBomb && drawn.velocity.X > 0;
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
            .color = ColorOf(projectile, projLightColor),
            .rotation = projectile.rotation,
            .origin = source.Size() / 2,
            .scale = Vector2(projectile.scale),
            .effects = drawEffects};
}

Sprite DrawnProjectile::Placed(Rectangle source) const {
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
    return owner.MountedCenter() + (IsOnWolf(owner) ? Vector2(owner.direction * 14, -10) : Vector2::Zero);
}

} // namespace sod::ProjectileDrawing
