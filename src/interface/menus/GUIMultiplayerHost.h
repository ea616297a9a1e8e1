/*
 * Declares the page that sets the player limit and the password and then starts hosting. Draw runs
 * the page and calls the private steps, which share the drag, edit and focus state held here.
 */
#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/menus/MultiplayerNavigators.h"
#include "interface/widgets/GUISlider.h"

namespace sod {

/// The last choices before a world is opened to others.
class GUIMultiplayerHost {
public:
    static constexpr int MinLocalMPPlayers = 2;
    static constexpr int MaxLocalMPPlayers = 8;

    void Draw();
    void HostServer();
    void Back();

private:
    void DrawMaxPlayers();
    void DrawMainButtons();
    void DrawPassword();
    void EnterServerPassword();
    void CloseServerPasswordEdit();

    float joinButtonScale = 1;
    float backButtonScale = 1;
    float passwordScale = 1;
    float maxPlayersTitleScale = 1;
    float TitleScale = 1;
    /// The slider's place, from 0 to 1.
    float maxPlayerScale = 1;
    GUISlider::DragState dragState;
    // What is being typed; it reaches Netplay::ServerPassword when confirmed.
    std::string _password;
    bool editingServerPassword = false;
    // Registered while the password is being edited, and must be unregistered when the edit ends.
    Menus::InputBlocker _optionsBlocker;
    GUIControllerMultiplayerHost _controllerInput;
};

} // namespace sod
