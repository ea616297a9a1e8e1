/*
 * Declares a drawable menu whose content can be loaded without an instance.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIPlayerCreateMenu {
public:
    static void LoadContent(ContentManager& content);

    void Draw();
};

} // namespace sod
