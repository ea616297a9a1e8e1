/*
 * Describes the notice shown when a player and a game differ in mode: a title, a status text and a
 * game tip over a backing, with Back as the one transaction button.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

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
