/*
 * Declares a closable research view that can be tested against a position.
 */
#pragma once

namespace sod {

class GUIResearch {
public:
    bool IsOver(Vector2 position);
    void Close();

    static void LoadContent();
};

} // namespace sod
