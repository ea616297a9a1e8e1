#pragma once

// The fields of the screens that create a character and a world.

#include "interface/menus/MenuControls.h"

namespace sod {

namespace Menus {

/// A button that shows a line of text after its title, and in which that line is typed.
struct TextField {
    enum class Outcome { Typing, Confirmed, Cancelled };

    /// Shows `value`, or the grey placeholder for none; while `editing`, it stands empty over the greyed screen.
    /// True when clicked.
    bool DrawButton(const std::string& value, const char* placeholderKey, bool editing, float& scale) const;
    /// One frame of typing into `text`; a limit below 1 is none. A press elsewhere confirms it, and so does letting go
    /// of the pointer, unless the field itself was `clicked`.
    Outcome Edit(std::string& text, bool clicked, int maxCharacters, int blinkPeriod = 20) const;
    void DrawTitle() const;
    /// Names the gamepad's button that opens the field under its cursor.
    void AddHintWhenOver() const;
    /// The width that the title leaves for the text.
    float Room() const;

    TransactionButton_Layout& button;
    const String_Layout& title;
    String_Layout& edit;
    const Panel_Layout& greyout;
    const char* titleKey;
    /// Shown as stars if the user wants passwords hidden.
    bool isPassword = false;

private:
    bool IsHidden() const;
    float TitleWidth() const;
};

/// A button that shows the current one of a few options, and opens a list of them with that one over itself.
struct ChoiceField {
    struct Option {
        TransactionButton_Layout* layout;
        int value;
        const char* labelKey;
        const char* descriptionKey;
        bool disabled = false;
    };

    /// The place of the option with that value; the first for any other.
    int IndexOf(int value) const;
    /// The distance between two options, and how far the list is moved to bring that value over the button.
    float Spacing() const { return options[1].layout->Location.Y - options[0].layout->Location.Y; }
    float Shift(int value) const { return Spacing() * ToFloat(IndexOf(value)); }

    /// True when clicked.
    bool DrawButton(int value, bool open, bool disabled, bool disablePressedState, float& scale) const;
    /// The first `wrap` options are moved to the end. Returns the one that was clicked, or null.
    const Option* DrawOptions(int value, float padding, int wrap, float& scale) const;

    TransactionButton_Layout& button;
    const String_Layout& title;
    const char* titleKey;
    const Panel_Layout& greyout;
    Panel_Layout& backing;
    List<Option> options;
};

/// For the screens that only ask for a line of text: one frame of typing it, which the gamepad can cancel too. A limit
/// below 1 is none.
std::string ReadPrompt(const String_Layout& layout, const std::string& text, int maxCharacters = 0,
                       bool password = false);
/// The question, and the line typed so far with its caret.
void DrawPrompt(const String_Layout& title, std::string_view question, const String_Layout& line,
                std::string_view text);

} // namespace Menus

} // namespace sod
