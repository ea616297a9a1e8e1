/*
 * Declares a menu screen with one draw method and no fields.
 */
#pragma once

namespace sod {

class GUIMultiplayerServerPassword {
public:
    void Draw();
};

} // namespace sod
