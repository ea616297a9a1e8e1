#pragma once

namespace sod {

class Item;

/// The kinds by which lists of items are narrowed. An item may be of several.
namespace ItemFilters {

bool Weapon(const Item& item);
bool Armor(const Item& item);
bool Vanity(const Item& item);
bool BuildingBlock(const Item& item);
bool Furniture(const Item& item);
bool Accessories(const Item& item);
/// Mounts, pets and hooks.
bool MiscAccessories(const Item& item);
bool Consumables(const Item& item);
bool Tools(const Item& item);
bool Materials(const Item& item);
/// It can be researched and is of none of the other kinds.
bool MiscFallback(const Item& item);
/// Some line of its tooltip holds the term, in either case.
bool BySearch(const Item& item, std::string_view term);

} // namespace ItemFilters

} // namespace sod
