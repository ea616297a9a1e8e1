#pragma once

#include "content/ids/PrefixID.h"
#include "content/ids/SetFactory.h"

namespace sod::PrefixID::Sets {

inline constexpr SetFactory<Count> Factory;

/// Discarded two times in three when rolled for a fresh item.
extern const Array<bool, Count> ReducedNaturalChance;

} // namespace sod::PrefixID::Sets
