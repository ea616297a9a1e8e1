// A creature turning into another: freed captives, hatching eggs, corrupted critters and baths in shimmer.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/TownAchievements.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/DrawnPosition.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/update/TickSteps.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/WorldEvents.h"

namespace sod {
namespace {

/// Gives a creature the defaults of another type, but keeps its footing, motion, buffs and wounds.
void ChangeType(NPC& npc, int newType) {
    const NPC old = npc.Clone();
    npc.position.Y += npc.height;
    npc.SetDefaultsKeepPlayerInteraction(newType);
    npc.SpawnedFromStatue = old.SpawnedFromStatue;
    npc.spriteDirection = old.spriteDirection;
    npc.TargetClosest();
    npc.velocity = old.velocity;
    npc.position.Y -= npc.height;

    npc.buffType = old.buffType;
    npc.buffTime = old.buffTime;
    npc.shimmerTransparency = old.shimmerTransparency;
    npc.extraValue = old.extraValue;
    if (old.value == 0) {
        npc.value = 0;
    }
    if (npc.lifeMax == old.lifeMax) {
        npc.life = old.life;
    }
}

bool StaysWhereItWasFreed(int type) {
    return IsAnyOf(type, {NPCID::GoblinTinkerer, NPCID::Wizard, NPCID::Mechanic, NPCID::Stylist, NPCID::Angler,
                          NPCID::SiegeBartender, NPCID::Golfer, NPCID::TownSlimeOld, NPCID::TownSlimePurple,
                          NPCID::TownSlimeYellow, NPCID::TownSlimeCopper});
}

void ShowVampireSmoke(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Item8, npc.position);
    for (const int depth : {0, npc.height / 2, npc.height}) {
        Gore::NewGoreDirect(npc.position + Vector2(0, depth - 10), npc.velocity, GoreID::DarkSmoke, npc.scale)
            .velocity *= 0.3f;
    }
}

void ShowHatching(const NPC& npc) {
    for (int count = 0; count < 30; count++) {
        Dust& splinter = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::VuvazazEgg, 0, -2);
        splinter.noGravity |= Main::rand().Next(2) == 0;
    }
    for (const int shell : {GoreID::VuvazazEgg1, GoreID::VuvazazEgg2, GoreID::VuvazazEgg3}) {
        Gore::NewGore(npc.position, npc.velocity, shell, npc.scale);
    }
    Gore::NewGore(npc.position, npc.velocity, GoreID::VuvazazEgg1 + Main::rand().Next(3), npc.scale);
}

void ShowCellGrowing(const NPC& npc) {
    UnifiedRandom& random = Main::rand();
    const int rays = random.Next(10, 21);
    const float firstAngle = random.NextFloat() * MathHelper::TwoPi;
    for (int ray = 0; ray < rays; ray++) {
        Dust& spark = Dust::NewDustDirect(npc.Center(), 0, 0, DustID::Vortex);
        const Vector2 outward = Vector2(0, 1).RotatedBy(ToDouble(firstAngle + ray * MathHelper::TwoPi / rays));
        spark.position = npc.Center() + outward * 11;
        spark.noGravity = true;
        spark.scale = random.NextFloat() * 1.8f + 0.6f;
        spark.velocity = outward * spark.scale;
        spark.fadeIn = random.NextFloat() * 2;
    }
}

void ShowMoulting(const NPC& npc, int amount, std::initializer_list<int> dustTypes, float speed) {
    for (int count = 0; count < amount; count++) {
        Dust& flake = Dust::NewDustDirect(npc.position, npc.width, npc.height, Main::rand().NextFromList(dustTypes));
        flake.noGravity = true;
        flake.scale = Main::rand().NextFloat() * 1.8f + 0.6f;
        flake.fadeIn = 0.25f;
        flake.velocity *= flake.scale * speed;
    }
}

void ShowShimmerFlash(const NPC& npc) {
    const Vector2 center = npc.Center();
    if (Main::LogicClient()) {
        Item::ShimmerEffect(center);
    }
    NetMessage::SendData(MessageID::ShimmerActions, -1, -1, {}, 0, ToInt(center.X), ToInt(center.Y));
}

void Dissolve(NPC& npc) {
    ShowShimmerFlash(npc);
    NPC::noSpawnCycle = true;
    NPCMessages::RemoveEverywhere(npc);
}

void LeaveShimmeredItem(const NPC& npc, int itemType) {
    const int slot =
        Item::NewItem(npc.GetItemSource_Misc(ItemSourceID::Shimmer), npc.position, npc.width, npc.height, itemType);
    Item& item = Main::item[slot];
    item.stack = 1;
    item.shimmerTime = 1;
    item.shimmered = true;
    item.shimmerWet = true;
    item.wet = true;
    item.velocity *= 0.1f;
    item.playerIndexTheItemIsReservedFor = Main::myPlayer();
    NetMessage::SendData(MessageID::SyncItemsWithShimmer, -1, -1, {}, slot, 1);
}

