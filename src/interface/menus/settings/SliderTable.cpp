/*
 * Holds the sliders of the settings pages, a row to each, and hands them out as one span. A row
 * ties an id to a live variable, its range, its usual value, its key in config.json and the
 * function that words it. What a row leaves out takes SettingRow's defaults, so the volumes run
 * from 0 to 1 in 100 steps. Adding a row is enough for the searches, Load and Save in SettingTable
 * to include it.
 */
#include "content/localization/TextNumbers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingTable.h"

namespace sod {

using Menus::Gui;
using Menus::Navigation;
using namespace SettingText;

namespace {

using Id = GUISettingID;

// The scroll percentage is derived from the parallax, so both must change together: 1 gives 0,
// 0.88 gives 60 and 0.8 gives 100. That is why the parallax row uses this setter rather than
// SETTING_AT.
void SetParallax(float parallax) {
    Main::caveParallax() = parallax;
    Main::bgScroll() = ToInt(Round((1 - Main::caveParallax()) * 500));
}

constexpr SettingRow kSliders[] = {
    {.id = Id::Sound,
     .titleKey = MenuText::EffectsVolume,
     .value = SETTING_AT(Main::soundVolume()),
     .usual = 1,
     .key = "VolumeSound",
     .text = Percent},
    {.id = Id::Ambient,
     .titleKey = MenuText::AmbienceVolume,
     .value = SETTING_AT(Main::ambientVolume()),
     .usual = 0.75f,
     .key = "VolumeAmbient",
     .text = Percent},
    {.id = Id::Music,
     .titleKey = MenuText::MusicVolume,
     .value = SETTING_AT(Main::musicVolume()),
     .usual = 0.75f,
     .key = "VolumeMusic",
     .text = Percent},
    {.id = Id::TooltipTime,
     .titleKey = "Mobile.ItemTooltipFadeTitle",
     .value = SETTING_AT(Main::inventoryTooltipTime()),
     .usual = 3,
     .key = "InventoryTooltipTime",
     .highest = 15,
     .steps = 15,
     .text = Seconds},
    {.id = Id::TooltipFadeTime,
     .titleKey = "Mobile.TooltipFadeTitle",
     .value = SETTING_AT(Main::tooltipTime()),
     .usual = 1,
     .key = "TooltipTime",
     .highest = 15,
     .steps = 15,
     .text = Seconds},
    {.id = Id::Parallex,
     .titleKey = "Mobile.ParallaxTitle",
     .value = Through([] { return Main::caveParallax(); }, SetParallax),
     .usual = 0.88f,
     .key = "Parallax",
     .lowest = 1,
     .highest = 0.8f,
     .text = [](float) { return fmt::format("{}%", Main::bgScroll()); }},
    {.id = Id::TouchAimSensitivity,
     .titleKey = "Mobile.TouchAimSensitivityTitle",
     .value = SETTING_AT(Gui().GUIVirtualInputController->TouchAimSensitivity),
     .usual = 1,
     .key = "TouchAimSensitivity",
     .lowest = 0.5f,
     .highest = 1.5f,
     .text = Percent},
    {.id = Id::ControllerAimSensitivity,
     .titleKey = "Mobile.ControllerAimSensitivityTitle",
     .value = SETTING_AT(Gui().GUIVirtualInputController->ControllerAimSensitivity),
     .usual = 1,
     .key = "ControllerAimSensitivity",
     .lowest = 0.5f,
     .highest = 1.5f,
     .text = Percent},
    {.id = Id::ControllerInterfaceMovementRepeatDelay,
     .titleKey = "Mobile.ControllerInterfaceMovementRepeatDelayTitle",
     .value = SETTING_AT(Navigation().NavigationRepeatDelay),
     .usual = 0.4f,
     .key = "ControllerInterfaceMovementRepeatDelay",
     .lowest = 0.05f,
     .highest = 1,
     .steps = 95,
     .text = Seconds},
    {.id = Id::ControllerInterfaceMovementDelay,
     .titleKey = "Mobile.ControllerInterfaceMovementDelayTitle",
     .value = SETTING_AT(Navigation().NavigationDelay),
     .usual = 0.1f,
     .key = "ControllerInterfaceMovementDelay",
     .lowest = 0.05f,
     .highest = 0.5f,
     .steps = 45,
     .text = Seconds},
    {.id = Id::ScrollSensitivity,
     .titleKey = "Mobile.ScrollSensitivity",
     .value = SETTING_AT(Main::ScrollSensitivity()),
     .usual = 1,
     .key = "ScrollSensitivity",
     .highest = 10,
     .middle = 1,
     .text = Times},
};

} // namespace

// The array lasts as long as the program, so pointers to its rows may be kept.
std::span<const SettingRow> SettingTable::Sliders() {
    return kSliders;
}

} // namespace sod
