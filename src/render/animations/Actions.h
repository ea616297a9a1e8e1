// What the actors of a scene can do.
#pragma once

#include "render/animations/Segments.h"

namespace sod::Actions {

namespace NPCs {

using Action = SegmentAction<NPC>;

Action Wait(int ticks);
Action Move(Vector2 offsetPerFrame, int ticks);
Action MoveWithAcceleration(Vector2 offsetPerFrame, Vector2 accelerationPerFrame, int ticks);
/// Circles around where it would be, flattened by the multiplier.
Action MoveWithRotor(Vector2 radialOffset, float rotationPerFrame, Vector2 resultMultiplier, int ticks);
Action LookAt(int direction);
/// A positive rate hides. Without a length the change is made at once.
Action Fade(int alphaPerFrame, int ticks = 0);
Action Blink(int ticks);
Action ShowItem(int itemIdToShow, int ticks);
Action DoBunnyRestAnimation(int ticks);
Action ZombieKnockOnDoor(int ticks);
// These last for the whole segment.
Action PartyHard();
Action Variant(int variant);
Action ForceAltTexture(int altTexture);

} // namespace NPCs

namespace Players {

using Action = SegmentAction<Player>;

Action Wait(int ticks);
Action MoveWithAcceleration(Vector2 offsetPerFrame, Vector2 accelerationPerFrame, int ticks);
Action LookAt(int direction);
Action Fade(float opacityTarget, int ticks = 0);

} // namespace Players

namespace Sprites {

using Action = SegmentAction<Segments::LooseSprite>;

Action Wait(int ticks);
Action Fade(float opacityTarget, int ticks = 0);
/// At an even pace.
Action LinearScale(Vector2 scaleTarget, int ticks = 0);
/// Fast at first.
Action OutCircleScale(Vector2 scaleTarget, int ticks = 0);
Action SetFrame(int row);
/// Shows each row of the sheet once.
Action SetFrameSequence(std::vector<int> rows, int timePerFrame);
/// Repeats the rows, in step with the segment's start.
Action LoopFrames(std::vector<int> rows, int timePerFrame, int ticks);
Action SimulateGravity(Vector2 initialVelocity, Vector2 gravityPerFrame, float rotationPerFrame, int ticks);

} // namespace Sprites
} // namespace sod::Actions
