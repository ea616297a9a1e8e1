#pragma once

// The gamepad's way through the screens that host and join games and transfer saves. Each page lends its navigator
// the little of its state that the focus moves.

#include "interface/menus/saves/GUISaveList.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// A page's list of cards.
struct NavigatedList {
    std::function<GUISaveList::Geometry()> cards;
    std::function<int()> count;
    /// -1 for none.
    int& selected;
    float& scrollOffset;
};

/// Two tabs over the list of servers, the selected server's buttons, and two buttons below.
class GUIControllerMultiplayerLobby final : public GUIControllerItem {
public:
    enum Controls { Local, Dedicated, Delete, Favourite, Play, Back, New };

    GUIControllerMultiplayerLobby(NavigatedList servers, std::function<bool()> showsDedicated)
        : _servers(std::move(servers)), _showsDedicated(std::move(showsDedicated)) {}

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
    void UpdateScroll() { _servers.cards().Reveal(_servers.selected, _servers.scrollOffset); }

    int selectedControl = Local;

private:
    void NavigateServers(Vector2 step);
    void EnterList(int server);
    void EnterTabs();

    NavigatedList _servers;
    std::function<bool()> _showsDedicated;
};

/// Two fields, and below them "back" on the left and the page's own button on the right.
class GUIControllerTwoFieldForm : public GUIControllerItem {
public:
    enum Slot { FirstField, SecondField, Confirm, Back };

    void Activate() override { selectionIndex = FirstField; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    int GetNavigationOutDirs() override { return 0; }

    int selectionIndex = FirstField;
};

class GUIControllerMultiplayerHost final : public GUIControllerTwoFieldForm {
public:
    Rectangle GetSelectedItemRegion() override;

    /// The page sets it while the password is typed, which holds the focus there.
    bool serverPasswordActive = false;
};

class GUIControllerMultiplayerJoin final : public GUIControllerTwoFieldForm {
public:
    Rectangle GetSelectedItemRegion() override;
};

/// Serves the transfer's three lists, of characters, worlds and devices, whose cards are their own buttons.
class GUIControllerSaveSynchronisation_List final : public GUIControllerItem {
public:
    explicit GUIControllerSaveSynchronisation_List(NavigatedList list) : _list(std::move(list)) {}

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
    void UpdateScroll();

private:
    NavigatedList _list;
};

} // namespace sod
