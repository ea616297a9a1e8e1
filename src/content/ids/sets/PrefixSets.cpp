/*
 * Flags, by prefix id, the prefixes that should turn up less often naturally; unlisted prefixes
 * read false.
 */
#include "content/ids/PrefixSets.h"

// clang-format off
namespace sod::PrefixID::Sets {

constexpr Array<bool, Count> ReducedNaturalChance = Factory.CreateBoolSet({
    Tiny, Terrible, Small, Dull, Unhappy, Awful, Lethargic, Awkward, Inept, Ignorant, Deranged, Broken, Damaged, Weak,
    Shoddy, Slow, Sluggish, Lazy,
});

} // namespace sod::PrefixID::Sets
// clang-format on
