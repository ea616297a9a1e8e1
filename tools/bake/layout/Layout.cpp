/*
 * Bakes the JSON layouts into one binary file and lists the images they name in a second. The bake
 * gathers the sources from the tray, has them imported as records, serialises those and adds both
 * files to the tray. The check works later, on a content folder: it holds that list against the
 * image table, so both files must be in place before it is called.
 */
#include "bake/layout/Layout.h"

#include "bake/kit/Family.h"
#include "bake/layout/LayoutImport.h"
#include "interface/widgets/TransactionButtonStyleDefinitions.h"

#include <fstream>

namespace sod::bake {
namespace {

/// A line for each image that the layouts name: the image, a tab, and where.
const std::string kImageList = "LayoutImages.txt";

void BakeLayout(Tray& tray) {
    std::vector<LayoutSource> sources;
    for (const std::string& path : tray.List("assets/layout")) {
        if (path.ends_with(".json")) {
            sources.push_back({path, tray.Read(path)});
        }
    }
    const ImportedLayouts layouts = ImportLayouts(sources);

    // The cast holds because the importer adds the styles record before all others.
    const ScopedValue styles(TransactionButtonStyleDefinitions::Instance,
                             static_cast<TransactionButtonStyleDefinitions*>(layouts.records[0].get()));
    BinaryWriter writer;
    LayoutDefinition::SerialiseAtPath(writer, layouts.records);
    tray.AddFile("UILayout.bytes", std::string(writer.Bytes().begin(), writer.Bytes().end()));

    std::string images;
    for (const auto& [image, place] : layouts.images) {
        images += image + '\t' + place + '\n';
    }
    tray.AddFile(kImageList, images);
}

// Records are declared beside their pages, and among the input controls.
const FamilyRegistration kLayout{
    {.name = "layout", .bake = BakeLayout, .inputs = {"assets/layout", "src/interface", "src/interface/input"}}};

} // namespace

void CheckLayoutImages(const std::string& contentFolder) {
    std::set<std::string> drawn;
    std::ifstream table(contentFolder + "/ImageTable.txt");
    for (std::string line; std::getline(table, line);) {
        drawn.insert(line.substr(line.find("Images/")));
    }
    std::ifstream named(contentFolder + "/" + kImageList);
    // The first read stops at the tab and the second at the line's end, mirroring how BakeLayout
    // joins them.
    for (std::string image, place; std::getline(named, image, '\t') && std::getline(named, place);) {
        if (!drawn.contains(image)) {
            throw BakeError(fmt::format("{}: there is no image \"{}\"", place, image));
        }
    }
}

} // namespace sod::bake
