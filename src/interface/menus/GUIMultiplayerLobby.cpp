/*
 * Lists the games that can be joined, those found nearby on one tab and the remembered servers on
 * the other, and joins the chosen one or leads on to hosting. Each draw rebuilds the list from
 * ServerAutoFinder or from Main's recent arrays and then finds the selection again by address and
 * port. Joining passes a disk space check and, for a wide world, a memory check before the
 * connection is made. Startup begins the search and Shutdown ends it, so the ways out of the lobby
 * that lead on must call Shutdown.
 */
#include "interface/menus/GUIMultiplayerLobby.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "game/net/ServerAutoFinder.h"
#include "game/saves/SaveLists.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/requests/InterfaceRequests.h"
#include "interface/layouts/MultiplayerLobby_Layout.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/saves/WorldIcon.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Menus;

namespace {

using Controls = GUIControllerMultiplayerLobby::Controls;

// Worlds up to this width, the one named medium below, are joined without asking about memory.
constexpr int kWidestSmallerWorld = 6400;
/// What a remembered server is taken to admit.
constexpr int kRememberedMaxPlayers = 16;

MultiplayerLobby_Layout& Layout() {
    return *MultiplayerLobby_Layout::Instance;
}

// A mode without a case of its own is shown as normal.
std::pair<const char*, Color> ModeOf(int gameMode) {
    switch (gameMode) {
    case GameModeID::Expert:
        return {"UI.Expert", Color(255, 153, 0)};
    case GameModeID::Master:
        return {"UI.Master", Color(255, 38, 26)};
    case GameModeID::Creative:
        return {"UI.Creative", Color(255, 131, 193)};
    default:
        return {"UI.Normal", Color::White};
    }
}

} // namespace

std::string GUIMultiplayerLobby::ServerInformation::WorldSize() const {
    constexpr std::pair<int, const char*> kNames[] = {{1750, "UI.WorldSizeTiny"},
                                                      {4200, "UI.WorldSizeSmall"},
                                                      {6400, "UI.WorldSizeMedium"},
                                                      {8400, "UI.WorldSizeLarge"}};
    // Widths are matched exactly: 6400 is medium, while 5000 has no name and is shown as unknown.
    const auto named = std::ranges::find(kNames, WorldWidth, &std::pair<int, const char*>::first);
    return Language::GetTextValue(named != std::end(kNames) ? named->second : "UI.WorldSizeUnknown");
}

void GUIMultiplayerLobby::Startup() {
    CurrentSelection = ItemSelection::Local;
    ServerAutoFinder::StartSearching();
}

void GUIMultiplayerLobby::StartupDedicated() {
    // Startup selects the local tab, so the other one has to be chosen after it.
    Startup();
    CurrentSelection = ItemSelection::Dedicated;
}

void GUIMultiplayerLobby::Shutdown() {
    ServerAutoFinder::StopSearching();
}

// Returns a copy, which stays valid when the list is rebuilt. With nothing selected it is an empty
// entry, and callers recognise that by a RealID below zero.
GUIMultiplayerLobby::ServerInformation GUIMultiplayerLobby::ActiveServer() const {
    return _serverList.IndexInRange(SelectedItem) ? _serverList[SelectedItem] : ServerInformation();
}

GUISaveList::Geometry GUIMultiplayerLobby::Cards() const {
    return {ShowsDedicated() ? Layout().DedicatedGrid : Layout().LocalGrid, Layout().ItemBacking,
            Layout().ItemSelectedBacking};
}

void GUIMultiplayerLobby::Draw() {
    MultiplayerLobby_Layout& layout = Layout();
    RestartBatch();
    TakeFocus(_controllerInput);
    GUIPanel::Draw(layout.Backing);
    DrawTabs();
    // Comes before the cards and buttons, so that the selected index fits the list they are about
    // to use.
    RefreshServers();
    if (!ShowsDedicated()) {
        GUIString::Draw(layout.SearchingText, Language::GetTextValue("Mobile.SearchingHosts"), Page::TitleColour());
        DrawSpinner(layout.SearchingIcon);
        RestartBatch();
    }
    DrawCards();
    if (DrawCardButton(layout.Join, "Mobile.Join", joinButtonScale, ActiveServer().RealID < 0)) {
        DropFocus(_controllerInput);
        SoundEngine::PlaySound(SoundID::MenuOpen);
        // The server is looked up when the check lets the player through, not here. RefreshServers
        // keeps the selection on the same address in the meantime.
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { JoinServerCheck(); });
    }
    if (ShowsDedicated()) {
        DrawSelectionButtons();
    }
    DrawNewGameButton();
    GUIStringButton::DrawButton(
        layout.Title, Language::GetTextValue(ShowsDedicated() ? "Mobile.Online" : "Mobile.Local"), TitleScale);
    if (DrawActionButton(Navigation().CloseFileMenu, layout.Back, Language::GetTextValue(MenuText::Back),
                         backButtonScale) ||
        EscapeReleased()) {
        Back();
    }
    previousMenu = Main::menuMode();
}

