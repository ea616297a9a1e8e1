/*
 * Declares a world list menu that can sort, highlight a given world and start a new one.
 */
#pragma once

namespace sod {

class ContentManager;
class WorldFileData;

class GUIWorldSelectMenu {
public:
    void SelectAndHighlight(const WorldFileData& world);
    static void LoadContent(ContentManager& content);
    void SortWorlds();
    void CreateNewWorld();

    void Draw();
};

} // namespace sod
