#include "interface/overlays/TextInput.h"

#include "base/core/Utf16.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "engine/input/KeyCode.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/input/Keyboard.h"
#include "framework/input/Mouse.h"
#include "framework/platform/keyboard/QelKeyboard.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/SignPool.h"
#include "game/player/actions/TileUse.h"
#include "game/state/FrameState.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

std::unique_ptr<QelKeyboard_Base> _keyboard;
/// The index of the user whose entry it is. All who share the screen share the keyboard too.
int _writer = 0;
int _lastReadFrame = 0;

int CurrentUser() {
    return LocalUser::Active != nullptr ? LocalUser::Active->UserIndex : 0;
}

void PutKeyboardAway() {
    if (_keyboard->active()) {
        _keyboard->SetActive(false);
    }
    _keyboard.reset();
    Main::KeyboardIsActive = false;
    Keyboard::IgnoreEnterUntilClear = true;
}

void EndEntry(bool accepted) {
    Main::inputTextEnter = accepted;
    Main::inputTextEscape = !accepted;
    Main::CloseKeyboard();
}

/// Signs and chests are written on between two drawings, when `Main::mouseX` is the world's pointer.
bool TappedOutside(Rectangle region) {
    if (!KeyboardInput::GetKeyDown(KeyCode::Mouse0) || QelKeyboard_Touch::HasJustGainedFocus() ||
        XNAUIInputLayer::Instance->GetUICursor() == nullptr) {
        return false;
    }
    Mouse::UpdateUICursorPoint();
    const Vector2 pointer = Mouse::GetUICursorPosition();
    return !region.Contains(ToInt(pointer.X), ToInt(pointer.Y)) && !ScreenKeys::Cover(pointer);
}

bool VirtualKeyboardEdits(int context) {
    return IngameFancyUI::CanShowVirtualKeyboard(context) && UIVirtualKeyboard::KeyboardContext() == context;
}

} // namespace

void Main::OpenKeyboard(const std::string& initial, int maxCharacters, bool password, bool multiline, bool filterText) {
    _keyboard.reset();
    _keyboard = QelKeyboard_Base::Create(
        password ? TouchScreenKeyboardType::ASCIICapable : TouchScreenKeyboardType::Default, initial, maxCharacters, {},
        {}, password && Main::HidePassword(), multiline, filterText);
    _writer = CurrentUser();
    // A guest has a gamepad, which works the keys that the game draws.
    engine::ScreenKeyboard::leavesRealKeys = _writer != 0 && !engine::ScreenKeyboard::deviceShowsOwn;
    Main::_openedFrame = XNAEmberRunner::_frame;
    Main::KeyboardIsActive = true;
}

void Main::CloseKeyboard() {
    if (IsWriting()) {
        PutKeyboardAway();
    }
}

bool Main::HasKeyboard() {
    // Whoever was writing may have died or been carried off, and no key does anything else until their entry ends.
    constexpr int kPatience = 30;
    if (!Main::hasFocus) {
        // Nothing is read in the background.
        _lastReadFrame = XNAEmberRunner::_frame;
    }
    if (_keyboard && XNAEmberRunner::_frame - _lastReadFrame > kPatience) {
        PutKeyboardAway();
    }
    return KeyboardIsActive;
}

bool Main::AreKeysForWriting() {
    return HasKeyboard() && !engine::ScreenKeyboard::leavesRealKeys;
}

bool Main::IsWriting() {
    return HasKeyboard() && _writer == CurrentUser();
}

void Main::clrInput() {
    Main::inputTextEnter = false;
    Main::inputTextEscape = false;
}

