#include "ui/interface/TextInput.h"

#include "engine/input/ScreenKeyboard.h"

namespace sod {

bool Main::HasKeyboard() {
    Pending();
    return engine::ScreenKeyboard::Visible() != nullptr;
}

void Main::clrInput() {
    Pending();
}

void Main::CloseKeyboard() {
    Pending();
}

void Main::InputTextSign() {
    Pending();
}

void Main::InputTextChest() {
    Pending();
}

} // namespace sod
