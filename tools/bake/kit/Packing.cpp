#include "bake/kit/Packing.h"

#include <numeric>

namespace sod::bake {
namespace {

constexpr int kMargin = 1;

struct Shelf {
    int page = 0;
    int top = 0;
    int height = 0;
    int used = 0;
};

/// The first shelf with room for `size`, opening a shelf or a page when there is none. `extents` is the used size of
/// each page.
Shelf& ShelfFor(Spot size, int pageSize, std::vector<Shelf>& shelves, std::vector<Spot>& extents) {
    for (Shelf& shelf : shelves) {
        if (shelf.height >= size.y && shelf.used + size.x <= pageSize) {
            return shelf;
        }
    }
    auto page =
        std::ranges::find_if(extents, [&](Spot used) { return used.y + size.y <= pageSize && size.x <= pageSize; });
    if (page == extents.end()) {
        page = extents.emplace(extents.end());
    }
    shelves.push_back({.page = static_cast<int>(page - extents.begin()), .top = page->y, .height = size.y});
    page->y += size.y;
    return shelves.back();
}

void PasteWithMargin(Canvas& page, const Canvas& picture, Spot corner) {
    page.Paste(picture, corner.x, corner.y);
    const int right = corner.x + picture.width();
    const int bottom = corner.y + picture.height();
    for (int y = corner.y; y < bottom; ++y) {
        page.Set(corner.x - 1, y, page.At(corner.x, y));
        page.Set(right, y, page.At(right - 1, y));
    }
    for (int x = corner.x - 1; x <= right; ++x) {
        page.Set(x, corner.y - 1, page.At(x, corner.y));
        page.Set(x, bottom, page.At(x, bottom - 1));
    }
}

} // namespace

Packing Pack(const std::vector<const Canvas*>& pictures, int pageSize) {
    std::vector<std::size_t> tallestFirst(pictures.size());
    std::iota(tallestFirst.begin(), tallestFirst.end(), 0);
    std::ranges::sort(tallestFirst, {}, [&](std::size_t i) { return std::pair(-pictures[i]->height(), i); });

    Packing packing;
    packing.placements.resize(pictures.size());
    std::vector<Shelf> shelves;
    std::vector<Spot> extents;
    for (const std::size_t i : tallestFirst) {
        const Spot size{pictures[i]->width() + 2 * kMargin, pictures[i]->height() + 2 * kMargin};
        Shelf& shelf = ShelfFor(size, pageSize, shelves, extents);
        packing.placements[i] = {shelf.page, {shelf.used + kMargin, shelf.top + kMargin}};
        shelf.used += size.x;
        int& pageWidth = extents[static_cast<std::size_t>(shelf.page)].x;
        pageWidth = std::max(pageWidth, shelf.used);
    }
    for (const Spot extent : extents) {
        packing.pages.emplace_back(extent.x, extent.y);
    }
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Placement& placement = packing.placements[i];
        PasteWithMargin(packing.pages[static_cast<std::size_t>(placement.page)], *pictures[i], placement.corner);
    }
    return packing;
}

} // namespace sod::bake
