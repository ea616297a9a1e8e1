// Items that earlier editions kept in the frames of mannequins and weapon racks.
#pragma once

#include "game/saves/legacy/ItemConversion.h"
#include "game/saves/legacy/LegacyArmour.h"

namespace sod {

/// How one edition's items and armour slots become current ones.
struct StoredItemRules {
    bool (*modifyItem)(LegacyItem& item, bool chestConversion);
    int (*currentSlot)(ArmourPart part, int slot);
};

/// Brings the armour that one cell of a mannequin holds up to date.
void CheckMannequin(int x, int y, const StoredItemRules& rules);
/// Hangs an item on the rack that a cell belongs to, in the frames that the world loader makes a tile entity of. An
/// item that no rack takes is lost.
void PlaceWeapon(int x, int y, const LegacyItem& stored);

} // namespace sod
