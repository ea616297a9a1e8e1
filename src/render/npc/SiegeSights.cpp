// The three great sights of the siege: the crystal that is defended, the portals, and the dragon that comes last.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Events.h"
#include "game/state/FrameState.h"
#include "render/effects/FilterManager.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/Ornaments.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr float kArrivalTicks = 120;

Color Faint(Color color, float alpha) {
    color.A = ToByte(ToInt(alpha));
    return color;
}

/// Four copies close around the crystal.
void DrawShimmer(const NPCDraw& draw, NPCSprite copy, Color glow, float reach) {
    const NPC& npc = draw.npc;
    const Vector2 size = copy.source.Size();
    copy.position += (draw.halfSize - size / 2) * npc.scale + Vector2(0, draw.addHeight + draw.addY + npc.gfxOffY);
    copy.color = glow * (1 - reach);
    const Vector2 middle = copy.position;
    for (int quarter = 0; quarter < 4; ++quarter) {
        copy.position = middle + Utils::ToRotationVector2(quarter * MathHelper::PiOver2) * (4 * reach);
        draw.Queue(copy);
    }
}

void FlashScreen(const NPC& crystal, float progress) {
    Filter* filter = Filters::Scene->Find("CrystalWin");
    if (filter == nullptr) {
        return;
    }
    if (filter->IsActive()) {
        filter->GetShader().UseProgress(progress);
    } else {
        Filters::Scene->Activate("CrystalWin", crystal.Center());
    }
    filter->GetShader().UseTargetPosition(crystal.Center());
}

/// A wave from 0 to a half and back.
float Triangle(float phase) {
    return phase <= 0.5f ? phase : 1 - phase;
}

void DrawGemLight(const NPCDraw& draw, Vector2 gem) {
    const NPC& npc = draw.npc;
    const Color light = Color(140, 50, 255, 0) * 0.6f;
    const float phase = std::fmod(Main::GlobalTimeWrappedHourly, 3.0f) / 3;
    const float later = std::fmod(phase + 0.5f, 1.0f);

    const Asset<Texture2D>& orb = TextureAssets::GlowMask[GlowMaskID::SiegeCrystalOrb];
    const Vector2 orbOrigin = Utils::Size(orb) / 2;
    const auto drawOrb = [&](float strength, float scale) {
        draw.batch.Draw(orb.Value(), gem, Utils::Frame(orb), light * strength, npc.rotation, orbOrigin,
                        npc.scale * 0.75f * scale);
    };
    drawOrb(1, 1);
    drawOrb(Triangle(phase), phase * 0.75f + 1);
    drawOrb(Triangle(later), later * 0.75f + 1);

    const Asset<Texture2D>& flare = TextureAssets::Extra[ExtrasID::ThePerfectGlow];
    const Vector2 flareOrigin = Utils::Size(flare) / 2;
    Vector2 stretch = Vector2(0.75f, later * 0.75f + 2) * 1.5f;
    stretch.Y *= npc.dontTakeDamageFromHostiles ? 0.6f : 1;
    const float upright = npc.rotation + MathHelper::PiOver2;
    draw.batch.Draw(flare.Value(), gem - Vector2(0, 6), Utils::Frame(flare), light * Triangle(later), upright,
                    flareOrigin, stretch);
    draw.batch.Draw(flare.Value(), gem - Vector2(0, 6), Utils::Frame(flare), Color::Lerp(light, Color::White, 0.5f),
                    upright, flareOrigin, 1.5f);
}

} // namespace

void DrawSiegeCrystal(const NPCDraw& draw) {
    constexpr float kWinning = 2;
    const NPC& npc = draw.npc;
    const Asset<Texture2D>& sheet = TextureAssets::Npc[npc.type];
    const float winTicks = SiegeCrystalView{npc}.timer();
    const float beat = Main::GlobalTimeWrappedHourly * MathHelper::TwoPi * 0.75f;

    NPCSprite crystal = draw.Body();
    crystal.source = Utils::Frame(sheet);
    crystal.position = npc.Bottom() - draw.screenPos;
    crystal.color = npc.GetAlpha(draw.npcColor);
    crystal.origin = crystal.source.Size() / 2 + Vector2(-1, 38);
    crystal.effects = draw.npcSpriteEffect ^ SpriteEffects::FlipHorizontally;
    const Color glow = Faint(crystal.color, 0);

    DrawShimmer(draw, crystal, glow, 0.625f + std::sin(beat + MathHelper::Pi) * 0.125f);
    draw.Queue(crystal);
    if (SiegeCrystalView{npc}.scene() == kWinning) {
        NPCSprite flash = crystal;
        flash.color = kGlowWhite * Min(1, winTicks / 120);
        draw.Queue(flash);
        FlashScreen(npc, Clamp(winTicks / 450, 0, 1));
    }
    DrawShimmer(draw, crystal, glow * 0.3f, 0.625f + std::sin(beat) * 0.125f);
    if (npc.alpha < 255) {
        DrawGemLight(draw, crystal.position - Vector2(0, 40));
    }
}

