#pragma once

// The gamepad's way through the lists of saves. They only move the focus: the cursor on it does the pressing.

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUISaveList;

/// The buttons of the selected card stand in a row, between "back" and "new", which are below the list.
class GUIControllerSaveList : public GUIControllerItem {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    int GetNavigationOutDirs() override { return 0; }
    void UpdateScroll();

    int selectedControl = 0;

protected:
    /// The controls are numbered from "back", which is 0, over "delete" to `play`; "new" is the last.
    GUIControllerSaveList(GUISaveList& list, int play) : _list(list), _play(play) {}

private:
    GUISaveList& _list;
    int _play;
};

class GUIControllerPlayerSelect final : public GUIControllerSaveList {
public:
    enum Controls { Back, Delete, Favourite, EditName, Play, New };

    explicit GUIControllerPlayerSelect(GUISaveList& list) : GUIControllerSaveList(list, Play) {}
    Rectangle GetSelectedItemRegion() override;
};

class GUIControllerWorldSelect final : public GUIControllerSaveList {
public:
    enum Controls { Back, Delete, Favourite, Rename, SeedDisplay, Play, New };

    explicit GUIControllerWorldSelect(GUISaveList& list) : GUIControllerSaveList(list, Play) {}
    Rectangle GetSelectedItemRegion() override;
};

/// The notice has only its one button.
class GUIControllerPlayerAndGameModeMistmatch final : public GUIControllerItem {
public:
    void Activate() override {}
    GUIControllerItem* Navigate(Vector2) override { return this; }
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
};

} // namespace sod
