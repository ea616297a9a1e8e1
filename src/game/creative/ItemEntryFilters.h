// The kinds of item as the tabs above a list of items offer them.
#pragma once

#include "game/bestiary/EntryFilterer.h"

namespace sod {

class Item;

class ItemEntryFilter {
public:
    ItemEntryFilter() = default;
    ItemEntryFilter(std::function<bool(const Item&)> admits, std::string displayNameKey, int iconFrame)
        : _admits(std::move(admits)), _displayNameKey(std::move(displayNameKey)), IconFrame(iconFrame) {}

    bool FitsFilter(const Item& item) const { return _admits(item); }
    const std::string& GetDisplayNameKey() const { return _displayNameKey; }

protected:
    std::function<bool(const Item&)> _admits;

private:
    std::string _displayNameKey;

public:
    /// In the strip of the filters' pictures.
    int IconFrame = 0;
};

using ItemFilterer = EntryFilterer<Item, ItemEntryFilter>;

/// With the eleven kinds and the search.
ItemFilterer MakeItemFilterer();

} // namespace sod
