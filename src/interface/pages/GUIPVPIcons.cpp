/*
 * Runs the player-versus-player page: a button for the local player's stance, a button that opens
 * the list of teams, and a scrolling grid of connected players. Draw handles these and settles
 * whether the team list is up; DrawTeamGrid draws that list as a separate step. Stance and team
 * share one cooldown, and either change is made on the local player before the message goes out.
 * The hover fields hold for one frame: they are cleared before the grids are drawn and set again
 * by the grids' callbacks.
 */
#include "interface/pages/GUIPVPIcons.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/MessageID.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/camera/Camera.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/HudContext.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/PVPIcons_Layout.h"
#include "interface/map/MapIcons.h"
#include "interface/navigation/pages/GUIControllerPVP.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/PageContext.h"
#include "interface/pages/TeamSigns.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/PointedAt.h"
#include "render/player/PlayerRenderer.h"

namespace sod {
namespace {

using namespace Page;

// Upper limit for the cells of the player grid; a lower maxNetPlayers wins, so 8 players give 8
// cells.
constexpr int kMostCells = 16;

PVPIcons_Layout& Layout() {
    return PVPIcons_Layout::Instance();
}

/// Whole seconds until the next change of team or stance; empty when it is allowed.
std::string CooldownText() {
    // Rounded up, so that the count does not reach 0 while a change is still refused: 61 ticks
    // give (61 + 59) / 60 = 2, and 1 tick gives 1. Both buttons take an empty result as
    // permission.
    constexpr int kTicksPerSecond = 60;
    const int ticks = Main::teamCooldown();
    return ticks > 0
               ? Language::GetTextValue("Mobile.TeamCooldownCounter", (ticks + kTicksPerSecond - 1) / kTicksPerSecond)
               : "";
}

// The fields are numbered one above the team: team 2 takes Team3PlayerBackingColour. A team out of
// range gets the first colour, which keeps the index inside the array; should kTeams grow beyond
// six, the array must grow with it.
Color PlayerBacking(int team) {
    const PVPIcons_Layout& layout = Layout();
    const Color colours[] = {layout.Team1PlayerBackingColour, layout.Team2PlayerBackingColour,
                             layout.Team3PlayerBackingColour, layout.Team4PlayerBackingColour,
                             layout.Team5PlayerBackingColour, layout.Team6PlayerBackingColour};
    return colours[IsBetween(team, 1, GUIPVPIcons::kTeams - 1) ? team : 0];
}

void DrawHighlight(Vector2 position, float scale) {
    // Half the difference in size centres the highlight on the plate. A highlight 8 pixels larger
    // gives a margin of -4, so at scale 0.5 it starts 2 pixels outside. The expanded clipping
    // region keeps that edge from being cut off, and its push and pop must stay paired.
    const Vector2 margin =
        (Utils::Size(TextureAssets::InventoryBack) - Utils::Size(TextureAssets::InventoryHighlight)) / 2;
    SpriteBatchItem::PushExpandedClippingRegion();
    LayoutCalculator::DrawPlate(*Main::spriteBatch, position + margin * scale, scale,
                                TextureAssets::InventoryHighlight.Value());
    SpriteBatchItem::PopExpandedClippingRegion();
}

} // namespace

bool GUIPVPIcons::Collapsed() const {
    return IsCollapsed(PageCategory::PVP);
}

// Without an active gamepad the page counts as focused; with one, its navigator has to hold the
// focus.
bool GUIPVPIcons::HasFocus() const {
    return !PadActive() || Focus() == Navigators().PVP();
}

void GUIPVPIcons::LoadPageRegion() {
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(Layout().Grid(), UniformScale(Layout().PlayerScale));
}

// Registers once, on first need. The lambda holds this, so the object must stay where it is while
// the registration lasts.
void GUIPVPIcons::EnsureInterceptor() {
    if (!pickingInterceptor) {
        pickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
    }
}

bool GUIPVPIcons::IsOver(Vector2 position) {
    if (!Icons().IsPageSelected(PageCategory::PVP) || MenuCoversPages()) {
        return false;
    }
    const Point point(ToInt(position.X), ToInt(position.Y));
    // While the overlay of the selected player is up, it alone decides, even if the team list is
    // active.
    if (DrawSelectedPlayerOverlay) {
        return GUIPanel::Region(Layout().SelectedPlayerBacking).Contains(point);
    }
    return TeamGridActive && WithAnchorOf(PageCategory::PVP, [&] {
               return GUIItemGrid::CalculateRegion(Layout().TeamGridLayout(), UniformScale(Layout().PlayerScale))
                   .Contains(point);
           });
}

// Only the overlay is closed here; SelectedPlayer keeps the old slot until RefreshPlayerList finds
// it inactive.
void GUIPVPIcons::OnPlayerDisconected(int playerIndex) {
    if (DrawSelectedPlayerOverlay && SelectedPlayer == playerIndex) {
        DrawSelectedPlayerOverlay = false;
    }
}

// Packs the active slots to the front: slots 0, 3 and 7 become cells 0, 1 and 2. Entries from
// ConnectedPlayerCount on may be left over from earlier frames, so a cell must be checked against
// the count before use. In the game menu no slot is listed.
void GUIPVPIcons::RefreshPlayerList() {
    ConnectedPlayerCount = 0;
    for (int slot = 0; slot < Main::maxPlayers && !Main::gameMenu(); slot++) {
        if (Main::player[slot].active) {
            ConnectedPlayers[ConnectedPlayerCount++] = slot;
        }
    }
    if (!Main::player[SelectedPlayer].active) {
        SelectedPlayer = ConnectedPlayers[0];
        DrawSelectedPlayerOverlay = false;
    }
}

// The page.

void GUIPVPIcons::Draw() {
    Hud::DrawInOrder();
    // Lowered here and raised again by PlayerOver, so that _playerOver speaks for this frame's
    // list alone.
    if (!std::exchange(_playerOver, false)) {
        _lastPlayerOver = -1;
    }
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(Layout().Title, Language::GetTextValue("Mobile.PvP"), TitleColour());
    }
    DrawHostilityButton();
    DrawTeamButton();

