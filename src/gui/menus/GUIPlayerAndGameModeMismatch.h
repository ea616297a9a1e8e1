/*
 * Declares a mismatch notice with a public Show flag, initially off.
 */
#pragma once

namespace sod {

class GUIPlayerAndGameModeMismatch {
public:
    void Draw();
    bool Show = false;
};

} // namespace sod
