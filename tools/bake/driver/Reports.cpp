#include "bake/driver/Reports.h"

#include "bake/driver/Install.h"
#include "bake/icons/LookAlikes.h"
#include "bake/kit/IdNames.h"
#include "bake/kit/Typeface.h"

#include <cstring>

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
    return idName.empty() ? image.substr(image.rfind('/') + 1)
                          : fmt::format("{} {}", image.substr(image.rfind('_') + 1), idName);
}

} // namespace

Canvas ContactSheet(const Tray& tray, const SheetOptions& options) {
    std::vector<std::string> names;
    for (const auto& [name, image] : tray.images()) {
        if (IsSelected(options.only, name)) {
            names.push_back(name);
        }
    }
    std::ranges::sort(names,
                      [](const auto& left, const auto& right) { return strverscmp(left.c_str(), right.c_str()) < 0; });

    struct Cell {
        Spot corner;
        std::string label;
        Canvas picture;
    };
    std::vector<Cell> cells;
    Spot pen{kGap, kGap};
    Spot extent{1, 1};
    for (const std::string& name : names) {
        const Canvas& whole = *tray.images().at(name).pixels;
        Canvas picture =
            whole.Cropped(0, 0, std::min(whole.width(), options.crop.x), std::min(whole.height(), options.crop.y))
                .Scaled(options.zoom);
        const int width = std::max(picture.width(), 12 * kLabelLetterWidth);
        if (pen.x > kGap && pen.x + width > options.width) {
            pen = {kGap, extent.y};
        }
        extent = {std::max(extent.x, pen.x + width + kGap),
                  std::max(extent.y, pen.y + kLabelHeight + picture.height() + kGap)};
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
    int wanted = 0;
    int missing = 0;
    for (const std::string& name : WantedImages(folders)) {
        if (!IsSelected(only, name)) {
            continue;
        }
        ++wanted;
        if (!images.contains(name)) {
            ++missing;
            fmt::print("missing {} {}\n", name, NameBehindImage(name));
        }
    }
    const Family& icons = Families().at("items");
    Tray items(icons, folders.root);
    icons.bake(items);
    ReportLookAlikes(items, only);
    fmt::print("{} of {} images are drawn\n", wanted - missing, wanted);
    return missing;
}

} // namespace sod::bake
