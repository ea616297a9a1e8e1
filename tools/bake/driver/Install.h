#pragma once

#include "bake/driver/Cache.h"

namespace sod::bake {

struct ChosenImage {
    const FamilyBatch* source = nullptr;
    const ImageRecord* record = nullptr;
};

/// The images by name. Throws when two families draw the same one.
std::map<std::string, ChosenImage> ChooseImages(const std::vector<FamilyBatch>& batches);
/// What assets/art/images.art says that the game asks for.
std::vector<std::string> WantedImages(const Folders& folders);

/// Makes the content folder hold the batches, the atlas indexes, the image table and the copied assets. Files that are
/// already right are not touched, and those that an earlier bake installed and this one does not are removed. Throws
/// when an image that the game asks for is missing.
void Install(const std::vector<FamilyBatch>& batches, const Folders& folders);

} // namespace sod::bake
