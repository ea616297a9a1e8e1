// Bodies that are drawn through a shader: rainbow slimes, and residents whom the shimmer changes.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "framework/graphics/DrawData.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/views/Resident.h"
#include "game/items/ContentSamples.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/Ornaments.h"
#include "render/npc/ShadedBatch.h"

namespace sod {
namespace {

DrawData AsData(const NPCSprite& sprite) {
    return {sprite.texture,  sprite.position, sprite.source, sprite.color,
            sprite.rotation, sprite.origin,   sprite.scale,  sprite.effects};
}

/// Six ghosts in the colours of the rainbow circle the body.
void DrawHues(const NPCDraw& draw, const DrawData& body, float strength) {
    constexpr int kHues = 6;
    for (int index = 0; index < kHues; ++index) {
        const float hue = ToFloat(index) / kHues;
        DrawData ghost = body;
        ghost.color = Main::hslToRgb(hue, 0.9f, 0.65f) * strength * 0.5f;
        ghost.position +=
            Utils::ToRotationVector2((Main::GlobalTimeWrappedHourly + hue) * MathHelper::TwoPi) * 4 * strength;
        ghost.Draw(draw.batch);
    }
}

void DrawTwinkles(Vector2 place, float ticks, float opacity) {
    const float pulse = 1 + ToFloat(std::sin(Main::timeForVisualEffects * 2 * std::numbers::pi / 20)) * 0.025f;
    const float counter = Utils::Remap(ticks, 30, 60, 0, 30);
    const Color shine = Main::hslToRgb(Mod(Main::GlobalTimeWrappedHourly, 1.0f), 1, 0.65f, 127);
    const auto twinkle = [&](float rotation, Vector2 scale, float fatness) {
        Main::DrawPrettyStarSparkle(opacity, SpriteEffects::None, place, kGlowWhite, shine, counter, 0, 30, 30, 36,
                                    rotation, scale * pulse, Vector2(fatness));
    };
    twinkle(0, {1.5f, 2.5f}, 2);
    twinkle(MathHelper::PiOver4, {2.5f, 2.5f}, 1);
}

} // namespace

void DrawRainbowSlimeBody(NPCDraw& draw) {
    const DrawData body = AsData(draw.Body());
    if (body.texture == nullptr) {
        return;
    }
    BeginShading(draw.batch);
    const bool isOutlined = std::exchange(Main::spriteBatch->OverloadedEffectPass, nullptr) != nullptr;
    GameShaders::Misc[isOutlined ? "RainbowTownSlimeOutline" : "RainbowTownSlime"].Apply(std::optional(body));
    body.Draw(draw.batch);
    EndShading(draw.batch);
}

void DrawShimmeringResident(NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const float ticks = ResidentView{npc}.ticksLeft();
    const float opacity = Utils::Remap(ticks, 0, 60, 0, 1);
    NPCSprite sprite = draw.Body();
    if (sprite.texture == nullptr) {
        return;
    }
    sprite.color = Color::White * opacity * (sprite.color.A / 255.0f);
    DrawData body = AsData(sprite);
    body.shader = ContentSamples::CommonlyUsedContentSamples::ColorOnlyShaderIndex;
    BeginShading(draw.batch);
    GameShaders::Armor.Apply(body.shader, &npc, body);
    DrawHues(draw, body, Utils::Remap(ticks, 45, 90, 0, 1));
    body.Draw(draw.batch);
    StopShading();
    DrawTwinkles(body.position, ticks, opacity);
    EndShading(draw.batch);
}

} // namespace sod
