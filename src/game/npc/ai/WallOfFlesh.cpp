// The wall that crosses the underworld: a mouth that drives it, two eyes that shoot, and hungry mouths on tethers.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/loot/CoinDrops.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// This rough value of pi is part of how the wall's parts turn.
constexpr float kHalfTurn = 3.14f;
// Marks an edge that has no position yet. Creep then jumps straight to the goal instead of moving
// one pixel.
constexpr int kUnset = -1;
/// So many cells of ground or liquid stop the wall from reaching farther.
constexpr int kFirmGround = 15;
constexpr int kLeastHeight = 160;
constexpr int kMostTethers = 10;
constexpr int kMostLeeches = 10;
constexpr int kMostImps = 4;

struct Mouth : WallMouthView<NPC> {
    float& leechTimer() const { return npc.ai[1]; }
    // 0 before the first tick, 1 once the shared edges are reset, 2 once the eyes and tethers are
    // grown. Only the logic host gets to 2.
    float& stage() const { return npc.localAI[0]; }
    float& roarTimer() const { return npc.localAI[3]; }

    // Callers add these results up as 0 or 1. The thresholds nest, so a wall below 0.2 also counts
    // as below 0.5.
    bool IsBelow(double lifeShare) const { return npc.life < npc.lifeMax * lifeShare; }
};

void Groan(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::NPCKilled, npc.position, 10);
}

void CallImps(const NPC& npc) {
    // The roll comes up about once in 180 ticks, and the imps are counted only after it succeeds.
    if (Main::getGoodWorld && Main::LogicHost() && OneIn(180) && NPC::CountNPCS(NPCID::FireImp) < kMostImps) {
        SummonFromGround(npc.target >= 0 ? npc.TargetPlayer().Center() : npc.Center(), NPCID::FireImp);
    }
}

void SpitLeeches(Mouth mouth) {
    NPC& npc = mouth.npc;
    mouth.leechTimer() += 1;
    // Volley 0 is the rest between volleys. The timer gains 1 a tick, 2 below half life and 3
    // below a fifth, so the rest shrinks from about 2700 ticks to 900.
    if (mouth.volley() == 0) {
        mouth.leechTimer() += mouth.IsBelow(0.5) + mouth.IsBelow(0.2);
        if (mouth.leechTimer() > 2700) {
            mouth.volley() = 1;
        }
    }
    // The timer is not cleared when a rest ends, so it is already far above 60 and the first leech
    // comes on that same tick. The others follow 61 ticks apart.
    if (mouth.volley() == 0 || mouth.leechTimer() <= 60) {
        return;
    }

    mouth.leechTimer() = 0;
    // Volley starts at 1 and is raised before the test, so 1, 2 and 3 each give a leech and the
    // step to 4 ends the volley. Below 0.3 of its life the wall gets a fourth. The count goes on
    // even when the limit on leeches blocks one.
    if (++mouth.volley() > (mouth.IsBelow(0.3) ? 4 : 3)) {
        mouth.volley() = 0;
    }
    if (Main::LogicHost() && NPC::CountNPCS(NPCID::LeechHead) < kMostLeeches) {
        if (NPC* leech = Summon(npc, npc.Center() + Vector2(0, 20), NPCID::LeechHead, 1)) {
            leech->velocity.X = npc.direction * 8;
        }
    }
}

/// The cells of a row that would hold the wall's edge back.
int CountObstacles(const NPC& npc, int row) {
    int count = 0;
    const int last = ToInt((npc.position.X + npc.width) / kTileSize);
    for (int x = ToInt(npc.position.X / kTileSize); x <= last; ++x) {
        if (WorldGen::InWorld(x, row, 2)) {
            const Tile cell = Main::tile(x, row);
            count += WorldGen::SolidTile(cell) || cell.liquid() > 0;
        }
    }
    return count;
}

