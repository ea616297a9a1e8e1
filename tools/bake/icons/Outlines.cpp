#include "bake/icons/Outlines.h"

#include "bake/icons/ItemIcon.h"
#include "bake/kit/IdNames.h"
#include "content/ids/ItemID.h"

#include <set>

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace sod::bake {
namespace {

using Outline = std::pair<int, std::vector<bool>>;

Outline OutlineOf(const Canvas& picture) {
    std::vector<bool> filled;
    for (const Rgba pixel : picture.pixels()) {
        filled.push_back(pixel.a > 0);
    }
    return {picture.width(), std::move(filled)};
}

/// The true series that an item belongs to, by [icons.series] or by the `series=` of the object that it shows.
std::string SeriesOf(const ArtBook& art, int type, const ItemFacts& facts) {
    if (const Entry* series = art.Find("icons.series", ItemName(type))) {
        return series->name;
    }
    return ShowsObject(art, type, facts) ? art.Find("objects", TileName(facts.tile))->Text("series") : "";
}

} // namespace

void ReportSharedOutlines(const Tray& items, std::string_view only) {
    const ArtBook& art = items.art();
    std::map<Outline, std::vector<int>> groups;
    std::set<std::pair<Outline, std::string>> series;
    for (int type = 1; type < ItemID::Count; ++type) {
        const ItemFacts facts = FactsOf(type);
        const bool isSwatch = facts.worn < 0 && !IsDrawn(art, type) && !ShowsObject(art, type, facts) &&
                              LineOf(art, type, facts) == nullptr;
        const Outline outline = OutlineOf(*items.images().at(Numbered("Item_", type)).pixels);
        const std::string ownSeries = SeriesOf(art, type, facts);
        if (!isSwatch && (ownSeries.empty() || series.emplace(outline, ownSeries).second)) {
            groups[outline].push_back(type);
        }
    }

    int sharing = 0;
    for (const auto& [outline, types] : groups) {
        const auto isWanted = [&](int type) {
            return Matches(only, ItemName(type)) || Matches(only, Numbered("Item_", type));
        };
        if (types.size() > 1 && std::ranges::any_of(types, isWanted)) {
            std::vector<std::string_view> names;
            std::ranges::transform(types, std::back_inserter(names), ItemName);
            fmt::print("same outline: {}\n", fmt::join(names, " "));
            ++sharing;
        }
    }
    fmt::print("{} outlines are shared by items that are no true series\n", sharing);
}

} // namespace sod::bake
