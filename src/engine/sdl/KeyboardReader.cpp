#include "engine/sdl/KeyboardReader.h"

#include "engine/input/KeyLabels.h"

namespace sod::engine {
namespace {

constexpr std::pair<SDL_Scancode, KeyCode> kKeyPositions[] = {
#define SOD_KEY(name, code, position) {SDL_SCANCODE_##position, KeyCode::name},
#include "engine/input/KeyCodes.inc"
#undef SOD_KEY
};

bool isShortcut = false;

} // namespace

void KeyboardReader::ReadLabels() {
    std::vector<KeyLabels::Label> labels;
    for (const auto& [position, place] : kKeyPositions) {
        const SDL_Keycode typed = SDL_GetKeyFromScancode(position);
        // Keys that type nothing by themselves, such as accents waiting for their letter, have no character.
        const bool isVisible = typed > SDLK_SPACE && typed != SDLK_DELETE && (typed & SDLK_SCANCODE_MASK) == 0;
        labels.push_back({place, isVisible ? static_cast<char32_t>(typed) : 0});
    }
    KeyLabels::Set(labels);
}

KeyCode KeyboardReader::KeyOf(const SDL_KeyboardEvent& event) {
    // The right Alt key types further letters, and counts as both Ctrl and Alt on some systems.
    isShortcut = (event.keysym.mod & KMOD_CTRL) != 0 && (event.keysym.mod & (KMOD_ALT | KMOD_MODE)) == 0;
    const auto* found =
        std::ranges::find(kKeyPositions, event.keysym.scancode, &std::pair<SDL_Scancode, KeyCode>::first);
    return found != std::end(kKeyPositions) ? KeyLabels::KeyAt(found->second) : KeyCode::None;
}

bool KeyboardReader::IsTyping() {
    return !isShortcut;
}

bool KeyboardReader::Repeats(KeyCode key) {
    using enum KeyCode;
    constexpr KeyCode kRepeating[] = {Backspace, Delete, LeftArrow, RightArrow};
    return std::ranges::find(kRepeating, key) != std::end(kRepeating);
}

} // namespace sod::engine
