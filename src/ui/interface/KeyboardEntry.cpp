// The one entry on the platform's keyboard, which every text field shares.
#include "common/core/Utf16.h"
#include "framework/input/Keyboard.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "gui/core/GUIInstance.h"
#include "input/cursors/XNAUIInputLayer.h"
#include "input/keyboard/GUIKeyboardMappings.h"
#include "input/keyboard/KeyboardInput.h"
#include "platform/keyboard/QelKeyboard.h"
#include "ui/interface/TextInput.h"

namespace sod {

namespace {

// Null while no entry is open, which is what HasKeyboard tests.
std::shared_ptr<QelKeyboard_Base> _keyboard;

// Raises one of the two flags, which then stays up until clrInput or other code lowers it.
void EndEntry(bool accepted) {
    (accepted ? Main::inputTextEnter : Main::inputTextEscape) = true;
    Main::CloseKeyboard();
}

bool TappedOutside(Rectangle region) {
    return KeyboardInput::GetKeyDown(KeyCode::Mouse0) && XNAUIInputLayer::Instance->GetUICursor() != nullptr &&
           !region.Contains(Point(Main::mouseX(), Main::mouseY()));
}

} // namespace

bool Main::HasKeyboard() {
    return _keyboard != nullptr;
}

void Main::clrInput() {
    inputTextEscape = false;
    inputTextEnter = false;
}

void Main::OpenKeyboard(const std::string& initial, int maxCharacters, bool password, bool multiline, bool filterText) {
    _keyboard =
        QelKeyboard_Base::Create(password ? TouchScreenKeyboardType::ASCIICapable : TouchScreenKeyboardType::Default,
                                 initial, maxCharacters, "", "", password && HidePassword(), multiline, filterText);
    // GetInputText skips this frame, or the tap or key that opened the entry could also end it.
    _openedFrame = XNAEmberRunner::_frame;
}

void Main::CloseKeyboard() {
    if (_keyboard) {
        // The pointer is emptied before the keyboard is switched off, so HasKeyboard is already
        // false by then. A second call does nothing.
        std::exchange(_keyboard, nullptr)->SetActive(false);
        Keyboard::IgnoreEnterUntilClear = true;
    }
}

std::string Main::GetInputText(const std::string& oldString, Rectangle region, int maxCharacters, bool password,
                               bool retainText, bool multiline, bool filterText) {
    // The text and options given to the keyboard are those of the call that opens it; later calls
    // do not pass them on.
    if (!_keyboard) {
        OpenKeyboard(oldString, maxCharacters, password, multiline, filterText);
    }
    // An empty region also leaves the entry untouched: no text is read and nothing can end it
    // here.
    if (_openedFrame == XNAEmberRunner::_frame || region == Rectangle()) {
        return oldString;
    }
    if (TappedOutside(region)) {
        EndEntry(retainText);
        // The keyboard has not been updated in this frame, so an accepted entry keeps the text
        // that the caller passed in.
        return oldString;
    }

    _keyboard->Update();
    std::string text = _keyboard->text();
    // The limit counts UTF-16 units, and anything below 1 means no limit. The cut text is written
    // back, or the keyboard would go on with the longer one.
    if (maxCharacters >= 1 && Utf16Length(text) > maxCharacters) {
        text = Utf16Substring(text, 0, maxCharacters);
        _keyboard->SetText(text);
    }
    // Keys are tested before the keyboard's own state, so a released Return accepts even if the
    // keyboard closed in the same frame.
    if (KeyboardInput::GetKeyUp(KeyCode::Return) || KeyboardInput::GetKeyUp(KeyCode::KeypadEnter)) {
        EndEntry(true);
    } else if (KeyboardInput::GetKeyUp(KeyCode::Escape)) {
        GUIInstance::Active->GUIKeyboardMappings->DisableEscapeKeyUsage();
        EndEntry(false);
    } else if (!_keyboard->active()) {
        EndEntry(!_keyboard->wasCanceled());
    }
    // The text is returned after a cancel too, so the caller must check inputTextEscape before
    // keeping it.
    return text;
}

} // namespace sod
