/*
 * Draws the hotbar and tells whether a position lies over it.
 */
#pragma once

namespace sod {

class GUIHotbar {
public:
    bool IsOver(Vector2 position);

    void Draw();
};

} // namespace sod
