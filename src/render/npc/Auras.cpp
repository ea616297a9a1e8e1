// Creatures drawn about their middle, with a trail of fading images, a ring that breathes around them, or the flash of
// violet in which the siege's army arrives.
#include "base/utils/ColorMath.h"
#include "base/utils/Interpolation.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "render/npc/Copies.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr Color kArrival{127, 0, 255, 0};
constexpr float kArrivalTicks = 60;

float Within(float from, float to, float value) {
    return Utils::GetLerpValue(from, to, value, true);
}

/// From 0 to 1 and back within so many seconds.
float Pulse(float seconds) {
    return std::cos(MathHelper::TwoPi * Mod(Main::GlobalTimeWrappedHourly, seconds) / seconds) * 0.5f + 0.5f;
}

struct Trail {
    /// Every `step`th of so many past positions.
    int length = 0;
    float faintness = 1;
    int step = 2;
    /// The scale toward which the images shrink.
    std::optional<float> smallest{};
};

struct Ring {
    int images = 0;
    float radius = 0;
    /// From 0 to 1: how far out the images are, and how faint.
    float spread = 0;
    float angle = 0;
};

struct Aura {
    Trail trail{};
    Ring ring{};
    /// What the images are tinted with, before and after the creature's own transparency.
    Color tint = Color::White;
    float tinting = 0;
    float overtinting = 0;
    Color light;
    Vector2 origin;
};

/// It converges on a creature that has just come through a portal.
void Arrive(NPCDraw& draw, Aura& aura) {
    const float ticks = BesiegerView{draw.npc}.arrival();
    if (ticks >= kArrivalTicks) {
        return;
    }
    const float presence = ticks * ticks / (kArrivalTicks * kArrivalTicks);
    aura.light = Color::Lerp(Color::Transparent, draw.npcColor, presence);
    aura.tint = kArrival;
    aura.tinting = 0;
    aura.overtinting = 1;
    aura.ring = {3, 8, 1 - presence};
}

/// For some kinds the picture is moved up or down, or turned round.
void AdjustBody(NPCDraw& draw) {
    const auto lift = [&](float by) { draw.addHeight = by; };
    const int type = draw.npc.type;
    switch (type) {
    case NPCID::SiegeGoblinBomberT1:
    case NPCID::SiegeGoblinBomberT2:
    case NPCID::SiegeGoblinBomberT3:
        lift(-5);
        break;
    case NPCID::SiegeJavelinstT1:
    case NPCID::SiegeJavelinstT2:
    case NPCID::SiegeJavelinstT3:
        lift(-8);
        break;
    case NPCID::SiegeKoboldWalkerT2:
    case NPCID::SiegeKoboldWalkerT3:
        lift(-4);
        break;
    case NPCID::SiegeSkeletonT1:
    case NPCID::SiegeSkeletonT3:
    case NPCID::SiegeLightningBugT3:
        lift(-2);
        break;
    case NPCID::GoblinShark:
        lift(-9);
        break;
    case NPCID::SiegeDrakinT2:
    case NPCID::SiegeDrakinT3:
    case NPCID::SiegeWitherBeastT2:
    case NPCID::SiegeWitherBeastT3:
        lift(type <= NPCID::SiegeWitherBeastT3 ? -3 : -2);
        draw.npcSpriteEffect = draw.npcSpriteEffect ^ SpriteEffects::FlipHorizontally;
        break;
    default:
        break;
    }
}

