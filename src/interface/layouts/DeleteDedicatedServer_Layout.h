/*
 * Lays out the prompt for deleting a dedicated server: title and question with a backing panel,
 * and separate Yes and No buttons so that each answer can be placed on its own.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct DeleteDedicatedServer_Layout : SingleLayoutDefinition<DeleteDedicatedServer_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    Panel_Layout MenuDivider;
    StringButton_Layout DeletePrompt;
    TransactionButton_Layout Yes;
    TransactionButton_Layout No;

    LAYOUT_FIELDS(Title, Backing, MenuDivider, DeletePrompt, Yes, No)
};

} // namespace sod
