// Which creatures are drawn in which layer, and the tethers that belong to no single one of them.
#include "render/npc/DrawNPCs.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"
#include "render/npc/NPCDraw.h"

namespace sod {
namespace {

constexpr int kOutlinePass = 59;
/// Links point down at rotation 0.
constexpr float kQuarterTurn = 1.57f;

bool IsTwin(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::Zazirurad, NPCID::Doderevudi});
}

void DrawLink(Texture2D& link, Vector2 at, int length, float rotation, float scale) {
    const Color light = Lighting::GetColor(ToInt(at.X) / kTileSize, ToInt(at.Y / kTileSize));
    Main::spriteBatch->Draw(link, at - Main::screenPosition(), Rectangle(0, 0, link.Width, length), light, rotation,
                            Utils::Size(link) * 0.5f, scale);
}

void DrawTwinChain(const NPC& from, const NPC& to) {
    Texture2D* link = TextureAssets::Chain12.Value();
    const float scale = to.scale;
    Vector2 at = from.Bottom() - Vector2(0, scale * from.height * 0.5f);
    const Vector2 end = to.Bottom() - Vector2(0, scale * to.height * 0.5f);
    const float length = at.Distance(end);
    if (link == nullptr || scale <= 0 || length > 2000) {
        return;
    }

    const float rotation = at.AngleTo(end) - kQuarterTurn;
    const float stride = scale * link->Height;
    const Vector2 step = WithLength(end - at, stride);
    for (float left = length; left >= scale * 40; left -= stride) {
        at += step;
        DrawLink(*link, at, link->Height, rotation, scale);
    }
}

void DrawTwinChains(const NPC& twin) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (&other != &twin && other.active && IsTwin(other)) {
            DrawTwinChain(twin, other);
        }
    }
}

void DrawVine(const NPC& from, const NPC& root, Texture2D* link) {
    Vector2 at = from.Center();
    Vector2 left = root.Center() - at;
    const float rotation = left.ToRotation() - kQuarterTurn;
    for (bool more = link != nullptr; more;) {
        const float distance = left.Length();
        more = distance >= 32;
        const int segment = more ? 16 : ToInt(distance) - 16;
        at += WithLength(left, segment);
        left = root.Center() + root.netOffset - at;
        if (segment > 0) {
            DrawLink(*link, at, segment, rotation, 1);
        }
    }
}

void DrawTethers(const NPC& npc, bool& twinsAreChained) {
    if (IsTwin(npc)) {
        if (!NPC::IsMechQueenUp() && !std::exchange(twinsAreChained, true)) {
            DrawTwinChains(npc);
        }
    } else if (NPC::plantBoss >= 0 && npc.type == NPCID::DezazudisHook && npc.aiStyle == NPCAIStyleID::PlantBossHook) {
        DrawVine(npc, Main::npc[NPC::plantBoss], TextureAssets::Chain26.Value());
    } else if (NPC::plantBoss >= 0 && npc.type == NPCID::DezazudisTentacle &&
               npc.aiStyle == NPCAIStyleID::PlantBossTentacle) {
        const float hookSlot = PlantTentacleView{npc}.hookMark() - 1;
        DrawVine(npc, hookSlot >= 0 ? NPCInSlot(hookSlot) : Main::npc[NPC::plantBoss], TextureAssets::Chain27.Value());
    }
}

bool IsInView(const NPC& npc) {
    const int margin = 10 + (NPCID::Sets::ExpandedCullDraw[npc.type] ? 800 : 0);
    Rectangle view{ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y), Main::screenWidth(),
                   Main::screenHeight()};
    view.Inflate(margin, margin);
    return NPCID::Sets::MustAlwaysDraw[npc.type] || view.Intersects(npc.Hitbox());
}

EffectPass* OutlineFor(int slot) {
    const bool isPickedOut = (Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() == slot) ||
                             (Main::currentNPCShowingChatBubble() == slot && Main::SmartCursorIsUsed());
    return isPickedOut ? Deref(Main::pixelShader()).CurrentTechnique.Passes[kOutlinePass] : nullptr;
}

