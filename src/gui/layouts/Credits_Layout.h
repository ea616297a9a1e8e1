/*
 * Lays out the credits screen as one block for the credits and a button to go back.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct Credits_Layout : SingleLayoutDefinition<Credits_Layout> {
    StringButton_Layout Credits;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Credits, Back)
};

} // namespace sod
