/*
 * Declares a monitor that takes coloured text, and the one instance that every source file
 * including this shares.
 */
#pragma once

namespace sod {

class ChatMonitor {
public:
    void Update();
    void Clear();
    void OnResolutionChange();

    void NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b);
    void NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit);
};

namespace Main {

inline ChatMonitor chatMonitor;

} // namespace Main

} // namespace sod
