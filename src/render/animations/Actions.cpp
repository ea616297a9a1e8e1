/*
 * Builds the actions that scene actors replay in every frame. Each function packs its arguments
 * into a closure that works out the actor's state from the time passed, and a length that tells
 * when the next action may start. The segment first puts position, opacity and the like back to
 * their starting values, then runs the actions in order, so adding to a value does not pile up
 * over frames, and a later action builds on or overrides an earlier one. What the segment does not
 * put back, such as a resident's activity, an action has to undo itself.
 */
#include "render/animations/Actions.h"

#include "base/utils/Interpolation.h"
#include "game/entities/Player.h"
#include "game/entities/views/Resident.h"

namespace sod::Actions {
namespace {

/// From 0 to 1; an action without a length is done at once.
float Progress(const ActionTime& time, int length) {
    // With a length of 40, 10 elapsed ticks give 0.25. The test also keeps a length of 0 from
    // being a division by zero.
    return length > 0 ? Utils::GetLerpValue(0.0f, ToFloat(length), time.elapsed, true) : 1;
}

/// Moves a creature or a player; returns the side it moves towards, or 0.
int Accelerate(Entity& entity, Vector2 velocity, Vector2 acceleration, float elapsed) {
    // The closed formula for steady acceleration gives the whole path at once. A speed of 2 with
    // an acceleration of -0.1 has moved 15 pixels after 10 ticks, and its speed is then 1.
    entity.position += velocity * elapsed + acceleration * (elapsed * elapsed * 0.5f);
    entity.velocity = velocity + acceleration * elapsed;
    // The side comes from the starting velocity, so an actor that is slowed until it drifts back
    // keeps facing the way it set out.
    if (velocity.X != 0) {
        entity.direction = velocity.X > 0 ? 1 : -1;
        return entity.direction;
    }
    return 0;
}

} // namespace

namespace NPCs {
namespace {

// The sprite has a direction of its own, which must follow or the creature would be drawn facing
// the old way.
void Face(NPC& npc, int direction) {
    npc.direction = npc.spriteDirection = direction;
}

} // namespace

// Earlier moves go on being applied after their end and set their last velocity again; this clears
// it, while the distance they covered stays.
Action Wait(int ticks) {
    return {.length = ticks, .apply = [](NPC& npc, const ActionTime&) { npc.velocity = Vector2::Zero; }};
}

Action Move(Vector2 offsetPerFrame, int ticks) {
    return MoveWithAcceleration(offsetPerFrame, Vector2::Zero, ticks);
}

Action MoveWithAcceleration(Vector2 offsetPerFrame, Vector2 accelerationPerFrame, int ticks) {
    return {.length = ticks, .apply = [=](NPC& npc, const ActionTime& time) {
                // A side of 0 means no sideways movement, and the creature then keeps the
                // direction it had.
                if (const int side = Accelerate(npc, offsetPerFrame, accelerationPerFrame, time.elapsed)) {
                    Face(npc, side);
                }
            }};
}

Action MoveWithRotor(Vector2 radialOffset, float rotationPerFrame, Vector2 resultMultiplier, int ticks) {
    return {.length = ticks, .apply = [=](NPC& npc, const ActionTime& time) {
                // The offset is there from the first tick, and once the action is over it stays at
                // the last angle. A multiplier of (1, 0.5) flattens the circle to half its height.
                npc.position += radialOffset.RotatedBy(ToDouble(rotationPerFrame * time.elapsed)) * resultMultiplier;
            }};
}

// Has no length, so it takes up no time, but it still holds until a later action turns the
// creature again.
Action LookAt(int direction) {
    return {.apply = [=](NPC& npc, const ActionTime&) { Face(npc, direction); }};
}

Action Fade(int alphaPerFrame, int ticks) {
    return {.length = ticks, .apply = [=](NPC& npc, const ActionTime& time) {
                // Without a length the elapsed time is always 0, so one step is taken instead. As
                // alpha starts from 0 in each frame, fading in needs a Fade(255) first; Fade(-5,
                // 51) then brings it from 255 back to 0.
                const int steps = ticks == 0 ? 1 : ToInt(time.elapsed);
                npc.alpha = Clamp(npc.alpha + alphaPerFrame * steps, 0, 255);
            }};
}

Action Blink(int ticks) {
    return {.length = ticks, .apply = [](NPC& npc, const ActionTime& time) {
                npc.velocity = Vector2::Zero;
                // The activity outlives the frame, so the eyes must be opened again explicitly
                // once the time is over.
                ResidentView{npc}.SetActivity(time.isOver ? TownActivity::Standing : TownActivity::EyesShut);
            }};
}

Action ShowItem(int itemIdToShow, int ticks) {
    return {.length = ticks, .apply = [=](NPC& npc, const ActionTime& time) {
                if (!time.isOver) {
                    npc.velocity = Vector2::Zero;
                    npc.frameCounter = ToDouble(time.elapsed);
                    ResidentView{npc}.SetActivity(TownActivity::Presenting);
                    // Counts down as the action goes on: 20 ticks into 60 leaves 40. The partner
                    // slot carries the item's ID meanwhile.
                    ResidentView{npc}.ticksLeft() = ToFloat(ticks) - time.elapsed;
                    ResidentView{npc}.partner() = ToFloat(itemIdToShow);
                } else if (ActivityOf(npc) == TownActivity::Presenting) {
                    npc.frameCounter = 0;
                    ResidentView{npc}.SetActivity(TownActivity::Standing);
                    ResidentView{npc}.ticksLeft() = ResidentView{npc}.partner() = 0;
                }
            }};
}

Action DoBunnyRestAnimation(int ticks) {
    constexpr int kFirstFrame = 10;
    constexpr int kLastFrame = 13;
    constexpr int kTicksPerFrame = 4;
    return {.length = ticks, .apply = [](NPC& npc, const ActionTime& time) {
                int frame = kFirstFrame;
                int counter = ToInt(time.elapsed);
                // Turns the elapsed time into a frame and the ticks spent in it. After 10 ticks,
                // two rounds leave a counter of 2 on frame 12; from tick 13 on it stays on frame
                // 13.
                for (; counter > kTicksPerFrame; counter -= kTicksPerFrame) {
                    frame = Min(frame + 1, kLastFrame);
                }
                ResidentView{npc}.SetActivity(TownActivity::SecondPetPose);
                ResidentView{npc}.ticksLeft() = 31;
                npc.frameCounter = counter;
                npc.frame.Y = frame * npc.frame.Height;
            }};
}

Action ZombieKnockOnDoor(int ticks) {
    constexpr int kTicksBetweenKnocks = 60;
    constexpr int kKnock = 16;
    return {.length = ticks, .apply = [](NPC& npc, const ActionTime& time) {
                // Leans for the first 16 ticks of every 60. The position was set afresh for this
                // frame, so the creature swings between one pixel left and one right and does not
                // wander.
                const bool knocks = ToInt(time.elapsed) % kTicksBetweenKnocks < kKnock;
                npc.position.X += knocks ? -1.0f : 1.0f;
                npc.velocity = {knocks ? 0.75f : 0.0f, 0};
            }};
}

// Has only a bind step, which runs once when the action is added; nothing is repeated per frame.
Action PartyHard() {
    return {.bind = [](NPC& npc) {
        npc.ForcePartyHatOn = true;
        npc.UpdateAltTexture();
    }};
}

Action Variant(int variant) {
    return {.bind = [=](NPC& npc) { npc.townNpcVariationIndex = variant; }};
}

Action ForceAltTexture(int altTexture) {
    return {.bind = [=](NPC& npc) { npc.altTexture = altTexture; }};
}

} // namespace NPCs

namespace Players {

Action Wait(int ticks) {
    return {.length = ticks, .apply = [](Player& player, const ActionTime&) { player.velocity = Vector2::Zero; }};
}

Action MoveWithAcceleration(Vector2 offsetPerFrame, Vector2 accelerationPerFrame, int ticks) {
    return {.length = ticks, .apply = [=](Player& player, const ActionTime& time) {
                // The side returned is not needed, as Accelerate has already set the direction.
                Accelerate(player, offsetPerFrame, accelerationPerFrame, time.elapsed);
            }};
}

Action LookAt(int direction) {
    return {.apply = [=](Player& player, const ActionTime&) { player.direction = direction; }};
}

Action Fade(float opacityTarget, int ticks) {
    return {.length = ticks, .apply = [=](Player& player, const ActionTime& time) {
                // The opacity starts from 1 in each frame, or from what earlier fades have left.
                // Halfway towards 0 it is 0.5, and without a length the target holds at once.
                player.opacityForAnimation =
                    MathHelper::Lerp(player.opacityForAnimation, opacityTarget, Progress(time, ticks));
            }};
}

} // namespace Players

namespace Sprites {
namespace {

using Segments::LooseSprite;

// An index past the end gives the last row. The list must hold at least one.
int RowAt(const std::vector<int>& rows, int index) {
    return rows[static_cast<std::size_t>(Min(index, ToInt(rows.size()) - 1))];
}

} // namespace

// Leaves the sprite alone and only puts off the next action.
Action Wait(int ticks) {
    return {.length = ticks};
}

Action Fade(float opacityTarget, int ticks) {
    return {.length = ticks, .apply = [=](LooseSprite& sprite, const ActionTime& time) {
                sprite.opacity = MathHelper::Lerp(sprite.opacity, opacityTarget, Progress(time, ticks));
            }};
}

Action LinearScale(Vector2 scaleTarget, int ticks) {
    return {.length = ticks, .apply = [=](LooseSprite& sprite, const ActionTime& time) {
                sprite.scale = Vector2::Lerp(sprite.scale, scaleTarget, Progress(time, ticks));
            }};
}

Action OutCircleScale(Vector2 scaleTarget, int ticks) {
    return {.length = ticks, .apply = [=](LooseSprite& sprite, const ActionTime& time) {
                const float left = 1 - Progress(time, ticks);
                // Follows a quarter circle: halfway through the time, the scale has come about 87
                // percent of the way.
                sprite.scale = Vector2::Lerp(sprite.scale, scaleTarget, std::sqrt(1 - left * left));
            }};
}

Action SetFrame(int row) {
    // The number of a row, not a pixel position; it is multiplied by the cell height when drawn.
    return {.apply = [=](LooseSprite& sprite, const ActionTime&) { sprite.frame.Y = row; }};
}

Action SetFrameSequence(std::vector<int> rows, int timePerFrame) {
    // Worked out before the rows are moved into the closure. The time per frame must not be 0,
    // since it divides below.
    const int length = timePerFrame * ToInt(rows.size());
    return {.length = length, .apply = [=, rows = std::move(rows)](LooseSprite& sprite, const ActionTime& time) {
                // With 3 rows of 5 ticks, tick 15 gives index 3, which RowAt holds at the last
                // row.
                sprite.frame.Y = RowAt(rows, ToInt(time.elapsed) / timePerFrame);
            }};
}

Action LoopFrames(std::vector<int> rows, int timePerFrame, int ticks) {
    const int round = timePerFrame * ToInt(rows.size());
    return {.length = ticks, .apply = [=, rows = std::move(rows)](LooseSprite& sprite, const ActionTime& time) {
                // Uses the segment's time, which does not stop at this action's length, so the
                // loop runs on until a later action sets the row. With 4 rows of 6 ticks, tick 50
                // is 2 ticks into the third round and shows the first row.
                sprite.frame.Y = RowAt(rows, ToInt(time.local) % round / timePerFrame);
            }};
}

Action SimulateGravity(Vector2 initialVelocity, Vector2 gravityPerFrame, float rotationPerFrame, int ticks) {
    return {.length = ticks, .apply = [=](LooseSprite& sprite, const ActionTime& time) {
                // The gravity term is not halved as in Accelerate: 0.1 over 10 ticks adds 10
                // pixels.
                sprite.position += initialVelocity * time.elapsed + gravityPerFrame * (time.elapsed * time.elapsed);
                sprite.rotation += time.elapsed * rotationPerFrame;
            }};
}

} // namespace Sprites
} // namespace sod::Actions
