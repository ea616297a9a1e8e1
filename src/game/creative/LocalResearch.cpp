/*
 * Moves copies of an item from a stack into the local player's research count, or only requests
 * that from the server when `Main::ServerSideCharacter` is set.
 */
#include "game/creative/LocalResearch.h"

#include "game/creative/NetCreativeModules.h"
#include "game/entities/Item.h"
#include "game/state/Multiplayer.h"

namespace sod {

ResearchStep ResearchItem(Item& item) {
    ItemsSacrificedUnlocksTracker& research = Main::LocalPlayerCreativeTracker().ItemSacrifices;
    ResearchStep step;
    if (item.IsAir() || !research.TryGetSacrificeNumbers(item.type, step.amountBefore, step.amountNeeded)) {
        return step;
    }
    // A count already past the need gives 0, not a negative. With 95 of 100 given and a stack of
    // 20, 5 are taken and 15 stay.
    const int remaining = Clamp(step.amountNeeded - step.amountBefore, 0, step.amountNeeded);
    step.amountTaken = Min(remaining, item.stack);
    if (!step) {
        return step;
    }
    if (Main::ServerSideCharacter) {
        NetCreativeUnlocksPlayerReportModule::SendSacrificeRequest(item.type, step.amountTaken);
    } else {
        research.RegisterItemSacrifice(item.type, step.amountTaken);
    }
    item.stack -= step.amountTaken;
    if (item.stack < 1) {
        item.TurnToAir();
    }
    return step;
}

} // namespace sod
