// The celestial pillars with their shields, which also drive the colours of the screen nearby, and two creatures that
// are drawn from where they have been.
#include "base/utils/Interpolation.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/DrawData.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/views/Events.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "render/effects/FilterManager.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/Ornaments.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

struct PillarLook {
    int glowMask;
    int shield;
    const char* filter;
};

PillarLook LookOf(int type) {
    switch (type) {
    case NPCID::LunarTowerVortex:
        return {GlowMaskID::LunarTowerVortex, NPC::ShieldStrengthTowerVortex, "Vortex"};
    case NPCID::LunarTowerStardust:
        return {GlowMaskID::LunarTowerStardust, NPC::ShieldStrengthTowerStardust, "Stardust"};
    case NPCID::LunarTowerNebula:
        return {GlowMaskID::LunarTowerNebula, NPC::ShieldStrengthTowerNebula, "Nebula"};
    default:
        return {GlowMaskID::LunarTowerSolar, NPC::ShieldStrengthTowerSolar, "Solar"};
    }
}

/// How far a colour is from mid grey, in shares of full light.
float Contrast(Color color) {
    return (color.ToVector3() - Vector3(0.5f)).Length();
}

/// Four copies that part as it moves.
void DrawPillarGlow(const NPCDraw& draw, SpriteBatch& batch, int mask) {
    const NPC& npc = draw.npc;
    const bool isSolar = npc.type == NPCID::LunarTowerSolar;
    const float contrast = Contrast(npc.GetAlpha(draw.npcColor));
    const float reach = isSolar ? 2 + 9 * contrast : 4 + 4 * contrast;
    const NPCSprite body = draw.Body();
    for (int quarter = 0; quarter < 4; ++quarter) {
        const Vector2 offset = npc.velocity.RotatedBy(quarter * ToDouble(MathHelper::PiOver2)) * reach;
        batch.Draw(TextureAssets::GlowMask[mask].Value(), body.position + offset + Vector2(isSolar ? 2 : 0, 0),
                   body.source, Color(64, 64, 64, 0) * npc.Opacity(), body.rotation, body.origin, body.scale,
                   body.effects);
    }
}

void TuneFilter(const char* name, float intensity, float progress) {
    if (Filter* filter = Filters::Scene->Find(name)) {
        filter->GetShader().UseIntensity(intensity).UseProgress(progress);
    }
}

void DrawShield(const NPCDraw& draw, SpriteBatch& batch, Color color, float scale, float tint) {
    constexpr int kSize = 600;
    const Asset<Texture2D> noise =
        Deref(Main::Assets).Request<Texture2D>("Images/Misc/Perlin", AssetRequestMode::ImmediateLoad);
    const NPC& npc = draw.npc;
    batch.End();
    batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, SamplerState::PointWrap, DepthStencilState::Default,
                RasterizerState::CullNone, nullptr, Main::Transform(), true);
    const DrawData shield(noise.Value(), npc.Center() - draw.screenPos - Vector2(0, 10), Rectangle(0, 0, kSize, kSize),
                          color, npc.rotation, Vector2(kSize / 2), scale * npc.scale, draw.npcSpriteEffect);
    MiscShaderData& field = GameShaders::Misc["ForceField"];
    field.UseColor(Vector3(tint));
    field.Apply(shield);
    shield.Draw(batch);
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, Main::DefaultSamplerState(), DepthStencilState::None,
                Main::Rasterizer, nullptr, Main::Transform(), true);
}

} // namespace

void DrawCelestialPillar(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const PillarLook look = LookOf(npc.type);
    const float pulseTicks = PillarView{npc}.pulseTicks();
    draw.Queue(draw.Body());
    SpriteBatch& batch = Main::spriteBatch2->IsBegun() ? *Main::spriteBatch2 : draw.batch;
    DrawPillarGlow(draw, batch, look.glowMask);
    if (npc.IsABestiaryIconDummy) {
        return;
    }
    if (look.shield >= 1) {
        const float flash = pulseTicks > 0 && pulseTicks <= 30 ? 1 - pulseTicks / 30 : 0;
        const float strength = ToFloat(look.shield) / NPC::ShieldStrengthTowerMax();
        TuneFilter(look.filter, 1 + flash, 0);
        DrawShield(draw, batch, Color::White * (strength * 0.8f + 0.2f), 1 + flash * 0.05f, 1 + flash * 0.5f);
    } else if (pulseTicks <= 0) {
        TuneFilter(look.filter, 0, 0);
    } else {
        const float collapse = Min(pulseTicks / 30, 1);
        const float left = 1 - std::sqrt(collapse);
        TuneFilter(look.filter, 1 + Min(5, pulseTicks / 8), pulseTicks / 120);
        DrawShield(draw, batch, Color::White * left, 1 + collapse, 2);
    }
}

