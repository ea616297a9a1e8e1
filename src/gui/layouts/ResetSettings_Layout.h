/*
 * Lays out the prompt that confirms a settings reset: a title, backing and divider, the question,
 * and separate buttons for yes and no.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Button_Layout.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct ResetSettings_Layout : SingleLayoutDefinition<ResetSettings_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    // This is the question for the reset, despite the word Delete in its name.
    StringButton_Layout DeletePrompt;
    TransactionButton_Layout Yes;
    TransactionButton_Layout No;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, DeletePrompt, Yes, No)
};

} // namespace sod
