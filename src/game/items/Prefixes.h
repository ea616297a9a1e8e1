// Which prefixes an item can have. `Item::Prefix` applies one.
#pragma once

namespace sod {

class Item;

// What `Item::Prefix` takes in place of a prefix id.
/// A roll as for a new item: often no prefix, and seldom a bad one.
inline constexpr int kNaturalPrefix = -1;
/// A roll as at the reforge: always some prefix.
inline constexpr int kRerollPrefix = -2;
/// Changes nothing, and answers whether the item can have a prefix.
inline constexpr int kAskForPrefix = -3;

/// True of weapons, tools and accessories that do not stack.
bool CanHavePrefixes(const Item& item);
bool IsAPrefixableAccessory(const Item& item);
/// Empty for an item of no kind that takes prefixes.
std::span<const int> GetRollablePrefixes(const Item& item);
/// Whether the item can roll the prefix and would be changed by it.
bool CanApplyPrefix(const Item& item, int prefix);
/// Takes the prefix off and restores the plain stats.
void ResetPrefix(Item& item);

} // namespace sod
