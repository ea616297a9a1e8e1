#pragma once

#include "bake/oven/Batch.h"

namespace sod::bake {

/// Where a bake reads and writes.
struct Folders {
    std::string root;    ///< the repository
    std::string content; ///< the content folder to fill
    std::string cache;   ///< batches by the digest of their inputs; checkouts may share it
    /// The baker's own object files. They stand for its code in the digests, because unlike the sources they cover
    /// every included header and cannot be newer than the running program.
    std::vector<std::string> objects;
};

struct FamilyBatch {
    const Family* family = nullptr;
    Batch batch;
};

/// Every family's batch in name order, baking only those that the cache lacks.
std::vector<FamilyBatch> BakeFamilies(const Folders& folders);

} // namespace sod::bake
