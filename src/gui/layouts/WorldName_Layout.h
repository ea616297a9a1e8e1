/*
 * Groups a title and a world name input, both string layouts, into one layout definition.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/String_Layout.h"

namespace sod {

struct WorldName_Layout : SingleLayoutDefinition<WorldName_Layout> {
    String_Layout Title;
    String_Layout InputWorldName;

    LAYOUT_FIELDS(Title, InputWorldName)
};

} // namespace sod
