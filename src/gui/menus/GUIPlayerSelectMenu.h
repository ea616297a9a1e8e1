/*
 * Declares a sortable player menu whose selection index starts at -1.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIPlayerSelectMenu {
public:
    static void LoadContent(ContentManager& content);
    void SortPlayers();
    int SelectedItem = -1;

    void Draw();
};

} // namespace sod
