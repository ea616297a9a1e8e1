/*
 * Declares the page for joining by address. Draw runs it, and the optional field under edit
 * decides which controls answer and which box is drawn on top.
 */
#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/menus/MultiplayerNavigators.h"

namespace sod {

/// Joins a server by its address.
class GUIMultiplayerJoin {
public:
    static constexpr int defaultPort = 7777;

    /// The default for anything but a port's number.
    static int ParsePort(const std::string& text);

    void Draw();
    void Back();

private:
    // The values also index _fieldScales, so they must stay 0 and 1.
    enum Field { ServerIP, ServerPort };

    bool IsTyping() const { return _editing.has_value(); }
    void DrawMainButtons();
    void DrawField(Field field);
    void EnterField(Field field);
    void CloseField();
    void Join();

    float joinButtonScale = 1;
    float backButtonScale = 1;
    float TitleScale = 1;
    Array<float, 2> _fieldScales{1, 1};
    // The text under edit, copied from the shared value by EnterField.
    std::string _typed;
    std::optional<Field> _editing;
    Menus::InputBlocker _optionsBlocker;
    GUIControllerMultiplayerJoin _controllerInput;
};

} // namespace sod
