// Copies of a creature that lie behind its body: where it has just been, or in a ring that breathes.
#include "base/utils/Interpolation.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/state/FrameState.h"
#include "render/npc/Copies.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

/// Each channel, alpha included, times a number of twentieths.
Color Twentieths(Color color, int count) {
    return {color.R * count / 20, color.G * count / 20, color.B * count / 20, color.A * count / 20};
}

void DrawFadingTrail(const NPCDraw& draw) {
    NPCSprite past = draw.Body();
    const Color body = past.color;
    for (int age = 9; age > 0; age -= 2) {
        past.position = draw.BareBodyPosition(draw.npc.oldPos[age]);
        past.color = Twentieths(body, 10 - age);
        draw.Queue(past);
    }
}

void DrawRollingTrail(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    NPCSprite past = draw.Body();
    const Color body = past.color;
    for (int age = 5; age >= 0; --age) {
        past.position = draw.BareBodyPosition(npc.oldPos[age]);
        past.color = Twentieths(body, 10 - age);
        past.rotation = npc.oldRot[age];
        past.scale = Vector2(0.5f + 0.5f * (5 - age) / 6);
        draw.Queue(past);
    }
}

/// The flames that a corite trails as it charges.
void DrawFlameTrail(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const float heat = Min(DivingFlyerView{npc}.ticks() / 45, 1);
    const int step = ToInt(DivingFlyerView{npc}.ticks()) / 2 % 4;
    const Asset<Texture2D>& flame = TextureAssets::Extra[ExtrasID::MeteorHeadFlame];
    NPCSprite past = draw.Body();
    past.texture = flame.Value();
    past.origin = {Utils::Width(flame) / 2, Utils::Height(flame) / 8 + 14};
    for (int age = 6; age >= 0; --age) {
        const Color hot = Color::Lerp(Color::Gold, Color::OrangeRed, heat);
        past.color =
            Twentieths({Color::Lerp(hot, Color::Blue, age / 12.0f), ToInt(heat * 64)}, 10 - age) * Max(heat, 0);
        past.source = Utils::Frame(flame, 1, 4, 0, Utils::ModulusPositive(step - age, 4));
        past.position = draw.BareBodyPosition(npc.oldPos[age]);
        past.rotation = npc.oldRot[age] - npc.spriteDirection * MathHelper::PiOver2;
        past.scale = Vector2(MathHelper::Lerp(0.1f, 1.2f, (10 - age) / 10.0f));
        draw.Queue(past);
    }
}

/// Past frames in white light, which grow toward the body.
struct BurningTrail {
    const Asset<Texture2D>& sheet;
    float smallest;
    /// The run of frames that it shows.
    int firstFrame;
    int frames;
    int lead;
    bool turns;
    bool fades;
};

void DrawBurningTrail(const NPCDraw& draw, const BurningTrail& trail) {
    const NPC& npc = draw.npc;
    const int height = ToInt(FrameSize(trail.sheet, npc.type).Y);
    const int current = (height == 0 ? 0 : npc.frame.Y / height) - trail.lead;
    NPCSprite past = draw.Body();
    past.texture = trail.sheet.Value();
    for (int age = 6; age >= 0; --age) {
        const int brightness = (1020 + 255 * (6 - age)) / 20;
        const Color light(brightness, brightness, brightness, trail.fades ? brightness : 0);
        past.color = trail.fades ? Color::Lerp(light, Color::Transparent, age / 6.0f) : light;
        past.source.Y = height * (Utils::ModulusPositive(current + 6 - age, trail.frames) + trail.firstFrame);
        past.position = draw.BareBodyPosition(npc.oldPos[age]);
        past.rotation = trail.turns ? npc.oldRot[age] : npc.rotation;
        past.scale = Vector2(MathHelper::Lerp(trail.smallest, 1.2f, (10 - age) / 10.0f));
        draw.Queue(past);
    }
}

float Breath() {
    return std::cos(MathHelper::TwoPi * Main::GlobalTimeWrappedHourly);
}

void DrawNebulaHalo(const NPCDraw& draw) {
    const float radius = 9 + 3 * Breath();
    NPCSprite halo = draw.Body();
    const Color color = Color::Teal * (radius / 12) * 0.8f;
    halo.color = {color, color.A / 2};
    QueueCross(draw, halo, {radius, 0});
}

void DrawGhostlyHalo(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const float radius = 4 + 2 * Breath();
    NPCSprite halo = draw.Body();
    const Color faded = Color::Cyan * (radius / 12) * 0.4f;
    const Color color(faded, faded.A / 4);
    const Vector2 middle = halo.position;
    for (float lag = 0.9f; lag >= 0; lag -= 0.125f) {
        halo.position = middle - npc.velocity * 10 * lag;
        halo.color = color * (1 - lag);
        draw.Queue(halo);
    }
    halo.position = middle;
    halo.color = color;
    QueueCross(draw, halo, {radius, 0});
}

} // namespace

void DrawGhosts(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const bool isMachine = (npc.type >= NPCID::Zazirurad && npc.type <= NPCID::PrimeLaser) ||
                           (npc.type == NPCID::Probe && ProbeView{npc}.side() == 0);
    if (isMachine || npc.type == NPCID::PossessedArmor) {
        DrawFadingTrail(draw);
        return;
    }
    switch (npc.type) {
    case NPCID::SolarSroller:
        if (ShellRollerView{npc}.phase() == 6) {
            DrawRollingTrail(draw);
        }
        break;
    case NPCID::SolarCorite:
        if (DivingFlyerView{npc}.state() == 2 || DivingFlyerView{npc}.state() == 4) {
            DrawFlameTrail(draw);
        }
        break;
    case NPCID::SolarSolenian:
        if (FighterView{npc}.attackClock() <= -9) {
            DrawBurningTrail(draw, {TextureAssets::GlowMask[GlowMaskID::SolarSolenian], 0.75f, 5, 3, 9, true, false});
        }
        break;
    case NPCID::SolarFlare:
        DrawBurningTrail(draw, {TextureAssets::Npc[npc.type], 0.35f, 0, 4, 10, false, true});
        break;
    case NPCID::NebulaBrain:
    case NPCID::NebulaHeadcrab:
    case NPCID::NebulaBeast:
    case NPCID::NebulaSoldier:
        DrawNebulaHalo(draw);
        break;
    case NPCID::PirateGhost:
        DrawGhostlyHalo(draw);
        break;
    default:
        break;
    }
}

} // namespace sod
