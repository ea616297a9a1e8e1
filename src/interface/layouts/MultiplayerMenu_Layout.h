/*
 * Describes a short menu of three text buttons: join a game, host and play, or go back.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"

namespace sod {

struct MultiplayerMenu_Layout : SingleLayoutDefinition<MultiplayerMenu_Layout> {
    StringButton_Layout Join;
    StringButton_Layout HostAndPlay;
    StringButton_Layout Back;

    LAYOUT_FIELDS(Join, HostAndPlay, Back)
};

} // namespace sod