namespace {

/// One segment of the stardust worm, with what shines on it.
struct SegmentLook {
    int type;
    int glowMask;
};

constexpr SegmentLook kTail{NPCID::StardustWormTail, GlowMaskID::StardustWormTail};
constexpr SegmentLook kBody{NPCID::StardustWormBody, GlowMaskID::StardustWormBody};

} // namespace

void DrawStardustWorm(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    Main::LoadNPC(kBody.type);
    Main::LoadNPC(kTail.type);
    const float callProgress = Utils::Remap(StardustWormView{npc}.callTicks(), 0, 600, 0, 1);
    const float strength =
        1 - Utils::Remap(callProgress, 0.5f, 0.95f, 0, 1) * Utils::Remap(callProgress, 0.95f, 1, 1, 0);
    const Color light = npc.GetAlpha(draw.npcColor);
    const NPCSprite head = draw.Body();

    const int length = npc.oldPos.Count();
    const auto drawSegment = [&](const SegmentLook& look, Vector2 at, float rotation, float fade) {
        const Asset<Texture2D>& sheet = TextureAssets::Npc[look.type];
        if (!sheet.IsLoaded()) {
            return;
        }
        NPCSprite segment = head;
        segment.texture = sheet.Value();
        segment.source = Utils::Frame(sheet);
        segment.position += at - npc.position;
        segment.rotation = rotation;
        segment.color = light * ((0.8f - fade) * strength);
        draw.Queue(segment);
        segment.texture = TextureAssets::GlowMask[look.glowMask].Value();
        segment.color = kGlowWhite * ((1 - fade) * strength);
        draw.Queue(segment);
    };
    for (int age = length - 1; age >= 1; age -= 2) {
        const float fade = 0.7f * age / length;
        drawSegment(age == length - 1 ? kTail : kBody, npc.oldPos[age], npc.oldRot[age], fade);
        drawSegment(kBody, (npc.oldPos[age] + npc.oldPos[age - 1]) / 2,
                    MathHelper::WrapAngle((npc.oldRot[age] + npc.oldRot[age - 1]) / 2), fade);
    }

    draw.Queue(head);
    DrawGlowMask(draw, GlowMaskID::StardustWormHead, kGlowWhite * strength);
    Main::DrawPrettyStarSparkle(callProgress, SpriteEffects::None, head.position, kGlowWhite, Color::CornflowerBlue,
                                callProgress, 0.5f, 0.95f, 0.95f, 1, callProgress * MathHelper::TwoPi, Vector2(2),
                                Vector2(2));
}

void DrawTrailOfLight(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const bool isGoop = npc.type == NPCID::SolarGoop;
    const Asset<Texture2D>& sheet = TextureAssets::Npc[npc.type];
    const NPCSprite body = draw.Body();
    if (isGoop) {
        draw.Queue(body);
    }

    const int length = npc.oldPos.Count();
    for (int age = length - 1; age >= 0; --age) {
        const float youth = ToFloat(length - age) / length;
        NPCSprite copy = body;
        copy.source = Utils::Frame(sheet);
        copy.color = (isGoop ? Color::Pink : Color::White) * Max(1 - (isGoop ? 0.7f : 1.1f) * age / length, 0);
        copy.color.A = ToByte(ToInt((1 - youth) * copy.color.A));
        copy.position += npc.oldPos[age] - npc.position;
        copy.rotation = npc.oldRot[age];
        copy.scale *= isGoop ? MathHelper::Lerp(0.3f, 1.1f, youth) : MathHelper::Lerp(0.8f, 0.3f, youth);
        draw.Queue(copy);
    }

    if (!isGoop) {
        const Asset<Texture2D>& core = TextureAssets::Extra[ExtrasID::AncientLight];
        draw.Queue({core.Value(), body.position, Utils::Frame(core), kGlowWhite, 0, Utils::Size(core) / 2, body.scale,
                    body.effects});
    }
}

} // namespace sod
