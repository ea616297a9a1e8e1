// The parts of creatures that shine in the dark: a second sheet over the body, and for some a shimmer around it.
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/NPCTypeSet.h"
#include "game/state/WorldModes.h"
#include "render/npc/Copies.h"
#include "render/npc/GlowMasks.h"
#include "render/npc/Ornaments.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr Color kFaintWhite{64, 64, 64, 0};
constexpr Color kPale{200, 200, 200, 100};

Color Grey(int brightness, int alpha) {
    return {brightness, brightness, brightness, alpha};
}

Color Opaque(const NPC& npc) {
    return Grey(255 - npc.alpha, 255 - npc.alpha);
}

Color Bright(const NPC& npc) {
    return Grey(255 - npc.alpha, 0);
}

Color Dimmed(const NPC& npc) {
    return Grey(128 - npc.alpha / 2, 0);
}

Color White(const NPC&) {
    return kGlowWhite;
}

Color Pale(const NPC&) {
    return kPale;
}

/// The tail of the crawltipede flushes as it is hurt.
Color Flushing(const NPC& npc) {
    const int heat = ToInt(WormTailView{npc}.flush());
    if (WormTailView{npc}.flush() == 0) {
        return Bright(npc);
    }
    const int warmth = heat + (WormTailView{npc}.flush() < 0 ? 128 : 0);
    return {255 - warmth, warmth, warmth, 255 - warmth};
}

/// The turret's lamps whiten as it charges.
Color Charging(const NPC& npc) {
    Color color = Color::White * 0.75f;
    if (MartianTurretView{npc}.shotTicks() > 0) {
        const float charge = (MartianTurretView{npc}.shotTicks() + 1) / 60;
        color = Color::Lerp(color, Color::White, charge);
        color.A = ToByte(ToInt(MathHelper::Lerp(color.A, 0, charge)));
    }
    return color * npc.Opacity();
}

/// Which of the body's offsets the sheet takes part in.
enum class Place { Body, WithoutLift, Bare };

/// Four copies of the glow around it: as far out as the creature is fast, or at a fixed distance.
enum class Halo { None, Moving, Fixed, FixedBehind };

struct Glow {
    int type;
    int mask;
    Color (*tint)(const NPC&) = White;
    Place place = Place::WithoutLift;
    Halo halo = Halo::None;
    float reach = 0;
};

