#pragma once

namespace sod {

class Item;

/// One kind of item in a sort: which items belong to it, and in what order they come.
struct ItemSortingLayer {
    std::string_view Name;
    bool (*Accepts)(const Item& item);
    /// Equal items keep the order of their slots.
    std::weak_ordering (*Compare)(const Item& a, const Item& b);

    /// Takes this layer's slots out of the pool and returns them in order.
    List<int> SortingMethod(std::span<const Item> inv, List<int>& itemsToSort) const;
    /// Drops the slots whose items are not on this layer's white list.
    void Validate(List<int>& indexesSortable, std::span<const Item> inv) const;
};

namespace ItemSortingLayers {

extern const ItemSortingLayer WeaponsMelee, WeaponsRanged, WeaponsMagic, WeaponsMinions;

/// The layers that follow the four classes of weapon, in the order in which they take their items.
std::span<const ItemSortingLayer* const> AfterWeapons();

} // namespace ItemSortingLayers
} // namespace sod
