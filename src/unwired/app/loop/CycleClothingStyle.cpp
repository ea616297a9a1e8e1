/*
 * Steps a character to its next valid clothing style, and queues changes of net mode.
 */
#include "unwired/app/loop/CycleClothingStyle.h"

#include "content/ids/PlayerSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"

namespace sod::Main {

void CycleClothingStyle(Player& character) {
    const auto& order = PlayerVariantID::Sets::Male[character.skinVariant] ? PlayerVariantID::Sets::VariantOrderMale
                                                                           : PlayerVariantID::Sets::VariantOrderFemale;
    // The search wraps around, and a variant absent from the list continues at the first entry. At
    // least one style in the list must be valid, or the loop does not end.
    do {
        const int next = static_cast<int>(std::ranges::find(order, character.skinVariant) - order.begin()) + 1;
        character.skinVariant = order[next < order.Length() ? next : 0];
    } while (!IsValidPlayerStyle(character));
}

void SwitchNetMode(int mode) {
    // Modes out of range are ignored, and a later request replaces a pending one.
    if (mode >= kSinglePlayer && mode <= kHostOnly) {
        _targetNetMode = mode;
        _hasPendingNetmodeChange = true;
    }
}

} // namespace sod::Main
