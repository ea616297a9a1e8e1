/*
 * Chooses the player's next move by simulation. SafestMove first has ThreatsInView foretell the
 * path of each enemy and missile nearby, then tries plans of three moves. For each plan CostOf
 * steps a Body through the same frames as those paths and adds up what it meets. The frames must
 * match, since position n of a path is compared with the body after n + 1 steps. Only copies of
 * positions and speeds are changed, not the player or the foes.
 */
#include "playtest/Evasion.h"

#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/TileCollision.h"

namespace sod::playtest {
namespace {

// Three moves of kStage frames each. CostOf divides the frame by kStage to index the plan, so the
// two must change together.
constexpr int kFrames = 72;
/// After each of which a plan goes on to its next move.
constexpr int kStage = 24;
constexpr float kTileSize = 16;

/// Where one creature or missile will be in each of the next frames.
struct Threat {
    Vector2 size;
    int damage;
    std::array<Vector2, kFrames> path;
};

// Foretells a straight course, or with falls one that gravity bends and tiles stop. Anything that
// does not fall passes through tiles here.
Threat Follow(const Entity& thing, Vector2 velocity, int damage, bool falls) {
    constexpr float kGravity = 0.3f;
    Threat threat{thing.Size(), damage, {}};
    Vector2 place = thing.position;
    for (Vector2& later : threat.path) {
        if (falls) {
            velocity.Y += kGravity;
            velocity = Collision::TileCollision(place, velocity, thing.width, thing.height);
        }
        place += velocity;
        later = place;
    }
    return threat;
}

List<Threat> ThreatsInView() {
    constexpr float kView = 1000;
    const Vector2 from = Main::LocalPlayer().Center();
    List<Threat> threats;
    for (const NPC& npc : ActiveNPCs()) {
        if (!npc.friendly && npc.damage > 0 && npc.Distance(from) < kView) {
            const bool falls = !npc.noGravity && !npc.noTileCollide;
            // For those that do not fall, the distance covered in the last frame is used instead
            // of the velocity, so movement that the velocity does not show is counted.
            threats.Add(Follow(npc, falls ? npc.velocity : npc.position - npc.oldPosition, npc.damage, falls));
        }
    }
    for (const Projectile& missile : Main::projectile) {
        if (missile.active && missile.hostile && missile.damage > 0 && missile.Distance(from) < kView) {
            // A missile moves once more per frame for each extra update: at 8 pixels and 2 extra
            // updates it covers 24.
            threats.Add(Follow(missile, missile.velocity * ToFloat(missile.extraUpdates + 1), missile.damage, false));
        }
    }
    return threats;
}

/// How far two boxes are apart, less than 0 if they touch.
float Gap(Vector2 corner, Vector2 size, Vector2 otherCorner, Vector2 otherSize) {
    const Vector2 way = (otherCorner + otherSize / 2) - (corner + size / 2);
    // Boxes touch only if they overlap along both axes, so the larger distance decides. With 10
    // pixels between them sideways and an overlap of 5 in height, the gap is 10.
    return Max(Abs(way.X) - (size.X + otherSize.X) / 2, Abs(way.Y) - (size.Y + otherSize.Y) / 2);
}

/// The player's body, moved as the game would move it.
struct Body {
    // Has to stay the first member, since the ones below take their starting values from it.
    const Player& player = Main::LocalPlayer();
    Vector2 position = player.position;
    Vector2 velocity = player.velocity;
    int rise = player.jump;
    bool canPress = player.releaseJump;
    bool hasCloud = player.canJumpAgain_Cloud;

