/*
 * Runs the page on which the player teaches the game a pad from the list of unconfigured ones.
 * Open builds the rows for one pad, and Draw shows them each frame, moves on to another pad when
 * the current one leaves the list, and paints last the overlay that a row has registered. Back and
 * escape gather the rows' bindings and hand them to the pad's profile to be stored, while the
 * reset button leaves without storing. The rows and the scroll state are variables of this file,
 * so there is one such page at a time.
 */
#include "interface/input/controller/GUIControllerHardwareProfile.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "engine/input/Gamepads.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfileEntry.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControllerHardwareProfile_Layout.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {
namespace {

using namespace Menus;
using Page = GUIControllerHardwareProfile;
using Entry = GUIControllerHardwareProfileEntry;

/// The two lists, then a row for each control.
SettingEntries _categorySettings;
// Not owned, and good for one frame: Draw clears it, and a row that has its options open registers
// again while it is drawn.
GUISettingEntry* overlayEntry = nullptr;
Rectangle overlayRegion;

float ScrollOffset = 0;
float ScrollMomentum = 0;
int ScrollDragging = 0;
Vector2 DragOffset;
float titleScale = 0;
float SaveAndCloseButtonScale = 0;
float ResetSettingsButtonScale = 0;

ControllerHardwareProfile_Layout& Layout() {
    return Deref(ControllerHardwareProfile_Layout::Instance);
}

const ControllerDeviceManager::Devices& Pads() {
    return ControllerDeviceManager::Instance()->UnconfiguredList;
}

// The row reports its overlay to RegisterOverlay, so that Draw can paint it after all the other
// rows.
std::shared_ptr<GUISettingEntry> Pulldown(GUISettingID id) {
    return std::make_shared<GUIPulldownSetting>(
        id, [](GUIPulldownSetting&, Rectangle, int, float) {}, [] {}, Page::RegisterOverlay);
}

// The two kinds of row are closed through their own types, and a row of another kind would be
// passed over.
void CloseAllOptions() {
    for (const auto& row : _categorySettings) {
        if (auto* control = dynamic_cast<Entry*>(row.get())) {
            control->CloseOptions();
        } else if (auto* list = dynamic_cast<GUIPulldownSetting*>(row.get())) {
            list->CloseOptions();
        }
    }
}

} // namespace

void Page::Open(const std::shared_ptr<ControllerDevice>& device) {
    CurrentDevice = device;
    Enabled = true;
    _categorySettings.Clear();
    // Without a pad the page is enabled but has no rows; Draw then opens the first pad in the
    // list, if there is one.
    if (device == nullptr) {
        return;
    }
    // Starts from the pad's present scheme; the choice is written back only in
    // UpdateAndSaveCurrentProfile.
    ActiveScheme = static_cast<int>(device->Controls);
    _categorySettings.Add(Pulldown(GUISettingID::ControllerDevice));
    _categorySettings.Add(Pulldown(GUISettingID::ControllerDeviceFace));
    for (const auto control : kEvery<Controller::TaughtControl>) {
        _categorySettings.Add(std::make_shared<Entry>(control, device));
    }
}

// Stores nothing. Whoever wants to keep the changes has to call UpdateAndSaveCurrentProfile first.
void Page::Close() {
    CloseAllOptions();
    Enabled = false;
}

void Page::RegisterOverlay(GUISettingEntry& entry, Rectangle region) {
    overlayEntry = &entry;
    overlayRegion = region;
}

void Page::UpdateAndSaveCurrentProfile() {
    if (CurrentDevice == nullptr) {
        return;
    }
    CustomControllerProfile* profile = CustomControllerProfile::Of(*CurrentDevice->Device);
    // A pad with a known layout has no profile to teach.
    if (profile == nullptr) {
        return;
    }
    // Starts out empty and replaces the whole profile, so a control whose row has no binding loses
    // its stored one too. The two lists at the top are not controls and are skipped by the cast.
    CustomControllerProfile::Bindings taught;
    for (const auto& row : _categorySettings) {
        if (const auto* control = dynamic_cast<const Entry*>(row.get())) {
            taught[control->Control] = control->Binding;
        }
    }
    CurrentDevice->Controls = static_cast<Controller::ControlScheme>(ActiveScheme);
    profile->Teach(CurrentDevice->Device->modelId, taught, CurrentDevice->Controls);
}

void Page::Draw() {
    // With no pad left to teach, the page closes and what was not stored is dropped.
    if (Pads().empty()) {
        Close();
        return;
    }
    // Options are closed before Open throws the old rows away.
    if (!Pads().Contains(CurrentDevice)) {
        CloseAllOptions();
        Open(Pads()[0]);
    }

    overlayEntry = nullptr;
    GUIPanel::Draw(Layout().Backing);
    DrawRows();
    RestartBatch();
    DrawTitle();
    DrawMainButtons();
    // Comes last so that it lies above the rows and buttons. The copy below shares ownership of
    // the rows, which keeps this one alive until its DrawOverlay has returned.
    if (overlayEntry != nullptr) {
        // Choosing another pad replaces the rows, this one too.
        const SettingEntries rows = _categorySettings;
        RestartBatch();
        ControlAnchor::SetGridItemRegion(overlayRegion);
        overlayEntry->DrawOverlay();
    }
}

void Page::DrawRows() {
    // Asked for each row, since the heights may differ between the lists and the controls.
    const auto size = [](int index) {
        return Vector2(ToFloat(GUIPanel::Region(Layout().Backing).Width), _categorySettings[index]->GetElementHeight());
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size(index)));
        _categorySettings[index]->Draw();
    };
    GUIDraggableItemGrid::Draw(
        Layout().OptionGrid, [](int) { return 1.0f; }, {}, draw, _categorySettings.Count(), ScrollOffset,
        ScrollMomentum, ScrollDragging, DragOffset, size, false, true, false);
}

void Page::DrawTitle() {
    GUIStringButton::DrawButton(Layout().Title, Language::GetTextValue("GameUI.HardwareProfileMenu"), titleScale);
    GUIPanel::RegisterPickingRegion(Layout().Backing);
}

void Page::DrawMainButtons() {
    // Relies on DrawRows having run in this frame, as that is when an open row registers its
    // overlay.
    const bool waiting = overlayEntry != nullptr;
    // While an overlay is open, escape is left to it and does not close the page.
    const bool escapes = !waiting && EscapeReleased();
    if (escapes) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    // The button stands before the escape test so that it is drawn in either case.
    if (DrawActionButton(UIAction(LinkedControlType::Action2), Layout().Close, Language::GetTextValue(MenuText::Back),
                         SaveAndCloseButtonScale, waiting) ||
        escapes) {
        UpdateAndSaveCurrentProfile();
        Main::mouseLeftRelease() = false;
        Close();
    } else if (DrawActionButton(UIAction(LinkedControlType::Action4), Layout().ResetSettings,
                                Lang::mobile[MobileLangID::RestoreControls].Value(), ResetSettingsButtonScale,
                                waiting)) {
        // Closes without calling Teach, so the profile stays as it was last stored.
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Main::mouseLeftRelease() = false;
        Close();
    }
}

} // namespace sod