/// The row at which the ground below the mouth holds the wall.
int FindFloor(const NPC& npc) {
    const int ceiling = Main::UnderworldLayer();
    const int deepest = Main::maxTilesY - 10;
    int row = CenterTile(npc).Y + 7;
    // Obstacles add up over all rows passed, not per row: with 6 blocked cells in each row, the
    // third row brings the sum to 18 and stops the search. Rows less than 10 below the
    // underworld's top are passed without counting.
    for (int obstacles = 0; obstacles < kFirmGround;) {
        if (row <= ceiling) {
            return row;
        }
        if (++row > deepest) {
            return deepest;
        }
        if (row >= ceiling + 10) {
            obstacles += CountObstacles(npc, row);
        }
    }
    return row;
}

// Mirrors FindFloor upwards. Rows more than 80 below the underworld's top are skipped uncounted,
// and the search ends at the latest 10 rows below that top.
int FindCeiling(const NPC& npc) {
    const int highest = Main::UnderworldLayer() + 10;
    int row = CenterTile(npc).Y - 7;
    for (int obstacles = 0; obstacles < kFirmGround;) {
        if (row >= Main::maxTilesY - 10) {
            return row;
        }
        if (--row < 11) {
            return 10;
        }
        if (row > Main::UnderworldLayer() + 80) {
            continue;
        }
        if (row < highest) {
            return highest;
        }
        obstacles += CountObstacles(npc, row);
    }
    return row;
}

// Moves an edge one pixel toward its goal, so a sudden change in the terrain does not make the
// wall jump: 500 with a goal of 530 gives 501.
int Creep(int edge, int goal) {
    return edge == kUnset ? goal : edge + SignOf(goal - edge);
}

/// Fits the wall into the cavern around it, a pixel at a time, and puts the mouth in its middle.
void Stretch(NPC& npc) {
    int& top = Main::wofDrawAreaTop;
    int& bottom = Main::wofDrawAreaBottom;
    // Both edges are set four rows past the row where the search stopped, so the wall's ends reach
    // into the ground.
    const int floor = (FindFloor(npc) + 4) * kTileSize;
    const int ceiling = (FindCeiling(npc) - 4) * kTileSize;
    const int highest = (Main::UnderworldLayer() + 10) * kTileSize;
    const int lowest = (Main::UnderworldLayer() + 80) * kTileSize;
    bottom = Clamp(Creep(bottom, floor), highest, lowest);
    // The bottom must be settled first, because the top is measured against it. With the bottom at
    // 5000, a top of 4900 is pushed up to 4840. This comes after the clamp, so the least height
    // wins over the upper bound.
    top = Min(Clamp(Creep(top, ceiling), highest, lowest), bottom - kLeastHeight);

    npc.position.Y = static_cast<float>((top + bottom) / 2 - npc.height / 2);
    // The height is set directly from the edges, so any vertical speed would only carry the mouth
    // off the middle.
    npc.velocity.Y = 0;
}

float SpeedOf(Mouth mouth) {
    float speed = mouth.IsBelow(0.75) ? 1.75f : 1.5f;
    // The steps add up as life falls. At a fifth of its life the speed is 1.75 + 0.4 + 0.5 = 2.65.
    // Expert mode makes that 3.25 and then 3.25 * 1.35 + 0.35, about 4.74.
    speed += 0.4f * mouth.IsBelow(0.5) + 0.5f * mouth.IsBelow(0.25) + 0.6f * mouth.IsBelow(0.1);
    if (Main::expertMode()) {
        speed += 0.3f * (mouth.IsBelow(0.66) + mouth.IsBelow(0.33));
        speed += 0.6f * (mouth.IsBelow(0.05) + mouth.IsBelow(0.035) + mouth.IsBelow(0.025));
        speed = speed * 1.35f + 0.35f;
    }
    return Main::getGoodWorld ? speed * 1.1f + 0.2f : speed;
}

/// The side on which the nearest player is, living or dead.
int SideOfNearestPlayer(const NPC& npc) {
    // Stays 0 when no player is active. Advance then finds no negative speed and sends the wall to
    // the right.
    int side = 0;
    float nearest = std::numeric_limits<float>::max();
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (const float distance = player.Distance(npc.Center()); player.active && distance < nearest) {
            nearest = distance;
            side = npc.Center().X < player.Center().X ? 1 : -1;
        }
    }
    return side;
}