/// What a type shows around it in its present state, or nothing for a type that is drawn otherwise.
std::optional<Aura> AuraOf(NPCDraw& draw) {
    const NPC& npc = draw.npc;
    Aura aura{.light = draw.npcColor, .origin = draw.halfSize};
    const auto tint = [&](Color color, float strength = 0.5f) {
        aura.tint = color;
        aura.tinting = strength;
    };
    switch (npc.type) {
    case NPCID::AncientCultistSquidhead:
        aura.trail = {10, 10, 2, 0.3f};
        break;
    case NPCID::AncientDoom:
        tint({Color::HotPink, 128});
        aura.overtinting = 0.8f;
        aura.ring = {3, 10 * npc.scale, AncientDoomView{npc}.pulse(), AncientDoomView{npc}.spin()};
        break;
    case NPCID::SandElemental:
        tint(Color::Gold);
        aura.ring = {4, 6, Pulse(2.4f)};
        break;
    case NPCID::SandShark:
    case NPCID::SandsharkCorrupt:
    case NPCID::SandsharkCrimson:
    case NPCID::SandsharkHallow:
        aura.trail = {6, 12, 3};
        break;
    case NPCID::Tumbleweed:
    case NPCID::VortexHornet:
        aura.trail = {8, 24};
        break;
    case NPCID::VortexHornetQueen:
        tint(Color::Turquoise);
        aura.trail = {6, 6};
        aura.ring = {4, 4, Pulse(1.2f)};
        break;
    case NPCID::FlyingAntlion:
        aura.trail = {6, 18};
        break;
    case NPCID::GoblinShark:
        tint(Color::Gold);
        aura.trail = {6, 18};
        aura.ring = {4, 6, Pulse(2.4f)};
        aura.origin = npc.frame.Size() * 0.5f - Vector2(4 * npc.spriteDirection, 0);
        break;
    case NPCID::EmpressButterfly:
        tint(Color::White);
        aura.ring = {6, 6, Max(Pulse(2.4f), Within(0, 60, ButterflyView{npc}.fading()))};
        break;
    case NPCID::BloodNautilus: {
        const float state = BloodNautilusView{npc}.state();
        const float ticks = BloodNautilusView{npc}.ticks();
        if (state == 1 && ticks < 90) {
            aura.ring = {6, 15, Mod(ticks, 30.0f) / 30 * 0.8f + 0.2f};
        } else if (state == 3 && ticks < 180) {
            aura.ring = {4, 25, ticks / 180};
        }
        break;
    }
    case NPCID::SiegeWyvernT1:
    case NPCID::SiegeWyvernT2:
    case NPCID::SiegeWyvernT3:
    case NPCID::SiegeKoboldFlyerT2:
    case NPCID::SiegeKoboldFlyerT3:
        if (DivingFlyerView{npc}.state() == 2) {
            aura.trail = {6, 18};
        }
        break;
    case NPCID::SiegeWitherBeastT2:
    case NPCID::SiegeWitherBeastT3:
        tint({Color::HotPink, 127});
        aura.ring = {4, 4, Pulse(1.5f) / 3 + 7 / 12.0f};
        Arrive(draw, aura);
        break;
    case NPCID::SiegeGoblinT1:
    case NPCID::SiegeGoblinT2:
    case NPCID::SiegeGoblinT3:
    case NPCID::SiegeGoblinBomberT1:
    case NPCID::SiegeGoblinBomberT2:
    case NPCID::SiegeGoblinBomberT3:
    case NPCID::SiegeJavelinstT1:
    case NPCID::SiegeJavelinstT2:
    case NPCID::SiegeJavelinstT3:
    case NPCID::SiegeDrakinT2:
    case NPCID::SiegeDrakinT3:
    case NPCID::SiegeKoboldWalkerT2:
    case NPCID::SiegeKoboldWalkerT3:
        Arrive(draw, aura);
        break;
    case NPCID::SiegeSkeletonT1:
    case NPCID::SiegeSkeletonT3:
    case NPCID::SiegeLightningBugT3:
    case NPCID::VortexLarva:
    case NPCID::FairyCritterPink:
    case NPCID::FairyCritterGreen:
    case NPCID::FairyCritterBlue:
        break;
    default:
        return std::nullopt;
    }
    return aura;
}

/// The body and what surrounds it.
struct AuraDraw {
    const NPCDraw& draw;
    const Aura& aura;
    const NPC& npc = draw.npc;
    Vector2 size = FrameSize(TextureAssets::Npc[npc.type], npc.type);

    NPCSprite At(Vector2 center, Color color) const {
        NPCSprite sprite = draw.Body();
        sprite.position = CentredPosition(draw, center, size);
        sprite.color = color;
        sprite.origin = aura.origin;
        return sprite;
    }
    NPCSprite MaskAt(Vector2 center, const Asset<Texture2D>& mask, Color color) const {
        NPCSprite sprite = At(center, color);
        sprite.texture = mask.Value();
        sprite.origin = draw.halfSize;
        return sprite;
    }