constexpr Glow kGlows[] = {
    {NPCID::HellButterfly, GlowMaskID::HellButterfly, White, Place::Bare},
    {NPCID::Lavafly, GlowMaskID::Lavafly, White, Place::Bare},
    {NPCID::MartianEngineer, GlowMaskID::MartianEngineer, White, Place::Body},
    {NPCID::MartianTurret, GlowMaskID::MartianTurret, Charging, Place::Body},
    {NPCID::MartianDrone, GlowMaskID::MartianDrone, White, Place::Body},
    {NPCID::GigaZapper, GlowMaskID::GigaZapper, White, Place::Body},

    {NPCID::StardustCellBig, GlowMaskID::StardustCellBig, Dimmed},
    {NPCID::StardustCellSmall, GlowMaskID::StardustCellSmall, Dimmed},
    {NPCID::StardustJellyfishBig, GlowMaskID::StardustJellyfishBig, Opaque},
    {NPCID::StardustSpiderBig, GlowMaskID::StardustSpiderBig, Opaque},
    {NPCID::StardustSpiderSmall, GlowMaskID::StardustSpiderSmall, Opaque},
    {NPCID::StardustSoldier, GlowMaskID::StardustSoldier, Dimmed},
    {NPCID::NebulaBrain, GlowMaskID::NebulaBrain, Dimmed},
    {NPCID::NebulaHeadcrab, GlowMaskID::NebulaHeadcrab, Dimmed},
    {NPCID::NebulaBeast, GlowMaskID::NebulaBeast, Dimmed},
    {NPCID::NebulaSoldier, GlowMaskID::NebulaSoldier, Dimmed},
    {NPCID::VortexRifleman, GlowMaskID::VortexRifleman, Dimmed},
    {NPCID::VortexSoldier, GlowMaskID::VortexSoldier, Dimmed},
    {NPCID::SolarCorite, GlowMaskID::SolarCorite, Opaque, Place::WithoutLift, Halo::Moving, 0.25f},
    {NPCID::SolarCrawltipedeHead, GlowMaskID::SolarCrawltipedeHead, Bright},
    {NPCID::SolarCrawltipedeBody, GlowMaskID::SolarCrawltipedeBody, Bright},
    {NPCID::SolarCrawltipedeTail, GlowMaskID::SolarCrawltipedeTail, Flushing},
    {NPCID::SolarDrakomire, GlowMaskID::SolarDrakoMire, Opaque, Place::WithoutLift, Halo::Moving, 0.5f},
    {NPCID::SolarSolenian, GlowMaskID::SolarSolenian, Opaque, Place::WithoutLift, Halo::Moving, 0.5f},
    {NPCID::SolarSroller, GlowMaskID::SolarSroller, Opaque, Place::WithoutLift, Halo::Moving, 0.25f},
    {NPCID::SolarFlare, -1, Opaque, Place::WithoutLift, Halo::Moving, 0.5f},
    {NPCID::SolarSpearman, GlowMaskID::SolarSpearman, Opaque, Place::WithoutLift, Halo::Moving, 0.5f},
    {NPCID::Everscream, GlowMaskID::Everscream, [](const NPC&) { return kPale * 0.5f; }},
    {NPCID::SantaNK1, GlowMaskID::Santank, Pale, Place::WithoutLift, Halo::FixedBehind, 4},
    {NPCID::HeadlessHorseman, GlowMaskID::HeadlessHorseman, [](const NPC&) { return Grey(200, 200); },
     Place::WithoutLift, Halo::FixedBehind, 2},
    {NPCID::DesertGhoulCorruption, GlowMaskID::DesertGhoulCorruption, Pale},
    {NPCID::DesertGhoulCrimson, GlowMaskID::DesertGhoulCrimson, Pale},
    {NPCID::DesertGhoulHallow, GlowMaskID::DesertGhoulHallow, Pale},
    {NPCID::DesertDjinn, GlowMaskID::DesertDjinn, [](const NPC&) { return Grey(255, 100); }},
    {NPCID::Truffle, GlowMaskID::Truffle, Dimmed},
    {NPCID::Cyborg, GlowMaskID::Cyborg, Dimmed},
    {NPCID::ShadowFlameApparition, GlowMaskID::ShadowflameApparation, Bright, Place::Bare},
};

int MaskOf(const Glow& glow, const NPC& npc) {
    if (npc.townNpcVariationIndex != 1) {
        return glow.mask;
    }
    if (npc.type == NPCID::Truffle) {
        return GlowMaskID::TruffleShimmered;
    }
    return npc.type != NPCID::Cyborg ? glow.mask
           : npc.altTexture == 1     ? GlowMaskID::CyborgShimmeredParty
                                     : GlowMaskID::CyborgShimmered;
}

Vector2 PlaceOf(const NPCDraw& draw, Place place) {
    const NPC& npc = draw.npc;
    switch (place) {
    case Place::Body:
        return draw.BodyPosition(npc.position);
    case Place::WithoutLift:
        return draw.BareBodyPosition(npc.position) + Vector2(0, npc.gfxOffY);
    default:
        // The butterfly's wings sit one pixel higher on its sheet.
        return draw.BareBodyPosition(npc.position) - Vector2(0, npc.type == NPCID::HellButterfly ? 1 : 0);
    }
}

/// Less in grey light than in full light or none.
float ReachInLight(const NPCDraw& draw, float reach) {
    const Vector3 light = draw.npc.GetAlpha(draw.npcColor).ToVector3();
    return reach + reach * (light - Vector3(0.5f)).Length();
}

