#pragma once

// Full-screen pages over the running game.

namespace sod {

class Achievement;
class Sign;
class UIState;

/// Text is typed on the platform's keyboard, so the game's own is never open.
struct UIVirtualKeyboard {
    // What is being edited.
    static constexpr int kSign = 1;
    static constexpr int kChest = 2;

    struct SignDraft {
        std::string text;
        /// The sign's words at the time. Once somebody has written others, the draft must not take their place.
        std::string begunFrom;
    };
    /// The texts that were abandoned, by the sign's world and place, and by the writer's file.
    static inline std::map<std::tuple<int, int, int>, std::map<std::string, SignDraft>> _cancelCacheSign;

    static constexpr int KeyboardContext() { return -1; }
    static bool CanDisplay(int keyboardContext);
    static void CacheCanceledInput(int cacheMode);
    /// To be called when somebody begins to write on the open sign. They go on with what they had written.
    static void RestoreCanceledSign();
    /// To be called when the current user has saved their words on a sign.
    static void NoteSavedSign(const Sign& sign);
    /// To be called when the server has told of a sign's words. Should they have taken the place of what the current
    /// user had only just saved, who may not have been read yet, that becomes a draft again, and the answer is true.
    static bool KeepReplacedSign(const Sign& sign, bool isOwn);
    /// What the sign said, or what the chest was called, when the current user began to write on it.
    static std::string& WordsBegunFrom();
    /// Keeps what the current user was writing when the sign or chest was taken away.
    static void KeepLostWords(int context);
    /// For the same character's next one that has no words yet. Can be asked once.
    static std::optional<std::string> ClaimLostWords(int context);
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
