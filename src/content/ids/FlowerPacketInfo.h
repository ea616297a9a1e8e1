#pragma once

#include "base/core/List.h"

namespace sod {

/// The flower styles that a seed packet can grow on each kind of grass.
struct FlowerPacketInfo {
    List<int> stylesOnPurity;
    List<int> stylesOnCorruption;
    List<int> stylesOnCrimson;
    List<int> stylesOnHallow;
};

} // namespace sod
