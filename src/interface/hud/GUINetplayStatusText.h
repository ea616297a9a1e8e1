/*
 * Declares the drawing of a status text the caller supplies.
 */
#pragma once

namespace sod {

class GUINetplayStatusText {
public:
    void Draw(std::string_view status);
    static std::string ShowTestString() { return {}; }
};

} // namespace sod
