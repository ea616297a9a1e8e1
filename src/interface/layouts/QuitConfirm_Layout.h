/*
 * Describes a confirmation dialog as plain data: a title and a status text, both string buttons,
 * over a backing with a divider, and two transaction buttons, Quit and Back.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct QuitConfirm_Layout : SingleLayoutDefinition<QuitConfirm_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    StringButton_Layout Status;
    TransactionButton_Layout Quit;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, Status, Quit, Back)
};

} // namespace sod