/// It keeps to the side that it chose at first.
void Advance(Mouth mouth) {
    NPC& npc = mouth.npc;
    // A horizontal speed of zero means that the wall has not set out. Advance leaves a speed other
    // than zero behind, so the choice of side is not repeated on later ticks.
    if (npc.velocity.X == 0) {
        npc.TargetClosest();
        if (npc.TargetPlayer().dead) {
            npc.direction = SideOfNearestPlayer(npc);
        }
        npc.velocity.X = static_cast<float>(npc.direction);
    }
    // The velocity decides the direction, not the other way round, so a new target cannot turn a
    // moving wall.
    npc.direction = npc.velocity.X < 0 ? -1 : 1;
    npc.velocity.X = npc.direction * SpeedOf(mouth);
}

/// Fades once its prey is dead. Tells whether it is gone.
bool FadeWithoutPrey(Mouth mouth) {
    NPC& npc = mouth.npc;
    if (!npc.TargetPlayer().dead) {
        // Fading is undone six times as fast as it builds up: about 30 ticks against 180. A living
        // target found in time brings the wall back.
        mouth.fading() = Clamp(mouth.fading() - 1 / 30.0f, 0, 1);
        return false;
    }
    mouth.fading() += 1 / 180.0f;
    if (mouth.fading() < 1) {
        return false;
    }
    Groan(npc);
    npc.life = 0;
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
    return true;
}

/// Whether the target is on the side that the wall is moving to.
bool FacesTarget(const NPC& npc) {
    const float targetX = npc.TargetPlayer().Center().X;
    return npc.direction > 0 ? targetX > npc.Center().X : targetX < npc.Center().X;
}

void LookAtTarget(NPC& npc) {
    const Vector2 offset = npc.TargetPlayer().Center() - ExactCenter(npc);
    npc.spriteDirection = npc.direction;
    // Multiplying by the opposite direction and adding half a turn gives nearly the same angle for
    // both facings, so a target straight ahead leaves the head level. A target behind the wall
    // also gives a level head.
    npc.rotation = FacesTarget(npc) ? (offset * -npc.direction).ToRotation() + kHalfTurn : 0;
}

/// The more life the wall has, the longer it takes to grow a mouth again.
int RegrowthOdds(const NPC& npc) {
    // Squaring makes the odds fall quickly with life, and the blends below lift the small values.
    // A life share of 1 gives 121, then 134, then one in 93; a share of 0.15 gives 4, 23, 32 and
    // then one in 22.
    int odds = ToInt(npc.GetLifePercent() * 10 + 1);
    odds *= odds;
    if (odds < 400) {
        odds = (odds * 19 + 400) / 20;
    }
    if (odds < 60) {
        odds = (odds * 3 + 60) / 4;
    }
    if (odds < 20) {
        odds = (odds + 20) / 2;
    }
    return ToInt(odds * 0.7);
}

void GrowTether(NPC& npc, float place, float y) {
    NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), ToInt(npc.position.X), ToInt(y), NPCID::TheHungry, npc.whoAmI,
                place);
}

// A share of the wall's height, kept in the tether's ai[0]: index 5 gives 0.45.
float TetherPlace(int index) {
    return index * 0.1f - 0.05f;
}

void RegrowTethers(NPC& npc) {
    if (!OneIn(RegrowthOdds(npc))) {
        return;
    }
    List<float> taken;
    for (const NPC& other : ActiveNPCs()) {
        if (other.type == NPCID::TheHungry && taken.Count() < kMostTethers) {
            taken.Add(other.ai[0]);
        }
    }
    // The second roll gets harder with each mouth still alive. With none left it always succeeds.
    if (taken.Count() == kMostTethers || RandomBetween(0, taken.Count() * 2) > 1) {
        return;
    }
    // The number of tries is bounded, so the tick ends even if each draw hits a taken place.
    // Comparing floats exactly works because new and old places come from the same formula.
    for (int attempt = 0; attempt < 1000; ++attempt) {
        const float place = TetherPlace(RandomBetween(0, 9));
        if (std::ranges::find(taken, place) == taken.end()) {
            GrowTether(npc, place, npc.position.Y);
            return;
        }
    }
}

