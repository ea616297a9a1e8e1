#pragma once

#include "content/ids/PlayerIDs.h"
#include "content/ids/SetFactory.h"

namespace sod::PlayerItemSlotID {

/// Whether the host passes an update of a slot on to the other clients.
extern const Array<bool, Count> CanRelay;

} // namespace sod::PlayerItemSlotID

namespace sod::PlayerVariantID::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> Male;
/// The same clothes on the other gender.
extern const Array<int, Count> AltGenderReference;
/// The order in which the character creator cycles through the male variants.
extern const Array<int, 6> VariantOrderMale;
/// The same for the female variants.
extern const Array<int, 6> VariantOrderFemale;

} // namespace sod::PlayerVariantID::Sets
