/*
 * Describes the credits screen as data: a text element and a back button, both repeated in the
 * field list.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Credits_Layout : SingleLayoutDefinition<Credits_Layout> {
    StringButton_Layout Credits;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Credits, Back)
};

} // namespace sod
