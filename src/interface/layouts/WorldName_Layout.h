#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct WorldName_Layout : SingleLayoutDefinition<WorldName_Layout> {
    Panel_Layout Backing;
    String_Layout Title;
    String_Layout InputWorldName;

    LAYOUT_FIELDS(Backing, Title, InputWorldName)
};

} // namespace sod
