// The armour slots of earlier editions, as mannequins kept them.
#pragma once

namespace sod {

enum class ArmourPart { Head, Body, Legs };

/// The item that wears a slot; none for a slot that does not exist.
int ItemInSlot(ArmourPart part, int slot);

// The slot that a stored one has become; 0 is no armour.
namespace ItemConversion_OldConsole {
int CurrentSlot(ArmourPart part, int slot);
} // namespace ItemConversion_OldConsole
namespace ItemConversion_OldMobile {
int CurrentSlot(ArmourPart part, int slot);
} // namespace ItemConversion_OldMobile

} // namespace sod
