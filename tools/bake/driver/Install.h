#pragma once

#include "bake/driver/Cache.h"

namespace sod::bake {

struct ChosenImage {
    const FamilyBatch* source = nullptr;
    const ImageRecord* record = nullptr;
};

/// The image that the game gets under each name. Throws when two families that are not stand-ins share a name.
std::map<std::string, ChosenImage> ChooseImages(const std::vector<FamilyBatch>& batches);

/// Makes the content folder hold the batches, the atlas indexes, the image table and the copied assets. Files that are
/// already right are not touched, and those that an earlier bake installed and this one does not are removed.
void Install(const std::vector<FamilyBatch>& batches, const Folders& folders);

} // namespace sod::bake
