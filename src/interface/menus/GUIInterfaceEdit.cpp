/*
 * Runs the editors for the interface's layout: the positions of its pages, the touch controls and
 * the safe region. A session starts in Open, which takes a backup and notes the open pages; Draw
 * then hands each frame to the editor that Mode names. It ends in Apply, which keeps the changes,
 * or in Cancel, which restores the backup, and both go through Leave to bring back the noted
 * pages.
 */
#include "interface/menus/GUIInterfaceEdit.h"

#include "content/ids/SoundKinds.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/editor/GUIVirtualInputControllerEdit.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"
#include "interface/menus/GUISafeRegionEdit.h"
#include "interface/menus/LayoutHistory.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/groups/PageGroupsEditor.h"

namespace sod {

using namespace Menus;
using Language::GetTextValue;

// These editors have no single selected item for the gamepad, so the whole screen stands for it.
Rectangle GUIInterfaceEdit::Navigator::GetSelectedItemRegion() {
    const Point screen = LayoutCalculator::ScreenSize();
    return {0, 0, screen.X, screen.Y};
}

// Must run before an editor is opened, so that the backup and the list of pages show the state
// before any change.
void GUIInterfaceEdit::Open(EditMode mode) {
    History->ClearControlUndoRedo();
    History->Backup();
    Mode = mode;
    Enabled = true;
    _openPages = Deref(InterfaceStyles_Layout::Active()).OpenPages();
}

void GUIInterfaceEdit::EditInterfacePositions() {
    Open(EditMode::InterfacePosition);
    _groups->Open();
}

void GUIInterfaceEdit::EditControls() {
    Open(EditMode::EditControls);
    Gui().GUIVirtualInputControllerEdit->Open();
}

void GUIInterfaceEdit::EditSafeRegion() {
    Open(EditMode::SafeRegion);
}

void GUIInterfaceEdit::Apply() {
    SoundEngine::PlaySound(SoundID::MenuOpen);
    History->ClearControlUndoRedo();
    Leave();
}

/// The preview has opened other pages.
void GUIInterfaceEdit::Leave() {
    Enabled = false;
    InterfaceProfile_Layout& pages = Deref(InterfaceStyles_Layout::Active());
    // Closes everything first, or the preview's pages would stay open beside the noted ones.
    pages.Close(false);
    for (const PageCategory page : _openPages) {
        pages.OpenUI(page, PageCategory::None);
    }
}

void GUIInterfaceEdit::Cancel() {
    Gui().GUIVirtualInputControllerEdit->CancelDrag();
    // Each call closes one layer and tells whether there was one, so this ends when neither editor
    // has any left. The backup is restored only afterwards, so that closing a layer cannot disturb
    // it.
    while (Gui().GUIVirtualInputControllerEdit->CloseInnermost() || _groups->CloseInnermost()) {
    }
    SoundEngine::PlaySound(SoundID::MenuOpen);
    History->RestoreBackup();
    Leave();
}

void GUIInterfaceEdit::Draw() {
    // These two modes share the plain navigator; in the position modes the groups editor takes the
    // gamepad itself.
    if (Mode == EditMode::SafeRegion || Mode == EditMode::EditControls) {
        TakeFocus(_controller);
    } else {
        TakeFocus(*_groups);
    }
    switch (Mode) {
    case EditMode::SafeRegion:
        return DrawSafeRegionEditor();
    case EditMode::EditControls:
        return DrawControlsEditor();
    case EditMode::InterfacePositionAdjust:
        return _groups->DrawAdjustment();
    default:
        return DrawPositionsEditor();
    }
}

/// Keeps an Escape that ends something here from opening the inventory as well.
bool GUIInterfaceEdit::BackPressed() const {
    if (!EscapeReleased()) {
        return PadBackReleased();
    }
    Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    return true;
}

void GUIInterfaceEdit::DrawPositionsEditor() {
    const PageGroupsEditor::Outcome outcome = _groups->Draw();
    // One press closes one layer, and only a press that finds none left ends the session: with two
    // layers open, the third press cancels. BackPressed comes first so that nothing closes without
    // a press.
    const bool leaves = BackPressed() && !_groups->CloseInnermost();
    if (outcome == PageGroupsEditor::Outcome::Applied) {
        Apply();
    } else if (leaves || outcome == PageGroupsEditor::Outcome::Discarded) {
        Cancel();
    }
}

void GUIInterfaceEdit::DrawControlsEditor() {
    GUIVirtualInputControllerEdit& editor = *Gui().GUIVirtualInputControllerEdit;
    const VirtualInputControllerEdit_Layout& layout = *VirtualInputControllerEdit_Layout::Instance;
    RestartBatch();
    editor.DrawPalettes();
    if (DrawButton(layout.ResetDefaults, GetTextValue("Mobile.Default"), defaultsScale)) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        RestoreDefaults();
    }
    // The results are kept until the editor has been drawn and has dealt with "back", since acting
    // on them leaves the session. If both come in one frame, applying wins.
    const bool discards = DrawButton(layout.CancelChanges, GetTextValue("Mobile.Discard"), resetScale);
    const bool applies = DrawButton(layout.Finish, GetTextValue("Mobile.ApplyChanges"), finishScale);
    editor.Draw();

