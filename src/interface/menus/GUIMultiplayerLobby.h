#pragma once

namespace sod {

class ContentManager;

class GUIMultiplayerLobby {
public:
    static void LoadContent(ContentManager& content);
    void Start();

    void Draw();
};

} // namespace sod
