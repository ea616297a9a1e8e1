/*
 * Declares a screen's draw method and a public flag that starts out false.
 */
#pragma once

namespace sod {

class GUIPS4MultiplayerChecks {
public:
    void Draw();
    bool Running = false;
};

} // namespace sod