    HoverTeam = -1;
    // The team list closes when the page loses focus or worldMouseLeft is set. ShowTeamGrid is
    // copied after the team button has had its turn, so it takes in a click made in this frame.
    TeamGridActive = TeamGridActive && HasFocus() && !Main::worldMouseLeft();
    ShowTeamGrid = TeamGridActive;

    DrawPlayerList();
    if (_playerOver) {
        Main::mouseText = true;
        Main::MouseText(playerString);
    }
    _lastPlayerOver = _playerOver ? SelectedPlayer : -1;
}

void GUIPVPIcons::DrawHostilityButton() {
    const bool hostile = Main::LocalPlayer().hostile;
    const std::string wait = CooldownText();
    std::string label = wait;
    // A gamepad prompt keeps the action's name and adds the wait in brackets; otherwise the wait
    // replaces the name.
    if (PadConnected()) {
        label = Language::GetTextValue(hostile ? "Mobile.ControlsPVPDisable" : "Mobile.ControlsPVPEnable");
        label += wait.empty() ? "" : fmt::format(" ({})", wait);
    } else if (wait.empty()) {
        label = Language::GetTextValue(hostile ? "Mobile.Disable" : "Mobile.Enable");
    }

    // The button shows what it leads to.
    const TeamSign sign = TeamSign::Stance(!hostile, Main::LocalPlayer().team);
    const InputState state = GUITransactionButton::DrawWithBanner(
        ActionSource::InterfaceLeft, Mappings().PVPEnableToggle, Layout().PVPIcon(), sign.sheet, sign.frame, sign.sheet,
        Icons().DisplayTouchOptions() ? sign.frame : sign.highlight, label, !wait.empty(), PVPEnabledScale,
        std::nullopt, false, HasFocus(), false, false, Icons().UseConsoleStyle);
    if (state == InputState::Clicked && wait.empty()) {
        ToggleHostility();
    }
}

// The call to SendData passes the player's number and not the new stance, so hostile has to change
// first. The cooldown started here holds back a change of team too.
void GUIPVPIcons::ToggleHostility() {
    Player& me = Main::LocalPlayer();
    Main::teamCooldown() = Main::teamCooldownLen;
    TeamGridActive = false;
    Tick();
    me.hostile = !me.hostile;
    if (UserManagement::LocalUsers.Count() > 1) {
        ChatHelper::AnnounceStance(me);
    }
    NetMessage::SendData(MessageID::TogglePVP, -1, -1, {}, Main::myPlayer());
}

