#pragma once

#include "engine/Screen.h"
#include "interface/input/touch/VirtualControlsStyles.h"

namespace sod {

class InterfaceProfile_Layout;

/// What the interface editor can go back to: everything as it was on opening, and each change of the touch controls.
class LayoutHistory {
public:
    void Backup();
    void RestoreBackup();

    /// Remembers the touch controls, unless nothing has changed since the last time.
    void AddControlUndo();
    bool HasUndo() const;
    void ControlUndo();
    bool HasRedo() const { return !_redo.empty(); }
    void ControlRedo();
    void ClearControlRedo() { _redo.Clear(); }
    void ClearControlUndoRedo();

private:
    /// A profile with where its controls are.
    struct Point {
        static Point Of(const VirtualControlsProfile_Layout& profile);
        static Point Current();
        void ApplyTo(VirtualControlsProfile_Layout& profile) const;
        bool IsCurrent() const;

        VirtualControlsHardwareConfiguration_Layout Hardware;
        VirtualControlsProfile_Layout Profile;
    };

    void Apply(const Point& point);

    std::vector<Point> _backups;
    VirtualControlsProfile_Layout* _activeProfile = nullptr;
    std::shared_ptr<InterfaceProfile_Layout> _pages;
    /// In fractions of the screen, as the window may change its size meanwhile.
    Vector2 _safeTopLeft;
    Vector2 _safeBottomRight;
    /// The size of the screen that `_vppi` is right for.
    sod::Point _resolutionChosenFor;
    float _vppi = 0;
    bool _vppiOverridden = false;
    /// The last one mirrors the present.
    List<Point> _undo;
    List<Point> _redo;
};

} // namespace sod