std::string Main::GetInputText(const std::string& oldString, Rectangle region, int maxCharacters, bool password,
                               bool retainText, bool multiline, bool filterText) {
    // How another user's entry ended, or was refused, says nothing of this one.
    clrInput();
    if (HasKeyboard() && !IsWriting()) {
        // In the world a field that waits would keep its player from moving, for as long as the other one writes.
        inputTextEscape = !Main::gameMenu();
        return oldString;
    }
    if (!_keyboard) {
        OpenKeyboard(oldString, maxCharacters, password, multiline, filterText);
    }
    _lastReadFrame = XNAEmberRunner::_frame;
    if (Main::_openedFrame == XNAEmberRunner::_frame || region.IsEmpty()) {
        return oldString;
    }

    _keyboard->Update();
    const bool active = _keyboard->active();
    std::string text = _keyboard->text();
    while (maxCharacters > 0 && Utf16Length(text) > maxCharacters) {
        engine::EraseLastCharacter(text);
    }
    if (text != _keyboard->text()) {
        _keyboard->SetText(text);
    }
    // The last letters may have come in the same slow frame as the click.
    if (TappedOutside(region)) {
        EndEntry(retainText);
        return text;
    }

    const auto released = [](KeyCode key) { return AreKeysForWriting() && KeyboardInput::GetKeyUp(key); };
    if (released(KeyCode::Return) || released(KeyCode::KeypadEnter)) {
        EndEntry(true);
    } else if (released(KeyCode::Escape)) {
        GUIInstance::Active->GUIKeyboardMappings->DisableEscapeKeyUsage();
        EndEntry(false);
    } else if (!active) {
        EndEntry(!_keyboard->wasCanceled());
    }
    return text;
}

std::string Main::WithCaret(const std::string& text, std::string_view mark,
                            const std::function<std::string(const std::string&)>& shorten) {
    const int after = IsWriting() ? _keyboard->charactersAfterCaret() : 0;
    if (after == 0) {
        return (shorten ? shorten(text) : std::string(text)).append(mark);
    }
    // Within a text the mark stays, for the letters behind it would move with each blink.
    constexpr std::string_view kSteadyMark = "|";
    if (!shorten) {
        return std::string(text).insert(engine::OffsetFromEnd(text, after), kSteadyMark);
    }
    // Leaves out as little of the end as brings the caret into view, in front of which dots may stand.
    constexpr std::size_t kDots = 3;
    std::string shown;
    const auto showsCaretWithout = [&](int leftOut) {
        const std::string start = text.substr(0, engine::OffsetFromEnd(text, leftOut));
        shown = shorten(start);
        return shown == start || engine::OffsetFromEnd(shown, after - leftOut) > kDots;
    };
    int leftOut = 0;
    if (!showsCaretWithout(0)) {
        int tooFew = 0;
        leftOut = after;
        while (leftOut - tooFew > 1) {
            const int middle = (leftOut + tooFew) / 2;
            (showsCaretWithout(middle) ? leftOut : tooFew) = middle;
        }
        showsCaretWithout(leftOut);
    }
    return shown.insert(engine::OffsetFromEnd(shown, after - leftOut), kSteadyMark);
}

void Main::ClosePlayerChat() {
    Main::drawingPlayerChat = false;
    PlayerInput::WritingText = false;
    Main::LocalPlayer().releaseHook = false;
    Main::LocalPlayer().releaseThrow = false;
}

void Main::InputTextSign() {
    if (VirtualKeyboardEdits(UIVirtualKeyboard::kSign)) {
        return;
    }

    PlayerInput::WritingText = true;
    Main::npcChatText() = GetInputText(Main::npcChatText(), GUIInstance::Active->GUINPCDialogue->GetRegion(), -1, false,
                                       false, true, true);
    if (Main::inputTextEnter) {
        SubmitSignText();
    } else if (Main::inputTextEscape) {
        InputTextSignCancel();
    }
}

void Main::SubmitSignText() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    Main::editSign() = false;
    StoreSignText(Main::LocalPlayer());
}

void Main::InputTextSignCancel() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    Main::editSign() = false;
    Main::blockKey() = "Escape";
    UIVirtualKeyboard::CacheCanceledInput(UIVirtualKeyboard::kSign);
    if (const int index = Main::LocalPlayer().sign; index >= 0 && Main::sign[index]) {
        Main::npcChatText() = Main::sign[index]->text;
    }
}

void Main::InputTextChest() {
    if (VirtualKeyboardEdits(UIVirtualKeyboard::kChest)) {
        return;
    }

    std::string& name = Main::npcChatText();
    // An empty name has no width, and an empty region would never be read.
    name = GetInputText(name, GUIString::GetRegion(Chest_Layout::Instance().Title, name.empty() ? " " : name),
                        Chest::MaxNameLength, false, true, false, true);
    if (Main::inputTextEnter) {
        ChestUI::RenameChestSubmit(Main::LocalPlayer());
    } else if (Main::inputTextEscape) {
        ChestUI::RenameChestCancel();
    }
}

} // namespace sod
