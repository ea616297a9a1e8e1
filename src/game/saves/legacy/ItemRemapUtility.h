// The item and armour numbers of earlier console builds, brought to the current ones.
#pragma once

namespace sod::ItemRemapUtility {

/// The number of a stored item, or 0 for one that no file should hold. `remapEngineItems` is for the files of the build
/// that numbered its own items from 4001.
int RemapItemID(int itemID, bool remapEngineItems);
bool IsForbidden(int itemID);
int RemapNegativeItemID(int itemID);
int RemapENGINEItemID(int itemID);
/// The same for the armour slot in a mannequin's frame, whose row is counted from 0 for the head.
int RemapENGINEMannequin(int frameX, int row);

} // namespace sod::ItemRemapUtility
