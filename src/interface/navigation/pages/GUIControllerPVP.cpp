/*
 * Moves over the connected players and, once they are opened, over the teams or the buttons for
 * one player. The side page does its own arithmetic on columns of four players, while the page in
 * a group passes the work to two grid navigators. The team grid takes precedence over the player
 * overlay, and that over the player grid, in activation, movement and region alike. Players may
 * leave between calls, so the side page fits its position to the current count before it gives a
 * region.
 */
#include "interface/navigation/pages/GUIControllerPVP.h"

#include "game/state/Multiplayer.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PVPIcons_Layout.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using namespace Page;

constexpr int kPlayersInColumn = 4;
constexpr int kMostCells = 16;

PVPIcons_Layout& Layout() {
    return PVPIcons_Layout::Instance();
}

GUIPVPIcons& TeamPage() {
    return *Gui().GUIPVPIcons;
}

} // namespace

int GUIControllerPVP::MaxColumns() {
    // The index of the last column, not the number of columns: 9 players give 8 / 4 = 2.
    return (TeamPage().ConnectedPlayerCount - 1) / kPlayersInColumn;
}

int GUIControllerPVP::MaxRow() {
    // The last row of that last column: 9 players give 8 % 4 = 0. Without players it is -1, which
    // `ClampPosition` raises to 0.
    return (TeamPage().ConnectedPlayerCount - 1) % kPlayersInColumn;
}

GUIControllerItem* GUIControllerPVP::Navigate(Vector2 navigationVector) {
    if (TeamPage().ShowTeamGrid) {
        // The teams lie in a line, so only the horizontal part of the step counts.
        sideRow = Clamp(sideRow + SignOf(navigationVector.X), 0, GUIPVPIcons::kTeams - 1);
        return this;
    }
    // Uses at least, not equals, because the column can lie past the end after players have left.
    if (navigationVector.X > 0 && itemColumn >= MaxColumns()) {
        return Navigators().NavigateIntoRight(itemRow);
    }
    itemColumn = Max(itemColumn + SignOf(navigationVector.X), 0);
    // A row beyond this limit is not pulled back here: from row 3 into a last column with one
    // player it stays 3 until `ClampPosition` makes it 0.
    const int lastRow = itemColumn == MaxColumns() ? MaxRow() : kPlayersInColumn - 1;
    if (navigationVector.Y < 0) {
        itemRow = Max(itemRow - 1, 0);
    } else if (navigationVector.Y > 0 && itemRow < lastRow) {
        itemRow++;
    }
    return this;
}

// Only the last column can be short, so the row is left alone in the others.
void GUIControllerPVP::ClampPosition() {
    itemColumn = Min(itemColumn, MaxColumns());
    if (itemColumn == MaxColumns()) {
        itemRow = Clamp(itemRow, 0, Max(MaxRow(), 0));
    }
}

Rectangle GUIControllerPVP::GetSelectedItemRegion() {
    PVPIcons_Layout& layout = Layout();
    const DraggableItemGrid_Layout& players = layout.Grid();
    if (!TeamPage().ShowTeamGrid) {
        ClampPosition();
        return CellRegion(players, layout.PlayerScale, itemColumn, itemRow);
    }

    // The row of teams begins to the right of the players.
    const int lineLength = Max(players.ItemLineCount, 1);
    // Rounds up to whole columns: 16 cells in lines of 5 give (16 + 4) / 5 = 4. The lower limit of
    // 1 on the line length prevents a division by zero.
    const int columns = (Min(Main::maxNetPlayers, kMostCells) + lineLength - 1) / lineLength;
    Rectangle team = CellRegion(layout.TeamGridLayout(), layout.TeamScale, sideRow, 0);
    // Spacing and scaled cell width become integers separately, before the multiplication.
    team.X += columns * (ToInt(players.ExtraElementSpacing.X) + ToInt(layout.PlayerScale * GUIItemGrid::CellSize().X));
    return team;
}

// Built on first use and then kept, so row and column last from one call to the next. The scroll
// offset stays with the page itself and is read and written through the two functions.
GUIControllerDynamicGridNavigator& GUIControllerPVP4Page::GridNav() {
    if (!_gridNav) {
        _gridNav.emplace(
            this, []() -> auto& { return Layout().Grid(); }, [] { return TeamPage().ConnectedPlayerCount; },
            [] { return Layout().PlayerScale; }, [] { return TeamPage().scrollOffset; },
            [](float offset) { TeamPage().scrollOffset = offset; }, [] { return 2; }, [] { return 0; });
    }
    return *_gridNav;
}

// Kept apart from the player grid, so moving over the teams leaves the place among the players as
// it was.
GUIControllerPageMenuPopupGridNavigator& GUIControllerPVP4Page::TeamNav() {
    if (!_teamNav) {
        _teamNav.emplace(
            this, []() -> auto& { return Layout().TeamGridLayout(); }, [] { return GUIPVPIcons::kTeams; },
            [] { return Layout().TeamScale; });
    }
    return *_teamNav;
}

void GUIControllerPVP4Page::Activate() {
    if (TeamPage().ShowTeamGrid) {
        TeamNav().itemRow = TeamNav().itemColumn = 0;
    } else if (TeamPage().DrawSelectedPlayerOverlay) {
        // The first of the buttons in number, and so the rightmost.
        selectedButton = Map;
    } else {
        GridNav().Activate(-1);
    }
}

// The anchor is loaded before any navigator is asked. With the overlay open, a step to the right
// lowers the button's number, vertical steps do nothing, and the range ends at the first and last
// button.
GUIControllerItem* GUIControllerPVP4Page::Navigate(Vector2 navigationVector) {
    LoadPageAnchor();
    if (TeamPage().ShowTeamGrid) {
        return TeamNav().Navigate(navigationVector);
    }
    if (!TeamPage().DrawSelectedPlayerOverlay) {
        return GridNav().Navigate(navigationVector);
    }
    // They stand from right to left.
    selectedButton = Clamp(selectedButton - SignOf(navigationVector.X), int{Map}, int{Close});
    return this;
}

Rectangle GUIControllerPVP4Page::GetSelectedItemRegion() {
    LoadPageAnchor();
    if (TeamPage().ShowTeamGrid) {
        return TeamNav().GetSelectedItemRegion();
    }
    if (!TeamPage().DrawSelectedPlayerOverlay) {
        return GridNav().GetSelectedItemRegion();
    }
    const PVPIcons_Layout& layout = Layout();
    // The backing is registered as the grid item, while the region returned is that of the
    // selected button alone.
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.SelectedPlayerBacking));
    return GUITransactionButton::GetRegion(selectedButton == Map        ? layout.SelectedPlayerMap
                                           : selectedButton == Teleport ? layout.SelectedPlayerTeleport
                                                                        : layout.SelectedPlayerClose);
}

int GUIControllerPVP4Page::GetNavigationOutDirs() {
    LoadPageAnchor();
    return GridNav().GetNavigationOutDirs();
}

// Entry from a neighbour goes straight to the player grid, which is given the column and row as
// they come.
void GUIControllerPVP4Page::NavigateInto(int column, int row) {
    LoadPageAnchor();
    GridNav().NavigateInto(column, row);
}

} // namespace sod
