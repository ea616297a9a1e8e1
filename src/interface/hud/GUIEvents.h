/*
 * Declares the panel for an invasion: title, progress text, icon and alpha.
 */
#pragma once

namespace sod {

class Texture2D;

class GUIEvents {
public:
    void DrawInvasionInfo(Color panelColor, const std::string& title, const std::string& progress, Texture2D* icon,
                          float alpha);
};

} // namespace sod
