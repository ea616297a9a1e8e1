/*
 * Describes the HUD's small buttons and the ReturnTouch prompt in one record. The base class
 * template receives the struct itself as its argument, which lets the base reach the page name and
 * the fields without virtual calls.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The small buttons of the HUD that open the settings and other screens.
struct Settings_Layout : FourPageLayoutDefinition<Settings_Layout> {
    // Static, so it belongs to the type and not to one layout object; that is why LAYOUT_FIELDS
    // does not list it.
    static constexpr std::string_view FourPageName = "Settings4Page";

    TransactionButton_Layout SettingsButton;
    // The three SettingsButton variants are complete layouts, so moving one leaves the other two
    // in place.
    TransactionButton_Layout SettingsButton_Horizontal;
    TransactionButton_Layout SettingsButton_Top;
    TransactionButton_Layout JMSettingsButton;
    TransactionButton_Layout BestiaryButton;
    TransactionButton_Layout MapButton;
    TransactionButton_Layout HousingMenuButton;
    TransactionButton_Layout ChatButton;
    TransactionButton_Layout EmotesButton;
    TransactionButton_Layout ReturnTouch_HUD;
    TransactionButton_Layout ReturnTouch_Menu;
    Panel_Layout ReturnTouch_Backing;
    Panel_Layout ReturnTouch_MenuDivider;
    String_Layout ReturnTouch_Prompt;
    TransactionButton_Layout ReturnTouch_Accept;
    TransactionButton_Layout ReturnTouch_Cancel;

    LAYOUT_FIELDS(SettingsButton, SettingsButton_Horizontal, SettingsButton_Top, JMSettingsButton, BestiaryButton,
                  MapButton, HousingMenuButton, ChatButton, EmotesButton, ReturnTouch_HUD, ReturnTouch_Menu,
                  ReturnTouch_Backing, ReturnTouch_MenuDivider, ReturnTouch_Prompt, ReturnTouch_Accept,
                  ReturnTouch_Cancel)
};

} // namespace sod
