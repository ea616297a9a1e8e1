// Counting kills, for banners and for the bestiary.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/localization/Names.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/items/samples/NPCSamples.h"
#include "game/state/NetMessage.h"
#include "game/world/WorldEvents.h"

namespace sod {
namespace {

constexpr Color kTallyColor{250, 250, 0};

/// Whoever hit the creature last or, if that player is gone, the nearest; null when there is nobody.
const Player* CreditedPlayer(const NPC& npc) {
    int slot = npc.lastInteraction;
    if (!Main::player[slot].active || Main::player[slot].dead) {
        slot = npc.FindClosestPlayer();
    }
    return slot >= 0 && slot < Main::maxPlayers ? &Main::player[slot] : nullptr;
}

void AwardBanner(const NPC& npc, int banner) {
    const Player* player = CreditedPlayer(npc);
    const int kills = NPC::killCount[banner];
    const NetworkText name = Lang::GetNPCName(Item::BannerToNPC(banner)).ToNetworkText();
    Main::Announce(player != nullptr
                       ? NetworkText::FromKey("Game.EnemiesDefeatedByAnnouncement", player->name, kills, name)
                       : NetworkText::FromKey("Game.EnemiesDefeatedAnnouncement", kills, name),
                   kTallyColor);
    Item::NewItem(npc.GetItemSource_Loot(), player != nullptr ? player->position : npc.position, npc.width, npc.height,
                  Item::BannerToItem(banner));
}

} // namespace

int NPC::BannerID() const {
    // The coloured slimes have banners of their own; the other variants share their type's.
    return netID < NPCID::JungleSlime ? type : netID;
}

bool NPC::ExcludedFromDeathTally() const {
    if (netID < 0) {
        return netID == NPCID::Slimeling || netID == NPCID::BabySlime;
    }
    return NPCID::Sets::ProjectileNPC[netID] || NPCID::Sets::PositiveNPCTypesExcludedFromDeathTally[netID];
}

void NPC::CountKillForBannersAndDropThem() {
    const int banner = Item::NPCtoBanner(BannerID());
    if (banner < 1 || ExcludedFromDeathTally()) {
        return;
    }
    killCount[banner]++;
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::NPCKillCountDeathTally, -1, -1, {}, banner);
    }
    if (Mod(killCount[banner], ItemID::Sets::KillsToBanner[Item::BannerToItem(banner)]) == 0) {
        AwardBanner(*this, banner);
    }
}

void NPC::ResetKillCount() {
    killCount.Fill(0);
}

bool NPC::IsNPCValidForBestiaryKillCredit() const {
    return boss || !IsBetween(type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail);
}

std::string NPC::GetBestiaryCreditId() const {
    return ContentSamples::NpcBestiaryCreditIdsByNpcNetIds.at(netID);
}

} // namespace sod
