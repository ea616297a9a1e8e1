#pragma once

namespace sod {

class ContentManager;

class GUIMultiplayerLobby {
public:
    static void LoadContent(ContentManager& content);
    void Start();

    void Draw();
    void Shutdown();
    /// Goes on to the choice of a world to host.
    void StartNewServer();
};

} // namespace sod