void GUIMultiplayerLobby::DrawTabs() {
    const MultiplayerLobby_Layout& layout = Layout();
    AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
    AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    // With two tabs, next and previous both lead to the other one.
    if (Navigation().NextPagePressed() || Navigation().PreviousPagePressed()) {
        _controllerInput.Activate();
        Open(ShowsDedicated() ? ItemSelection::Local : ItemSelection::Dedicated);
    }
    const auto drawTab = [this](const TransactionButton_Layout& button, const char* key, ItemSelection tab,
                                float& scale) {
        if (GUITransactionButton::Draw(button, nullptr, Language::GetTextValue(key), false, scale,
                                       CurrentSelection == tab) == InputState::Clicked) {
            Open(tab);
        }
    };
    drawTab(layout.Local, "Mobile.Local", ItemSelection::Local, localScale);
    drawTab(layout.Dedicated, "Mobile.Online", ItemSelection::Dedicated, dedicatedScale);
    GUIPanel::Draw(layout.MenuDivider);
    GUIPanel::Draw(layout.MenuDivider2);
}

void GUIMultiplayerLobby::Open(ItemSelection tab) {
    SoundEngine::PlaySound(SoundID::MenuOpen);
    CurrentSelection = tab;
    // With no selection and an empty list, the refresh later in the same draw picks the first
    // entry, if there is one: -1 is clamped to 0.
    SelectedItem = -1;
    // The lists' entries must not be taken for each other's.
    _serverList.Clear();
}

void GUIMultiplayerLobby::DrawNewGameButton() {
    ControllerActionButton* const action = UIAction(LinkedControlType::Action4);
    if (ShowsDedicated()) {
        if (DrawActionButton(action, Layout().DedicatedNew, Language::GetTextValue("Mobile.Connect"), NewScale)) {
            // The page for typing an address has no use for the search; its Back starts it again.
            Shutdown();
            GoTo(MenuModes::Join, SoundID::MenuOpen);
        }
    } else if (DrawActionButton(action, Layout().LocalNew, Language::GetTextValue("Mobile.Host"), NewScale)) {
        // A password from an earlier game must not carry over to the new one unnoticed.
        Netplay::ServerPassword.clear();
        SoundEngine::PlaySound(SoundID::MenuOpen);
        StartNewServer();
    }
}

void GUIMultiplayerLobby::DrawSelectionButtons() {
    MultiplayerLobby_Layout& layout = Layout();
    const ServerInformation server = ActiveServer();
    const bool none = server.RealID < 0;
    // A favourite has to lose its mark before it can be removed.
    if (DrawCardButton(layout.Delete, "Mobile.Remove", DeleteScale, none || server.Favorite)) {
        GoTo(MenuModes::DeleteServer, SoundID::MenuOpen);
    }
    layout.Favorite.IconTexture.Copy(server.Favorite ? layout.FavoriteIcons.Disabled : layout.FavoriteIcons.Normal);
    if (DrawCardButton(layout.Favorite, server.Favorite ? "Mobile.UnfavoriteFrontEnd" : "Mobile.FavoriteFrontEnd",
                       FavoriteScale, none)) {
        // RealID is the slot in the recent arrays, not the place on screen. With slots 0 and 2 in
        // use and 2 a favourite, the first card is slot 2, so the list index would mark the wrong
        // server.
        Main::recentFavorite[server.RealID] = !server.Favorite;
        SoundEngine::PlaySound(SoundID::MenuTick);
        NetRequests::SaveRecentServers();
        // The change moves the card to another place, so the list is sorted again at once and the
        // selection follows the server.
        RefreshServers();
    }
}

