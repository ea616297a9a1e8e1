// The flying ship: follows its target well above the ground and drops its crew. Only its cannons can be destroyed, and
// without them it goes down.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/events/Clearance.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

// The ship's own ai slots hold the NPC indices of its cannons, one per place. No slot is free for
// other state, which is why the ship keeps its flags in localAI.
constexpr int kCannons = NPC::maxAI;
constexpr float kLostCannon = -1;

/// The deck is shorter than the hull.
float AcrossDeck(const NPC& ship) {
    return (Main::rand().NextFloat() - 0.5f) * (ship.width - 70);
}

void MountCannons(NPC& ship) {
    for (int place = 0; place < kCannons; ++place) {
        NPC* cannon = Summon(ship, ship.Center() + Vector2(40 * place - 150, 0), NPCID::PirateShipCannon, ship.whoAmI);
        if (cannon == nullptr) {
            // A cannon that could not be summoned counts as already lost, so CountCannons passes
            // over its place.
            ship.ai[place] = kLostCannon;
            continue;
        }
        // The cannon gets the ship's index and its own place, and a last slot that starts 60
        // higher for each place.
        cannon->ai = {ToFloat(ship.whoAmI), ToFloat(place), 0, 60.0f * place};
        cannon->TargetClosest(false);
        cannon->timeLeft = 600;
        cannon->netUpdate = true;
        ship.ai[place] = cannon->whoAmI;
    }
    ship.netUpdate = true;
}

/// Whether any cannon is left.
bool CountCannons(NPC& ship) {
    bool isArmed = false;
    for (float& slot : ship.ai) {
        if (slot < 0) {
            continue;
        }
        const NPC& cannon = NPCInSlot(slot);
        // The type is checked too, because the index of a dead cannon may since have gone to
        // another creature.
        if (cannon.active && cannon.type == NPCID::PirateShipCannon) {
            isArmed = true;
        } else {
            slot = kLostCannon;
            ship.netUpdate = true;
        }
    }
    return isArmed;
}

void DropPirate(const NPC& ship) {
    const float x = AcrossDeck(ship);
    // Between 10 and 30 pixels above the top of the hull, before the tilt is applied.
    const float y = (Main::rand().NextFloat() - 0.5f) * 20 - ship.height / 2 - 20;
    const int type = Main::rand().NextFromList(
        {NPCID::PirateCorsair, NPCID::PirateCrossbower, NPCID::PirateDeadeye, NPCID::PirateDeckhand});
    if (NPC* pirate = Summon(ship, ship.Center() + Vector2(x, y).RotatedBy(ToDouble(ship.rotation)), type)) {
        // Adding the ship's velocity keeps the pirate from being left behind as it jumps off.
        pirate->velocity = Vector2((Main::rand().NextFloat() - 0.5f) * 5, -8.01f) + ship.velocity;
        pirate->timeLeft = 600;
        pirate->netUpdate = true;
    }
}

/// Looks at the ground under its bow.
void KeepHeight(NPC& ship) {
    constexpr float kLowest = 350;
    constexpr float kHighest = 450;
    // Looks ten tiles ahead in the direction of flight, so the ship starts to climb before it
    // reaches a slope.
    const int column = ToInt(ship.Center().X) / 16 + 10 * SignOf(ship.velocity.X);
    const int row = ToInt(ship.position.Y + ship.height) / kTileSize;
    const std::optional<float> clearance = ClearanceBelow(column, row);
    // Between the two limits the vertical speed just dies away, which keeps the ship from hunting
    // up and down around one exact height.
    if (clearance && *clearance >= kLowest && *clearance <= kHighest) {
        ship.velocity.Y *= 0.95f;
        return;
    }
    // Y grows downward. A clearance of 200 gives -4, a climb; 600 gives 4, a descent. Without a
    // clearance it climbs as well.
    const float wanted = clearance ? Clamp(*clearance - kLowest, -4, 4) : -4;
    ship.velocity.Y = MathHelper::Lerp(ship.velocity.Y, wanted, 0.05f);
}

void Follow(NPC& ship) {
    constexpr float kNearEnough = 300;
    constexpr float kTopSpeed = 6;
    // Close by it gets no push but no brake either, so it glides on past its target and turns
    // beyond it.
    if (Abs(ToTarget(ship).X) < kNearEnough) {
        return;
    }
    // The second test lets a ship above top speed still turn around. At 0.06 a tick it needs about
    // 100 ticks from rest to full speed.
    if (Abs(ship.velocity.X) < kTopSpeed || SignOf(ship.velocity.X) != ship.direction) {
        ship.velocity.X += ship.direction * 0.06f;
    }
}

void ShedKeelSparks(const NPC& ship) {
    for (int attempt = 0; attempt < 2; ++attempt) {
        // Two tries at even odds make one spark a tick on average.
        if (!OneIn(2)) {
            continue;
        }
        const float x = AcrossDeck(ship);
        const float y = 10 + 20 * (Main::rand().NextFloat() - 0.5f) + ship.height / 2;
        const Vector2 place = ship.Center() + Vector2(x, y).RotatedBy(ToDouble(ship.rotation));
        Dust& spark = Dust::NewDustPerfect(place, DustID::GoldFlame, Vector2::Zero);
        spark.noGravity = true;
        spark.noLight = true;
        spark.fadeIn = 1.5f;
        spark.scale = 0.5f;
    }
}

} // namespace

void AI_093_PirateShip(NPC& npc) {
    float& hasCannons = npc.localAI[0];
    /// Moves the flag, the oars and the sails.
    float& riggingTicks = npc.localAI[3];
    // Mounting has to come before the count below, which destroys a ship without cannons.
    if (Main::LogicHost() && hasCannons == 0) {
        hasCannons = 1;
        MountCannons(npc);
    }
    if (!CountCannons(npc)) {
        NPCMessages::Destroy(npc);
        return;
    }
    // One pirate per 300 ticks on average, with no limit kept here on how many are about.
    if (Main::LogicHost() && OneIn(300)) {
        DropPirate(npc);
    }
    riggingTicks = riggingTicks >= 63 ? 0 : riggingTicks + 1;

    // Sets the direction that Follow pushes toward, so it has to come first.
    npc.TargetClosest();
    KeepHeight(npc);
    Follow(npc);
    // Taken after Follow so that the tilt matches the new speed; at 6 it is 0.15 radians.
    npc.rotation = npc.velocity.X * 0.025f;
    npc.spriteDirection = -SignOf(npc.velocity.X);
    ShedKeelSparks(npc);
}

} // namespace sod
