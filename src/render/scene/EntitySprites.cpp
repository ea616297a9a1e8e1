/*
 * Draws the sprites of entities such as projectiles, tinted by a dye where one applies. Preparing
 * an entity sets CurrentDrawnEntity and CurrentDrawnEntityShader and puts the batch into the mode
 * that the dye needs. The sprite calls that follow read both and apply the shader before they
 * draw, so the preparation must come first, and its dye stays in force until the next one. The
 * colour of strings is worked out apart from this, from a paint.
 */
#include "render/scene/EntitySprites.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/Pulses.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/Paint.h"
#include "render/scene/DrawSteps.h"

namespace sod::Main {
namespace {

// In the default case a channel below 75 is raised to it, so a paint of (0, 200, 30) gives (75,
// 200, 75).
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
        // The effect must be set before Draw, because an immediate batch sends the sprite off with
        // whatever is set at that moment.
        GameShaders::Armor.Apply(CurrentDrawnEntityShader, CurrentDrawnEntity, data);
    }
    data.Draw(*spriteBatch);
}

void PrepareDrawnEntityDrawing(Entity* entity, int intendedShader) {
    CurrentDrawnEntity = entity;
    // The old dye tells whether the batch is already immediate. Going from dye 3 to dye 5
    // therefore leaves it open as it is.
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
    // This owner is no player, so the lookup below must not be made.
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

    // Light pets are tested first, so one that is also in projPet takes the light slot's dye.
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
    // Alpha falls to two fifths: 255 becomes 102.
    return {color, ToInt(color.A * 0.4f)};
}

} // namespace sod::Main
