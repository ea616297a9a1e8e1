#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct MainMenu_Layout : SingleLayoutDefinition<MainMenu_Layout> {
    Panel_Layout Backing;
    TransactionButton_Layout Singleplayer;
    TransactionButton_Layout Multiplayer;
    TransactionButton_Layout Achievements;
    TransactionButton_Layout Settings;
    TransactionButton_Layout Tutorial;
    TransactionButton_Layout Credits;
    TransactionButton_Layout PlayerProfile;
    String_Layout VersionNumber;
    std::string VersionNumberText;
    String_Layout Copyright;
    std::string CopyrightText; ///< The text's key.

    // A new button has to be declared above and named here as well, since the macro works from
    // these names alone.
    LAYOUT_FIELDS(Backing, Singleplayer, Multiplayer, Achievements, Settings, Tutorial, Credits, PlayerProfile,
                  VersionNumber, VersionNumberText, Copyright, CopyrightText)
};

} // namespace sod
