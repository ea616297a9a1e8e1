// What shines on the temple boss: the sun in its chest, its eyes and the jets under its freed head.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPC.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"
#include "render/npc/SmoothBatch.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

Color GlowColor() {
    const int pulse = Main::mouseTextColor;
    return {pulse, pulse, pulse, 0};
}

/// A second sheet with the same frames, over the body.
void DrawLayer(const NPCDraw& draw, const Asset<Texture2D>& sheet) {
    NPCSprite layer = draw.Body();
    layer.texture = sheet.Value();
    layer.color = GlowColor();
    draw.Queue(layer);
}

/// A horizontal band of a texture, which neither turns nor grows with the head.
void DrawEyes(const NPCDraw& draw, const Asset<Texture2D>& sheet, Vector2 offset, int bands, int band) {
    const Rectangle source = Utils::Frame(sheet, 1, bands, 0, band);
    draw.Queue({sheet.Value(),
                draw.npc.Center() - draw.screenPos + offset,
                source,
                GlowColor(),
                0,
                {},
                Vector2(1),
                SpriteEffects::None});
}

void DrawJets(const NPCDraw& draw) {
    const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::GolemLights4];
    const int height = Utils::Height(sheet) / 8;
    const int step = ToInt(draw.npc.frameCounter) / 4;
    NPCSprite jets = draw.Body();
    jets.texture = sheet.Value();
    jets.source = {0, draw.npc.frame.Y + 2 * height * step, Utils::Width(sheet), height};
    jets.color = GlowColor();
    draw.Queue(jets);
}

} // namespace

void DrawTempleBossGlow(const NPCDraw& draw) {
    // The sheet of the fixed head has two frames looking ahead, two to the right and two to the left.
    constexpr int kLooksRight = 222;
    constexpr int kLooksLeft = 444;
    const NPC& npc = draw.npc;
    if (Main::getGoodWorld || (npc.type == NPCID::Golem && npc.alpha != 0)) {
        return;
    }

    RestartBatchSmoothly();
    const Asset<Texture2D>& headLayer = TextureAssets::Extra[ExtrasID::GolemLights5];
    if (npc.type == NPCID::Golem) {
        DrawLayer(draw, TextureAssets::Golem[3]);
    } else if (npc.type == NPCID::GolemHeadFree) {
        DrawEyes(draw, TextureAssets::Golem[1], {-20, -47}, 2, 0);
        DrawJets(draw);
        DrawLayer(draw, headLayer);
    } else if (npc.frame.Y < kLooksRight) {
        DrawEyes(draw, TextureAssets::Golem[1], {-20, -27}, 2, 0);
        DrawLayer(draw, headLayer);
    } else if (npc.frame.Y < kLooksLeft) {
        DrawEyes(draw, TextureAssets::Golem[2], {26, -28}, 4, 0);
    } else {
        DrawEyes(draw, TextureAssets::Golem[2], {-38, -28}, 4, 2);
    }
}

} // namespace sod
