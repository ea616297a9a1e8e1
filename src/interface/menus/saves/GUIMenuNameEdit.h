#pragma once

/// Renames a save in place on its card. The list that opened it draws the text and decides what becomes of it.

namespace sod {

class GUIMenuNameEdit {
public:
    bool Enabled() const { return _enabled; }
    /// Closing it also puts the keyboard away.
    void SetEnabled(bool enabled);
    const std::string& Name() const { return _editedName; }

    void Enable(std::string name);
    /// Once a frame while it is open; gives the text with its caret. `Main::inputTextEnter` and
    /// `Main::inputTextEscape` tell how the edit ended.
    std::string GetInputText(Rectangle area, int maxCharacters);

private:
    std::string _editedName;
    bool _enabled = false;
};

} // namespace sod
