/*
 * Death and loot methods that call Pending(); none of them drops an item or changes a count in its
 * own body.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::checkDead() {
    Pending();
}

void NPC::NPCLoot() {
    Pending();
}

// Returns netID as it is, so a negative net id gives a negative banner id.
int NPC::BannerID() const {
    Pending();
    return netID;
}

bool NPC::ExcludedFromDeathTally() const {
    Pending();
    return false;
}

void NPC::CountKillForBannersAndDropThem() {
    Pending();
}

void NPC::ResetKillCount() {
    Pending();
}

bool NPC::IsNPCValidForBestiaryKillCredit() const {
    Pending();
    return false;
}

// An empty string for every NPC.
std::string NPC::GetBestiaryCreditId() const {
    Pending();
    return {};
}

void NPC::DropItemInstanced(Vector2, Vector2, int, int, bool) {
    Pending();
}

void NPC::moneyPing(Vector2) {
    Pending();
}

} // namespace sod