void GUIMultiplayerLobby::RefreshServers() {
    // Taken before the list is cleared, as it is the one record of what was selected.
    const ServerInformation chosen = ActiveServer();
    const bool wasEmpty = _serverList.empty();
    _serverList.Clear();
    if (ShowsDedicated()) {
        RefreshDedicatedServers();
    } else {
        RefreshLocalServers();
    }
    // Games come and go, and change their places. Nobody joins another one than they have chosen.
    const auto kept = std::ranges::find_if(_serverList, [&chosen](const ServerInformation& server) {
        // An index would not do, since it can mean another game after the rebuild. If two entries
        // share an address and port, the first one is kept.
        return server.ServerIPText == chosen.ServerIPText && server.ServerPort == chosen.ServerPort;
    });
    if (kept != _serverList.end()) {
        // If the chosen server is gone, a local list that had entries drops the selection, so Join
        // goes dead instead of pointing at a neighbour. The remembered list moves to the nearest
        // entry: with the last of three removed, index 2 becomes 1. A local list that was empty
        // selects its first game.
        SelectedItem = ToInt(kept - _serverList.begin());
    } else if (_serverList.empty() || (!ShowsDedicated() && !wasEmpty)) {
        SelectedItem = -1;
    } else {
        SelectedItem = Clamp(SelectedItem, 0, _serverList.Count() - 1);
    }
}

void GUIMultiplayerLobby::RefreshLocalServers() {
    // The results must be brought up to date before they are copied. RealID is simply the place in
    // them, valid until the next refresh.
    ServerAutoFinder::UpdateResults();
    for (int index = 0; index < ServerAutoFinder::Results.Count(); index++) {
        const ServerAutoFinder::SearchServerResult& found = ServerAutoFinder::Results[index];
        // A game found through a session gets its address from that session; otherwise the address
        // found by the search is used.
        const ServerConnection server = found.SourceSession ? found.SourceSession->GetServerConnection()
                                                            : ServerConnection{found.ServerAddress, found.ServerPort};
        _serverList.Add({.RealID = index,
                         .WorldName = found.WorldName,
                         .CurrentPlayers = found.NumberOfPlayers,
                         .MaxPlayers = found.MaxPlayers,
                         .WorldWidth = found.WorldXSize,
                         .HasCorruption = found.Corruption,
                         .GameMode = found.GameMode,
                         .IsHardMode = found.HardMode,
                         .ServerIPText = server.address,
                         .ServerPort = server.port,
                         .HostName = found.HostName,
                         .ExistingSession = found.SourceSession});
    }
}

void GUIMultiplayerLobby::RefreshDedicatedServers() {
    for (int slot = 0; slot < Main::maxMP; slot++) {
        // A slot without a world name is unused. Skipping it makes list places and slots differ.
        if (Main::recentWorld[slot].empty()) {
            continue;
        }
        _serverList.Add({.RealID = slot,
                         .WorldName = Main::recentWorld[slot],
                         .MaxPlayers = kRememberedMaxPlayers,
                         .WorldWidth = Main::recentSizeX[slot],
                         .HasCorruption = !Main::recentCrimson[slot],
                         .GameMode = Main::recentGameMode[slot],
                         .IsHardMode = Main::recentHardMode[slot],
                         .ServerIPText = Main::recentIP[slot],
                         .ServerPort = Main::recentPort[slot],
                         .HostName = Main::recentIP[slot],
                         .Favorite = Main::recentFavorite[slot]});
    }
    // Favourites come first, and within both groups the order of the slots stays as it was. A
    // plain partition could shuffle the cards from one draw to the next.
    std::ranges::stable_partition(_serverList, &ServerInformation::Favorite);
}

void GUIMultiplayerLobby::DrawCard(int index, Rectangle region) {
    constexpr float kPlayerMargin = 10;
    const MultiplayerLobby_Layout& layout = Layout();
    const ServerInformation& server = _serverList[index];
    GUIPanel::Draw(layout.ItemSizeBacking);
    GUIPanel::Draw(layout.ItemPlayerBacking);
    GUIPanel::Draw(layout.ItemModeBacking);
    GUIPanel::Draw(layout.ItemNameDivider);
    if (ShowsDedicated()) {
        DrawFavouriteMark(layout.ItemFavourite, server.Favorite);
    }
    GUIPanel::Draw(layout.ItemImage);
    DrawWorldIcon(PlainWorldIconName(server.IsHardMode, server.HasCorruption), layout.ItemImage);

    // Nearby games carry the host's name, as several may run worlds of the same name. Remembered
    // servers show their address in the players' place instead, because no current count is known
    // for them.
    const std::string name =
        ShowsDedicated() ? server.WorldName : fmt::format("{} ({})", server.WorldName, server.HostName);
    GUIString::Draw(layout.ItemName, ShortenEnd(layout.ItemName, name, ToFloat(layout.ItemNameMaxWidth)));
    GUIString::Draw(layout.ItemSize, Language::GetTextValue("UI.WorldSizeFormat", server.WorldSize()));
    const std::string players = ShowsDedicated() ? fmt::format("{}:{}", server.HostName, server.ServerPort)
                                                 : fmt::format("{}/{}", server.CurrentPlayers, server.MaxPlayers);
    GUIString::Draw(layout.ItemPlayer,
                    ShortenEnd(layout.ItemPlayer, players,
                               (layout.ItemPlayerBacking.Size.X - kPlayerMargin) / layout.ItemPlayer.Scale));
    const auto [mode, colour] = ModeOf(server.GameMode);
    GUIString::Draw(layout.ItemMode, Language::GetTextValue(mode), colour);
    HandleTouch(index, region);
}

