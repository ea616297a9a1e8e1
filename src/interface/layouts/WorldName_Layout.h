/*
 * Describes a small screen with a title and the text of the world's name.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct WorldName_Layout : SingleLayoutDefinition<WorldName_Layout> {
    String_Layout Title;
    String_Layout InputWorldName;

    LAYOUT_FIELDS(Title, InputWorldName)
};

} // namespace sod
