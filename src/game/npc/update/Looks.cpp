// Party hats, the light that creatures cast, teleports and trails.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/Dust.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/TownActivity.h"
#include "game/entities/views/Wildlife.h"
#include "game/events/BirthdayParty.h"
#include "game/npc/DrawnPosition.h"
#include "game/npc/update/TickSteps.h"
#include "game/particles/PoofOfSmoke.h"
#include "game/particles/TeleportEffect.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/state/messages/Teleports.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// The values of `altTexture`.
constexpr int kEverydayLook = 0;
constexpr int kPartyHat = 1;
constexpr int kWildForm = 2;

void MakeTransitionEffectsForTextureChanges(const NPC& npc, int oldAltTexture, int currentAltTexture) {
    const auto changed = [&](int from, int to) { return oldAltTexture == from && currentAltTexture == to; };
    if (changed(kEverydayLook, kPartyHat)) {
        for (int count = 0; count < 20; count++) {
            Dust::NewDust(npc.position, npc.width, npc.height / 4, DustID::Confetti + Main::rand().Next(4), 0, -2);
        }
    } else if (changed(kPartyHat, kEverydayLook)) {
        Utils::PoofOfSmoke(npc.position);
    } else if (npc.type == NPCID::BestiaryGirl &&
               (changed(kEverydayLook, kWildForm) || changed(kWildForm, kEverydayLook))) {
        for (int count = 0; count < 20; count++) {
            Dust& spark = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::AmberBolt, 0, -2);
            spark.noGravity = true;
            spark.scale = 2;
        }
    }
}

/// Gold critters glint the more, the brighter they are lit.
void Glint(NPC& npc) {
    const AtDrawnPosition drawn(npc);
    const Color light = Lighting::GetColor(npc.Center().ToTileCoordinates());
    const int brightness = Max(light.R, light.G, light.B);
    if (brightness > 20 && Main::rand().Next(300) < brightness / 30) {
        Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::TintableDustLighted, 0, 0, 254,
                            Color(255, 255, 0), 0.5f)
            .velocity = {};
    }
}

float Flicker() {
    return Main::rand().Next(28, 42) * 0.005f + (270 - Main::mouseTextColor) / 500.0f;
}

Vector3 MushroomGlow(float strength) {
    const float flicker = Flicker();
    return Vector3(0.1f, flicker * 0.5f + 0.3f, flicker + 0.6f) * strength;
}

void GlowAsCyborg(const NPC& npc) {
    const float flicker = Flicker() * 0.5f;
    Lighting::AddLight(npc.Center(), 0.035f, (flicker + 0.3f) * 0.35f, (flicker + 0.4f) * 0.35f);
    if (ActivityOf(npc) == TownActivity::Shooting) {
        Lighting::AddLight(npc.Top(), 0.3f, 0.1f, 0.1f);
    }
}

void ShedPortalDust(NPC& npc, Color color) {
    npc.teleportTime -= 0.02f;
    if (npc.teleportTime * 100 >= ToFloat(Main::rand().Next(100))) {
        Dust& spark = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::PortalBolt);
        spark.color = color;
        spark.noLight = true;
        spark.noGravity = true;
        spark.scale = 1.2f;
        spark.fadeIn = 0.4f;
    }
}

template <class T>
void Record(List<T>& history, T newest) {
    if (history.Count() > 0) {
        std::shift_right(history.begin(), history.end(), 1);
        history[0] = newest;
    }
}

} // namespace

void NPC::UpdateAltTexture() {
    if (!townNPC) {
        return;
    }
    const int oldAltTexture = altTexture;
    if (IsAnyOf(type, {NPCID::TaxCollector, NPCID::SkeletonMerchant, NPCID::BestiaryGirl})) {
        altTexture = type == NPCID::BestiaryGirl && ShouldBestiaryGirlBeLycantrope() ? kWildForm : kEverydayLook;
    } else {
        altTexture = BirthdayParty::PartyIsUp() || ForcePartyHatOn ? kPartyHat : kEverydayLook;
    }
    if (!ForcePartyHatOn) {
        MakeTransitionEffectsForTextureChanges(*this, oldAltTexture, altTexture);
    }
}

