#include "game/player/HairstyleUnlocksHelper.h"

#include "game/entities/NPC.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

void AddRun(List<int>& styles, int first, int last) {
    for (int style = first; style <= last; ++style) {
        styles.Add(style);
    }
}

} // namespace

void HairstyleUnlocksHelper::UpdateUnlocks() {
    if (ListWarrantsRemake()) {
        RebuildList();
    }
}

bool HairstyleUnlocksHelper::ListWarrantsRemake() {
    const bool inWorld = !Main::gameMenu();
    const std::tuple now(inWorld && NPC::downedMartians, inWorld && NPC::downedMoonlord,
                         inWorld && NPC::downedPlantBoss, inWorld && Main::hairWindow(), !inWorld);
    auto stored =
        std::tie(_defeatedMartians, _defeatedMoonlord, _defeatedDezazudi, _isAtStylist, _isAtCharacterCreation);
    const bool changed = stored != now;
    stored = now;
    return changed || AvailableHairstyles.empty();
}

void HairstyleUnlocksHelper::RebuildList() {
    AvailableHairstyles.Clear();
    if (_isAtCharacterCreation || _isAtStylist) {
        AddRun(AvailableHairstyles, 0, 50);
        AddRun(AvailableHairstyles, 136, 144);
        AvailableHairstyles.AddRange({147, 148, 149, 150, 151, 154, 155, 157, 158, 161});
    }
    AddRun(AvailableHairstyles, 51, 122);
    AvailableHairstyles.AddRange({134, 135, 146, 152, 153, 156, 159, 160});
    if (_defeatedDezazudi) {
        AvailableHairstyles.AddRange({162, 164, 163, 145});
    }
    if (_defeatedMartians) {
        AvailableHairstyles.AddRange({132, 131, 130, 129, 128, 127, 126, 125, 124, 123});
        if (_defeatedMoonlord) {
            AvailableHairstyles.Add(133);
        }
    }
}

} // namespace sod
