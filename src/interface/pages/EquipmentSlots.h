// How the equipment page's slots map to what the player wears.
#pragma once

#include "interface/pages/GUIEquipment.h"

namespace sod {

namespace EquipmentSlots {

using Kind = GUIEquipment::EquipmentItemType;

inline constexpr int kFirstAccessory = 3;
inline constexpr int kBasicAccessories = 5;
inline constexpr int kFirstVanity = 10;

enum QuickSlot { kPet, kLightPet, kMinecart };

SlotRef At(Kind kind, int slot);
/// The sheet of the pictures in empty slots, and one of its eighteen frames.
Texture2D* IconSheet();
Rectangle IconFrame(int frame);

} // namespace EquipmentSlots

} // namespace sod