    void DrawTrail(SpriteEffects effects) const {
        const Trail& trail = aura.trail;
        const Color color = npc.GetAlpha(Color::Lerp(aura.light, aura.tint, aura.tinting));
        for (int age = 1; age < Min(trail.length, npc.oldPos.Count()); age += trail.step) {
            const float strength = (trail.length - age) / trail.faintness;
            NPCSprite past = At(PastCenter(npc, age), color * strength);
            past.origin = draw.halfSize;
            past.effects = effects;
            past.scale = Vector2(MathHelper::Lerp(npc.scale, trail.smallest.value_or(npc.scale), 1 - strength));
            draw.Queue(past);
        }
    }
    void DrawRing() const {
        const Ring& ring = aura.ring;
        const Color tinted = npc.GetAlpha(Color::Lerp(draw.npcColor, aura.tint, aura.tinting));
        const Color color = Color::Lerp(tinted, aura.tint, aura.overtinting) * (1 - ring.spread);
        for (int image = 0; image < ring.images; ++image) {
            draw.Queue(At(OnRing(npc, image, ring.images, ring.radius * ring.spread, ring.angle), color));
        }
    }
    /// Echoes of a glow mask that breathe with the ring, and the mask itself.
    void DrawBreathingGlow(int mask, Color tint) const {
        const Ring& ring = aura.ring;
        const Asset<Texture2D>& sheet = TextureAssets::GlowMask[mask];
        const int brightness = Max(127 - npc.alpha, 0);
        const Color glow = Utils::MultiplyRGBA({brightness, brightness, brightness, 0}, tint);
        for (int image = 0; image < ring.images; ++image) {
            draw.Queue(MaskAt(OnRing(npc, image, ring.images, ring.spread * 4 + 2, ring.angle), sheet,
                              npc.GetAlpha(glow) * (1 - ring.spread)));
        }
        draw.Queue(MaskAt(npc.Center(), sheet, glow));
    }
};

/// The maw of a gate that the nautilus calls its squids through.
void DrawGateHalo(const AuraDraw& part) {
    const NPC& npc = part.npc;
    const float progress = BloodNautilusView{npc}.ticks() / 180;
    const Asset<Texture2D>& halo = TextureAssets::Extra[ExtrasID::PortalGateHalo];
    const float strength = Utils::GetLerpValue(0, 0.5f, progress) * Utils::GetLerpValue(1, 0.5f, progress) * 0.25f;
    const Color white = Color::White * strength;
    for (const auto& [color, scale] : {std::pair(Color(white.R, 0, 0, 0), 1.8f), {Color(white, 0), 1.5f}}) {
        for (int image = 0; image < 4; ++image) {
            NPCSprite gate = part.MaskAt(OnRing(npc, image, 4, 25 * progress), halo, color);
            gate.source = Utils::Frame(halo);
            gate.origin = gate.source.Size() / 2;
            gate.rotation = npc.rotation + image * MathHelper::PiOver2;
            gate.scale = Vector2(1, 0.75f * progress + 0.5f) * npc.scale * scale;
            part.draw.Queue(gate);
        }
    }
}

void DrawRainbowEchoes(const AuraDraw& part) {
    const NPC& npc = part.npc;
    const Ring& ring = part.aura.ring;
    const float turn = 3 * Within(0, 60, ButterflyView{npc}.fading());
    const int brightness = Max(127 - npc.alpha, 0);
    for (int image = 0; image < ring.images; ++image) {
        const float hue = Mod(ToFloat(image) / ring.images + Main::GlobalTimeWrappedHourly, 1.0f);
        const Color color =
            npc.GetAlpha(Utils::MultiplyRGBA({brightness, brightness, brightness, 0}, Main::hslToRgb(hue, 1, 0.5f)));
        part.draw.Queue(
            part.At(OnRing(npc, image, ring.images, 2 + (ButterflyView{npc}.fading() + 2) * ring.spread, turn),
                    {color * (1 - 0.5f * ring.spread), 0}));
    }
    part.draw.Queue(part.At(npc.Center(), kGlowWhite * 0.1f));
}

