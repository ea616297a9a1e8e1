/*
 * Makes the rows of the settings pages and answers, by id, whether one is hidden or disabled and
 * how it goes back to its default. CreateRows makes its rows whatever the platform; IsHidden and
 * IsDisabled look at the platform, the user and the game's state on each call, so their answers
 * can change while the rows stay. The lists of ids here choose the row type for settings that do
 * not come from SettingTable, and several range checks depend on the order of GUISettingID.
 */
#include "interface/menus/settings/SettingCatalogue.h"

#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutShape.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/ButtonSettings.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/menus/settings/GUISliderSetting.h"
#include "interface/menus/settings/GUIToggleSetting.h"
#include "interface/menus/settings/SettingTable.h"
#include "interface/pages/GUIJourneyModeSettings.h"

namespace sod {

namespace SettingCatalogue {
namespace {

using enum GUISettingID;
using Platform = QelPlatformType;

constexpr Platform kXboxOrPS4 = Platform::XBOXONE | Platform::PS4;

// For a setting that is shown on one platform only: AllBut(Platform::PS4) clears the PS4 bits from
// All, which leaves the platforms that hide it.
constexpr Platform AllBut(Platform shown) {
    return static_cast<Platform>(static_cast<int>(Platform::All) & ~static_cast<int>(shown));
}

struct HiddenOn {
    GUISettingID id;
    Platform platforms;
};

// FindSetting stops at the first match, so an id needs a single entry, with its platforms joined
// by |. One that is not listed is not hidden by platform.
constexpr HiddenOn kHidden[] = {
    {FrameSkip, Platform::All},
    {TransferSaves, Platform::All},
    {AutoSaveFrequency, Platform::All},
    {TouchPadPinchZoom, AllBut(Platform::PS4)},
    {TouchPadPinchZoomMap, AllBut(Platform::PS4)},
    {PrimaryInput, AllBut(Platform::Mobile)},
    {EditTextureSettings, Platform::Console | Platform::Stadia},
    {ViewSocial, Platform::Switch | Platform::Stadia},
    {ViewMoreInfo, Platform::Switch | Platform::Stadia},
    {WaterQuality, Platform::Stadia},
    {MouseCursor, Platform::Stadia},
    {HorizontalInventory, kXboxOrPS4},
    {BatterySavingMode, Platform::Console},
    {ShowFPS, Platform::Console},
    {PasswordVisibility, Platform::Console},
    {EditVirtualControls, Platform::Console},
    {ActiveVCProfile, Platform::Console},
    {TouchAdvanced, Platform::Console},
    {PageOrientation, Platform::Console},
};

/// Choices whose options are not fixed, and which have no default either.
constexpr GUISettingID kOtherChoices[] = {Language, Controls, ActiveVCProfile};

constexpr GUISettingID kLinks[] = {WikiButton,    ForumButton,   DiscordButton,  SupportButton, YoutubeButton,
                                   TwitterButton, PrivacyButton, FacebookButton, RedditButton,  Credits};

// The cursors' page ids belong here: CursorColourPart::Of turns them away, so CreateRows makes no
// slider for them.
constexpr GUISettingID kOpeners[] = {EditInterface,
                                     EditSafeRegion,
                                     EditVirtualControls,
                                     EditControllerMappings,
                                     EditKeyboardMappings,
                                     ResetAll,
                                     EditControllerProfile,
                                     ResetCursorModes,
                                     EditTextureSettings,
                                     ViewMoreInfo,
                                     ViewSocial,
                                     TransferSaves,
                                     InterfaceAdvanced,
                                     VideoAdvanced,
                                     GameplayControlsAdvanced,
                                     TouchAdvanced,
                                     ControllerAdvanced,
                                     KeyboardMouseAdvanced,
                                     MouseCursor,
                                     ControllerCursor,
                                     TouchCursor};

bool Lists(std::span<const GUISettingID> ids, GUISettingID id) {
    return std::ranges::count(ids, id) != 0;
}

template <class Row>
void AddRows(SettingEntries& rows, std::span<const GUISettingID> ids) {
    for (const GUISettingID id : ids) {
        rows.Add(std::make_shared<Row>(id));
    }
}

template <class Row>
void AddRows(SettingEntries& rows, std::span<const SettingRow> settings) {
    for (const SettingRow& setting : settings) {
        rows.Add(std::make_shared<Row>(setting.id));
    }
}

// Relies on the texture settings standing side by side in GUISettingID. A switch whose id was put
// between these two would be reset along with them.
bool IsTextureQuality(GUISettingID id) {
    return id >= UITexturesHigh && id <= EnvironmentTexturesHigh;
}

/// Without an address there is nothing to open, nor any use in the page that would list it.
bool LeadsNowhere(GUISettingID id) {
    // The two pages are not in kLinks themselves, so the recursion is one level deep. Both go by
    // the whole of kLinks: a single address anywhere in it keeps both.
    if (id == ViewSocial || id == ViewMoreInfo) {
        return std::ranges::all_of(kLinks, LeadsNowhere);
    }
    return Lists(kLinks, id) && GUILinkButtonSetting(id).Link().empty();
}

} // namespace

SettingEntries CreateRows() {
    SettingEntries rows;
    AddRows<GUIToggleSetting>(rows, SettingTable::Switches());
    AddRows<GUIPulldownSetting>(rows, SettingTable::Choices());
    AddRows<GUIPulldownSetting>(rows, kOtherChoices);
    AddRows<GUISliderSetting>(rows, SettingTable::Sliders());
    AddRows<GUILinkButtonSetting>(rows, kLinks);
    AddRows<GUIOpenUIButtonSetting>(rows, kOpeners);
    // The range also runs over ControllerCursor and TouchCursor, which Of rejects, so seven
    // sliders are left for each cursor.
    for (int id = static_cast<int>(MouseCursorH); id <= static_cast<int>(TouchCursorBorderO); id++) {
        if (CursorColourPart::Of(static_cast<GUISettingID>(id))) {
            rows.Add(std::make_shared<GUISliderSetting>(static_cast<GUISettingID>(id)));
        }
    }
    return rows;
}

bool IsHidden(GUISettingID id) {
    // The three ids tested first depend on the device or the state of the game, and return without
    // looking at kHidden.
    if (id == EditControllerProfile) {
        return ControllerDeviceManager::Instance()->UnconfiguredList.empty();
    }
    if (id == SplitscreenPrimarySplit) {
        return DeviceKind::IsHandheld();
    }
    if (id == ResetAll) {
        return !Main::gameMenu();
    }
    const HiddenOn* rule = FindSetting(kHidden, id);
    return (rule != nullptr && QelPlatform::IsCurrentPlatform(rule->platforms)) || LeadsNowhere(id);
}

bool IsDisabled(GUISettingID id, SettingsOverlayOptionCategories_Layout::Category shown) {
    // Everybody on the screen has these, so they are the first user's to choose.
    constexpr GUISettingID kOfDevice[] = {Language,     EditSafeRegion,  EditTextureSettings, AutoSave,
                                          PrimaryInput, ActiveVCProfile, EditVirtualControls};
    // A setting is the first user's alone if its table entry says that guests share it, or if it
    // is in kOfDevice. For any other user it is disabled.
    const SettingRow* setting = SettingTable::FindStored(id);
    const bool shared = setting != nullptr && setting->guests == SettingRow::Guests::Share;
    if ((!Main::IsPrimaryUser() && (shared || Lists(kOfDevice, id))) || GUIJourneyModeSettings::IsForbidden(id)) {
        return true;
    }
    constexpr GUISettingID kFixedWhenStreamed[] = {FrameSkip, BatterySavingMode, ShowFPS, GraphicsQuality};
    // The category is that of the page being shown, not of the setting: on these platforms
    // everything on the touch page is disabled, whatever its id.
    const bool touchPage = shown == SettingsOverlayOptionCategories_Layout::Category::Touch;
    return (touchPage && QelPlatform::IsCurrentPlatform(kXboxOrPS4 | Platform::Stadia)) ||
           (Lists(kFixedWhenStreamed, id) && QelPlatform::IsCurrentPlatform(Platform::Stadia));
}

void ResetSetting(GUISettingID id) {
    // The order of the tests matters. Texture settings come before FindStored, which would reset
    // at most the one asked for. An id that matches none of the tests is left as it is.
    if (id < Sound || id >= None) {
        Log::Error("Missing Setting:{}", ShapeOf<GUISettingID>().NameOf(static_cast<int>(id)));
    } else if (IsTextureQuality(id)) {
        // They go together.
        for (const SettingRow& setting : SettingTable::Switches()) {
            if (IsTextureQuality(setting.id)) {
                setting.Reset();
            }
        }
    } else if (const SettingRow* setting = SettingTable::FindStored(id)) {
        setting->Reset();
    } else if (const std::optional<CursorColourPart> part = CursorColourPart::Of(id)) {
        part->colour = part->usual;
        // The colour sliders read the HSL and not the colour, so both are written. Otherwise the
        // next change of one channel would rebuild the colour from the old values of the other
        // two.
        part->hsl = Main::rgbToHsl(part->usual);
    }
}

} // namespace SettingCatalogue

} // namespace sod
