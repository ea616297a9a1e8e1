/*
 * Forwards key queries to the engine, holding no key state here, so answers do not depend on
 * Update().
 */
#include "input/keyboard/KeyboardInput.h"

#include "engine/input/Input.h"

namespace sod {

void KeyboardInput::Update() {
    Pending();
}

bool KeyboardInput::GetKey(KeyCode key) {
    Pending();
    return engine::Input::GetKey(key);
}

bool KeyboardInput::GetKeyDown(KeyCode key) {
    Pending();
    return engine::Input::GetKeyDown(key);
}

} // namespace sod
