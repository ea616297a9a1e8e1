/*
 * Lays out the backup screen in its two forms, one that offers a backup to load and one that
 * reports there is none.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct LoadWorld {
    StringButton_Layout Status;
    TransactionButton_Layout Load;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Status, Load, Back)
};

struct WorldNoBackup {
    StringButton_Layout Status;
    StringButton_Layout Description;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Status, Description, Back)
};

struct LoadBackup_Layout : SingleLayoutDefinition<LoadBackup_Layout> {
    // The sod:: prefix is needed because the member has the same name as its type and hides it
    // inside the struct.
    sod::LoadWorld LoadWorld;
    sod::WorldNoBackup WorldNoBackup;

    LAYOUT_FIELDS(LoadWorld, WorldNoBackup)
};

} // namespace sod
