#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/Panel_Layout.h"
#include "gui/widgets/String_Layout.h"
#include "gui/widgets/TransactionButton_Layout.h"

namespace sod {

struct MainMenu_Layout : SingleLayoutDefinition<MainMenu_Layout> {
    Panel_Layout Backing;
    TransactionButton_Layout Singleplayer;
    TransactionButton_Layout Multiplayer;
    TransactionButton_Layout Achievements;
    // Within this struct, Settings means this button, so the type sod::Settings would have to be
    // written with its namespace.
    TransactionButton_Layout Settings;
    TransactionButton_Layout Tutorial;
    TransactionButton_Layout Credits;
    TransactionButton_Layout PlayerProfile;
    String_Layout VersionNumber;
    std::string VersionNumberText;
    String_Layout Copyright;
    std::string CopyrightText;

    LAYOUT_FIELDS(Backing, Singleplayer, Multiplayer, Achievements, Settings, Tutorial, Credits, PlayerProfile,
                  VersionNumber, VersionNumberText, Copyright, CopyrightText)
};

} // namespace sod