void GrowCompanions(Mouth mouth) {
    NPC& npc = mouth.npc;
    // Set before anything is grown, so this happens once per wall.
    mouth.stage() = 2;
    // Halfway between the mouth and each edge, which is where RideWall will hold the eyes. With
    // the mouth at 1000 and the top at 800, the upper eye starts at 900.
    const float upper = (npc.Center().Y + Main::wofDrawAreaTop) * 0.5f;
    const float lower = (npc.Center().Y + Main::wofDrawAreaBottom) * 0.5f;
    const auto growEye = [&](float y, float side) {
        NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), ToInt(npc.position.X), ToInt(y), NPCID::WallofFleshEye,
                    npc.whoAmI, side);
    };
    growEye(upper, 1);
    growEye(lower, -1);
    // All tethers start at the same height. StretchOut then draws each one toward the anchor that
    // its place gives.
    for (int index = 0; index <= kMostTethers; ++index) {
        GrowTether(npc, TetherPlace(index), lower);
    }
}

// The eyes.

struct WallEye {
    NPC& npc;
    const NPC& wall;

    bool isUpper() const { return npc.ai[0] > 0; }
    // Counts up to 600 between volleys and up to 45 between the shots of a volley.
    float& charge() const { return npc.localAI[1]; }
    /// The shots of this volley so far and one more, or 0 between volleys.
    float& volley() const { return npc.localAI[2]; }
    bool IsWallBelow(double lifeShare) const { return wall.life < wall.lifeMax * lifeShare; }
};

void RideWall(WallEye eye) {
    NPC& npc = eye.npc;
    npc.position.X = eye.wall.position.X;
    npc.direction = npc.spriteDirection = eye.wall.direction;

    const int middle = (Main::wofDrawAreaTop + Main::wofDrawAreaBottom) / 2;
    const int edge = eye.isUpper() ? Main::wofDrawAreaTop : Main::wofDrawAreaBottom;
    const float wanted = (middle + edge) * 0.5f - npc.height / 2;
    // The eye follows its edge by one pixel a tick and snaps to the exact height once it is that
    // close, so it does not swing around it.
    if (Abs(npc.position.Y - wanted) > 1) {
        npc.velocity.Y = static_cast<float>(SignOf(wanted - npc.position.Y));
    } else {
        npc.velocity.Y = 0;
        npc.position.Y = wanted;
    }
}

/// Counts toward the next shot, and gives the length of a volley.
int ChargeEye(WallEye eye) {
    const int wounds = eye.IsWallBelow(0.75) + eye.IsWallBelow(0.5) + eye.IsWallBelow(0.25);
    const bool isDying = eye.IsWallBelow(0.1);
    // At a fifth of the wall's life this gives 4 + 1 + 1 + 2 = 8, with a charge of 4 a tick. In
    // expert mode these become 9 and 4.5.
    int shots = 4 + eye.IsWallBelow(0.75) + eye.IsWallBelow(0.5) + 2 * eye.IsWallBelow(0.25) + 3 * isDying;
    eye.charge() += 1 + wounds + 2 * isDying;
    if (Main::expertMode()) {
        eye.charge() += 0.5f + 2 * isDying;
        shots += isDying ? 4 : 1;
    }
    return shots;
}

void FireEye(WallEye eye) {
    NPC& npc = eye.npc;
    // Rage goes from 0 to 4 and raises both speed and damage: 9 and 11 at first, 13 and 15 below a
    // tenth of the wall's life.
    const int rage = eye.IsWallBelow(0.5) + eye.IsWallBelow(0.25) + 2 * eye.IsWallBelow(0.1);
    const Vector2 velocity =
        WithLength(ExactCenter(npc.TargetPlayer()) - ExactCenter(npc), static_cast<float>(9 + rage));
    Shoot(npc, ExactCenter(npc) + velocity, velocity, {.type = ProjectileID::EyeLaser, .damage = 11 + rage});
}