    void Advance(Move move) {
        const float fastest = Max(player.maxRunSpeed, player.accRunSpeed);
        const bool turns = velocity.X * ToFloat(move.run) < 0;
        if (move.run == 0) {
            // The clamp takes off no more than the speed that is left, so the body stops at 0 and
            // does not slide back.
            velocity.X -= Clamp(velocity.X, -player.runSlowdown, player.runSlowdown);
        } else if (turns || Abs(velocity.X) < fastest) {
            velocity.X += ToFloat(move.run) * (player.runAcceleration + (turns ? player.runSlowdown : 0));
        }
        const bool stands = velocity.Y == 0;
        if (move.jump && canPress && (stands || (hasCloud && rise <= 0))) {
            // The number of frames for which the jump still lifts. The jump from the air lasts
            // three quarters as long and uses up the cloud, while one from the ground keeps it.
            rise = stands ? Player::jumpHeight() : Player::jumpHeight() * 3 / 4;
            hasCloud = hasCloud && stands;
        }
        // Set after the test above, so a held button does not start a second jump. Letting go also
        // ends the lift.
        canPress = !move.jump;
        rise = move.jump ? rise : 0;
        velocity.Y = rise-- > 0 ? -Player::jumpSpeed() : Min(velocity.Y + player.gravity, player.maxFallSpeed);
        velocity = Collision::TileCollision(position, velocity, player.width, player.height);
        position += velocity;
    }
};

/// The slime king sinks into the ground and comes up where his prey stood, which is as far as a person can tell.
void AddAmbush(List<Threat>& threats, const NPC& foe, std::optional<Vector2> ambush) {
    constexpr Vector2 kKing{110, 110};
    if (ambush) {
        Threat threat{kKing, foe.damage, {}};
        // The given point is the middle of the king's feet, while paths hold upper left corners.
        // He may rise at any moment, so the box stays there in all frames.
        threat.path.fill(*ambush - Vector2(kKing.X / 2, kKing.Y));
        threats.Add(threat);
    }
}

float CostOf(const std::array<Move, 3>& plan, const List<Threat>& threats, const NPC& foe, float armsLength,
             const std::optional<Field>& field) {
    constexpr float kWideBerth = 40;
    Body body;
    const Vector2 size = body.player.Size();
    float cost = 0;
    float harm = 0;
    for (int frame = 0; frame < kFrames; frame++) {
        body.Advance(plan[frame / kStage]);
        if (Collision::LavaCollision(body.position, body.player.width, body.player.height)) {
            // Far above what near misses add up to, so a plan that touches lava is taken only if
            // the others are as bad.
            return 1e6f;
        }
        // What comes later is less certain.
        const float certainty = 1 - 0.6f * ToFloat(frame) / kFrames;
        // Certainty falls from 1 to about 0.4. Only the worst hit counts: 20 damage at frame 36
        // makes 100 * 0.7 * 20 = 1400. A miss by 10 pixels in frame 0 adds just 30 * 0.2 = 6.
        // Contact while the player is immune is charged like a near miss.
        for (const Threat& threat : threats) {
            const float gap = Gap(body.position, size, threat.path[frame], threat.size);
            if (gap < 0 && frame >= body.player.immuneTime) {
                harm = Max(harm, 100 * certainty * ToFloat(threat.damage));
            } else if (gap < kWideBerth) {
                cost += certainty * (kWideBerth - gap) * 0.2f;
            }
        }
    }
    const float range = Abs(foe.Center().X - body.position.X) - foe.width / 2.0f;
    // Judged once, where the plan ends, and against where the foe is now.
    cost += Abs(range - armsLength) * 0.5f;
    if (field) {
        const float column = body.position.X / kTileSize;
        // Each tile beyond either end of the field costs 20, and inside it nothing.
        cost += 20 * Max(ToFloat(field->left) - column, column - ToFloat(field->right), 0.0f);
    }
    return cost + harm;
}

} // namespace

Move SafestMove(const NPC& foe, float armsLength, const std::optional<Field>& field, std::optional<Vector2> ambush) {
    constexpr std::array<Move, 6> kMoves{{{0, false}, {-1, false}, {1, false}, {0, true}, {-1, true}, {1, true}}};
    List<Threat> threats = ThreatsInView();
    AddAmbush(threats, foe, ambush);
    Move best;
    float least = std::numeric_limits<float>::max();
    // Tries 6 * 6 * 2 = 72 plans but returns only the first move of the best. On equal costs the
    // earlier plan wins, and standing still comes first.
    for (const Move first : kMoves) {
        for (const Move second : kMoves) {
            for (const Move third : {Move{-1, false}, Move{1, false}}) {
                const float cost = CostOf({first, second, third}, threats, foe, armsLength, field);
                if (cost < least) {
                    least = cost;
                    best = first;
                }
            }
        }
    }
    return best;
}

} // namespace sod::playtest
