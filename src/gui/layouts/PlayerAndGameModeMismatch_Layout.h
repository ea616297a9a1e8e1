/*
 * Lays out the screen for a player who doesn't match the game mode: a title, backing and divider,
 * the status message, a game tip, and a back button as the only choice.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/String_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct PlayerAndGameModeMismatch_Layout : SingleLayoutDefinition<PlayerAndGameModeMismatch_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    StringButton_Layout Status;
    TransactionButton_Layout Back;
    String_Layout GameTip;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, Status, Back, GameTip)
};

} // namespace sod
