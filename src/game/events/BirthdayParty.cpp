/*
 * Runs town parties of two kinds: a genuine one that a morning roll may start for randomly chosen
 * town NPCs, and a manual one that can be toggled. CheckMorning makes the roll and fills
 * CelebratingNPCs, CheckNight ends both kinds, and WorldClear resets the shared flags, the list
 * and the cooldown. A net client neither rolls nor flips the manual flag; it sends a request
 * instead.
 */
#include "game/events/BirthdayParty.h"
#include "content/localization/Language.h"

#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/state/Chance.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/world/WorldEvents.h"

namespace sod::BirthdayParty {
namespace {

constexpr Color kPartyPink{255, 0, 160, 255};
constexpr int kFewestGuests = 5;
/// Only a larger party can celebrate three at once.
constexpr int kGuestsOfSmallParty = 12;

bool _wasCelebrating = false;

bool CanNPCParty(const NPC& npc) {
    return npc.active && npc.townNPC && npc.aiStyle != 0 &&
           !IsAnyOf(npc.type, {NPCID::OldMan, NPCID::TaxCollector, NPCID::SkeletonMerchant}) &&
           !NPCID::Sets::IsTownPet[npc.type];
}

/// The slots come from the world's file, so they may name nobody.
bool IsGuest(int slot) {
    return IsBetween(slot, 0, Main::maxNPCs - 1) && CanNPCParty(Main::npc[slot]);
}

void CheckForAchievement() {
    if (PartyIsUp()) {
        AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::ThrowAParty);
    }
}

// The draws run in turn, so with 13 guests three celebrate in 1/5 of cases, two in 4/5 * 1/3 =
// 4/15, and one in the other 8/15. With 12 or fewer it is two in 1/3 of cases and otherwise one.
int HowManyToCelebrate(int guests) {
    if (OneIn(5) && guests > kGuestsOfSmallParty) {
        return 3;
    }
    return OneIn(3) ? 2 : 1;
}

// Pairs each slot with a random key and sorts by the key alone. On equal keys the stable sort
// keeps the earlier order.
void Shuffle(List<int>& slots) {
    std::vector<std::pair<int, int>> keyed;
    for (const int slot : slots) {
        keyed.emplace_back(Main::rand().Next(), slot);
    }
    std::ranges::stable_sort(keyed, {}, &std::pair<int, int>::first);
    std::ranges::transform(keyed, slots.begin(), &std::pair<int, int>::second);
}

// The number of names picks the text, so two celebrants use Game.BirthdayParty_2. CelebratingNPCs
// must be filled before the call.
void AnnounceParty() {
    std::vector<NetworkText> names;
    for (const int slot : CelebratingNPCs) {
        names.push_back(Main::npc[slot].GetGivenOrTypeNetName());
    }
    Main::Announce(NetworkText::FromKey("Game.BirthdayParty_" + std::to_string(names.size()), names), kPartyPink);
}

void NaturalAttempt() {
    if (Main::NetClientOnly() || !NPC::AnyNPCs(NPCID::PartyGirl)) {
        return;
    }
    // A cooldown of 5 uses up five mornings, and the sixth can roll again. Mornings without a
    // Party Girl don't count, since the check above returns first.
    if (PartyDaysOnCooldown > 0) {
        PartyDaysOnCooldown--;
        return;
    }
    if (!OneIn(Main::tenthAnniversaryWorld ? 7 : 10)) {
        return;
    }
    List<int> guests;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (IsGuest(slot)) {
            guests.Add(slot);
        }
    }
    // No cooldown has been set at this point, so the next morning may roll again.
    if (guests.Count() < kFewestGuests) {
        return;
    }

    GenuineParty = true;
    PartyDaysOnCooldown = Main::rand().Next(5, 11);
    NPC::freeCake = true;
    const int celebrated = HowManyToCelebrate(guests.Count());
    Shuffle(guests);
    CelebratingNPCs.Clear();
    // At most 3 are taken from at least 5 guests, so the index stays in range.
    for (int index = 0; index < celebrated; index++) {
        CelebratingNPCs.Add(guests[index]);
    }
    AnnounceParty();
    Main::BroadcastWorldData();
    CheckForAchievement();
}

void SendHomeThoseWhoLeft() {
    if (Main::NetClientOnly() || CelebratingNPCs.empty()) {
        return;
    }
    CelebratingNPCs.RemoveAll([](int slot) { return !IsGuest(slot); });
    if (!CelebratingNPCs.empty()) {
        return;
    }
    GenuineParty = false;
    // A manual party goes on without celebrants, so no end is announced for it.
    if (!ManualParty) {
        Main::Announce(Language::GetText(MiscText::PartyIsOver), kPartyPink);
        Main::BroadcastWorldData();
    }
}

} // namespace

void CheckMorning() {
    NaturalAttempt();
}

void CheckNight() {
    if (GenuineParty) {
        CelebratingNPCs.Clear();
    }
    if (PartyIsUp()) {
        GenuineParty = ManualParty = false;
        Main::Announce(Language::GetText(MiscText::PartyIsOver), kPartyPink);
    }
}

void ToggleManualParty() {
    const bool wasUp = PartyIsUp();
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::ToggleParty);
    } else {
        ManualParty = !ManualParty;
    }
    if (PartyIsUp() != wasUp) {
        Main::BroadcastWorldData();
        CheckForAchievement();
    }
}

void UpdateTime() {
    if (PartyIsUp() != _wasCelebrating) {
        SendHomeThoseWhoLeft();
    }
    _wasCelebrating = PartyIsUp();
}

void WorldClear() {
    ManualParty = GenuineParty = _wasCelebrating = false;
    PartyDaysOnCooldown = 0;
    CelebratingNPCs.Clear();
}

} // namespace sod::BirthdayParty
