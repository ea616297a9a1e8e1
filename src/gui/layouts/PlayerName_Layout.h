/*
 * Lays out the player name screen as a title and the name being typed.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/String_Layout.h"

namespace sod {

struct PlayerName_Layout : SingleLayoutDefinition<PlayerName_Layout> {
    String_Layout Title;
    String_Layout InputCharacterName;

    LAYOUT_FIELDS(Title, InputCharacterName)
};

} // namespace sod
