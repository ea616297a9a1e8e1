#include "base/core/Utf16.h"
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/events/BirthdayParty.h"
#include "game/npc/NPCTypeSet.h"
#include "game/state/WorldTime.h"

namespace sod {

bool NPC::UsesPartyHat() const {
    if (IsAnyOf(type, {NPCID::OldMan, NPCID::TaxCollector, NPCID::BestiaryGirl}) ||
        (type == NPCID::Dryad && IsShimmerVariant())) {
        return false;
    }
    return ForcePartyHatOn || (townNPC && !IsABestiaryIconDummy && frame.Height > 0 && BirthdayParty::PartyIsUp());
}

PartyHatColor NPC::GetPartyHatColor() const {
    const std::string name = GivenOrTypeName();
    if (!UsesPartyHat() || name.empty()) {
        return PartyHatColor::None;
    }
    // The hats are exchanged at dawn and at dusk.
    const int night = Main::moonPhase - (Main::dayTime ? 1 : 0);
    const std::u16string letters = ToUtf16(name);
    const int choice = ToInt(letters.size()) + letters[0] + whoAmI + night * (whoAmI % 2 == 0 ? 1 : -1);
    return static_cast<PartyHatColor>(Max((choice < 0 ? choice + 5 : choice) % 5, 1));
}

} // namespace sod
