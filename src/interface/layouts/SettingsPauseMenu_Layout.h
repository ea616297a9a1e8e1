/*
 * Describes the pause menu's looks as one record of two backings, six buttons and a notice, with a
 * padding for the buttons that stays zero until it is set.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct SettingsPauseMenu_Layout : SingleLayoutDefinition<SettingsPauseMenu_Layout> {
    Panel_Layout Backing;
    // Kept beside Backing as a full panel of its own, so the two can differ in size and place.
    Panel_Layout JourneyBacking;
    TransactionButton_Layout Settings;
    TransactionButton_Layout Home;
    TransactionButton_Layout Achievements;
    TransactionButton_Layout Bestiary;
    TransactionButton_Layout JourneySettings;
    TransactionButton_Layout Close;
    String_Layout Notice;
    float ButtonExtraPadding = 0;

    LAYOUT_FIELDS(Backing, JourneyBacking, Settings, Home, Achievements, Bestiary, JourneySettings, Close, Notice,
                  ButtonExtraPadding)
};

} // namespace sod