void GUIPVPIcons::DrawTeamButton() {
    bool toggled = false;
    std::string label = Language::GetTextValue("Mobile.ControlsPVPSwitchTeam");
    const std::string wait = CooldownText();
    // An open list turns the button into its closer, and a gamepad's back action does the same.
    if (TeamGridActive) {
        label = Language::GetTextValue("Mobile.FilterItemsClose");
        if (PadConnected()) {
            Offer(ActionSource::InterfaceRight, BackAction(), label);
            toggled = WentUp(BackAction());
        }
    } else if (!wait.empty()) {
        label = PadConnected() ? fmt::format("({}) {}", wait, label) : wait;
    }

    const TeamSign sign = TeamSign::Flag(Main::LocalPlayer().team);
    const InputState state = GUITransactionButton::DrawWithBanner(
        ActionSource::InterfaceLeft, Mappings().PVPSwitchTeam, Layout().PlayerTeamIcon(), sign.sheet, sign.frame,
        sign.sheet, Icons().DisplayTouchOptions() ? sign.frame : sign.highlight, label, !wait.empty(),
        SelectedplayerScale, std::nullopt, false, HasFocus(), false, false, Icons().UseConsoleStyle);
    // Unlike the stance button, this one does not drop a click during the wait: the list may be
    // opened, and TeamOver refuses the change itself.
    if (state != InputState::Clicked && !toggled) {
        return;
    }
    if (TeamGridActive) {
        TeamGridActive = false;
    } else {
        Gui().ClosePopups();
        TeamGridActive = true;
        EnsureInterceptor();
    }
    Navigators().PVP()->sideRow = Main::LocalPlayer().team;
}

void GUIPVPIcons::DrawPlayerList() {
    const PVPIcons_Layout& layout = Layout();
    // Comes before the grid, whose callbacks turn cells into slots through this list.
    RefreshPlayerList();
    HoverPlayer = -1;
    const bool wheelScrolls = GUIItemGrid::CalculateRegion(layout.Grid(), UniformScale(layout.PlayerScale))
                                  .Contains(Main::mouseX(), Main::mouseY());
    GUIDraggableItemGrid::Draw(
        layout.Grid(), UniformScale(layout.PlayerScale), [this](int cell) { PlayerOver(cell); },
        [this](const ItemGrid_Layout&, int cell, Vector2 position, float scale) { PlayerDraw(cell, position, scale); },
        Min(Main::maxNetPlayers, kMostCells), scrollOffset, scrollMomentum, scrollDragging, dragOffset,
        static_cast<const Texture2D*>(nullptr), true, wheelScrolls, KeyboardMode());
    if (scrollDragging == GUIDraggableItemGrid::kDragging && Icons().UseConsoleStyle) {
        Navigators().PVP4Page->GridNav().DisableScrollUntilChange();
    }
}

void GUIPVPIcons::PlayerOver(int cell) {
    if (cell >= ConnectedPlayerCount) {
        return;
    }
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::PVPMenu, cell);
    HoverPlayer = cell;
    GUITransactionButton::isAnyPointedAt = true;
    if (JustReleased()) {
        // With a gamepad, pressing again on the player already selected makes no tick. Pointing at
        // slot 5 while 2 is selected leaves _lastPlayerOver at 2, so the press ticks; a frame
        // later it is 5, and another press is silent.
        if (!PadActive() || ConnectedPlayers[cell] != _lastPlayerOver) {
            Tick();
        }
        SelectedPlayer = ConnectedPlayers[cell];
        Gui().CloseDialoguesAndPopups();
        DrawSelectedPlayerOverlay = true;
        Navigators().PVP()->Activate();
        EnsureInterceptor();
    }
    playerString = Main::player[ConnectedPlayers[cell]].name;
    _playerOver = !playerString.empty();
}

void GUIPVPIcons::PlayerDraw(int cell, Vector2 position, float scale) {
    const PVPIcons_Layout& layout = Layout();
    const bool connected = cell < ConnectedPlayerCount;
    // Null for an empty cell, so each use below stays behind connected.
    Player* const player = connected ? &Main::player[ConnectedPlayers[cell]] : nullptr;
    Texture2D* const backing =
        (connected && ConnectedPlayers[cell] == SelectedPlayer ? TextureAssets::InventoryBackHighlight13
                                                               : TextureAssets::InventoryBack13)
            .Value();
    LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, backing,
                                connected ? PlayerBacking(player->team) : layout.EmptySlotColour);
    if (cell == HoverPlayer && HasPointer()) {
        DrawHighlight(position, scale);
    }
    if (connected) {
        DrawPlayerCell(*player, position, scale);
    } else if (Texture2D* icon = layout.EmptySlotIcon.Texture()) {
        LayoutCalculator::DrawCentred(*Main::spriteBatch,
                                      position + Utils::Size(TextureAssets::InventoryBack13) / 2 * scale,
                                      layout.EmptySlotIconScale, icon, layout.EmptySlotIconColour);
    }
}