/// The final boss is drawn behind the walls, but only while it is whole.
void CacheMoonLord(int coreSlot) {
    const auto findPart = [coreSlot](int type, std::optional<float> side) {
        for (int slot = 0; slot < Main::maxNPCs; ++slot) {
            const NPC& part = Main::npc[slot];
            const float ownSide = MoonPartView{part}.side();
            const float owner = MoonPartView{part}.coreSlot();
            if (part.active && part.type == type && owner == coreSlot && side.value_or(ownSide) == ownSide) {
                return slot;
            }
        }
        return -1;
    };

    const std::array parts{coreSlot, findPart(NPCID::MoonLordHand, 0), findPart(NPCID::MoonLordHand, 1),
                           findPart(NPCID::MoonLordHead, std::nullopt)};
    if (std::ranges::min(parts) >= 0) {
        for (const int slot : parts) {
            Main::DrawCacheNPCsMoonMoon.Add(slot);
        }
    }
}

} // namespace

void Main::DrawNPCs(bool behindTiles) {
    Rectangle lightRegion;
    const LightMap* lightMap = Lighting::GetLightMap(lightRegion);
    bool twinsAreChained = false;
    // Lower slots end up on top.
    for (int slot = Main::maxNPCs - 1; slot >= 0; --slot) {
        NPC& creature = Main::npc[slot];
        if (!creature.active || creature.type <= NPCID::None || creature.type >= NPCID::Count || creature.hide ||
            creature.behindTiles != behindTiles) {
            continue;
        }
        try {
            const ScopedValue shown(creature.position, creature.position + creature.netOffset);
            spriteBatch->StartPicture();
            DrawTethers(creature, twinsAreChained);
            if (IsInView(creature)) {
                const ScopedValue outline(Main::spriteBatch->OverloadedEffectPass, OutlineFor(slot));
                DrawNPCCheckAlt(creature);
                DrawNPC(slot, behindTiles, lightMap, lightRegion);
            }
        } catch (const std::exception& failure) {
            Log::Error(failure.what());
            creature.active = false;
        }
    }
    spriteBatch->EndPictures();
}

void Main::DrawNPC(int iNPCIndex, bool behindTiles, const LightMap* lightMap, Rectangle lightRegion) {
    DrawNPCDirect(*spriteBatch, npc[iNPCIndex], behindTiles, screenPosition(), lightMap, lightRegion);
}

void Main::DrawNPCCheckAlt(const NPC& n) {
    if (const ITownNPCProfile* profile = TownNPCProfiles::GetProfile(n.type)) {
        TextureAssets::Npc[n.type] = profile->GetTextureNPCShouldUse(n);
    }
}

void Main::CacheNPCDraws() {
    for (List<int>* cache : {&DrawCacheNPCsMoonMoon, &DrawCacheNPCsOverPlayers, &DrawCacheNPCProjectiles,
                             &DrawCacheNPCsBehindNonSolidTiles}) {
        cache->Clear();
    }

    for (int slot = 0; slot < maxNPCs; ++slot) {
        const NPC& creature = npc[slot];
        if (!creature.active) {
            continue;
        }
        const float phase = MoonPartView{creature}.state();
        if (creature.type == NPCID::MoonLordCore && phase >= 0) {
            CacheMoonLord(slot);
        } else if (IsLatchedHeadcrab(creature)) {
            DrawCacheNPCsOverPlayers.Add(slot);
        } else if (IsAnyOf(creature.type, {NPCID::SolarFlare, NPCID::SolarGoop})) {
            DrawCacheNPCProjectiles.Add(slot);
        } else if (creature.type == NPCID::SiegeDerudadCrystal) {
            DrawCacheNPCsBehindNonSolidTiles.Add(slot);
        }
    }
}

void Main::DrawCachedNPCs(const List<int>& npcCache, bool behindTiles) {
    Rectangle lightRegion;
    const LightMap* lightMap = Lighting::GetLightMap(lightRegion);
    for (const int slot : npcCache) {
        try {
            DrawNPC(slot, behindTiles, lightMap, lightRegion);
        } catch (const std::exception& failure) {
            Log::Error(failure.what());
            npc[slot].active = false;
        }
    }
}

} // namespace sod
