#pragma once

namespace sod {

class ContentManager;

class GUIWorldSelectMenu {
public:
    static void LoadContent(ContentManager& content);
    void SortWorlds();
    void CreateNewWorld();

    void Draw();
};

} // namespace sod
