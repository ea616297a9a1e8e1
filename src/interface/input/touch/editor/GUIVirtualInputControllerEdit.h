#pragma once

#include "interface/input/cursors/Cursor.h"
#include "interface/input/touch/editor/ControlShape.h"
#include "interface/input/touch/editor/PageControlsOption.h"
#include "interface/menus/MenuControls.h"

namespace sod {

/// The editor of the touch controls: which there are, where they stand, how they look and what they do. A control is
/// dragged about by itself; new ones come from the palettes of actions and of styles.
class GUIVirtualInputControllerEdit {
public:
    GUIVirtualInputControllerEdit();

    /// The controls palette is shown first, the most used actions leading.
    void Open();
    /// One frame, after the palettes.
    void Draw();
    void DrawPalettes();
    /// Also before the controls are replaced, as one that is held may not be among the new ones.
    void CancelDrag();
    /// Ends whatever lies over the editor; false when nothing does.
    bool CloseInnermost();

    // Changes to the slots of the active profile's hardware, and with them to every profile on it.
    int GetSlotOver(Vector2 position, Vector2& slotPosition) const;
    int CreateNewSlot(const VirtualControlsSlotTypeMapping_Layout& style, Vector2 position);
    void RemoveSlot(int index);
    void ClampSlotToScreen(int index) const;
    /// Gives the slot an action, and the action's own kind of control where it needs one.
    void AssignAction(int index, TouchAction action);
    /// Gives the slot an action together with the control that it starts as.
    void ReplaceControl(int index, TouchAction action);
    void AssignStyle(int index, const VirtualControlsSlotTypeMapping_Layout& style);
    /// Whether a control may not stay there. One that overhangs an edge a little is pulled back instead.
    static bool IsInBadPosition(const ControlShape& shape, Vector2& position);

private:
    using Style = VirtualControlsSlotTypeMapping_Layout;

    /// What has been picked from a palette: an action, or a style alone.
    struct Pick {
        std::optional<TouchAction> action;
        Style style;
    };

    void UpdateCursor(Cursor& cursor);
    void LoadSlotPosition(Vector2 position, int index) const;
    void MoveSelectedSlot();
    void DrawActions();
    void ActionOver(int entry);
    void ActionDraw(int entry, Vector2 position);
    void DrawEntry(TouchAction action, Vector2 position, bool selected);
    void DrawStyles();
    void BeginPick(Pick pick);
    void UpdatePick();
    void DropPick(Vector2 pointer);
    void DrawPick(Vector2 pointer);
    void DrawSample(Vector2 pointer);
    void DrawSlots();
    void DrawOptions();
    void DrawProfile();
    void DrawProfileList();
    void EditName(std::string& shown, float room);

    CursorInputLayer _inputLayer;
    /// Shows the styles and not the actions.
    bool displayVCControls = false;
    List<TouchAction> SlotOrder;

    std::optional<Pick> _pick;
    bool _pickPending = false;
    bool _pickDragged = false;
    /// The slot that it would be dropped on, or -1.
    int _dropSlot = -1;
    Vector2 _pickStart;
    float TimeSinceControlChange = 0;

    int SelectedSlot = -1;
    bool DraggingSelectedSlot = false;
    Vector2 SlotStartPosition;
    Vector2 DragStartPosition;
    Vector2 DragPosition;

    PageControlsOption _pageControls;
    bool displayProfileOptions = false;
    bool editingName = false;
    std::string editNameValue;
    Menus::InputBlocker _optionsBlocker;
    std::map<const void*, float> _scales;
    std::vector<float> DrawScales;
};

} // namespace sod
