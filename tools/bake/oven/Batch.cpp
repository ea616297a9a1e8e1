#include "bake/oven/Batch.h"

#include "bake/kit/Disk.h"

#include <bit>
#include <sstream>

namespace sod::bake {
namespace {

/// No frame may feel how long a page takes to decode and to hand to the driver.
constexpr int kPageSize = 1024;
constexpr int kLargestSide = 8190;
constexpr const char* kListing = "/batch.txt";

/// The first rule that matches decides. Images that shaders sample or that are stretched far stay out of the atlases.
constexpr std::pair<std::string_view, std::string_view> kAtlasRules[] = {
    {"Misc/water_*|Waterfall_*|Liquid*", "Waterfall"},
    {"Tree_*|Shroom_Tops|Tiles_5_*", "Trees"},
    {"Tiles_*|Misc/TileOutlines/*|TileCracks|Flame_*|CageTop_*|Xmas_*", "Tiles"},
    {"Misc/*|SplashScreens/*|Extra_*|MagicPixel|Black_Tile|HWDNoise|fade-out|Dust|UI/Theme/Ground", kLoose},
    {"Wall_*", "Walls"},
    {"NPC_*|TownNPCs/*", "NPC"},
    {"Player_*|Armor*|Acc*|Female_Body_*|Wings_*|BackPack_*|Mount_*|Rudolph_*", "Player"},
    {"Item*", "Item"},
    {"Projectile_*|Chain*|GemChain_*", "Projectile"},
    {"Gore_*", "Gore"},
    {"Glow_*", "Glow"},
    {"MapBG*", "MapBG"},
    {"UI/Minimap*|MiniMap*", "MiniMap"},
    {"UI/*|Inventory_*", "UI"},
    {"Buff_*", "Buff"},
    {"Background*|Cloud_*", "Background"},
};

void ListImage(std::ostream& listing, const std::string& name, const BakedImage& image, Placement placement) {
    listing << "image " << AtlasOf(name) << ' ' << placement.page << ' ' << placement.corner.x << ' '
            << placement.corner.y << ' ' << image.pixels->width() << ' ' << image.pixels->height() << ' '
            << std::bit_cast<std::uint32_t>(image.mainColor) << ' ' << name << '\n';
}

/// Writes the pages of one atlas, numbered on from `pageCount`.
void WriteAtlas(const Tray& tray, std::string_view atlas, const std::vector<std::string>& names,
                const std::string& folder, int& pageCount, std::ostream& listing) {
    std::vector<const Canvas*> pictures;
    std::map<const Canvas*, std::size_t> indexOfPicture;
    for (const std::string& name : names) {
        const Canvas* picture = tray.images().at(name).pixels.get();
        if (std::max(picture->width(), picture->height()) > kLargestSide) {
            throw BakeError("the image '" + name + "' is too large for a texture");
        }
        if (indexOfPicture.emplace(picture, pictures.size()).second) {
            pictures.push_back(picture);
        }
    }
    const Packing packing = Pack(pictures, kPageSize);
    for (const std::string& name : names) {
        const BakedImage& image = tray.images().at(name);
        Placement placement = packing.placements[indexOfPicture.at(image.pixels.get())];
        placement.page += pageCount;
        ListImage(listing, name, image, placement);
    }
    for (const Canvas& page : packing.pages) {
        const std::string file = Numbered("page", pageCount++) + ".png";
        WriteFile(folder + "/" + file, EncodePng(page));
        listing << "page " << atlas << ' ' << page.width() << ' ' << page.height() << ' ' << file << '\n';
    }
}

} // namespace

std::string_view AtlasOf(std::string_view image) {
    for (const auto& [pattern, atlas] : kAtlasRules) {
        if (Matches(pattern, image)) {
            return atlas;
        }
    }
    return "Misc";
}

void WriteBatch(const Tray& tray, const std::string& folder) {
    std::ostringstream listing;
    std::map<std::string_view, std::vector<std::string>> namesByAtlas;
    for (const auto& [name, image] : tray.images()) {
        if (const std::string_view atlas = AtlasOf(name); atlas != kLoose) {
            namesByAtlas[atlas].push_back(name);
        } else {
            WriteFile(folder + "/loose/" + name + ".png", EncodePng(*image.pixels));
            ListImage(listing, name, image, {});
        }
    }
    int pageCount = 0;
    for (const auto& [atlas, names] : namesByAtlas) {
        WriteAtlas(tray, atlas, names, folder, pageCount, listing);
    }
    for (const auto& [path, bytes] : tray.files()) {
        WriteFile(folder + "/files/" + path, bytes);
    }
    WriteFile(folder + kListing, listing.str());
}

Batch ReadBatch(const std::string& folder) {
    Batch batch{.folder = folder};
    std::istringstream listing(ReadFile(folder + kListing));
    for (std::string kind; listing >> kind;) {
        if (kind == "page") {
            PageRecord& page = batch.pages.emplace_back();
            listing >> page.atlas >> page.size.x >> page.size.y >> page.file;
        } else {
            ImageRecord& image = batch.images.emplace_back();
            std::uint32_t color = 0;
            listing >> image.atlas >> image.placement.page >> image.placement.corner.x >> image.placement.corner.y >>
                image.size.x >> image.size.y >> color >> std::ws;
            std::getline(listing, image.name);
            image.mainColor = std::bit_cast<Rgba>(color);
        }
        if (!listing) {
            throw BakeError(folder + kListing + ": is damaged; delete its folder");
        }
    }
    return batch;
}

} // namespace sod::bake
