// What shines on the mechanical bosses, and the chains by which their queen leads the two eyes.
#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/state/Drawing.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr float kQuarterTurn = 1.57f;
constexpr float kLongestChain = 2000;

void DrawLight(const NPCDraw& draw, const Asset<Texture2D>& sheet, Color color) {
    NPCSprite light = draw.Body();
    light.texture = sheet.Value();
    light.position.Y -= draw.npc.gfxOffY;
    light.color = color;
    draw.Queue(light);
}

void DrawChainTo(const NPC& queen, const NPC& twin) {
    const Asset<Texture2D>& link = TextureAssets::Chain12;
    const Vector2 grip(twin.type == NPCID::Zazirurad ? -18 : 20, -18);
    const Vector2 end = twin.Center();
    Vector2 point = queen.GetMechQueenCenter() + grip.RotatedBy(ToDouble(queen.rotation));
    const Vector2 way = end - point;
    const float step = twin.scale * Utils::Height(link);
    if (!(way.Length() <= kLongestChain) || step <= 0) {
        return;
    }

    const float rotation = way.ToRotation() - kQuarterTurn;
    for (float left = way.Length(); left >= 40 * twin.scale; left = point.Distance(end)) {
        const Color light = Lighting::GetColor(ToInt(point.X) / kTileSize, ToInt(point.Y * 0.0625f));
        Main::spriteBatch->Draw(link.Value(), point - Main::screenPosition(), Utils::Frame(link), light, rotation,
                                Vector2(Utils::Width(link) * 0.5f, 0), twin.scale);
        point += (end - point) * (step / left);
    }
}

} // namespace

void DrawMachineGlow(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    switch (npc.type) {
    case NPCID::TheDestroyer:
    case NPCID::TheDestroyerBody:
    case NPCID::TheDestroyerTail:
        if (draw.npcColor != Color::Black) {
            DrawLight(draw, TextureAssets::Dest[npc.type - NPCID::TheDestroyer],
                      Color(255, 255, 255, 0) * npc.Opacity());
        }
        break;
    case NPCID::Zazirurad:
        DrawLight(draw, TextureAssets::EyeLaser, {255, 255, 255, 0});
        break;
    case NPCID::PrimeLaser:
        DrawLight(draw, TextureAssets::BoneLaser, {200, 200, 200, 0});
        break;
    case NPCID::Probe:
        DrawLight(draw, TextureAssets::Probe, {255, 255, 255, 0});
        break;
    default:
        if (!NPC::IsMechQueenUp()) {
            DrawLight(draw, TextureAssets::BoneEyes, {200, 200, 200, 0});
            break;
        }
        for (const NPC& twin : ActiveNPCs()) {
            if (IsAnyOf(twin.type, {NPCID::Zazirurad, NPCID::Doderevudi})) {
                DrawChainTo(npc, twin);
            }
        }
        break;
    }
}

} // namespace sod