/// Sixteen glows circle a beast that drains the life around it.
void DrawWitheringCircle(const AuraDraw& part) {
    const NPC& npc = part.npc;
    const float ticks = BesiegerView{npc}.auraTicks();
    if (ticks <= 0) {
        return;
    }
    const double wave = std::cos(ToDouble(ticks) * 2 * std::numbers::pi / 60) * 0.5 + 0.5;
    const float presence = Min(ticks / 60, 1);
    const float growth = ticks < 60 ? MathHelper::Lerp(1, 0.5f, 1 - presence * presence) : 1;
    const Asset<Texture2D>& glow = TextureAssets::Extra[ExtrasID::ThePerfectGlow];
    for (int image = 0; image < 16; ++image) {
        const float angle = ticks * MathHelper::TwoPi / 1500 + image * MathHelper::TwoPi / 16;
        part.draw.Queue({glow.Value(),
                         npc.Center() + Utils::ToRotationVector2(angle) * 400 * growth - part.draw.screenPos,
                         Utils::Frame(glow), Color(180, 90, 255, ToInt(wave * 32)) * 0.75f * presence,
                         angle + MathHelper::Pi, Utils::Size(glow) / 2, Vector2(growth), SpriteEffects::None});
    }
}

void DrawSkullFlame(const AuraDraw& part) {
    constexpr int kLifts[] = {6, 4, 2, 6, 8, 6, 4, 6, 2};
    const NPC& npc = part.npc;
    const Asset<Texture2D>& flame = TextureAssets::Extra[ExtrasID::SiegeSkeletonFlame];
    const int frame = npc.frame.Height == 0 ? 0 : npc.frame.Y / npc.frame.Height;
    const int lift = frame >= 0 && frame < std::ssize(kLifts) ? kLifts[frame] : 0;
    NPCSprite fire = part.MaskAt(npc.Center(), flame, {255, 255, 255, 130});
    fire.source = Utils::Frame(flame, 1, 4, 0, ToInt(Mod(Main::GlobalTimeWrappedHourly, 0.5f) * 8));
    fire.position += (Vector2(8 * npc.spriteDirection, -26) * npc.scale + Vector2(0, lift)) * npc.scale;
    fire.rotation = Clamp(npc.velocity.X * 0.1f, -MathHelper::Pi / 8, MathHelper::Pi / 8);
    fire.origin = fire.source.Size() / 2;
    fire.scale = Vector2(npc.scale * 0.7f);
    fire.effects = fire.effects ^ SpriteEffects::FlipHorizontally;
    part.draw.Queue(fire);
}

/// A glow mask that stands on the bottom of the box.
void DrawStandingGlow(const NPCDraw& draw, int mask, int brightness) {
    NPCSprite glow = draw.Body();
    glow.texture = TextureAssets::GlowMask[mask].Value();
    glow.position = draw.BareBodyPosition(draw.npc.position) + Vector2(0, draw.npc.gfxOffY);
    glow.color = {brightness, brightness, brightness, 0};
    draw.Queue(glow);
}

void DrawOverlay(const AuraDraw& part) {
    const NPC& npc = part.npc;
    switch (npc.type) {
    case NPCID::VortexHornet:
        DrawStandingGlow(part.draw, GlowMaskID::VortexHornet, 255 - npc.alpha);
        break;
    case NPCID::VortexHornetQueen:
        DrawStandingGlow(part.draw, GlowMaskID::VortexHornetQueen, 128 - npc.alpha / 2);
        break;
    case NPCID::SandElemental:
        part.DrawBreathingGlow(GlowMaskID::SandElemental, Color::Gold);
        break;
    case NPCID::EmpressButterfly:
        DrawRainbowEchoes(part);
        break;
    case NPCID::SiegeWitherBeastT2:
    case NPCID::SiegeWitherBeastT3:
        if (BesiegerView{npc}.arrival() >= kArrivalTicks) {
            part.DrawBreathingGlow(GlowMaskID::SiegeWitherBeast, part.aura.tint);
            DrawWitheringCircle(part);
        }
        break;
    case NPCID::SiegeSkeletonT1:
    case NPCID::SiegeSkeletonT3:
        if (BesiegerView{npc}.arrival() >= 115) {
            DrawSkullFlame(part);
        }
        break;
    case NPCID::BloodNautilus:
        part.draw.Queue(part.MaskAt(npc.Center(), TextureAssets::Extra[ExtrasID::BloodNautilusMouth],
                                    npc.GetAlpha(part.aura.light)));
        break;
    case NPCID::Tumbleweed: {
        NPCSprite heart = part.MaskAt(npc.Center(), TextureAssets::Extra[ExtrasID::Tumbleweed], {255, 255, 255, 200});
        heart.rotation = Clamp(npc.velocity.X * 0.1f, -MathHelper::Pi / 8, MathHelper::Pi / 8);
        part.draw.Queue(heart);
        break;
    }
    default:
        break;
    }
}

