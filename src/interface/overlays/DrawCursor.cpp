#include "interface/overlays/DrawCursor.h"

#include "base/utils/ColorMath.h"
#include "content/assets/TextureAssets.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "interface/overlays/Cursors.h"

namespace sod::Utils {
namespace {

constexpr int kArrowSlot = 0;
constexpr int kSmartArrowSlot = 1;
constexpr Array kSquareSlots{4, 5};

/// The arrow's picture points up and to the left.
constexpr float kArrowAngle = 2.3561945f;

float SnapToQuarterTurn(float rotation) {
    float turned = Mod(rotation, MathHelper::TwoPi);
    if (turned < 0) {
        turned += MathHelper::TwoPi;
    }
    for (const float quarter : {0.0f, MathHelper::PiOver2, MathHelper::Pi, 4.712389f}) {
        if (Abs(turned - quarter) <= MathHelper::PiOver4) {
            return quarter;
        }
    }
    return rotation;
}

} // namespace

void DrawCursorSingle(SpriteBatch& sb, Color color, float rot, float scale, Vector2 manualPosition, int cursorSlot,
                      int specialMode) {
    const bool isSquare = kSquareSlots.Contains(cursorSlot);
    float rotation = 0;
    if (!std::isnan(rot)) {
        rotation = isSquare && specialMode == 0 ? SnapToQuarterTurn(rot - kArrowAngle) : rot - kArrowAngle;
    }

    Vector2 position = manualPosition != Vector2::Zero ? manualPosition : Vector2(Main::mouseX(), Main::mouseY());
    const bool isThick = cursorSlot == kSmartArrowSlot || (cursorSlot == kArrowSlot && Main::ThickMouse());
    position += isThick ? Main::DrawThickCursor(cursorSlot == kSmartArrowSlot) : Vector2::One;

    const TextureRef texture = TextureAssets::Cursors[cursorSlot].Value();
    const Vector2 origin = isSquare ? Vector2(8, 8) : Vector2::Zero;
    if (!isSquare) {
        const Color shadow = MultiplyRGB(color, Color(0.2f, 0.2f, 0.2f, 0.5f));
        sb.Draw(texture, position + Vector2::One, std::nullopt, shadow, rotation, origin, scale * 1.1f);
    }
    sb.Draw(texture, position, std::nullopt, color, rotation, origin, scale);
}

} // namespace sod::Utils
