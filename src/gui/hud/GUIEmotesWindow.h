#pragma once

namespace sod {

class ContentManager;

class GUIEmotesWindow {
public:
    void SetDisplayingEmotes(bool displaying);

    static void LoadContent(ContentManager& content);
};

} // namespace sod