void DrawGlow(const NPCDraw& draw, const Glow& row) {
    const NPC& npc = draw.npc;
    NPCSprite glow = draw.Body();
    glow.position = PlaceOf(draw, row.place);
    glow.color = row.tint(npc);
    if (row.mask >= 0) {
        glow.texture = TextureAssets::GlowMask[MaskOf(row, npc)].Value();
    }
    if (npc.type == NPCID::SolarSpearman) {
        glow.origin.X -= 10;
    }
    NPCSprite shimmer = glow;
    shimmer.color = kFaintWhite;
    if (row.halo == Halo::FixedBehind) {
        QueueCross(draw, shimmer, {row.reach, 0});
    }
    draw.Queue(glow);
    const bool isSpinning = npc.type == NPCID::SolarSolenian && FighterView{npc}.attackClock() < -6;
    if (isSpinning) {
        QueueCross(draw, shimmer, {4, 0});
    } else if (row.halo == Halo::Moving) {
        QueueCross(draw, shimmer, npc.velocity * ReachInLight(draw, row.reach));
    }
    if (npc.type == NPCID::VortexRifleman) {
        const float aim = FighterView{npc}.rifleCharge();
        Main::DrawPrettyStarSparkle(Clamp(aim / 15, 0, 1), SpriteEffects::None,
                                    glow.position - Vector2(27 * npc.spriteDirection, 0), kGlowWhite, Color::Green, aim,
                                    0, 30, 30, 36, 0, {3, 1.5f}, {2, 2});
    }
}

void DrawTabletGlow(const NPCDraw& draw) {
    constexpr Color kRunes{255, 255, 255, 200};
    DrawGlowMask(draw, GlowMaskID::CultistTabletBack, kRunes);
    const Asset<Texture2D>& front = TextureAssets::GlowMask[GlowMaskID::CultistTabletFront];
    NPCSprite runes = draw.Body();
    runes.texture = front.Value();
    runes.source = Utils::Frame(front);
    runes.color = kRunes;
    draw.Queue(runes);
}

/// It bobs with the slime, but keeps its own size.
void DrawKingsCrown(const NPCDraw& draw) {
    constexpr int kDrops[] = {2, -6, 2, 10, 2};
    const NPC& npc = draw.npc;
    const int height = ToInt(FrameSize(TextureAssets::Npc[npc.type], npc.type).Y);
    const int frame = height == 0 ? 0 : npc.frame.Y / height;
    const int drop = frame >= 0 && frame < std::ssize(kDrops) ? kDrops[frame] : 0;
    const Asset<Texture2D>& crown = TextureAssets::Extra[ExtrasID::KingSlimeCrown];
    draw.Queue({crown.Value(), npc.Center() + Vector2(0, npc.gfxOffY - npc.scale * (70 - drop)) - draw.screenPos,
                Utils::Frame(crown), draw.npcColor, 0, Utils::Size(crown) / 2, Vector2(1), draw.npcSpriteEffect});
}

void DrawInsectLamp(const NPCDraw& draw, const Asset<Texture2D>& sheet) {
    NPCSprite lamp = draw.Body();
    lamp.texture = sheet.Value();
    lamp.position = draw.BareBodyPosition(draw.npc.position);
    lamp.color = kGlowWhite;
    draw.Queue(lamp);
}

} // namespace

void DrawGlowOverlay(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    if (npc.type >= NPCID::GemSquirrelAmethyst && npc.type <= NPCID::GemBunnyAmber) {
        const bool isSquirrel = npc.type <= NPCID::GemSquirrelAmber;
        DrawGlowMask(draw, isSquirrel ? GlowMaskID::GemSquirrel : GlowMaskID::GemBunny, npc.GetAlpha(Color::White));
        return;
    }
    switch (npc.type) {
    case NPCID::KingSlime:
        DrawKingsCrown(draw);
        return;
    case NPCID::CultistTablet:
        DrawTabletGlow(draw);
        return;
    case NPCID::Firefly:
        DrawInsectLamp(draw, TextureAssets::Firefly);
        return;
    case NPCID::LightningBug:
        DrawInsectLamp(draw, TextureAssets::Lightningbug);
        return;
    default:
        break;
    }
    for (const Glow& glow : kGlows) {
        if (glow.type == npc.type) {
            DrawGlow(draw, glow);
            return;
        }
    }
}

} // namespace sod
