#pragma once

namespace sod {

class GUIMultiplayerServerRequestedPassword {
public:
    void Draw();

    /// The field is to be typed into.
    bool editingServerPassword = false;
};

} // namespace sod
