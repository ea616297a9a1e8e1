// The sprites of a void lens: the portal, its slow halo and the outline that says it can be opened.

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/DrawData.h"
#include "game/projectile/VoidLensHelper.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/Sprite.h"

namespace sod {

// Builds the sprites of the lens as DrawData and appends them to the caller's list without drawing
// anything itself. The lens comes first, then three halo copies, then the outline if one is
// wanted, so list order is also layering order. Halo and outline start as copies of the lens entry
// and so share its frame and pivot. The method reads just the values stored in the struct and the
// global clock.
void VoidLensHelper::DrawToDrawData(List<DrawData>& drawDataList, int selectionMode) const {
    constexpr int kFrames = 8;
    constexpr int kDarkest = 33;
    Main::LoadProjectile(ProjectileID::VoidLens);
    const auto& texture = TextureAssets::Projectile[ProjectileID::VoidLens];
    const Rectangle frame = Utils::Frame(texture, 1, kFrames, 0, frameNumber);
    // The blend with white keeps the lens at about half brightness even in full darkness. Opacity
    // is multiplied in afterwards, so it also lowers the brightness tested below.
    const Color color = Color::Lerp(ProjectileDrawing::LightAt(position), Color::White, 0.5f) * opacity;
    const Vector2 place = ProjectileDrawing::ToScreen(position);
    const DrawData lens(texture.Value(), place, frame, color, 0, frame.Size() / 2, 1, SpriteEffects::None);
    drawDataList.Add(lens);

    const float turn = Main::GlobalTimeWrappedHourly / 5;
    // Swings between -1 and 1, which moves the halo strength between 0.2 and 0.4 of the opacity
    // and its distance between 1 and 3 pixels.
    const float beat = std::cos(turn * MathHelper::TwoPi);
    for (const float share : {0.0f, 0.34f, 0.68f}) {
        DrawData halo = lens;
        halo.color = Color(127, 50, 127, 0) * (opacity * (beat * 0.1f + 0.3f));
        halo.position += ProjectileDrawing::Spoke((share + turn) * MathHelper::TwoPi, beat + 2);
        halo.scale = Vector2(1.1f);
        drawDataList.Add(halo);
    }

    const int brightness = color.R + color.G + color.B;
    // The sum already includes opacity, so a lens that is nearly faded out gets no outline even in
    // a bright place.
    if (selectionMode != 0 && brightness >= kDarkest) {
        DrawData outline = lens;
        outline.texture = TextureAssets::Extra[ExtrasID::VoidLensOutline].Value();
        outline.color = Colors::GetSelectionGlowColor(selectionMode == 2, brightness / 3);
        drawDataList.Add(outline);
    }
}

} // namespace sod
