/*
 * Sorts item types by group and place in the catalogue, with the names compared after that.
 */
#include "game/creative/SortingSteps.h"

#include "base/utils/CaseFolding.h"
#include "content/localization/Names.h"
#include "game/items/samples/CreativeOrder.h"

namespace sod {

int SortingSteps::ByCreativeSortingId::Compare(int x, int y) const {
    const auto& first = ContentSamples::ItemCreativeSortingId[x];
    const auto& second = ContentSamples::ItemCreativeSortingId[y];
    // The place counts only between equal groups: group 2, place 900 comes before group 3, place
    // 1, because 2 - 3 is negative.
    return first.Group != second.Group ? static_cast<int>(first.Group) - static_cast<int>(second.Group)
                                       : first.OrderInGroup - second.OrderInGroup;
}

int SortingSteps::Alphabetical::Compare(int x, int y) const {
    return Utils::AlphabeticKey(Lang::GetItemNameValue(x)).compare(Utils::AlphabeticKey(Lang::GetItemNameValue(y)));
}

CreativeItemSorter SortingSteps::MakeItemSorter() {
    CreativeItemSorter sorter;
    sorter.AddSortSteps({std::make_shared<ByCreativeSortingId>(), std::make_shared<Alphabetical>()});
    return sorter;
}

void SortingSteps::Sort(List<int>& itemTypes, const CreativeItemSorter& sorter) {
    // Stable, so types for which the sorter gives 0 keep the order they came in.
    std::ranges::stable_sort(itemTypes, [&sorter](int x, int y) { return sorter.Compare(x, y) < 0; });
}

} // namespace sod
