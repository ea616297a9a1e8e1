/*
 * Draws the buffs and tells whether a position lies over them.
 */
#pragma once

namespace sod {

class GUIBuffs {
public:
    bool IsOver(Vector2 position);

    void Draw();
};

} // namespace sod
