/*
 * Declares a drawable menu with content loading that needs no instance.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIWorldCreateMenu {
public:
    static void LoadContent(ContentManager& content);

    void Draw();
};

} // namespace sod