    const bool leaves = BackPressed() && !editor.CloseInnermost();
    if (applies) {
        Apply();
    } else if (discards || leaves) {
        Cancel();
    }
}

void GUIInterfaceEdit::DrawSafeRegionEditor() {
    GUISafeRegionEdit& editor = *Gui().GUISafeRegionEdit;
    InterfaceEdit_Layout& layout = *InterfaceEdit_Layout::Instance;
    editor.UpdateEdit();
    editor.DrawBacking();
    ClaimWholeScreen();
    if (InterfaceProfile_Layout* pages = InterfaceStyles_Layout::Active()) {
        pages->DrawEdit();
    }
    editor.Draw();
    if (!PadActive()) {
        GUIPanel::Draw(layout.SafeRegionMenuBacking);
    }
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.SafeRegionResetDefaults,
                         GetTextValue("Mobile.Default"), defaultsScale)) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        RestoreDefaults();
    }
    // Here discarding is asked first, and the finish button is neither drawn nor asked in the
    // frame that discards.
    if (DrawActionButton(UIAction(LinkedControlType::Action2), layout.SafeRegionCancelChanges,
                         GetTextValue("Mobile.Discard"), resetScale)) {
        Cancel();
    } else if (DrawActionButton(UIAction(LinkedControlType::Action1), layout.SafeRegionFinish,
                                GetTextValue("Mobile.ApplyChanges"), finishScale)) {
        Apply();
    }
}

// Both "default" buttons lead here, so the touch controls, the safe area and the interface's
// offsets are all reset together, whichever editor is open. The session goes on afterwards.
void GUIInterfaceEdit::RestoreDefaults() {
    Gui().GUIVirtualInputControllerEdit->CancelDrag();
    VirtualControlsStyles_Layout& styles = Deref(VirtualControlsStyles_Layout::Instance);
    VirtualControlsHardwareConfiguration_Layout& standard = Deref(styles.GetHardwareConfiguration("Default"));
    VirtualControlsProfile_Layout& profile = Deref(styles.ActiveProfile());
    // The standard configuration is filled in first, because the active profile is then made a
    // copy of it.
    LoadDefaultProfilePositions(standard);
    Deref(profile.HardwareConfig()).Copy(standard);
    Deref(profile.HardwareConfig()).LoadControlPositions();
    // The drag was cancelled above because the controls are replaced here, with one for each
    // standard slot.
    profile.Controls.Clear();
    for (const auto& slot : standard.Slots) {
        profile.Controls.Add({slot.SlotId, slot.DefaultControl});
    }

    XNAUICameraSettings& camera = *Deref(XNAEmberRunner::_instance).UICameraSettings;
    camera.SetSafeArea(camera.GetDefaultSafeArea());
    camera.VPPIOverridden = false;
    if (InterfaceProfile_Layout* pages = InterfaceStyles_Layout::Active()) {
        pages->InvalidateMinResolution();
    }
    // Comes after the safe area and the override have been reset, so that the resolution is loaded
    // with the new values in place.
    InterfaceStyles_Layout::LoadUIResolution();
    ControlAnchor::LeftInterface() = ControlAnchor::RightInterface() = Vector2::Zero;
    // The undo steps belong to the layout that has just been replaced.
    History->ClearControlUndoRedo();
}

} // namespace sod