void StartRisingFromShimmer(NPC& npc) {
    npc.ai = {static_cast<float>(TownActivity::Shimmering), 0, 0, 0};
    npc.netUpdate = true;
    npc.shimmerTransparency = 0.89f;
    if (const int slot = npc.FindBuffIndex(BuffID::Shimmer); slot >= 0) {
        npc.DelBuff(slot);
    }
}

/// A town slime that is won once per world, out of a creature that qualifies.
struct SlimeRescue {
    /// Names the rescue in the request to the host and in its particle effect.
    int id;
    int townSlime;
    bool& unlocked;
    bool (*qualifies)(int type);
};

void Rescue(const SlimeRescue& rescue, int npcIndex) {
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::SetMiscEventValues, -1, -1, {}, rescue.id, npcIndex);
        return;
    }
    if (rescue.unlocked || npcIndex < 0 || npcIndex >= Main::maxNPCs) {
        return;
    }
    NPC& npc = Main::npc[npcIndex];
    if (!npc.active || !rescue.qualifies(npc.type)) {
        return;
    }

    rescue.unlocked = true;
    Main::BroadcastWorldData();
    npc.Transform(rescue.townSlime);
    ParticleOrchestrator::BroadcastParticleSpawn(ParticleOrchestraType::TownSlimeTransform,
                                                 {.PositionInWorld = npc.Center(), .UniqueInfoPiece = rescue.id});
}

} // namespace

void NPC::Transform(int newType) {
    if (Main::NetClientOnly()) {
        return;
    }
    const int oldType = type;
    ChangeType(*this, newType);
    if (StaysWhereItWasFreed(newType)) {
        UpdateHomeTileState(true, ToInt(Bottom().X) / kTileSize, ToInt(Bottom().Y) / kTileSize);
    }
    NPCMessages::SyncNow(whoAmI);
    NPCMessages::SyncBuffs(*this);

    TransformVisuals(oldType, newType);
    GiveTownUniqueDataToNPCsThatNeedIt(newType, whoAmI);
    if (townNPC) {
        homeless = true;
        WorldGen::CheckAchievement_RealEstateAndTownSlimes();
    }
    altTexture = 0;
}

void NPC::TransformVisuals(int oldType, int newType) {
    const AtDrawnPosition drawn(*this);
    const auto turns = [&](int from, int to) { return oldType == from && newType == to; };
    if (turns(NPCID::VampireBat, NPCID::Vampire) || turns(NPCID::Vampire, NPCID::VampireBat)) {
        ShowVampireSmoke(*this);
    } else if (turns(NPCID::VuvazazEgg, NPCID::VuvazazSpawn)) {
        ShowHatching(*this);
    } else if (turns(NPCID::StardustCellSmall, NPCID::StardustCellBig)) {
        ShowCellGrowing(*this);
    } else if (turns(NPCID::VortexLarva, NPCID::VortexHornet)) {
        ShowMoulting(*this, 20, {DustID::Vortex, DustID::Granite}, 0.5f);
    } else if (turns(NPCID::VortexHornet, NPCID::VortexHornetQueen)) {
        ShowMoulting(*this, 30, {DustID::Vortex, DustID::Granite, DustID::Granite}, 0.75f);
    }
}

void NPC::GetShimmered() {
    if (SpawnedFromStatue) {
        Dissolve(*this);
    } else if (const int newType = NPCID::Sets::ShimmerTransformToNPC[type]; newType >= 0) {
        Transform(newType);
        ShowShimmerFlash(*this);
    } else if (const int itemType = NPCID::Sets::ShimmerTransformToItem[type]; itemType >= 0) {
        LeaveShimmeredItem(*this, itemType);
        Dissolve(*this);
    } else if (NPCID::Sets::ShimmerTownTransform[type]) {
        StartRisingFromShimmer(*this);
    }
}

void NPC::AttemptToConvertNPCToEvil(bool crimson) {
    if (IsAnyOf(type, {NPCID::Bunny, NPCID::BunnySlimed, NPCID::BunnyXmas, NPCID::GoldBunny, NPCID::PartyBunny})) {
        Transform(crimson ? NPCID::CrimsonBunny : NPCID::CorruptBunny);
    } else if (IsAnyOf(type,
                       {NPCID::Goldfish, NPCID::GoldfishWalker, NPCID::GoldGoldfish, NPCID::GoldGoldfishWalker})) {
        Transform(crimson ? NPCID::CrimsonGoldfish : NPCID::CorruptGoldfish);
    } else if (IsAnyOf(type, {NPCID::Penguin, NPCID::PenguinBlack})) {
        Transform(crimson ? NPCID::CrimsonPenguin : NPCID::CorruptPenguin);
    }
}

void NPC::TransformElderSlime(int npcIndex) {
    Rescue({2, NPCID::TownSlimeOld, unlockedSlimeOldSpawn, [](int other) { return other == NPCID::BoundTownSlimeOld; }},
           npcIndex);
}

void NPC::TransformCopperSlime(int npcIndex) {
    Rescue({1, NPCID::TownSlimeCopper, unlockedSlimeCopperSpawn,
            [](int other) { return NPCID::Sets::CanConvertIntoCopperSlimeTownNPC[other]; }},
           npcIndex);
}

} // namespace sod