void ShootInVolleys(WallEye eye) {
    const int shots = ChargeEye(eye);
    if (eye.volley() == 0) {
        if (eye.charge() > 600) {
            eye.volley() = 1;
            eye.charge() = 0;
        }
    } else if (eye.charge() > 45 && SeesTarget(eye.npc)) {
        eye.charge() = 0;
        // Volley begins at 1, so a length of 4 gives three turns to shoot: at 2, at 3 and at 4,
        // which also ends the volley.
        if (++eye.volley() >= shots) {
            eye.volley() = 0;
        }
        // An eye that looks away wastes its shot.
        if (FacesTarget(eye.npc)) {
            FireEye(eye);
        }
    }
}

// The tethered mouths.

struct Tether {
    NPC& npc;
    const NPC& wall;

    /// From 0 at the wall's top to 1 at its bottom.
    float place() const { return npc.ai[0]; }
    float& recoilTicks() const { return npc.ai[1]; }
    float& lungeTicks() const { return npc.ai[2]; }
    bool IsWallBelow(double lifeShare) const { return wall.life < wall.lifeMax * lifeShare; }
};

struct Reach {
    float length = 300;
    float acceleration = 0.1f;
};

Reach Strengthen(Tether tether) {
    NPC& npc = tether.npc;
    // Damage starts from its default each tick, so the bonuses below replace one another instead
    // of adding up.
    npc.damage = npc.defDamage;
    const int wounds = tether.IsWallBelow(0.75) + tether.IsWallBelow(0.5);
    if (wounds > 0) {
        npc.damage = npc.GetAttackDamage_ScaledByStrength(wounds == 1 ? 45 : 60);
    }
    if (!Main::expertMode()) {
        if (wounds > 0) {
            npc.defense = wounds == 1 ? 20 : 30;
        }
        return {300.0f + 200 * wounds, 0.1f};
    }

    // No two neighbours reach equally far.
    constexpr float kByQuarter[] = {1.75f, 1.5f, 1.25f, 1};
    constexpr float kByThird[] = {1.5f, 1.25f, 1};
    npc.defense = npc.defDefense;
    // The slot number picks the factors, and the pattern repeats every 12 slots. Slot 5 gets 300 *
    // 1.5 * 1 * 0.75 = 337.5. In expert mode the wall's wounds raise only the acceleration, not
    // the length.
    return {300 * kByQuarter[npc.whoAmI % 4] * kByThird[npc.whoAmI % 3] * 0.75f, wounds == 0   ? 0.1f
                                                                                 : wounds == 1 ? 0.133f
                                                                                               : 0.166f};
}

void StretchAxis(float& speed, float way, float aim, float acceleration) {
    const int side = SignOf(way);
    speed += acceleration * side;
    // Brakes harder when the mouth flies away from a goal on the side it should stretch to. With a
    // speed of -2 and an acceleration of 0.1 it goes to -1.9 and then to -1.65.
    if (aim * side > 0 && speed * side < 0) {
        speed += acceleration * 2.5f * side;
    }
}

float TetherSpeed(Tether tether) {
    if (!Main::expertMode()) {
        return 4;
    }
    const NPC& wall = tether.wall;
    const float base = (wall.life < wall.lifeMax ? 3.8f : 1.5f) + (tether.IsWallBelow(0.1) ? 0.9f : 0);
    // An unhurt wall gives about 4.76, a hurt one about 5.77, and one below a tenth of its life
    // about 6.16.
    const float speed = (base * 1.25f + 0.3f) * 0.35f + 4;
    // The product is positive when the wall has moved past the mouth, which then gets extra speed
    // to catch up.
    const bool isLeftBehind = (wall.Center().X - tether.npc.Center().X) * wall.velocity.X > 0;
    return isLeftBehind ? speed + 6 : speed;
}

