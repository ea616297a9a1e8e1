/*
 * Gives two ways back while a layout is edited: one snapshot of everything, and undo and redo
 * stacks for the active profile of the touch controls. Both keep copies and go back by copying
 * them into the live objects. `Backup` has to come before `RestoreBackup`, and an edit enters the
 * undo stack once `AddControlUndo` is called after it.
 */
#include "interface/menus/LayoutHistory.h"

#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"

namespace sod {
namespace {

constexpr const char* kEditableProfiles[] = {"Profile1", "Profile2", "Profile3", "Profile4"};

VirtualControlsStyles_Layout& Styles() {
    return Deref(VirtualControlsStyles_Layout::Instance);
}

VirtualControlsProfile_Layout& Active() {
    return Deref(Styles().ActiveProfile());
}

XNAUICameraSettings& UICamera() {
    return *Deref(XNAEmberRunner::_instance).UICameraSettings;
}

Vector2 ScreenSize() {
    return {XNAEmberRunner::ScreenWidth(), XNAEmberRunner::ScreenHeight()};
}

} // namespace

LayoutHistory::Point LayoutHistory::Point::Of(const VirtualControlsProfile_Layout& profile) {
    return {Deref(profile.HardwareConfig()), profile};
}

LayoutHistory::Point LayoutHistory::Point::Current() {
    return Of(Active());
}

// Fills the existing objects instead of replacing them, so `_activeProfile` still points to the
// right profile after a restore.
void LayoutHistory::Point::ApplyTo(VirtualControlsProfile_Layout& profile) const {
    Deref(profile.HardwareConfig()).Copy(Hardware);
    profile.Copy(Profile);
}

bool LayoutHistory::Point::IsCurrent() const {
    return Hardware.IsSame(Deref(Active().HardwareConfig())) && Profile.IsSame(Active());
}

void LayoutHistory::Backup() {
    _activeProfile = &Active();
    _backups.clear();
    for (const char* id : kEditableProfiles) {
        _backups.push_back(Point::Of(Deref(Styles().GetProfile(id))));
    }

    const InterfaceProfile_Layout& pages = Deref(InterfaceStyles_Layout::Active());
    _pages = std::make_shared<InterfaceProfile_Layout>();
    _pages->Copy(pages, true);
    _pages->ProfileName = pages.ProfileName;
    AddControlUndo();
    const Rect safe = UICamera().GetSafeArea();
    // A left edge at 96 on a screen 1920 wide is kept as 0.05, and comes back as 64 if the width
    // is 1280 by then.
    _safeTopLeft = Vector2(safe.x, safe.y) / ScreenSize();
    _safeBottomRight = Vector2(safe.xMax(), safe.yMax()) / ScreenSize();
    _resolutionChosenFor = UICamera().ResolutionChosenFor;
    _vppi = UICamera().VPPI;
    _vppiOverridden = UICamera().VPPIOverridden;
}

void LayoutHistory::RestoreBackup() {
    if (_backups.empty()) {
        return;
    }
    for (size_t i = 0; i < _backups.size(); i++) {
        _backups[i].ApplyTo(Deref(Styles().GetProfile(kEditableProfiles[i])));
    }
    // Has to precede `ClearControlUndoRedo` below, which records whichever profile is active as
    // the start of the new history.
    Styles().SetActiveProfile(_activeProfile);

    InterfaceProfile_Layout& pages = Deref(InterfaceStyles_Layout::Active());
    pages.Copy(*_pages, true);
    pages.ProfileName = _pages->ProfileName;
    const Vector2 topLeft = _safeTopLeft * ScreenSize();
    const Vector2 bottomRight = _safeBottomRight * ScreenSize();
    UICamera().SetSafeArea(Rect::FromEdges(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y));
    UICamera().VPPIOverridden = _vppiOverridden;
    pages.InvalidateMinResolution();
    InterfaceStyles_Layout::LoadUIResolution();
    // If the screen has changed its size since the backup, the old value no longer suits it, and
    // what `LoadUIResolution` left stays.
    if (_vppiOverridden && UICamera().ResolutionChosenFor == _resolutionChosenFor) {
        UICamera().VPPI = _vppi;
    }
    ClearControlUndoRedo();
}

// Right after an undo the last entry equals the present, so a call then keeps the redo stack. A
// new change drops it, as its points no longer follow from the present.
void LayoutHistory::AddControlUndo() {
    if (_undo.empty() || !_undo.Last().IsCurrent()) {
        _undo.Add(Point::Current());
        _redo.Clear();
    }
}

bool LayoutHistory::HasUndo() const {
    return _undo.Count() >= 2 || (_undo.Count() == 1 && !_undo.Last().IsCurrent());
}

void LayoutHistory::Apply(const Point& point) {
    point.ApplyTo(Active());
    Deref(Active().HardwareConfig()).LoadControlPositions();
}

void LayoutHistory::ControlUndo() {
    if (!HasUndo()) {
        return;
    }
    // With A and B recorded and B present, B moves to the redo stack and A is applied. With an
    // unrecorded change C on top, nothing is removed: C goes to the redo stack and B is applied.
    if (_undo.Last().IsCurrent()) {
        _undo.RemoveAt(_undo.Count() - 1);
    }
    _redo.Add(Point::Current());
    Apply(_undo.Last());
}

void LayoutHistory::ControlRedo() {
    if (_redo.empty()) {
        return;
    }
    // Copied before its entry is removed, then added to the undo stack, whose last entry thus
    // mirrors the present again.
    const Point point = _redo.Last();
    _redo.RemoveAt(_redo.Count() - 1);
    Apply(point);
    _undo.Add(point);
}

void LayoutHistory::ClearControlUndoRedo() {
    _undo.Clear();
    _redo.Clear();
    AddControlUndo();
}

} // namespace sod
