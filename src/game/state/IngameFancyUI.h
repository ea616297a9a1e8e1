#pragma once

// Full-screen pages over the running game.

namespace sod {

class Achievement;
class UIState;

/// Text is typed on the platform's keyboard, so the game's own is never open.
struct UIVirtualKeyboard {
    // What is being edited.
    static constexpr int kSign = 1;
    static constexpr int kChest = 2;

    /// The sign text that was last abandoned.
    static inline std::string _cancelCacheSign;

    static constexpr int KeyboardContext() { return -1; }
    static bool CanDisplay(int keyboardContext);
    static void CacheCanceledInput(int cacheMode);
};

namespace IngameFancyUI {

void OpenAchievements();
void OpenAchievementsAndGoto(Achievement* achievement);
void OpenUIState(std::shared_ptr<UIState> uiState);
/// Starts editing the open sign or the open chest's name.
void OpenVirtualKeyboard(int keyboardContext);
/// Gives the inventory back.
void Close();
void ClearChat();

void CoverNextFrame();
/// True once after a page was opened.
bool CanCover();
bool CanShowVirtualKeyboard(int context);

/// Draws what stays visible around a page.
void Draw();
void MouseOver();

} // namespace IngameFancyUI
} // namespace sod
