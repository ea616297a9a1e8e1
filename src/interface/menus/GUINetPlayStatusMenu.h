#pragma once

// The screens around a connection: how it goes, the password that it needs, and the wait for a host.

#include "framework/threading/ThreadManager.h"

namespace sod {

/// How the joining goes, or why it has ended.
class GUINetPlayStatusMenu {
public:
    void Draw();
    /// Gives the connection up. The menus go on once a game that was hosted here has ended.
    void Quit();

private:
    void QuitCallBack(LocalUser& user);

    float scale0 = 1;
    float scale1 = 1;
    float scale2 = 1;
    ManagedThreadPtr _quitting;
};

class GUIMultiplayerServerRequestedPassword {
public:
    void Draw();

    /// The field is to be typed into.
    bool editingServerPassword = false;

private:
    std::string editGetIP;
};

/// Until the host of the session that the user was invited to opens the game.
class GUIMultiplayerWaitingHost {
public:
    void Draw();

private:
    void JoinServer();

    float scale0 = 1;
    float scale1 = 1;
};

} // namespace sod
