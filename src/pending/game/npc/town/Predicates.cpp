/*
 * Answers yes/no questions about town NPCs, and the answer is false throughout: no talking, no
 * shimmer form, no party hat, no arrival permitted. The answers read neither the NPC nor the
 * world.
 */
#include "game/npc/NPC.h"

namespace sod {

bool NPC::CanTalk() const {
    Pending();
    return false;
}

bool NPC::CanBeTalkedTo() const {
    Pending();
    return false;
}

bool NPC::IsShimmerVariant() const {
    Pending();
    return false;
}

bool NPC::UsesPartyHat() const {
    Pending();
    return false;
}

PartyHatColor NPC::GetPartyHatColor() const {
    Pending();
    return {};
}

int NPC::TypeToDefaultHeadIndex(int) {
    Pending();
    // Minus one cannot be taken for a head index, whereas zero could be; check for it before
    // indexing an array.
    return -1;
}

bool NPC::SpawnAllowed_ArmsDealer() {
    Pending();
    return false;
}

bool NPC::SpawnAllowed_Demolitionist() {
    Pending();
    return false;
}

bool NPC::SpawnAllowed_DyeTrader() {
    Pending();
    return false;
}

bool NPC::SpawnAllowed_Merchant() {
    Pending();
    return false;
}

bool NPC::SpawnAllowed_Nurse() {
    Pending();
    return false;
}

} // namespace sod