/// The siege's casters and ogres stand on a sheet of five columns, with their feet off its middle.
struct Besieger {
    int rows;
    int feet;
    int below;
};

NPCSprite BesiegerBody(const NPCDraw& draw, const Besieger& besieger) {
    const NPC& npc = draw.npc;
    NPCSprite body = draw.Body();
    body.source = Utils::Frame(TextureAssets::Npc[npc.type], 5, besieger.rows, npc.frame.Y / besieger.rows,
                               npc.frame.Y % besieger.rows);
    body.position = npc.Bottom() - draw.screenPos;
    body.origin = {npc.spriteDirection == 1 ? besieger.feet : body.source.Width - besieger.feet,
                   body.source.Height - besieger.below};
    body.effects = draw.npcSpriteEffect ^ SpriteEffects::FlipHorizontally;
    return body;
}

/// Its images lie around the body.
void QueueAround(const NPCDraw& draw, NPCSprite body, int images, float radius, Color color) {
    const Vector2 middle = body.position + Vector2(0, draw.npc.gfxOffY);
    body.color = color;
    for (int image = 0; image < images; ++image) {
        body.position = middle + Utils::ToRotationVector2(MathHelper::TwoPi * image / images) * radius;
        draw.Queue(body);
    }
}

} // namespace

bool DrawWithAura(NPCDraw& draw) {
    const std::optional<Aura> aura = AuraOf(draw);
    if (!aura) {
        return false;
    }
    const SpriteEffects trailEffects = draw.npcSpriteEffect;
    AdjustBody(draw);
    const AuraDraw part{draw, *aura};
    part.DrawTrail(trailEffects);
    if (draw.npc.type == NPCID::BloodNautilus && BloodNautilusView{draw.npc}.state() == 3 &&
        BloodNautilusView{draw.npc}.ticks() < 180) {
        DrawGateHalo(part);
    }
    part.DrawRing();
    draw.Queue(part.At(draw.npc.Center(), draw.npc.GetAlpha(aura->light)));
    DrawOverlay(part);
    return true;
}

void DrawBesieger(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const bool isMage = npc.type == NPCID::SiegeDarkMageT1 || npc.type == NPCID::SiegeDarkMageT3;
    NPCSprite body = BesiegerBody(draw, isMage ? Besieger{9, 52, 10} : Besieger{10, 94, 4});
    Color light = draw.npcColor;
    if (BesiegerView{npc}.arrival() < kArrivalTicks) {
        const float presence =
            BesiegerView{npc}.arrival() * BesiegerView{npc}.arrival() / (kArrivalTicks * kArrivalTicks);
        light = Color::Lerp(Color::Transparent, light, presence);
        QueueAround(draw, body, 3, isMage ? 8 * (1 - presence) : 0, kArrival * presence);
    }
    body.color = npc.GetAlpha(light);
    if (!isMage) {
        draw.Queue(body);
        return;
    }

    const float wave = std::sin(Main::GlobalTimeWrappedHourly * MathHelper::TwoPi * 0.75f);
    const float breath = 0.625f - wave * 0.125f;
    QueueAround(draw, body, 4, 4 * breath, body.color * (1 - breath));
    draw.Queue(body);
    if (npc.Opacity() > 0) {
        const Color glow = Color(Color::White, 127) * npc.Opacity();
        body.texture = TextureAssets::GlowMask[GlowMaskID::SiegeDarkMage].Value();
        body.color = glow;
        draw.Queue(body);
        const float spread = wave * 0.5f + 0.5f;
        QueueAround(draw, body, 4, 4 * spread, glow * 0.3f * (1 - spread));
    }
}

} // namespace sod
