/*
 * Describes settings that act on creative powers and on assorted game and GUI state, in three
 * constant tables of switches, choices and sliders. The rows for powers are built from templates:
 * reading asks the power for its present state, and writing sends a request through the power
 * instead of storing a value here. The other rows read and write their variable or GUI part
 * directly. Slider rows also carry a function that makes the text for the value.
 */
#include "interface/menus/settings/UnlistedSettings.h"

#include "framework/runner/XNAEmberRunner.h"
#include "game/creative/CreativePowerManager.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

using Menus::Gui;
using namespace SettingText;

namespace {

using Id = GUISettingID;
using namespace CreativePowers;

// Main::AutoSaveWorldTime counts in milliseconds while its slider counts in minutes: 10 minutes is
// stored as 600,000.
constexpr int kMillisecondsPerMinute = 60'000;

// Looks the power up at each use, so the constant rows below need not hold a reference to it.
template <class Kind>
Kind& Power() {
    return CreativePowerManager::Instance().GetPower<Kind>();
}

// Some powers keep their state for each player and others have a single flag. The choice is made
// at compile time, so a power needs only the member that its own branch uses.
template <class Kind>
bool IsInForce() {
    if constexpr (std::is_base_of_v<APerPlayerTogglePower, Kind>) {
        return Power<Kind>().IsEnabledForPlayer(Main::myPlayer());
    } else {
        return Power<Kind>().Enabled;
    }
}

/// A power may answer only once the server has.
template <class Kind, bool Inverted = false>
constexpr SettingValue PowerSwitch() {
    // Inverted flips the reading, for a power that stops what the title names. With
    // StopBiomeSpreadPower in force, true != true gives false, so InfectionSpread shows as off.
    return Through([] { return IsInForce<Kind>() != Inverted; },
                   [](float on) {
                       // Reads from left to right: the shown state is worked out first, then
                       // compared with the wanted one. RequestUse is given no target value, so it
                       // is called only when the two differ. With an inverted power in force the
                       // switch shows off; asking for 1 gives false != true and sends the request.
                       if (IsInForce<Kind>() != Inverted != (on != 0)) {
                           Power<Kind>().RequestUse();
                       }
                   });
}

template <class Kind>
constexpr SettingValue PowerSlider() {
    return Through([] { return Power<Kind>().GetSliderValue(); },
                   [](float position) {
                       // The position has to be set before the push, which is given no value of
                       // its own.
                       Power<Kind>().SetValueKeyboard(position);
                       Power<Kind>().AttemptPushingChange();
                   });
}

// Ignores the slider's position and describes the wind as it is now. A speed of 0.5 becomes 25 and
// reads as west wind, -0.5 becomes -25 and reads as east wind with 25, and a result of 0 gives no
// text.
std::string Wind(float) {
    const int speed = ToInt(Main::windSpeedCurrent * 50);
    return speed == 0 ? "" : Language::GetTextValue(speed < 0 ? "GameUI.EastWind" : "GameUI.WestWind", Abs(speed));
}

// Shows 0 when spawns are disabled for this player, whatever rate the position would map to.
std::string SpawnRate(float position) {
    const auto& power = Power<SpawnRateSliderPerPlayerPower>();
    return Times(power.GetShouldDisableSpawnsFor(Main::myPlayer()) ? 0 : power.RemapSliderValueToPowerValue(position));
}

// ShiftQuickTrash turns its variable round both ways, as the variable says disabled: writing 1
// stores false.
constexpr SettingRow kSwitches[] = {
    {.id = Id::TimeFrozen, .titleKey = "Mobile.TimeFrozenTitle", .value = PowerSwitch<FreezeTime>()},
    {.id = Id::WindChange,
     .titleKey = "Mobile.WindChangeTitle",
     .value = PowerSwitch<FreezeWindDirectionAndStrength>()},
    {.id = Id::RainChange, .titleKey = "Mobile.RainChangeTitle", .value = PowerSwitch<FreezeRainPower>()},
    {.id = Id::GodMode, .titleKey = "Mobile.GodModeTitle", .value = PowerSwitch<GodmodePower>()},
    {.id = Id::BuildRange, .titleKey = "Mobile.BuildRangeTitle", .value = PowerSwitch<FarPlacementRangePower, true>()},
    {.id = Id::InfectionSpread,
     .titleKey = "Mobile.InfectionSpreadTitle",
     .value = PowerSwitch<StopBiomeSpreadPower, true>()},

    {.id = Id::FrameSkip, .titleKey = "Mobile.FrameSkipTitle", .value = SETTING_AT(Main::sodhavensFixedTiming)},
    {.id = Id::LockTutorials,
     .titleKey = "Mobile.LockTutorialsTitle",
     .value = Through([] { return false; }, [](float) {})},
    {.id = Id::KeyboardMouse,
     .titleKey = "Mobile.KeyboardMouseTitle",
     .value = Through([] { return Gui().GUIKeyboardMappings->KeyboardEnabled(); },
                      [](float on) { Gui().GUIKeyboardMappings->SetKeyboardEnabled(on != 0); })},
    {.id = Id::ExperimentalBatching, .value = SETTING_AT(Deref(XNAEmberRunner::_instance).IncrementalBatching)},

    // The settings' pages have choices in place of these.
    {.id = Id::HorizontalInventory,
     .titleKey = "Mobile.UseHorizontalInventoryTitle",
     .value = SETTING_AT(Gui().GUIPageIcons->UseHorizontalInventory)},
    {.id = Id::PageOrientation,
     .titleKey = "Mobile.PageOrientationTitle",
     .value = Through([] { return Gui().GUIPageIcons->UseHorizontalPages(); }, [](float) {})},
    {.id = Id::ShiftQuickTrash,
     .titleKey = "Mobile.ShiftQuickTrash",
     .value = Through([] { return !LocalUserGameState::Current().DisableLeftShiftTrashCan; },
                      [](float shift) { LocalUserGameState::Current().DisableLeftShiftTrashCan = shift == 0; })},
};

// BuildRange gives its options their numbers because the first one listed is 1. The rows with bare
// names have only the order to tie a name to a value, so keep that order.
constexpr SettingRow kChoices[] = {
    {.id = Id::BuildRange,
     .titleKey = "Mobile.BuildRangeTitle",
     .value = PowerSwitch<FarPlacementRangePower>(),
     .options = {{"Mobile.RangeCheckIncreased", 1}, {"Mobile.RangeCheckNormal", 0}}},
    {.id = Id::ChatOrder,
     .titleKey = "Mobile.ChatOrderTitle",
     .value = Through([] { return Gui().GUIMultiplayerChat->ChatOrder(); },
                      [](float order) { Gui().GUIMultiplayerChat->SetChatOrder(ToInt(order)); }),
     .options = {"Mobile.ChatOrderValueTopDown", "Mobile.ChatOrderValueBottomUp"}},
    {.id = Id::InventoryPageMode,
     .titleKey = "Mobile.InventoryPageCountTitle",
     .value = SETTING_AT(Gui().GUIPageIcons->UseConsoleStyle),
     .options = {"Mobile.Inventory2Pages", "Mobile.Inventory4Pages"}},
    {.id = Id::PageOrientation,
     .titleKey = "Mobile.PageOrientationTitle",
     .value = Through([] { return Gui().GUIPageIcons->UseHorizontalPages(); }, [](float) {}),
     .options = {"Mobile.HotbarVertical", "Mobile.HotbarHorizontal"}},
};

// The texts for time speed, wind, rain and difficulty are taken from the game's state and not from
// the position, so they can differ from the knob until a change takes effect. AutoSaveFrequency
// runs from 1 to 30 in 29 steps, which makes one step a whole minute, and its setter rounds before
// it converts to milliseconds.
constexpr SettingRow kSliders[] = {
    {.id = Id::TimeSpeed,
     .titleKey = "Mobile.TimeSpeedTitle",
     .value = PowerSlider<ModifyTimeRate>(),
     .steps = 24,
     .text = [](float) { return fmt::format("x{}", Power<ModifyTimeRate>().TargetTimeRate); }},
    {.id = Id::WindDirection,
     .titleKey = "Mobile.WindDirectionTitle",
     .value = PowerSlider<ModifyWindDirectionAndStrength>(),
     .text = Wind},
    {.id = Id::RainIntensity,
     .titleKey = "Mobile.RainIntensityTitle",
     .value = PowerSlider<ModifyRainPower>(),
     .text = [](float) { return Percent(Main::maxRaining); }},
    {.id = Id::SpawnRate,
     .titleKey = "Mobile.SpawnRateTitle",
     .value = PowerSlider<SpawnRateSliderPerPlayerPower>(),
     .text = SpawnRate},
    {.id = Id::WorldDifficulty,
     .titleKey = "Mobile.WorldDifficultyTitle",
     .value = PowerSlider<DifficultySliderPower>(),
     .text = [](float) { return Times(Power<DifficultySliderPower>().StrengthMultiplierToGiveNPCs); }},
    {.id = Id::AutoSaveFrequency,
     .titleKey = "Mobile.AutoSaveFrequencyTitle",
     .value = Through([] { return Main::AutoSaveWorldTime / kMillisecondsPerMinute; },
                      [](float minutes) { Main::AutoSaveWorldTime = ToInt(Round(minutes)) * kMillisecondsPerMinute; }),
     .lowest = 1,
     .highest = 30,
     .steps = 29,
     .text = [](float minutes) { return Language::GetTextValue("Mobile.AutoSaveTime", ToInt(minutes)); }},
};

} // namespace

std::span<const SettingRow> UnlistedSettings::Switches() {
    return kSwitches;
}

// BuildRange and PageOrientation have rows both here and among the switches, so an id alone does
// not tell which row is meant.
std::span<const SettingRow> UnlistedSettings::Choices() {
    return kChoices;
}

std::span<const SettingRow> UnlistedSettings::Sliders() {
    return kSliders;
}

} // namespace sod
