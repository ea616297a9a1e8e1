#pragma once

namespace sod {

class Texture2D;

class GUIBossBar {
public:
    void Draw(float life, float lifeMax, Texture2D* icon, Rectangle iconFrame, float shield, float shieldMax);

private:
    /// Bosses show through the bar while they are behind it.
    float _opacity = 1;
};

} // namespace sod
