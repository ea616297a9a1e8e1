/*
 * Declares a settings menu whose visibility goes through a getter and a setter.
 */
#pragma once

namespace sod {

class ContentManager;

class GUISettings {
public:
    bool Visible() const;

    static void LoadContent(ContentManager& content);
    void Draw();

    void SetVisible(bool visible);
};

} // namespace sod
