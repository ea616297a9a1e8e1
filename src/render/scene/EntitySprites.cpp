#include "render/scene/EntitySprites.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/Paint.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/DrawSteps.h"

namespace sod::Main {
namespace {

Color StringColorOf(int paint) {
    switch (paint) {
    case PaintID::DeepRedPaint:
        return {20, 20, 20};
    case PaintID::DeepOrangePaint:
        return {200, 200, 200};
    case PaintID::GrayPaint:
        return DiscoColor();
    case PaintID::BrownPaint:
        return {163, 116, 91};
    default:
        const Color color = WorldGen::paintColor(paint);
        return {Max(int{color.R}, 75), Max(int{color.G}, 75), Max(int{color.B}, 75), int{color.A}};
    }
}

} // namespace

Color SwimmersEdge(const Entity& entity) {
    const Point cell = (entity.Top() + Vector2(0, ToFloat(Min(entity.height, kTileSize)) / 2)).ToTileCoordinates();
    if (!entity.wet || !WorldGen::InWorld(cell.X, cell.Y)) {
        return Color::Transparent;
    }
    const Tile water = Main::tile(cell.X, cell.Y);
    if (water.liquid() < 128 || water.liquidType() != Tile::Liquid_Water) {
        return Color::Transparent;
    }
    const Color light = Lighting::GetColor(cell.X, cell.Y);
    return Color(light.R / 2, light.G, Min(light.B * 5 / 4, 255)) * 0.5f;
}

Color EdgeOf(const Entity& entity) {
    if (const Color swimmers = SwimmersEdge(entity); swimmers != Color::Transparent) {
        return swimmers;
    }
    constexpr Vector3 kMoonlight(0.37f, 0.43f, 0.55f);
    constexpr float kDim = 0.1f;
    constexpr float kBright = 0.6f;
    constexpr float kFading = 0.25f;
    const Vector3 light = Lighting::GetColor(entity.Center().ToTileCoordinates()).ToVector3();
    const float brightness = Lighting::ToEye(light);
    const float strength = Min(brightness / kDim, 1) * Clamp((kBright - brightness) / kFading, 0, 1);
    if (strength <= 0) {
        return Color::Transparent;
    }
    // Coloured light, of a cave or a tainted land, colours the edge too.
    const Vector3 hue = light / Max(light.X, light.Y, light.Z);
    return Color(kMoonlight * Vector3::Lerp(Vector3::One, hue, 0.4f)) * strength;
}

std::span<const Vector2> EdgeSides(const Entity& entity) {
    static constexpr Vector2 kUpperLeft[] = {{-2, -2}};
    static constexpr Vector2 kAllAround[] = {{-2, 0}, {2, 0}, {0, -2}, {0, 2}};
    return SwimmersEdge(entity) == Color::Transparent ? std::span<const Vector2>(kAllAround) : kUpperLeft;
}

void EntitySpriteDraw(Texture2D* texture, Vector2 position, std::optional<Rectangle> source, Color color,
                      float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects, float) {
    if (color != Color{}) {
        EntitySpriteDraw(DrawData(texture, position, source, color, rotation, origin, scale, effects));
    }
}

void EntitySpriteDraw(Texture2D* texture, Vector2 position, std::optional<Rectangle> source, Color color,
                      float rotation, Vector2 origin, float scale, SpriteEffects effects, float) {
    EntitySpriteDraw(texture, position, source, color, rotation, origin, Vector2(scale), effects);
}

void EntitySpriteDraw(const DrawData& data) {
    if (CurrentDrawnEntityShader >= 1) {
        GameShaders::Armor.Apply(CurrentDrawnEntityShader, CurrentDrawnEntity, data);
    }
    data.Draw(*spriteBatch);
}

void PrepareDrawnEntityDrawing(Entity* entity, int intendedShader) {
    CurrentDrawnEntity = entity;
    const bool wasDyed = std::exchange(CurrentDrawnEntityShader, intendedShader) >= 1;
    if (intendedShader >= 1 && !wasDyed) {
        spriteBatch->End();
        spriteBatch->Begin(SpriteSortMode::Immediate);
    } else if (intendedShader < 1 && wasDyed) {
        RestartWorldBatch();
    }
}

void PrepareDrawnProjectileDrawing(Projectile& projectile) {
    PrepareDrawnEntityDrawing(&projectile, GetProjectileDesiredShader(projectile));
}

int GetProjectileDesiredShader(const Projectile& projectile) {
    if (projectile.owner == maxPlayers) {
        return 0;
    }
    const Player& owner = player[projectile.owner];
    const int type = projectile.type;
    if (type == ProjectileID::StardustGuardian || type == ProjectileID::VaskelsDrone) {
        return owner.cPet;
    }
    if (type == ProjectileID::WhiteTigerPounce) {
        return owner.cMinion;
    }

    const bool isCompanion = !projectile.minion && projectile.damage == 0;
    if (isCompanion && ProjectileID::Sets::LightPet[type]) {
        return owner.cLight;
    }
    if (isCompanion && projPet[type]) {
        return owner.cPet;
    }
    return projHook[type] ? owner.cGrapple : projectile.minion ? owner.cMinion : 0;
}

Color TryApplyingPlayerStringColor(int playerStringColor, Color stringColor) {
    if (playerStringColor < 1) {
        return stringColor;
    }
    const Color color = StringColorOf(playerStringColor);
    return {color, ToInt(color.A * 0.4f)};
}

} // namespace sod::Main
