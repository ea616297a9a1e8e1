// The name and the look that a resident is given, and the licences that bring pets to town.
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPCPool.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Events.h"
#include "game/world/WorldEvents.h"

namespace sod {
namespace {

constexpr Color kLicenceColor{50, 255, 130};

/// Gives up on a look that is the only one.
bool RollAnotherLook(NPC& npc, const ITownNPCProfile& profile) {
    // A profile with a single look would roll the same value for ever, hence the limit of a
    // hundred tries. With six breeds a tenth roll is hardly ever needed.
    const int old = npc.townNpcVariationIndex;
    for (int attempt = 0; attempt < 100 && npc.townNpcVariationIndex == old; attempt++) {
        npc.townNpcVariationIndex = profile.RollVariation();
    }
    return npc.townNpcVariationIndex != old;
}

bool RerollVariation(NPC& npc) {
    const ITownNPCProfile* profile = TownNPCProfiles::GetProfile(npc.type);
    // Fails without touching name or health, both when the type has no profile and when no other
    // look turned up.
    if (profile == nullptr || !RollAnotherLook(npc, *profile)) {
        return false;
    }
    // The name comes after the roll, because a pet draws it from the pool of its new breed.
    npc.GivenName = profile->GetNameForVariant(npc);
    npc.life = npc.lifeMax;
    if (Main::LogicHost()) {
        ParticleOrchestrator::BroadcastParticleSpawn(ParticleOrchestraType::PetExchange,
                                                     {.PositionInWorld = npc.Center(), .MovementVector = npc.velocity});
    }
    NetMessage::SendData(MessageID::UniqueTownNPCInfoSyncRequest, -1, -1, {}, npc.whoAmI);
    return true;
}

} // namespace

void NPC::GiveTownUniqueDataToNPCsThatNeedIt(int Type, int nextNPC) {
    NPC& npc = Main::npc[nextNPC];
    if (!npc.isLikeATownNPC()) {
        return;
    }
    // Serves types without a profile; where there is one, its own name replaces this a few lines
    // on.
    npc.GivenName = getNewNPCName(Type);
    if (const ITownNPCProfile* profile = TownNPCProfiles::GetProfile(Type)) {
        npc.townNpcVariationIndex = profile->RollVariation();
        npc.GivenName = profile->GetNameForVariant(npc);
    }
    // Comes after the roll so that it has the last word. Index 1 is what the stacked profiles read
    // as the shimmered look.
    if (ShimmeredTownNPCs[Type]) {
        npc.townNpcVariationIndex = 1;
    }
    npc.needsUniqueInfoUpdate = true;
}

bool NPC::RerollVariationForNPCType(int npcType) {
    const int slot = FindFirstNPC(npcType);
    // A negative slot means that nobody of this type is in the world, which counts as a failed
    // exchange.
    return slot >= 0 && RerollVariation(Main::npc[slot]);
}

void NPC::UnlockOrExchangePet(bool& petBoughtFlag, int npcType, const std::string& textKeyForLicense,
                              int netMessageData) {
    if (Main::NetClientOnly()) {
        // A client changes nothing itself and sends a request to the host. With the licence bought
        // and no such pet about, there is nothing to unlock or exchange, so nothing is sent.
        if (!petBoughtFlag || AnyNPCs(npcType)) {
            NetMessage::CallEvent({.player = Main::myPlayer(), .typeOrCode = netMessageData});
        }
        return;
    }
    // With the licence already bought, the same call swaps the pet's look instead. The outcome is
    // announced either way.
    if (petBoughtFlag) {
        const char* outcome = RerollVariationForNPCType(npcType) ? "Misc.PetExchangeSuccess" : "Misc.PetExchangeFail";
        ChatHelper::BroadcastChatMessage(NetworkText::FromKey(outcome), kLicenceColor);
        return;
    }
    // The flag is the caller's own variable, passed by reference. It is set before the world data
    // goes out, so that the broadcast can carry it.
    petBoughtFlag = true;
    ChatHelper::BroadcastChatMessage(NetworkText::FromKey(textKeyForLicense), kLicenceColor);
    Main::BroadcastWorldData();
}

} // namespace sod
