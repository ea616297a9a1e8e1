#pragma once

#include "content/ids/GameStateIDs.h"
#include "interface/menus/MultiplayerNavigators.h"

namespace sod {

class MPSession;

/// The list of games to join: those nearby, and the servers that were joined last.
class GUIMultiplayerLobby final : public GUISaveList {
public:
    enum class ItemSelection { Local, Dedicated };

    struct ServerInformation {
        std::string WorldSize() const;

        /// Its place in the list that it comes from.
        int RealID = -1;
        std::string WorldName;
        int CurrentPlayers = 0;
        int MaxPlayers = 0;
        /// In tiles.
        int WorldWidth = 0;
        bool HasCorruption = false;
        int GameMode = GameModeID::Normal;
        bool IsHardMode = false;
        std::string ServerIPText;
        int ServerPort = 0;
        std::string HostName;
        bool Active = true;
        bool Favorite = false;
        std::shared_ptr<MPSession> ExistingSession;
    };

    /// Shows the games nearby, and looks for them from now on.
    void Startup();
    /// Shows the servers that were joined last.
    void StartupDedicated();
    void Shutdown();
    void Draw();
    void Back();
    /// Goes on to the choice of a world to host.
    void StartNewServer();
    /// The selected entry; an empty one if there is none.
    ServerInformation ActiveServer() const;

    Geometry Cards() const override;
    int Count() const override { return _serverList.Count(); }

    ItemSelection CurrentSelection = ItemSelection::Local;
    /// The menu mode that the last draw led to.
    int previousMenu = 0;

private:
    void DrawCard(int index, Rectangle region) override;
    void DrawTabs();
    void DrawNewGameButton();
    void DrawSelectionButtons();
    void HandleTouch(int index, Rectangle region);
    void Open(ItemSelection tab);
    void RefreshServers();
    void RefreshLocalServers();
    void RefreshDedicatedServers();
    void JoinServerCheck();
    void JoinServer();
    bool ShowsDedicated() const { return CurrentSelection == ItemSelection::Dedicated; }

    List<ServerInformation> _serverList;
    float localScale = 1;
    float dedicatedScale = 1;
    float joinButtonScale = 1;
    float backButtonScale = 1;
    float NewScale = 1;
    float TitleScale = 1;
    float DeleteScale = 1;
    float FavoriteScale = 1;
    GUIControllerMultiplayerLobby _controllerInput{
        {[this] { return Cards(); }, [this] { return Count(); }, SelectedItem, ScrollOffset},
        [this] { return ShowsDedicated(); }};
};

} // namespace sod
