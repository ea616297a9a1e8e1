#pragma once

// The yes-or-no prompts of the front end.

#include "interface/menus/EarlyPressGuard.h"
#include "interface/navigation/GUIControllerModalResponse.h"

namespace sod {

struct Panel_Layout;
struct StringButton_Layout;
struct TransactionButton_Layout;

class GUIConfirmation {
protected:
    enum class Answer { None, Yes, No };

    void DrawQuestion(const Panel_Layout& backing, const Panel_Layout& divider, const StringButton_Layout& prompt,
                      std::string_view question);
    Answer DrawAnswers(const TransactionButton_Layout& yes, std::string_view yesKey,
                       const TransactionButton_Layout& no);
    /// Asks about the save of that name.
    template <class Layout>
    Answer AskToDelete(const Layout& layout, const std::string& name);
    template <class Layout>
    Answer Ask(const Layout& layout, std::string_view question, std::string_view yesKey);

private:
    EarlyPressGuard _earlyPresses;
    float _promptScale = 1;
    float _yesScale = 1;
    float _noScale = 1;
    GUIControllerModalResponse _controller;
};

class GUIQuitConfirm : GUIConfirmation {
public:
    void Open();
    void Draw();
    void Back();
};

/// About the character at `Main::selectedPlayer`.
class GUIDeletePlayer : GUIConfirmation {
public:
    void Draw();
    void Delete();
    void Back();
};

/// About the world at `Main::selectedWorld`.
class GUIDeleteWorld : GUIConfirmation {
public:
    void Draw();
    void Delete();
    void Back();
};

/// About the remembered server that is selected in the lobby.
class GUIDeleteDedicatedServer : GUIConfirmation {
public:
    void Draw();
    void Delete();
    void Back();
};

class GUIResetSettings : GUIConfirmation {
public:
    void Draw();
};

} // namespace sod
