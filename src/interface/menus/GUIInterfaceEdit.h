#pragma once

#include "interface/core/GUIPart.h"
#include "interface/core/PageCategory.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class LayoutHistory;
class PageGroupsEditor;
struct VirtualControlsHardwareConfiguration_Layout;

/// The editor in which the player rearranges the interface.
class GUIInterfaceEdit {
public:
    enum class EditMode { SafeRegion, InterfacePosition, InterfacePositionAdjust, EditControls };

    void LoadDefaultProfilePositions(VirtualControlsHardwareConfiguration_Layout& hardware);

    // Each keeps a backup of the layouts and starts the editor on them.
    void EditInterfacePositions();
    void EditControls();
    void EditSafeRegion();

    void Draw();
    /// Restores the backup and closes the editor.
    void Cancel();
    /// Of the touch controls and of the margins.
    void RestoreDefaults();

    bool Enabled = false;
    EditMode Mode = EditMode::SafeRegion;
    GUIPart<LayoutHistory> History;

private:
    /// A gamepad's cursor has nowhere to go: sticks and buttons work the editor directly.
    class Navigator final : public GUIControllerItem {
    public:
        void Activate() override {}
        GUIControllerItem* Navigate(Vector2) override { return this; }
        Rectangle GetSelectedItemRegion() override;
        int GetNavigationOutDirs() override { return 0; }
    };

    void Open(EditMode mode);
    void Apply();
    void Leave();
    void DrawControlsEditor();
    void DrawSafeRegionEditor();
    void DrawPositionsEditor();
    bool BackPressed() const;

    List<PageCategory> _openPages;
    Navigator _controller;
    GUIPart<PageGroupsEditor> _groups;
    float defaultsScale = 1;
    float finishScale = 1;
    float resetScale = 1;
};

} // namespace sod
