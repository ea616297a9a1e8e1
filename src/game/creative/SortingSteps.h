// The orders in which journey mode's lists of items can be shown.
#pragma once

#include "game/bestiary/EntrySorter.h"

namespace sod {

/// Compares two item types: negative when x comes first.
class ICreativeItemSortStep {
public:
    virtual ~ICreativeItemSortStep() = default;
    virtual const char* GetDisplayNameKey() const = 0;
    virtual int Compare(int x, int y) const = 0;
};

using CreativeItemSorter = EntrySorter<int, ICreativeItemSortStep>;

namespace SortingSteps {

/// By kind, and within it as the catalogue has them.
class ByCreativeSortingId : public ICreativeItemSortStep {
public:
    const char* GetDisplayNameKey() const override { return "CreativePowers.Sort_SortingID"; }
    int Compare(int x, int y) const override;
};

class Alphabetical : public ICreativeItemSortStep {
public:
    const char* GetDisplayNameKey() const override { return "CreativePowers.Sort_Alphabetical"; }
    int Compare(int x, int y) const override;
};

/// The catalogue's order, with the names to settle ties.
CreativeItemSorter MakeItemSorter();
void Sort(List<int>& itemTypes, const CreativeItemSorter& sorter);

} // namespace SortingSteps

} // namespace sod