void UpdateNPC_CastLights(NPC& npc) {
    const int type = npc.type;
    if (IsBetween(type, NPCID::GoldBird, NPCID::GoldWorm) ||
        IsAnyOf(type, {NPCID::SquirrelGold, NPCID::GoldGoldfish, NPCID::GoldGoldfishWalker, NPCID::GoldDragonfly,
                       NPCID::GoldLadyBug, NPCID::GoldSeahorse})) {
        Glint(npc);
    } else if (type == NPCID::Truffle) {
        // His shimmered look glows red where the usual one glows blue.
        const Vector3 glow = MushroomGlow(0.35f);
        Lighting::AddLight(npc.Center(), npc.townNpcVariationIndex == 1 ? Vector3(glow.Z, glow.Y, glow.X) : glow);
    } else if (IsBetween(type, NPCID::ZombieMushroom, NPCID::FungiSpore) ||
               IsAnyOf(type, {NPCID::SporeBat, NPCID::SporeSkeleton})) {
        Lighting::AddLight(npc.Center(), MushroomGlow(type == NPCID::SporeBat ? 0.65f : 0.35f));
    } else if (type == NPCID::Cyborg) {
        GlowAsCyborg(npc);
    } else if (type == NPCID::UndeadMiner) {
        Lighting::AddLight(npc.Top() + Vector2(0, 4), 0.9f, 0.75f, 0.5f);
    }
}

void UpdateNPC_TeleportVisuals(NPC& npc) {
    if (npc.teleportTime <= 0) {
        return;
    }
    switch (npc.teleportStyle) {
    case TeleportationStyleID::TeleporterTile:
        if (npc.teleportTime * 200 >= ToFloat(Main::rand().Next(100))) {
            Dust& spark = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::Teleporter);
            spark.scale = npc.teleportTime * 1.5f;
            spark.noGravity = true;
            spark.velocity *= 1.1f;
        }
        break;
    case TeleportationStyleID::Portal:
        ShedPortalDust(npc, PortalHelper::GetPortalColor(npc.lastPortalColorIndex));
        break;
    case TeleportationStyleID::ShimmerTownNPCTransform:
        ShedPortalDust(npc, Main::hslToRgb(ToFloat(Mod(Main::timeForVisualEffects / 60, 1)), 1, 0.75f));
        break;
    case TeleportationStyleID::MysticFrog:
        npc.teleportTime = 0;
        break;
    }
    npc.teleportTime = Max(npc.teleportTime - 0.005f, 0);
}

void NPC::Teleport(Vector2 newPos, int Style, int extraInfo) {
    const bool byPortal = Style == TeleportationStyleID::Portal;
    const float dustAmount = teleportTime > 0 ? 0.3f : 1;
    const auto showEnd = [&](TeleportationSide side, Vector2 otherEnd) {
        Main::TeleportEffect(Hitbox(), Style, byPortal ? lastPortalColorIndex : 0, dustAmount, side, otherEnd);
    };

    showEnd(TeleportationSide::Entry, newPos);
    const Vector2 oldPlace = std::exchange(position, newPos);
    CreaturesNear::NoteSuddenChange();
    if (byPortal) {
        lastPortalColorIndex = extraInfo;
    }
    showEnd(TeleportationSide::Exit, oldPlace);

    teleportStyle = Style;
    teleportTime = 1;
    if (Main::NetHost() && !byPortal) {
        Send(NetMessage::Teleport{
            .traveller = NetMessage::Traveller::Creature, .index = whoAmI, .place = newPos, .style = Style});
    }
}

void NPC::UpdateNPC_UpdateTrails() {
    const Vector2 shown = position + netOffset;
    switch (NPCID::Sets::TrailingMode[type]) {
    case 0: // Every other tick.
        if (TrailView{*this}.ticksToRecord() <= 0) {
            TrailView{*this}.ticksToRecord() = 2;
            Record(oldPos, shown);
        }
        TrailView{*this}.ticksToRecord() -= 1;
        break;
    case 1:
    case 5:
    case 6:
        Record(oldPos, shown);
        break;
    case 2: // Only during a dash.
        if (BigMimicView{*this}.state() != 6 && BigMimicView{*this}.state() != 5 &&
            ToInt(BigMimicView{*this}.state()) != 4) {
            std::ranges::fill(oldPos, shown);
            std::ranges::fill(oldRot, rotation);
        }
        [[fallthrough]];
    case 3:
    case 7:
        Record(oldPos, shown);
        Record(oldRot, rotation);
        break;
    case 4: // Luminous.
        Record(oldPos, shown);
        Lighting::AddLight(position, 0.3f, 0, 0.2f);
        break;
    }
}

} // namespace sod
