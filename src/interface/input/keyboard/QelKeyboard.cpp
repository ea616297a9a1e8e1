/*
 * Offers text entry through one interface with two implementations: one wraps the engine's
 * on-screen keyboard, the other collects characters typed on a physical one. Create chooses
 * between them by platform. The wrapping version reads its state from the engine keyboard's
 * status, while the typing version keeps its own text and moves on only when Update is called. Its
 * active state is the engine's global composition flag, so every instance shares it.
 */
#include "framework/platform/keyboard/QelKeyboard.h"

#include "engine/input/Input.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"

namespace sod {
namespace {

using QelPlatform::IsCurrentPlatform;
using Status = engine::ScreenKeyboard::Status;

// What the platforms' on-screen keyboards cannot do, and what only some can.
constexpr QelPlatformType kWithoutPasswords = QelPlatformType::Console;
constexpr QelPlatformType kWithSeveralLines = QelPlatformType::Stadia | QelPlatformType::PS4 | QelPlatformType::Switch;

} // namespace

std::unique_ptr<QelKeyboard_Base> QelKeyboard_Base::Create(TouchScreenKeyboardType type, std::string text, int maxChars,
                                                           std::string_view, std::string_view, bool password,
                                                           bool multiline, bool) {
    // The editor counts as a desktop whatever platform is current, so typing works there too. This
    // version takes only the starting text; the limit and the flags go to the touch version alone.
    if (engine::Application::isEditor || IsCurrentPlatform(QelPlatformType::PC)) {
        return std::make_unique<QelKeyboard_IME>(std::move(text));
    }
    return std::make_unique<QelKeyboard_Touch>(type, std::move(text), maxChars,
                                               password && !IsCurrentPlatform(kWithoutPasswords),
                                               multiline && IsCurrentPlatform(kWithSeveralLines));
}

bool QelKeyboard_Base::isSupported() {
    return engine::Application::isEditor || IsCurrentPlatform(QelPlatformType::PS4 | QelPlatformType::XBOXONE) ||
           engine::ScreenKeyboard::IsSupported();
}

QelKeyboard_Touch::QelKeyboard_Touch(TouchScreenKeyboardType type, std::string text, int maxChars, bool password,
                                     bool multiline)
    : _keyboard(std::move(text),
                {.type = type, .multiline = multiline, .secure = password, .characterLimit = Max(maxChars, 0)}) {}

// Gaining focus at frame 100 sets the mark to 110, so HasJustGainedFocus holds for frames 100 to
// 109.
void QelKeyboard_Touch::AppFocusGained() {
    constexpr int kFramesForClick = 10;
    firstFrameAtEase = XNAEmberRunner::_frame + kFramesForClick;
}

bool QelKeyboard_Touch::HasJustGainedFocus() {
    return XNAEmberRunner::_frame < firstFrameAtEase;
}

bool QelKeyboard_Touch::active() const {
    return _keyboard.status() == Status::Visible;
}

void QelKeyboard_Touch::SetActive(bool) {
    _keyboard.Hide(Status::Done);
}

bool QelKeyboard_Touch::wasCanceled() {
    _keyboard.Hide(Status::LostFocus);
    return !done();
}

bool QelKeyboard_Touch::done() const {
    return _keyboard.status() == Status::Done;
}

QelKeyboard_IME::QelKeyboard_IME(std::string text) : _text(std::move(text)) {
    SetActive(true);
}

bool QelKeyboard_IME::active() const {
    return engine::Input::imeComposition;
}

void QelKeyboard_IME::SetActive(bool active) {
    engine::Input::imeComposition = active;
}

// Finishing comes before typing: on the update that sees Enter or Escape, nothing more is
// appended. Both end the composition, but only Escape marks the entry as cancelled.
void QelKeyboard_IME::Update() {
    // Only the first user sees the keyboard, but anyone may be asked for text.
    const ScopedValue asFirstUser(Deref(LocalUser::Active).UserIndex, 0);
    if (KeyboardInput::GetKeyDown(KeyCode::KeypadEnter) || KeyboardInput::GetKeyDown(KeyCode::Return)) {
        SetActive(false);
    } else if (KeyboardInput::GetKeyDown(KeyCode::Escape)) {
        SetActive(false);
        _wasCanceled = true;
        GUIInstance::Active->GUIKeyboardMappings->DisableEscapeKeyUsage();
    } else if (_typing.IsDue()) {
        Append(engine::Input::TypedText());
        // There is no caret, so Delete is treated as a backspace and also takes from the end.
        if (KeyboardInput::GetKeyDown(KeyCode::Delete)) {
            Append("\b");
        }
    }
}

// Bytes are handled in order, so "ab\bc" added to an empty text leaves "ac". Other control
// characters, such as a line feed, are dropped. The cast keeps the bytes of multi-byte characters:
// where char is signed they are negative and would fail the comparison with a space.
void QelKeyboard_IME::Append(std::string_view input) {
    for (const char byte : input) {
        if (byte == '\b') {
            engine::EraseLastCharacter(_text);
        } else if (static_cast<unsigned char>(byte) >= ' ') {
            _text += byte;
        }
    }
}

} // namespace sod
