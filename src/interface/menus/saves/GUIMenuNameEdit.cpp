/*
 * Holds the name being edited and passes it through the line reader once a frame while its owner
 * keeps it enabled.
 */
#include "interface/menus/saves/GUIMenuNameEdit.h"

#include "content/ids/SoundKinds.h"
#include "interface/menus/MenuControls.h"
#include "interface/overlays/TextInput.h"

namespace sod {

void GUIMenuNameEdit::SetEnabled(bool enabled) {
    if (!enabled) {
        Main::CloseKeyboard();
    }
    _enabled = enabled;
}

void GUIMenuNameEdit::Enable(std::string name) {
    _enabled = true;
    _editedName = std::move(name);
    SoundEngine::PlaySound(SoundID::MenuTick);
    Main::clrInput();
}

std::string GUIMenuNameEdit::GetInputText(Rectangle area, int maxCharacters) {
    _editedName = Menus::ReadLine(_editedName, area, maxCharacters);
    // The caret goes only into the returned text, so `Name()` gives the name without it.
    return Main::WithCaret(_editedName, Menus::BlinkCaret());
}

} // namespace sod
