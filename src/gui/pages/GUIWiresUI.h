/*
 * Declares a closable wires popup with a position and options flag.
 */
#pragma once

namespace sod {

class GUIWiresUI {
public:
    void Close();

    Vector2 PopupPosition;
    bool DisplayOptions = false;
};

} // namespace sod
