/*
 * Declares a drawing call for life and shield, beside an icon.
 */
#pragma once

namespace sod {

class Texture2D;

class GUIBossBar {
public:
    void Draw(float life, float lifeMax, Texture2D* icon, Rectangle iconFrame, float shield, float shieldMax);
};

} // namespace sod
