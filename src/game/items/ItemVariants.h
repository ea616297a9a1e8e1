#pragma once

#include "content/localization/NetworkText.h"

namespace sod {

/// One kind of alternative stats. Variants are compared by address.
class ItemVariant {
public:
    explicit constexpr ItemVariant(std::string_view key) : _key(key) {}
    ItemVariant(const ItemVariant&) = delete;

    NetworkText Description() const { return NetworkText::FromKey(std::string(_key)); }
    std::string ToString() const { return Description().ToString(); }

private:
    std::string_view _key;
};

/// Something that may be true of the current world.
struct ItemVariantCondition {
    std::string_view key;
    bool (*IsMet)();

    NetworkText Description() const { return NetworkText::FromKey(std::string(key)); }
    std::string ToString() const { return Description().ToString(); }
};

/// The other sets of values that some items take in special worlds.
namespace ItemVariants {

inline constexpr ItemVariant StrongerVariant{"ItemVariant.Stronger"};
inline constexpr ItemVariant WeakerVariant{"ItemVariant.Weaker"};
inline constexpr ItemVariant RebalancedVariant{"ItemVariant.Rebalanced"};
inline constexpr ItemVariant EnabledVariant{"ItemVariant.Enabled"};
inline constexpr ItemVariant DisabledBossSummonVariant{"ItemVariant.DisabledBossSummon"};

/// One variant of one item type, and the worlds in which it applies.
struct VariantEntry {
    int type;
    const ItemVariant* Variant;
    const ItemVariantCondition* Condition;
};

/// Empty for a type without variants, and for an id out of range.
std::span<const VariantEntry> GetVariants(int itemId);
bool HasVariant(int itemId, const ItemVariant* variant);
/// The variant that applies now, or null.
const ItemVariant* SelectVariant(int itemId);

} // namespace ItemVariants

} // namespace sod
