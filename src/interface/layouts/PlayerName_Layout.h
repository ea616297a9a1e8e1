#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct PlayerName_Layout : SingleLayoutDefinition<PlayerName_Layout> {
    Panel_Layout Backing;
    String_Layout Title;
    String_Layout InputCharacterName;

    LAYOUT_FIELDS(Backing, Title, InputCharacterName)
};

} // namespace sod
