#pragma once

#include "interface/menus/groups/GUIPageGroupEdit.h"
#include "interface/menus/groups/InterfaceScale.h"
#include "interface/menus/groups/InterfaceTemplates.h"
#include "interface/menus/groups/PageGroupPlacement.h"

namespace sod {

/// The interface editor's window for the page groups: a list of them with what can be done to each, the ready-made
/// arrangements and the size of everything. It is its own navigator for the gamepad.
class PageGroupsEditor final : public GUIControllerItem {
public:
    using Group = GUIPageIconGrouping;

    enum class Outcome { Editing, Applied, Discarded };

    PageGroupsEditor();

    void Open();
    /// One frame, with the groups behind it.
    Outcome Draw();
    /// The window that has only the groups' buttons.
    void DrawAdjustment();
    /// Closes the popup or the list that lies over the window; false when there is none.
    bool CloseInnermost();
    void CancelDrag() { _placement.CancelDrag(); }

    void Activate() override { _focus = Focus::Template; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    /// What has the gamepad's focus. "Delete" stands to the left of "Configure", and "Cancel" of "Finish".
    enum class Focus { Template, Scale, Configure, Delete, Add, Finish, Cancel };

    /// A place that is large enough for another group.
    struct Space {
        bool left;
        Vector2 position;
    };

    void DrawPreview();
    void DrawList();
    void DrawEntry(int index, Vector2 position);
    void DrawIcons(const Group& group, bool left);
    void DrawGroupButtons();
    void AddGroup();
    void DeleteGroup();
    static std::optional<Space> FindSpace();
    static std::optional<Space> FindSpaceOn(bool left);
    std::shared_ptr<Group> GroupAt(int index) const;
    int GroupCount() const;
    void RefreshSelected();
    void SelectEntry(int index);
    void UpdatePageScroll();
    void StepThroughWindow(int across, int down);

    PageGroupPlacement _placement;
    GUIPageGroupEdit _contents;
    InterfaceTemplates _templates;
    InterfaceScale _scale;

    std::optional<Space> _space;
    /// The selected group's place in the list.
    int SelectedItem = 0;
    int pageOver = -1;
    /// Where the list has room for the button that adds a group; empty when that is out of sight.
    Rectangle NewItemRegion;
    /// Of the list, for the buttons that are drawn after it.
    Rectangle fullClipRegion;
    Rectangle dragClipRegion;
    float ScrollOffset = 0;
    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;

    Focus _focus = Focus::Template;
    int _focusedTemplate = 0;

    float TitleScale = 0;
    float _finishScale = 0;
    float _cancelScale = 0;
    float _addScale = 0;
    float _captionScale = 0;
    float _deleteScale = 0;
    float _configureScale = 0;
};

} // namespace sod
