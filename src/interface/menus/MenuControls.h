#pragma once

// What the screens of the front end and the settings have in common.

#include "content/ids/SoundID.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Menu.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/navigation/GUIControllerItem.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUIStringButton.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

namespace Menus {

using InputState = GUITransactionButton::InputState;

inline GUIInstance& Gui() {
    return Deref(GUIInstance::Active);
}

inline GUIControllerNavigationController& Navigation() {
    return *Gui().GUIControllerNavigationController;
}

inline ControllerActionButton* UIAction(LinkedControlType control) {
    return Navigation().UIAction[static_cast<int>(control)];
}

/// The gamepad is in charge of the interface.
bool PadActive();
/// Gives the item the focus and activates it, unless it has the focus already. True if it had not.
bool TakeFocus(GUIControllerItem& item);
void DropFocus(const GUIControllerItem& item);

/// False for the press that cancelled a text entry.
bool EscapeReleased();
bool EscapePressed();
bool PadBackReleased();
bool PointerPressed();
bool PointerReleased();
Point Pointer();
float FrameSeconds();

/// Plays the sound and goes to that screen.
void GoTo(int menuMode, int sound);

/// What is drawn from here on lies over everything before it, in the order of the calls.
void RestartBatch();
/// The same, for drawings that switch shaders as they go.
void RestartBatchImmediate();

// Each is true when it was clicked.
bool DrawButton(const TransactionButton_Layout& layout, std::string_view label, float& scale, bool disabled = false,
                bool hasControllerFocus = false);
/// A button that a gamepad also works through `action`, which may be null.
bool DrawActionButton(ControllerActionButton* action, TransactionButton_Layout& layout, std::string_view label,
                      float& scale, bool disabled = false);

/// Lists an action in the controls banner.
void AddHint(ControllerActionButton* action, std::string_view key);
void AddSelectHint();
/// What `PadBackReleased` does, for an open list.
void AddBackHint();
void DrawSpinner(const Button_Layout& layout);
void DrawGameTips(const String_Layout& layout, float maxHeight = 0);
/// Keeps touches anywhere, the notch included, from reaching the world.
void ClaimWholeScreen();

/// One frame of typing a single line. A tap outside `region` cancels it, or confirms it with `retainText`. A limit
/// below 1 is none.
std::string ReadLine(const std::string& text, Rectangle region, int maxCharacters, bool password = false,
                     bool retainText = false);
/// As many stars as the text has letters.
std::string Stars(std::string_view text);
/// Advances the caret's blink, which flips every `period` frames, and gives "|" or " ".
const char* BlinkCaret(int period = 20);
std::string Trimmed(std::string_view text);

/// In the layout's font, unscaled.
float TextWidth(const String_Layout& layout, std::string_view text);
// Text wider than `room` loses one end to "...".
std::string ShortenEnd(const String_Layout& layout, std::string text, float room);
std::string ShortenStart(const String_Layout& layout, std::string text, float room);
/// The value of a pull-down button, cut so that it keeps clear of the button's title.
std::string ShortenValue(const TransactionButton_Layout& button, std::string value, const String_Layout& titleLayout,
                         std::string_view title);

/// Keeps the pointer from everything but an open list or text field, which suspends it while drawing itself.
class InputBlocker {
public:
    void Register(GUIInputRegionExclusive::IsOverHandler isOver);
    void Unregister();
    /// Gives whether it was active. Does nothing unless it is registered.
    bool SetActive(bool active);
    bool Exists() const { return _region != nullptr; }

private:
    GUIInputRegionManager::Interceptor _region;
};

} // namespace Menus

} // namespace sod
