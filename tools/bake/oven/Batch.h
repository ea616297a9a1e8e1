#pragma once

#include "bake/kit/Family.h"
#include "bake/kit/Packing.h"

namespace sod::bake {

/// The atlases in the game's order.
inline constexpr std::string_view kAtlasNames[] = {"Tiles",  "Misc", "NPC",        "Walls",     "Waterfall", "Trees",
                                                   "Player", "Item", "Projectile", "Gore",      "Glow",      "MapBG",
                                                   "UI",     "Buff", "MiniMap",    "Background"};
/// In place of an atlas: the image is a file of its own.
inline constexpr std::string_view kLoose = "-";

/// The atlas that an image belongs in, or `kLoose`.
std::string_view AtlasOf(std::string_view image);

struct PageRecord {
    std::string atlas;
    Spot size;
    std::string file; ///< below the batch's folder
};

struct ImageRecord {
    std::string name;
    std::string atlas;
    Placement placement; ///< its page is an index into the batch's pages
    Spot size;
    Rgba mainColor;
};

/// One family's baked result as it lies in the cache: atlas pages, and under "files" whatever is installed as it is.
struct Batch {
    std::string folder;
    std::vector<PageRecord> pages;
    std::vector<ImageRecord> images;
};

/// Packs and encodes what is on the tray into `folder`.
void WriteBatch(const Tray& tray, const std::string& folder);
Batch ReadBatch(const std::string& folder);

} // namespace sod::bake
