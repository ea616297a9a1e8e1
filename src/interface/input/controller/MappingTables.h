#pragma once

#include "interface/input/controller/GUIControllerMappings.h"

namespace sod {

/// One of the registry's tables, with its counterpart in a scheme and what it is stored as.
struct MappingTableInfo {
    GUIControllerMappingStateTable GUIControllerMappings::* live;
    GUIControllerMappingStateTable GUIControllerMappingScheme::* scheme;
    const char* storedName;
    ButtonActions GUIControllerMappings::* allowedButtons;
    AxisActions GUIControllerMappings::* allowedAxes = &GUIControllerMappings::AxisTableEmpty;
};

/// All seventeen, in the order in which they are saved.
std::span<const MappingTableInfo> MappingTables();

} // namespace sod
