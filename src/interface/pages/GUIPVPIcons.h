#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

class Player;

/// The page of the players here. It has the player choose a team and whether to fight others, and shows one of them
/// more closely.
class GUIPVPIcons {
public:
    static constexpr int kTeams = 6;

    void Draw();
    void DrawTeamGrid();
    void DrawSelectedPlayer();
    void LoadPageRegion();
    bool IsOver(Vector2 position);
    bool Collapsed() const;
    bool HasFocus() const;
    void OnPlayerDisconected(int playerIndex);

    int ConnectedPlayerCount = 0;
    float scrollOffset = 0;
    /// The list of teams is open; it shows only while the page has the focus.
    bool TeamGridActive = false;
    bool ShowTeamGrid = false;
    bool DrawSelectedPlayerOverlay = false;

private:
    void RefreshPlayerList();
    void EnsureInterceptor();

    void DrawHostilityButton();
    void ToggleHostility();
    void DrawTeamButton();
    void DrawPlayerList();
    void PlayerOver(int cell);
    void PlayerDraw(int cell, Vector2 position, float scale);
    void DrawPlayerCell(Player& player, Vector2 position, float scale) const;

    Rectangle GetRegion() const;
    void TeamOver(int team);
    void TeamDraw(int team, Vector2 position, float scale) const;
    void JoinTeam(int team);

    Player& OverlayPlayer() const;
    void DrawPortrait(Player& player) const;
    void DrawVitals(const Player& player, bool known) const;
    void DrawOverlayButtons(Player& player, bool sameTeam);
    void ShowOnMap(const Player& player);

    /// Their slots.
    Array<int, 255> ConnectedPlayers{};
    int SelectedPlayer = 0;
    /// A place in the list; -1 for none.
    int HoverPlayer = 0;
    int HoverTeam = -1;
    float scrollMomentum = 0;
    int scrollDragging = 0;
    Vector2 dragOffset;
    std::string playerString;
    bool _playerOver = false;
    int _lastPlayerOver = -1;
    GUIInputRegionManager::Interceptor pickingInterceptor;
    float PVPEnabledScale = 1;
    float SelectedplayerScale = 1;
};

} // namespace sod
