/*
 * Draws the settings rows that act when clicked, and carries out their actions. Two constant
 * tables, searched by setting id, supply what the two row classes need: a web address taken from
 * the layout, or a function to run. Each Draw finds its entry, passes the texts to the shared
 * DrawButtons, and acts only when that returns true; an id without an entry draws nothing. The
 * functions mostly work through global state, such as the page the settings overlay is to show
 * next or the menu mode.
 */
#include "interface/menus/settings/ButtonSettings.h"

#include "content/ids/SoundKinds.h"
#include "engine/Application.h"
#include "game/creative/CreativePowerManager.h"
#include "game/state/LocalUserGameState.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/layouts/ControllerMappingsCategories_Layout.h"
#include "interface/layouts/KeyboardMappingsCategories_Layout.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"

namespace sod {

using namespace Menus;

namespace {

using Id = GUISettingID;
using Links = SettingsOverlayLink_Layout;
using Page = GUISettingsOverlay::Category;

struct WebPage {
    Id id;
    const char* titleKey;
    // A pointer to a member, not the text itself: the table is built at compile time, while the
    // layout that holds the addresses is reached only at run time.
    std::string Links::* address;
};

constexpr WebPage kWebPages[] = {
    {Id::WikiButton, "Mobile.Wiki", &Links::WikiLink},
    {Id::ForumButton, "Mobile.Forum", &Links::ForumLink},
    {Id::DiscordButton, "Mobile.Discord", &Links::DiscordLink},
    {Id::SupportButton, "Mobile.ContactSupport", &Links::SupportLink},
    {Id::YoutubeButton, "Mobile.Youtube", &Links::YoutubeLink},
    {Id::TwitterButton, "Mobile.Twitter", &Links::TwitterLink},
    {Id::PrivacyButton, "Mobile.PrivacyPolicy", &Links::PrivacyLink},
    {Id::FacebookButton, "Mobile.Facebook", &Links::FacebookLink},
    {Id::BugReportButton, "Mobile.BugReport", &Links::BugReportLink},
    {Id::Credits, "Mobile.Credits", &Links::CreditsLink},
    {Id::RedditButton, "Mobile.Reddit", &Links::RedditLink},
};

// The page is a template argument so that each page gives a plain function without arguments,
// which is what Action::run can hold. It records the wish in PendingSelected and does no switching
// itself.
template <Page Category>
void ShowPage() {
    Gui().GUISettingsOverlay->PendingSelected = Category;
}

template <class Power>
void UsePower() {
    CreativePowerManager::Instance().GetPower<Power>().RequestUse();
}

void EditPadBindings() {
    Gui().GUIControllerMappings->Backup();
    Gui().GUIControllerMappings->Enabled = true;
}

void EditKeyBindings() {
    GUIKeyboardMappings& keys = *Gui().GUIKeyboardMappings;
    keys.Enabled = true;
    keys.SetCategory(MappingCategory::GeneralSettings);
    keys.Backup();
}

// Opens the profile screen for the first pad still unconfigured. An empty list passes null, as
// pads[0] would read past its end.
void SetUpPad() {
    const auto& pads = ControllerDeviceManager::Instance()->UnconfiguredList;
    GUIControllerHardwareProfile::Enabled = true;
    GUIControllerHardwareProfile::Open(pads.empty() ? nullptr : pads[0]);
}

struct Action {
    Id id;
    const char* titleKey;
    // Null for a row without a caption, as the four time rows have; DrawButtons then draws the
    // main button alone.
    const char* captionKey;
    // A plain function pointer keeps the table constexpr, so a lambda placed in it must capture
    // nothing.
    void (*run)();
};

constexpr const char* kEdit = "Mobile.ButtonActionEdit";
constexpr const char* kReset = "Mobile.ButtonActionReset";
constexpr const char* kView = "Mobile.ButtonActionView";

// The id alone tells rows apart: six share the title "Mobile.Advanced" and three
// "Mobile.CursorColor", and differ in the page they show.
constexpr Action kActions[] = {
    {Id::EditInterface, "Mobile.EditInterface", kEdit, [] { Gui().GUIInterfaceEdit->EditInterfacePositions(); }},
    {Id::EditVirtualControls, "Mobile.EditVirtualControls", kEdit, [] { Gui().GUIInterfaceEdit->EditControls(); }},
    {Id::EditSafeRegion, "Mobile.EditSafeRegion", kEdit, [] { Gui().GUIInterfaceEdit->EditSafeRegion(); }},
    {Id::ResetCursorModes, "Mobile.ResetCursorModes", kReset,
     [] { Gui().VirtualControllerInputState->ResetConfiguration(); }},
    {Id::EditControllerMappings, "Mobile.EditControllerMappings", kEdit, EditPadBindings},
    {Id::EditKeyboardMappings, "Mobile.EditKeyboardMappings", kEdit, EditKeyBindings},
    {Id::EditControllerProfile, "Mobile.EditControllerProfile", "Mobile.ButtonActionSetup", SetUpPad},
    {Id::TimeDawn, "Mobile.TimeDawnTitle", nullptr, UsePower<CreativePowers::StartDayImmediately>},
    {Id::TimeNoon, "Mobile.TimeNoonTitle", nullptr, UsePower<CreativePowers::StartNoonImmediately>},
    {Id::TimeDusk, "Mobile.TimeDuskTitle", nullptr, UsePower<CreativePowers::StartNightImmediately>},
    {Id::TimeMidnight, "Mobile.TimeMidnightTitle", nullptr, UsePower<CreativePowers::StartMidnightImmediately>},
    {Id::EditTextureSettings, "Mobile.EditTextureSettings", kEdit, ShowPage<Page::TextureQuality>},
    {Id::ViewSocial, "Mobile.ViewSocial", kView, ShowPage<Page::Links>},
    {Id::ViewMoreInfo, "Mobile.ViewMoreInfo", kView, ShowPage<Page::MoreInfo>},
    {Id::TransferSaves, "Mobile.TransferSaveTitle", "Mobile.ButtonActionTransferSaves", GUISaveSynchronisation::Open},
    {Id::InterfaceAdvanced, "Mobile.Advanced", kView, ShowPage<Page::InterfaceAdvanced>},
    {Id::VideoAdvanced, "Mobile.Advanced", kView, ShowPage<Page::VideoAdvanced>},
    {Id::GameplayControlsAdvanced, "Mobile.Advanced", kView, ShowPage<Page::GameplayControlsAdvanced>},
    {Id::TouchAdvanced, "Mobile.Advanced", kView, ShowPage<Page::TouchAdvanced>},
    {Id::ControllerAdvanced, "Mobile.Advanced", kView, ShowPage<Page::ControllerAdvanced>},
    {Id::KeyboardMouseAdvanced, "Mobile.Advanced", kView, ShowPage<Page::KeyboardMouseAdvanced>},
    {Id::MouseCursor, "Mobile.CursorColor", kEdit, ShowPage<Page::KeyboardMouseCursor>},
    {Id::ControllerCursor, "Mobile.CursorColor", kEdit, ShowPage<Page::ControllerCursor>},
    {Id::TouchCursor, "Mobile.CursorColor", kEdit, ShowPage<Page::TouchCursor>},
    {Id::ResetAll, "Mobile.AllSettings", kReset, [] { Main::menuMode() = MenuModes::ResetSettings; }},
};

} // namespace

bool GUISettingEntry::AcceptClick() const {
    GUISettingsOverlay& page = *Gui().GUISettingsOverlay;
    SoundEngine::PlaySound(SoundID::MenuTick);
    // Read before UpdateScroll, which can move the page. A click on a row partly out of view thus
    // only scrolls to it, and the action waits for another click.
    const bool inView = page.IsFullyVisible(_id);
    page.UpdateScroll(_id);
    return inView;
}

// The main button is drawn first because its state also decides how the caption looks while the
// button is hovered or held down. The caption's own result is dropped, so a click counts only on
// the main button.
bool GUIButtonSetting::DrawButtons(const TransactionButton_Layout& button, const char* titleKey,
                                   const TransactionButton_Layout& caption, const char* captionKey, bool disabled) {
    const InputState state = GUITransactionButton::Draw(button, nullptr, Language::GetTextValue(titleKey), disabled,
                                                        scale, false, PadActive());
    if (captionKey != nullptr) {
        GUITransactionButton::Draw(caption, nullptr, Language::GetTextValue(captionKey), disabled, scale,
                                   state == InputState::Down, false,
                                   state == InputState::Over || state == InputState::Down);
    }
    if (state != InputState::None) {
        AddSelectHint();
    }
    // AcceptClick plays a sound and scrolls, so it must stay behind the test for a click; called
    // on every frame it would do both each time.
    if (state != InputState::Clicked || !AcceptClick()) {
        return false;
    }
    // Uses up the release, so that nothing handled later in the frame takes the same click as its
    // own.
    Main::mouseLeftRelease() = false;
    return true;
}

float GUILinkButtonSetting::GetElementHeight() const {
    return SettingsOverlay_Layout::Instance->LinkTemplate.ElementSpacing;
}

std::string GUILinkButtonSetting::Link() const {
    const WebPage* page = FindSetting(kWebPages, _id);
    return page != nullptr ? SettingsOverlay_Layout::Instance->LinkTemplate.*page->address : "";
}

void GUILinkButtonSetting::Draw() {
    const Links& layout = SettingsOverlay_Layout::Instance->LinkTemplate;
    const WebPage* page = FindSetting(kWebPages, _id);
    if (page != nullptr &&
        DrawButtons(layout.LinkButton, page->titleKey, layout.Caption, "Mobile.ButtonActionOpen", false)) {
        engine::Application::OpenUrl(Link());
    }
}

// Virtual, so a derived row can supply another template; the height and both buttons follow it.
const SettingsOverlayListOption_Layout& GUIOpenUIButtonSetting::GetLayout() const {
    return SettingsOverlay_Layout::Instance->UIButtonOptionTemplate;
}

float GUIOpenUIButtonSetting::GetElementHeight() const {
    return GetLayout().ElementSpacing;
}

// Runs the action without any click, sound or check for a disabled row, and does nothing for an id
// that is not in the table.
void GUIOpenUIButtonSetting::OpenUI() const {
    if (const Action* action = FindSetting(kActions, _id)) {
        action->run();
    }
}

void GUIOpenUIButtonSetting::Draw() {
    const Action* action = FindSetting(kActions, _id);
    if (action != nullptr && DrawButtons(GetLayout().Option, action->titleKey, GetLayout().Caption, action->captionKey,
                                         Gui().GUISettingsOverlay->IsDisabled(_id))) {
        OpenUI();
    }
}

} // namespace sod
