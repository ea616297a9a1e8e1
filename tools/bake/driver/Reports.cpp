/*
 * Picks images by a pattern and reports on them, either as a contact sheet or as a printed list of
 * the wanted images that no batch supplies. Both ways share one selection step, which rejects a
 * pattern with a useless part before it filters and sorts the names. The sheet takes its names
 * from a baked tray and is laid out in full before anything is drawn, since its size follows from
 * the layout. The check takes its names from the game's folders and bakes the item icons afresh to
 * compare their outlines.
 */
#include "bake/driver/Reports.h"

#include "bake/driver/Install.h"
#include "bake/icons/LookAlikes.h"
#include "bake/kit/IdNames.h"
#include "bake/kit/Typeface.h"
#include "base/utils/Strings.h"

#include <cstring>
#include <ranges>

#include <fmt/format.h>

namespace sod::bake {
namespace {

constexpr int kGap = 8;
constexpr int kLabelHeight = 13;
constexpr int kLabelLetterWidth = 6;

bool IsSelected(std::string_view pattern, std::string_view image) {
    return Matches(pattern, image) || Matches(pattern, NameBehindImage(image));
}

/// "Tiles_1" is labelled "1 Stone".
std::string LabelOf(const std::string& image) {
    const std::string_view idName = NameBehindImage(image);
    // Without a slash, rfind gives npos and adding 1 wraps to 0, so the whole name is kept.
    return idName.empty() ? image.substr(image.rfind('/') + 1)
                          : fmt::format("{} {}", image.substr(image.rfind('_') + 1), idName);
}

/// The names that match, in numerical order. Fails for a part of the pattern that matches none.
std::vector<std::string> Selected(std::vector<std::string> names, std::string_view only) {
    // Each part is tested alone, because the filter below would hide a misspelt part as long as
    // another one matched.
    for (const std::string& pattern : Utils::Split(only, '|')) {
        if (std::ranges::none_of(names, [&](const std::string& name) { return IsSelected(pattern, name); })) {
            throw BakeError("no image is named '" + pattern + "'");
        }
    }
    std::erase_if(names, [&](const std::string& name) { return !IsSelected(only, name); });
    // Runs of digits compare as numbers, so "Tiles_2" comes before "Tiles_10".
    std::ranges::sort(names,
                      [](const auto& left, const auto& right) { return strverscmp(left.c_str(), right.c_str()) < 0; });
    return names;
}

} // namespace

std::vector<std::string> SelectImages(const Tray& tray, std::string_view only) {
    const auto names = std::views::keys(tray.images());
    return Selected({names.begin(), names.end()}, only);
}

Canvas ContactSheet(const Tray& tray, const SheetOptions& options) {
    struct Cell {
        Spot corner;
        std::string label;
        Canvas picture;
    };
    std::vector<Cell> cells;
    Spot pen{kGap, kGap};
    // The sheet's size so far, with the gap after the last cell included. It starts at 1x1, so the
    // canvas has a size even without cells.
    Spot extent{1, 1};
    for (const std::string& name : SelectImages(tray, options.only)) {
        const Canvas& whole = *tray.images().at(name).pixels;
        Canvas picture =
            whole.Cropped(0, 0, std::min(whole.width(), options.crop.x), std::min(whole.height(), options.crop.y))
                .Scaled(options.zoom);
        const int width = std::max(picture.width(), 12 * kLabelLetterWidth);
        // The first test keeps a picture wider than the sheet from leaving an empty row above it;
        // the sheet then grows past the asked width. A new row starts at extent.y, below the
        // tallest cell so far: after a first row 16 high that is 8 + 13 + 16 + 8 = 45.
        if (pen.x > kGap && pen.x + width > options.width) {
            pen = {kGap, extent.y};
        }
        extent = {std::max(extent.x, pen.x + width + kGap),
                  std::max(extent.y, pen.y + kLabelHeight + picture.height() + kGap)};
        // Labels are cut to their cell: one 72 wide keeps 13 letters. The picture is moved away
        // here, so its size has to be read before this.
        cells.push_back({pen, LabelOf(name).substr(0, static_cast<std::size_t>(width / kLabelLetterWidth + 1)),
                         std::move(picture)});
        pen.x += width + kGap;
    }

    const Typeface labels("dejavu/DejaVuSansCondensed.ttf", 10);
    Canvas sheet(extent.x, extent.y, Hex(0x5a7ca0));
    for (const Cell& cell : cells) {
        labels.Write(sheet, {cell.corner.x, cell.corner.y + kLabelHeight - 3}, cell.label, kWhite);
        sheet.Draw(cell.picture, cell.corner.x, cell.corner.y + kLabelHeight);
    }
    return sheet;
}

int Verify(const std::vector<FamilyBatch>& batches, const Folders& folders, std::string_view only) {
    const std::map<std::string, ChosenImage> images = ChooseImages(batches);
    // A part of the pattern that matches no wanted image throws, even if a family draws such an
    // image.
    const std::vector<std::string> wanted = Selected(WantedImages(folders), only);
    int missing = 0;
    for (const std::string& name : wanted) {
        if (!images.contains(name)) {
            ++missing;
            fmt::print("missing {} {}\n", name, NameBehindImage(name));
        }
    }
    const Family& icons = Families().at("items");
    Tray items(icons, folders.root);
    icons.bake(items);
    ReportLookAlikes(items, only);
    fmt::print("{} of {} images are drawn\n", std::ssize(wanted) - missing, wanted.size());
    return missing;
}

} // namespace sod::bake
