/*
 * Shows or hides the emotes window and reports its state; content is loaded by a static call that
 * needs no window.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIEmotesWindow {
public:
    void SetDisplayingEmotes(bool displaying);

    static void LoadContent(ContentManager& content);
    bool DisplayingEmotes() const;
};

} // namespace sod