void GUIPVPIcons::DrawPlayerCell(Player& player, Vector2 position, float scale) const {
    const PVPIcons_Layout& layout = Layout();
    Vector2 head = position + layout.PlayerHeadOffset * scale;
    head.Y += ToFloat(player.HeightMapOffset() - player.HeightOffsetBoost());
    SpriteBatch& batch = *Main::spriteBatch;
    // Immediate mode draws each sprite at once, so state set while the head is drawn applies to
    // the head's own sprites. Ending the batch first puts out the plate that lies beneath.
    batch.End();
    batch.Begin(SpriteSortMode::Immediate, false, false);
    {
        // The flag has to fall back at the end of this block: RefreshPlayerList lists nobody while
        // gameMenu is set.
        const ScopedValue asInMenu(Main::gameMenu(), true);
        Main::PlayerRenderer().DrawPlayerHead(Main::camera(), player, head, 1, layout.PlayerHeadScale,
                                              Main::GetPlayerHeadBordersColor(player));
    }
    Hud::DrawInOrder();
    TeamSign::Stance(player.hostile, player.team)
        .Draw(position + layout.PlayerIconOffset * scale, layout.PlayerIconScale);
}

// The list of teams.

Rectangle GUIPVPIcons::GetRegion() const {
    PVPIcons_Layout& layout = Layout();
    return WithMargins(GUIItemGrid::CalculateRegion(layout.TeamGridLayout(), UniformScale(layout.TeamScale), kTeams),
                       layout.TeamBackingTLOffset, layout.TeamBackingBROffset);
}

void GUIPVPIcons::DrawTeamGrid() {
    PVPIcons_Layout& layout = Layout();
    const Rectangle region = GetRegion();
    // The team button is exempt because it toggles the list itself: otherwise the click that opens
    // the list would count as outside and close it again.
    if (ShowTeamGrid && GUIPageIcons::ClickedOutOfRegion(region) &&
        GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(layout.PlayerTeamIcon()))) {
        ShowTeamGrid = TeamGridActive = false;
        return;
    }

    EnsureInterceptor();
    // IsOver claims screen area for this page, which could keep the pointer from the list's own
    // cells, so the interceptor rests while they are drawn. The early return comes before this and
    // cannot leave it switched off.
    pickingInterceptor->Active = false;
    if (PadMode()) {
        Undim();
    }
    Hud::DrawInOrder();
    GUIPanel::DrawAtPosition(layout.TeamGridBacking, region.TopLeft(), region.Size());
    GUIItemGrid::Draw(
        layout.TeamGridLayout(), UniformScale(layout.TeamScale), [this](int team) { TeamOver(team); },
        [this](const ItemGrid_Layout&, int team, Vector2 position, float scale) { TeamDraw(team, position, scale); },
        kTeams);
    pickingInterceptor->Active = true;
}

void GUIPVPIcons::TeamDraw(int team, Vector2 position, float scale) const {
    const PVPIcons_Layout& layout = Layout();
    const bool current = team == Main::LocalPlayer().team;
    if (team == HoverTeam) {
        Main::MouseText(TeamSign::Name(team));
    }
    LayoutCalculator::DrawPlate(
        *Main::spriteBatch, position, scale,
        (current ? TextureAssets::InventoryBackHighlight7 : TextureAssets::InventoryBack7).Value());
    // The name appears for the hovered team in either case, the highlight just when there is a
    // pointer.
    if (team == HoverTeam && HasPointer()) {
        DrawHighlight(position, scale);
    }
    TeamSign::Flag(team).Draw(position + layout.TeamIconOffset * scale, layout.TeamIconScale);
}

void GUIPVPIcons::TeamOver(int team) {
    HoverTeam = team;
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::Team, team);
    if (!JustReleased()) {
        return;
    }
    // Picking the present team just closes the list and starts no cooldown. Another team is joined
    // once the wait is over; until then the press changes nothing and the list stays open.
    if (team == Main::LocalPlayer().team) {
        TeamGridActive = false;
    } else if (Main::teamCooldown() == 0) {
        JoinTeam(team);
        TeamGridActive = false;
    }
}

void GUIPVPIcons::JoinTeam(int team) {
    Player& me = Main::LocalPlayer();
    // The former team is kept for the announcement, which comes after the change. As with the
    // stance, SendData is given just the player's number, so team has to be set before it.
    const int formerTeam = std::exchange(me.team, team);
    Main::teamCooldown() = Main::teamCooldownLen;
    Tick();
    if (Main::NetHost() || UserManagement::LocalUsers.Count() > 1) {
        ChatHelper::AnnounceTeam(me, formerTeam);
    }
    NetMessage::SendData(MessageID::PlayerTeam, -1, -1, {}, Main::myPlayer());
}

} // namespace sod
