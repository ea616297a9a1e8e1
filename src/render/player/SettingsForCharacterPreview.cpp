/*
 * Shifts and turns the pet, steps its looping frame by the game's ticks, and lets an optional
 * callback change the result last.
 */
#include "render/player/SettingsForCharacterPreview.h"

#include "game/entities/Projectile.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

void Animate(Projectile& proj, const SettingsForCharacterPreview::SelectionBasedSettings& loop) {
    if (loop.FrameCount == 0) {
        return;
    }
    // A bounce does not repeat its end frames: 4 frames make 6 steps, shown as 0 1 2 3 2 1.
    const int steps = loop.BounceLoop ? 2 * (loop.FrameCount - 1) : loop.FrameCount;
    proj.frameCounter = Mod(proj.frameCounter + Main::ticksInFrame, steps * loop.DelayPerFrame);
    const int step = Div(proj.frameCounter, loop.DelayPerFrame);
    proj.frame = loop.StartFrame + (step < loop.FrameCount ? step : steps - step);
}

} // namespace

void SettingsForCharacterPreview::ApplyTo(Projectile& proj, bool walking) const {
    proj.position += Offset;
    proj.spriteDirection = proj.direction = SpriteDirection;
    Animate(proj, walking ? Selected : NotSelected);
    if (CustomAnimation) {
        CustomAnimation(proj, walking);
    }
}

} // namespace sod
