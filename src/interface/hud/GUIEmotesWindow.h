#pragma once

namespace sod {

class ContentManager;

class GUIEmotesWindow {
public:
    bool IsOver(Vector2 position);
    void SetDisplayingEmotes(bool displaying);

    static void LoadContent(ContentManager& content);
    bool DisplayingEmotes() const;

    void Draw();
};

} // namespace sod
