#include "render/projectile/Sprite.h"

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/light/Lighting.h"
#include "render/scene/EntitySprites.h"

namespace sod::ProjectileDrawing {

void Sprite::Draw() const {
    Main::EntitySpriteDraw(texture, position, source, color, rotation, origin, scale, effects);
}

void Sprite::DrawUndyed() const {
    Main::spriteBatch->Draw(texture, position, source, color, rotation, origin, scale, effects);
}

void Sprite::DrawRing(int copies, Vector2 spoke) const {
    for (int i = 0; i < copies; i++) {
        Moved(spoke.RotatedBy(ToDouble(i * MathHelper::TwoPi / copies))).Draw();
    }
}

Vector2 Spoke(float angle, float radius) {
    return Utils::ToRotationVector2(angle) * radius;
}

Vector2 ToScreen(Vector2 worldPosition) {
    return worldPosition - Main::screenPosition();
}

Color LightAt(Vector2 worldPosition) {
    return Lighting::GetColor(worldPosition.ToTileCoordinates());
}

Color PulsingGrey(int period) {
    const float brightness = Utils::WrappedLerp(0.6f, 1, ToFloat(ToInt(Main::timeForVisualEffects) % period) / period);
    return {brightness, brightness, brightness};
}

} // namespace sod::ProjectileDrawing