void StretchOut(Tether tether, Reach reach) {
    NPC& npc = tether.npc;
    const int height = Main::wofDrawAreaBottom - Main::wofDrawAreaTop;
    const Vector2 anchor(tether.wall.Center().X, Main::wofDrawAreaTop + tether.place() * height);
    // Half the mouth's size is taken off because the result is later compared with its position,
    // which is its corner and not its middle.
    Vector2 aim = npc.TargetPlayer().Center() - Vector2(npc.width / 2, npc.height / 2) - anchor;
    // While it recoils the mouth is neither steered nor held to its top speed, so the push of a
    // hit can carry it.
    if (tether.recoilTicks() != 0) {
        tether.recoilTicks() = Max(tether.recoilTicks() - 1, 0);
    } else {
        if (aim.Length() > reach.length) {
            aim = WithLength(aim, reach.length);
        }
        const Vector2 way = anchor + aim - npc.position;
        StretchAxis(npc.velocity.X, way.X, aim.X, reach.acceleration);
        StretchAxis(npc.velocity.Y, way.Y, aim.Y, reach.acceleration);
        const float speed = TetherSpeed(tether);
        npc.velocity = {Clamp(npc.velocity.X, -speed, speed), Clamp(npc.velocity.Y, -speed, speed)};
    }

    if (aim.X != 0) {
        npc.spriteDirection = SignOf(aim.X);
        npc.rotation = aim.ToRotation() + (aim.X < 0 ? kHalfTurn : 0);
    }
}

} // namespace

void AI_027_FleshWall(NPC& npc) {
    const Mouth mouth{npc};
    if (npc.position.X < 160 || npc.position.X > Main::maxTilesX * kTileSize - 160) {
        npc.active = false;
    }
    // The edges are shared by all parts and outlive a wall, so a new wall must clear them or it
    // would creep on from the old ones.
    if (mouth.stage() == 0) {
        mouth.stage() = 1;
        Main::wofDrawAreaTop = Main::wofDrawAreaBottom = kUnset;
    }
    CallImps(npc);
    SpitLeeches(mouth);
    // The limit is drawn anew each tick, and the timer restarts at or below zero, so the groans
    // keep no fixed rhythm.
    if (++mouth.roarTimer() >= RandomBetween(600, 1599)) {
        mouth.roarTimer() = static_cast<float>(-RandomBetween(0, 199));
        Groan(npc);
    }

    // The eyes and tethers find their wall through this index and vanish when it is negative.
    Main::wofNPCIndex = npc.whoAmI;
    // Comes before the steps that aim and grow parts, because they use the mouth's height and the
    // edges set here.
    Stretch(npc);
    Advance(mouth);
    if (npc.TargetPlayer().dead || !npc.TargetPlayer().gross) {
        npc.TargetClosest_WOF();
    }
    if (FadeWithoutPrey(mouth)) {
        return;
    }
    LookAtTarget(npc);
    if (Main::LogicHost()) {
        if (Main::expertMode()) {
            RegrowTethers(npc);
        }
        if (mouth.stage() == 1) {
            GrowCompanions(mouth);
        }
    }
}

void AI_028_FleshWallEye(NPC& npc) {
    if (Main::wofNPCIndex < 0) {
        npc.active = false;
        return;
    }
    const WallEye eye{npc, Main::npc[Main::wofNPCIndex]};
    npc.realLife = Main::wofNPCIndex;
    if (eye.wall.life > 0) {
        npc.life = eye.wall.life;
    }
    npc.TargetClosest();
    // TargetClosest may turn the eye, so RideWall must come after it to restore the wall's
    // direction, by which LookAtTarget and the shots judge what lies ahead.
    RideWall(eye);
    LookAtTarget(npc);
    if (Main::LogicHost()) {
        ShootInVolleys(eye);
    }
}

void AI_029_Hungry(NPC& npc) {
    if (Main::wofNPCIndex < 0) {
        DropStolenCoins(npc);
        npc.active = false;
        return;
    }
    const Tether tether{npc, Main::npc[Main::wofNPCIndex]};
    if (npc.justHit) {
        tether.recoilTicks() = 10;
    }
    npc.TargetClosest();
    // Worked out afresh each tick, so the longer reach of a lunge does not multiply: 300 becomes
    // 390 and stays there until the lunge ends.
    Reach reach = Strengthen(tether);
    // Every few seconds it reaches farther for a while.
    if (++tether.lungeTicks() > 100) {
        reach.length = static_cast<float>(ToInt(reach.length * 1.3f));
    }
    if (tether.lungeTicks() > 200) {
        tether.lungeTicks() = 0;
    }
    StretchOut(tether, reach);
    Lighting::AddLight(npc.Center(), 0.3f, 0.2f, 0.1f);
}

} // namespace sod
