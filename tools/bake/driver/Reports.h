#pragma once

#include "bake/driver/Cache.h"

namespace sod::bake {

struct SheetOptions {
    /// Shows only images whose name, or whose id's name, matches.
    std::string only = "*";
    /// Shows only this much of each image's top-left corner, in texels.
    Spot crop{4096, 4096};
    int zoom = 1;
    int width = 1600;
};

/// The names of the tray's images that match the pattern, in numerical order. A part of it that matches none is an
/// error.
std::vector<std::string> SelectImages(const Tray& tray, std::string_view only);

/// The tray's images side by side, each under its name, in numerical order.
Canvas ContactSheet(const Tray& tray, const SheetOptions& options);

/// Prints the images matching `only` that the game asks for and that no family draws, and the items whose icons share
/// an outline; returns the number of those images.
int Verify(const std::vector<FamilyBatch>& batches, const Folders& folders, std::string_view only);

} // namespace sod::bake
