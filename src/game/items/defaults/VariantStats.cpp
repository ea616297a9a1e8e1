#include "game/items/defaults/VariantStats.h"

#include "content/ids/ItemID.h"
#include "game/items/ItemVariants.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

/// What changes when a remixed world hands an item out earlier or later than usual.
struct Remix {
    int type;
    std::optional<int> damage{};
    std::optional<UseTicks> use{};
    std::optional<int> rare{};
    std::optional<int> value{};
    std::optional<int> mana{};
    std::optional<bool> autoReuse{};
    std::optional<float> knockBack{};
    std::optional<float> shootSpeed{};
    std::optional<int> crit{};
    std::optional<int> hammer{};
    std::optional<int> defense{};
};

// clang-format off
constexpr Remix kRemixes[] = {
    // Stronger.
    {.type = ItemID::FlowerofFire, .damage = 85, .use = 12, .rare = 6, .value = Gold(50)},
    {.type = ItemID::AquaScepter, .damage = 90, .use = UseTicks{10, 5}, .rare = 8, .value = Gold(25)},
    {.type = ItemID::SnowballCannon, .damage = 22, .use = 6, .rare = 5, .value = Gold(25)},
    {.type = ItemID::ChainKnife, .damage = 60, .use = 15, .rare = 4, .value = Silver(1750), .autoReuse = true},
    {.type = ItemID::Katana, .damage = 150, .use = UseTicks{15, 100}, .rare = 8, .value = Gold(20), .crit = 29},
    {.type = ItemID::WandofSparking, .damage = 40, .use = 10, .rare = 4, .value = Gold(25), .mana = 6,
     .autoReuse = true, .shootSpeed = 12.0f},
    {.type = ItemID::WandofFrosting, .damage = 42, .use = 10, .rare = 4, .value = Silver(2525), .mana = 6,
     .autoReuse = true, .shootSpeed = 12.0f},
    // Weaker.
    {.type = ItemID::MagicDagger, .damage = 14, .use = 15, .rare = 1, .value = Silver(50), .mana = 5,
     .autoReuse = false},
    {.type = ItemID::Keybrand, .damage = 15, .rare = 1, .value = Gold(10)},
    {.type = ItemID::UnholyTrident, .damage = 42, .rare = 3, .value = Item::hellPrice, .mana = 9},
    {.type = ItemID::IceBow, .damage = 8, .use = 17, .rare = 1, .value = Gold(10)},
    {.type = ItemID::KOCannon, .damage = 18, .use = 25, .autoReuse = false, .knockBack = 5.0f},
    {.type = ItemID::BubbleGun, .damage = 5, .rare = 2, .value = Item::dungeonPrice},
    {.type = ItemID::AshWoodHelmet, .defense = 1},
    {.type = ItemID::AshWoodBreastplate, .defense = 1},
    {.type = ItemID::AshWoodGreaves, .defense = 1},
    {.type = ItemID::AshWoodBow, .damage = 6, .use = 29},
    {.type = ItemID::AshWoodHammer, .damage = 4, .hammer = 35},
    {.type = ItemID::AshWoodSword, .damage = 8, .use = 23},
};
// clang-format on

void Apply(Item& item, const Remix& remix) {
    item.damage = remix.damage.value_or(item.damage);
    SetUse(item, remix.use.value_or(UseTicks{item.useAnimation, item.useTime}));
    item.rare = remix.rare.value_or(item.rare);
    item.value = remix.value.value_or(item.value);
    item.mana = remix.mana.value_or(item.mana);
    item.autoReuse = remix.autoReuse.value_or(item.autoReuse);
    item.knockBack = remix.knockBack.value_or(item.knockBack);
    item.shootSpeed = remix.shootSpeed.value_or(item.shootSpeed);
    item.crit = remix.crit.value_or(item.crit);
    item.hammer = remix.hammer.value_or(item.hammer);
    item.defense = remix.defense.value_or(item.defense);
}

bool IsDisabledSummons(const Item& item) {
    if (item.type == ItemID::MechdusaSummon) {
        return item.Variant != &ItemVariants::EnabledVariant;
    }
    return item.Variant == &ItemVariants::DisabledBossSummonVariant;
}

void MakeUnusable(Item& item) {
    const Item blank = Catalogue::Blank(item.type);
    item.useStyle = blank.useStyle;
    SetUse(item, {blank.useAnimation, blank.useTime});
    item.consumable = false;
}

} // namespace

void ApplyVariantStats(Item& item) {
    if (IsDisabledSummons(item)) {
        MakeUnusable(item);
    } else if (item.Variant == &ItemVariants::RebalancedVariant) {
        item.damage = ToInt(item.damage * 0.9);
        item.useTime = ToInt(item.useTime * 1.1);
    } else if (item.Variant != nullptr) {
        const Remix* remix = std::ranges::find(kRemixes, item.type, &Remix::type);
        if (remix != std::end(kRemixes)) {
            Apply(item, *remix);
        }
    }
}

} // namespace sod::ItemDefaults