void GUIMultiplayerLobby::HandleTouch(int index, Rectangle region) {
    const MultiplayerLobby_Layout& layout = Layout();
    const Tap tap = TrackTap(index, GUIInputRegionManager::Instance->RegisterInputRegion(region), true,
                             {&layout.Join, &layout.Delete, &layout.Favorite});
    if (tap == Tap::None) {
        return;
    }
    // A single tap selects the card; a further one takes the same road as the Join button, disk
    // check included.
    if (tap == Tap::Single) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    } else {
        DropFocus(_controllerInput);
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { JoinServerCheck(); });
    }
    SelectTapped(index);
    if (!PadActive()) {
        // After choosing a card the likely next step is to join it, so the focus leaves New or
        // Back for Play. If it is on another control it stays there.
        if (int& focus = _controllerInput.selectedControl; focus == Controls::New || focus == Controls::Back) {
            focus = Controls::Play;
        }
        Navigation().UpdateCursorPosition();
    }
}

void GUIMultiplayerLobby::JoinServerCheck() {
    // A world 6400 wide is joined directly, one 8400 wide only after the memory question.
    if (ActiveServer().WorldWidth <= kWidestSmallerWorld) {
        JoinServer();
    } else {
        Gui().GUILowMemoryPopup->CheckMemoryAction(GUILowMemoryPopup::MemoryAction::PlayLarge,
                                                   [this] { JoinServer(); });
    }
}

void GUIMultiplayerLobby::JoinServer() {
    // A copy, so that the address and the session stay at hand whatever happens to the list.
    const ServerInformation server = ActiveServer();
    // A session is asked for its address again, as it may have changed since the list was built.
    const ServerConnection address = server.ExistingSession ? server.ExistingSession->GetServerConnection()
                                                            : ServerConnection{server.ServerIPText, server.ServerPort};
    Navigation().CurrentNavigationItem = nullptr;
    Main::autoPass = false;
    // A refused address leaves the lobby as it was, with the search still running. The focus given
    // up above is taken again by the next draw.
    if (!Netplay::ChooseServer(address.address, address.port)) {
        return;
    }

    // Hosts and guests of nearby games both set this; joining a remembered server clears it.
    Main::LocalModeServer = !ShowsDedicated();
    MPSessionManager& sessions = Deref(MPSessionManager::Instance);
    // A game found through a session is joined through it; for a bare address a session is begun
    // with the values that ChooseServer has accepted.
    if (server.ExistingSession) {
        sessions.CurrentSession = server.ExistingSession;
        sessions.CurrentSession->Join(PlatformUser::CurrentUser());
    } else {
        sessions.BeginJoining(Main::getIP, Netplay::ListenPort);
    }
    // The search ends once the join goes ahead, and before the client starts.
    Shutdown();
    Main::StartClientGameplay();
}

void GUIMultiplayerLobby::StartNewServer() {
    Navigation().CurrentNavigationItem = nullptr;
    // Read from the open tab; the button that leads here is drawn on the local one.
    Main::LocalModeServer = !ShowsDedicated();
    Shutdown();
    // The worlds are loaded before the selection menu is built from them.
    Main::LoadWorlds();
    Main::menuMode() = MenuModes::WorldSelect;
    Gui().GUIWorldSelectMenu->CreateIfEmpty();
}

void GUIMultiplayerLobby::Back() {
    DropFocus(_controllerInput);
    // Pairs with Startup, so the search does not run on behind the character list.
    Shutdown();
    GoTo(MenuModes::PlayerSelect, SoundID::MenuClose);
}

} // namespace sod
