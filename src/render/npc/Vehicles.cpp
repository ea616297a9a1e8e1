// The pirates' flying ship with all its rigging, the martians' saucer, the rider of the solar pillar, and the weapons
// that fly by themselves.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Events.h"
#include "game/state/TypeProperties.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

/// A piece of the rigging: its sheet, its frames, where it hangs from and where it is, from the middle of the hull.
struct Rigging {
    int sheet;
    int frames;
    /// In shares of the frame's size, and a few pixels below that.
    Vector2 origin;
    int drop;
    int lead;
    std::initializer_list<Vector2> places;
};

struct ShipPicture {
    const NPCDraw& draw;
    const NPC& npc = draw.npc;
    NPCSprite sprite = draw.Body();
    Vector2 middle = npc.Center() - draw.screenPos;
    bool isFlipped = draw.npcSpriteEffect == SpriteEffects::FlipHorizontally;

    void DrawPiece(Texture2D* texture, Rectangle source, Vector2 origin, Vector2 place) {
        sprite.texture = texture;
        sprite.source = source;
        sprite.origin = origin;
        place.X *= isFlipped ? -1 : 1;
        sprite.position = middle + place.RotatedBy(ToDouble(npc.rotation));
        draw.Queue(sprite);
    }

    void DrawHull() {
        constexpr Vector2 kKeel{208, 460};
        DrawPiece(sprite.texture, npc.frame, {isFlipped ? npc.frame.Width - kKeel.X : kKeel.X, kKeel.Y}, {});
    }

    void DrawRigging(const Rigging& piece) {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[piece.sheet];
        const int step = ToInt(PirateShipView{npc}.riggingTicks()) / 8;
        const Rectangle source = Utils::Frame(sheet, 1, piece.frames, 0, (step + piece.lead) % piece.frames);
        for (const Vector2 place : piece.places) {
            DrawPiece(sheet.Value(), source, source.Size() * piece.origin + Vector2(0, piece.drop), place);
        }
    }

    void DrawCannons() {
        Main::LoadNPC(NPCID::PirateShipCannon);
        const Asset<Texture2D>& sheet = TextureAssets::Npc[NPCID::PirateShipCannon];
        if (!sheet.IsLoaded()) {
            return;
        }
        Rectangle source = Utils::Frame(sheet, 1, 9);
        for (int place = 0; place < NPC::maxAI; ++place) {
            const int slot = ToInt(PirateShipView{npc}.cannonSlot(place));
            if (slot >= 0 && slot < Main::maxNPCs) {
                source.Y = Main::npc[slot].frame.Y;
                DrawPiece(sheet.Value(), source, {source.Width / 2, 10}, {-122 + 68 * place, -20});
            }
        }
    }
};

constexpr Vector2 kTopMiddle{0.5f, 0};
constexpr Vector2 kBottomMiddle{0.5f, 1};

} // namespace

void DrawPirateShip(const NPCDraw& draw) {
    ShipPicture ship{draw};
    ship.DrawHull();
    ship.DrawRigging({ExtrasID::PirateShipFlag, 4, kBottomMiddle, 0, 0, {{102, -384}}});
    ship.DrawRigging(
        {ExtrasID::PirateShipOar, 8, kTopMiddle, 10, 0, {{-96, 40}, {-62, 40}, {-28, 40}, {6, 40}, {40, 40}}});
    ship.DrawRigging({ExtrasID::PirateShipSail1, 4, kTopMiddle, 0, 0, {{158, -302}, {52, -302}}});
    ship.DrawRigging({ExtrasID::PirateShipSail2, 4, kTopMiddle, 0, 0, {{42, -444}, {-136, -444}}});
    ship.DrawRigging({ExtrasID::PirateShipSail3, 4, kTopMiddle, 0, 0, {{-134, -302}}});
    ship.DrawRigging({ExtrasID::PirateShipSail4, 4, kTopMiddle, 0, 2, {{-60, -330}}});
    ship.DrawCannons();
}

void DrawSaucerPart(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    NPCSprite part = draw.Body();
    part.position = (npc.Center() - draw.screenPos + Vector2(0, npc.gfxOffY)).Floor();
    if (npc.type == NPCID::MartianSaucerTurret) {
        part.origin.Y -= 8;
        draw.Queue(part);
        return;
    }
    draw.Queue(part);
    const int mask = npc.type == NPCID::MartianSaucer       ? GlowMaskID::MartianSaucer
                     : npc.type == NPCID::MartianSaucerCore ? GlowMaskID::MartianSaucerCore
                                                            : GlowMaskID::MartianSaucerCannon;
    part.texture = TextureAssets::GlowMask[mask].Value();
    part.color = {200, 200, 200, 0};
    draw.Queue(part);
}

/// Sits where its mount is, and its glow parts into four as the mount runs.
void DrawSolarRider(const NPCDraw& draw) {
    NPC& npc = draw.npc;
    Vector2 corner = npc.position;
    Vector2 speed;
    const int slot = ToInt(RiderView{npc}.mountSlot());
    if (slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active && Main::npc[slot].type == NPCID::SolarDrakomire) {
        const NPC& mount = Main::npc[slot];
        corner = mount.Bottom() - (npc.Bottom() - npc.position);
        npc.gfxOffY = mount.gfxOffY;
        speed = mount.velocity;
    }
    NPCSprite rider = draw.Body();
    rider.position = draw.BodyPosition(corner);
    draw.QueueTinted(rider);

    const int light = 255 - npc.alpha;
    rider.texture = TextureAssets::GlowMask[GlowMaskID::SolarDrakoMireRider].Value();
    rider.position.Y -= draw.addY;
    rider.color = {light, light, light, light};
    draw.Queue(rider);
    const float reach = 0.5f + 0.5f * (npc.GetAlpha(draw.npcColor).ToVector3() - Vector3(0.5f)).Length();
    const Vector2 middle = rider.position;
    rider.color = {64, 64, 64, 0};
    for (int quarter = 0; quarter < 4; ++quarter) {
        rider.position = middle + speed.RotatedBy(quarter * ToDouble(MathHelper::PiOver2)) * reach;
        draw.Queue(rider);
    }
}

void DrawFlyingWeapon(const NPCDraw& draw) {
    NPCSprite weapon = draw.Body();
    weapon.position.Y -= draw.npc.gfxOffY;
    weapon.color = Color::White;
    draw.Queue(weapon);
}

} // namespace sod
