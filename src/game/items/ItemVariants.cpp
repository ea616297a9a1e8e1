/*
 * Decides which alternative stats an item type has in the current world. A fixed table, sorted by
 * type, links each type to a variant and a condition. Lookups cut out the run of entries for one
 * type, and selection takes the first whose condition holds.
 */
#include "game/items/ItemVariants.h"

#include "content/ids/ItemID.h"
#include "game/state/WorldModes.h"

namespace sod::ItemVariants {
namespace {

// The conditions read the world flags when called, so a table fixed at compile time still gives
// the answer for the world now loaded.
constexpr ItemVariantCondition RemixWorld{"ItemVariantCondition.RemixWorld", []() -> bool { return Main::remixWorld; }};
constexpr ItemVariantCondition GetGoodWorld{"ItemVariantCondition.GetGoodWorld",
                                            []() -> bool { return Main::getGoodWorld; }};
constexpr ItemVariantCondition EverythingWorld{"ItemVariantCondition.EverythingWorld",
                                               [] { return Main::getGoodWorld && Main::remixWorld; }};

// New entries must go in at their place by type. If one type has several, their order matters,
// because the first condition met wins.
constexpr VariantEntry kEntries[] = {
    {ItemID::FlowerofFire, &StrongerVariant, &RemixWorld},
    {ItemID::AquaScepter, &StrongerVariant, &RemixWorld},
    {ItemID::StarCannon, &RebalancedVariant, &GetGoodWorld},
    {ItemID::MagicDagger, &WeakerVariant, &RemixWorld},
    {ItemID::MechanicalEye, &DisabledBossSummonVariant, &EverythingWorld},
    {ItemID::MechanicalWorm, &DisabledBossSummonVariant, &EverythingWorld},
    {ItemID::MechanicalSkull, &DisabledBossSummonVariant, &EverythingWorld},
    {ItemID::Keybrand, &WeakerVariant, &RemixWorld},
    {ItemID::UnholyTrident, &WeakerVariant, &RemixWorld},
    {ItemID::IceBow, &WeakerVariant, &RemixWorld},
    {ItemID::KOCannon, &WeakerVariant, &RemixWorld},
    {ItemID::SnowballCannon, &StrongerVariant, &RemixWorld},
    {ItemID::ChainKnife, &StrongerVariant, &RemixWorld},
    {ItemID::Katana, &StrongerVariant, &RemixWorld},
    {ItemID::BubbleGun, &WeakerVariant, &RemixWorld},
    {ItemID::WandofSparking, &StrongerVariant, &RemixWorld},
    {ItemID::SuperStarCannon, &RebalancedVariant, &GetGoodWorld},
    {ItemID::WandofFrosting, &StrongerVariant, &RemixWorld},
    {ItemID::AshWoodHelmet, &WeakerVariant, &RemixWorld},
    {ItemID::AshWoodBreastplate, &WeakerVariant, &RemixWorld},
    {ItemID::AshWoodGreaves, &WeakerVariant, &RemixWorld},
    {ItemID::AshWoodBow, &WeakerVariant, &RemixWorld},
    {ItemID::AshWoodHammer, &WeakerVariant, &RemixWorld},
    {ItemID::AshWoodSword, &WeakerVariant, &RemixWorld},
    {ItemID::MechdusaSummon, &EnabledVariant, &EverythingWorld},
};
// GetVariants searches by halves and would miss entries in an unsorted table, so a misplaced entry
// stops the build.
static_assert(std::ranges::is_sorted(kEntries, {}, &VariantEntry::type));

} // namespace

std::span<const VariantEntry> GetVariants(int itemId) {
    return std::ranges::equal_range(kEntries, itemId, {}, &VariantEntry::type);
}

// Tells whether the type has the variant in any world; the condition is not looked at. Comparing
// addresses works because each variant is an inline constant with one address throughout the
// program.
bool HasVariant(int itemId, const ItemVariant* variant) {
    return std::ranges::count(GetVariants(itemId), variant, &VariantEntry::Variant) > 0;
}

const ItemVariant* SelectVariant(int itemId) {
    for (const VariantEntry& entry : GetVariants(itemId)) {
        if (entry.Condition->IsMet()) {
            return entry.Variant;
        }
    }
    return nullptr;
}

} // namespace sod::ItemVariants
