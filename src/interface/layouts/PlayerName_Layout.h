/*
 * Describes a small name entry screen, made of a title and the input text.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct PlayerName_Layout : SingleLayoutDefinition<PlayerName_Layout> {
    String_Layout Title;
    String_Layout InputCharacterName;

    LAYOUT_FIELDS(Title, InputCharacterName)
};

} // namespace sod