void DrawSiegePortal(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const float ticks = SiegeGateView{npc}.sinceOpened();
    const float arrival = Utils::GetLerpValue(0.0f, kArrivalTicks, ticks, true);
    const bool hasArrived = ticks >= kArrivalTicks;
    const Color light = npc.GetAlpha(draw.npcColor);

    NPCSprite gate = draw.Body();
    gate.position = npc.Center() - draw.screenPos;
    gate.origin = {70, 135};
    gate.scale = Vector2(npc.scale * (hasArrived ? 1 : ticks / 240 + 0.5f));
    gate.color = hasArrived ? light : Faint(light, light.A * (1 - arrival)) * arrival;
    draw.Queue(gate);

    const float pulse =
        std::sin((std::fmod(SiegeGateView{npc}.clock() + 54, 180.0f) - 120) / 180 * 2 * MathHelper::TwoPi) * 0.5f +
        0.5f;
    if (hasArrived) {
        NPCSprite shine = gate;
        shine.color = Faint(light, light.A / 2) * pulse;
        draw.Queue(shine);
    }

    // The eye over the gate watches, and flares up just before enemies come.
    const float watch = SiegeGateView{npc}.clock() / 180 - 0.76f;
    const float phase = watch < 0 ? watch + 1 : watch;
    float flare = 0;
    float size = 0;
    if (phase >= 0.8f && phase <= 0.93f) {
        flare = 1 - Utils::GetLerpValue(0.8f, 0.93f, phase);
        size = MathHelper::Lerp(1.3f, 0.85f, flare);
    } else if (phase >= 0.6f && phase < 0.8f) {
        flare = Utils::GetLerpValue(0.6f, 0.8f, phase);
        size = MathHelper::Lerp(0.75f, 0.85f, flare);
    }
    constexpr Color kHalfWhite{255, 255, 255, 127};
    const Vector2 eye = npc.Center() - Vector2(0, 150);
    const float opacity = Clamp((ticks - 100) / 40, 0, 1) * 0.75f;
    const int frame = Div(npc.frame.Y, npc.frame.Height);
    Main::DrawElderEye(draw.batch, eye, opacity, 0.75f, frame, Color::White);
    Main::DrawElderEye(draw.batch, eye, opacity, 0.75f, frame, kHalfWhite * pulse);
    if (flare > 0) {
        Main::DrawElderEye(draw.batch, eye, 0.5f * flare, size, frame, kHalfWhite);
    }

    // While it arrives, three copies spin in on it.
    const float start = arrival + arrival * arrival * arrival * 2 * MathHelper::TwoPi;
    const Color ghost = Faint(gate.color, light.A * arrival * arrival * 0.5f);
    for (int copy = 0; copy < 3 && !hasArrived; ++copy) {
        NPCSprite spinning = gate;
        spinning.color = ghost;
        spinning.position +=
            Utils::ToRotationVector2(start + copy * MathHelper::TwoPi / 3) * MathHelper::Lerp(32, 0, arrival);
        draw.Queue(spinning);
    }
}

namespace {

/// Two wings on one body, each turning about its own joint.
struct DragonPicture {
    static constexpr Vector2 kPivot{150.5f, 78};

    const NPCDraw& draw;
    SpriteEffects effects = draw.npcSpriteEffect ^ SpriteEffects::FlipHorizontally;
    bool isFlipped = effects == SpriteEffects::FlipHorizontally;

    Vector2 Joint(Vector2 onBody, float rotation) const {
        Vector2 arm = onBody - kPivot;
        arm.X *= isFlipped ? -1 : 1;
        return arm.RotatedBy(ToDouble(rotation));
    }

    void DrawPart(Texture2D* texture, Rectangle source, Vector2 at, Vector2 origin, Color color, float rotation) const {
        if (isFlipped) {
            origin.X = source.Width - origin.X;
        }
        draw.Queue({texture, at, source, color, rotation, origin, Vector2(1), effects});
    }

    void DrawWing(int sheetId, Vector2 at, Vector2 origin, Color color, float rotation) const {
        const int beat = ToInt(SiegeDragonView{draw.npc}.wingBeat());
        const Asset<Texture2D>& sheet = TextureAssets::Extra[sheetId];
        DrawPart(sheet.Value(), Utils::Frame(sheet, 2, 5, beat / 20, beat / 4 % 5), at, origin, color, rotation);
    }

    void DrawBody(Texture2D* sheet, Vector2 at, Color color, float rotation) const {
        DrawPart(sheet, draw.npc.frame, at, kPivot, color, rotation);
    }

    void Draw(Vector2 at, Color color, float rotation, const std::optional<Color>& glow = {}) const {
        DrawWing(ExtrasID::SiegeZedidWingBack, at + Joint({230, 52}, rotation), {16, 176}, color, rotation);
        DrawBody(TextureAssets::Npc[NPCID::SiegeZedid].Value(), at, color, rotation);
        if (glow) {
            DrawBody(TextureAssets::GlowMask[GlowMaskID::SiegeZedid].Value(), at, *glow, rotation);
        }
        DrawWing(ExtrasID::SiegeZedidWingFront, at + Joint({171, 44}, rotation), {215, 170}, color, rotation);
    }
};

} // namespace

void DrawSiegeDragon(const NPCDraw& draw) {
    constexpr std::pair<int, float> kTrail[] = {{9, 0.1f}, {6, 0.4f}, {3, 0.7f}};
    const NPC& npc = draw.npc;
    const DragonPicture dragon{draw};
    for (const auto& [age, strength] : kTrail) {
        if (age >= npc.oldPos.Count()) {
            continue;
        }
        const Color light = draw.npcColor * (strength * 0.35f);
        dragon.Draw(npc.oldPos[age] + npc.Size() / 2 - draw.screenPos, Faint(light, light.A / 2), npc.oldRot[age]);
    }
    const Color glow = Faint(Color::Lerp(draw.npcColor, Color::White, 0.6f), 66) * 1.3f;
    dragon.Draw(npc.Center() - draw.screenPos, draw.npcColor, npc.rotation, glow);
}

} // namespace sod
