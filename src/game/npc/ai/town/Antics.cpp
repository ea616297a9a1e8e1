// The poses of pets, and the dryad's dance.
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace Town {
namespace {

using enum TownActivity;

// Starts the idle poses of pets and runs the dryad's dance. TryIdleAnimation rolls a pose and its
// length and hands both to Resident::Begin. HaveDryadDoFarrowAnimation puts the dryad into
// CastingVision and spawns the projectile over the ground beside her; DanceOn then counts the
// dance down and returns her to Standing.
constexpr int kDanceTicks = 480;

int PoseTicks(const NPC& pet, TownActivity pose) {
    if (pose == FirstPetPose && pet.type == NPCID::TownCat) {
        return 500 + Random(200);
    }
    if (pose == FirstPetPose && NPCID::Sets::IsTownSlime[pet.type]) {
        return 180 + Random(240);
    }
    if (pose == SecondPetPose && pet.type == NPCID::TownDog) {
        return 100 + Random(100);
    }
    if (pose == ThirdPetPose && pet.type == NPCID::TownBunny) {
        return 200 + Random(200);
    }
    return 200 + Random(300);
}

/// Over the ground beside the dancer.
Vector2 PlaceForVision(const NPC& dryad) {
    const Vector2 beside = dryad.Bottom() + Vector2(100, 0);
    const Point tile = beside.ToTileCoordinates();
    // The scan begins 10 rows above her feet, so that higher ground beside her is found too: feet
    // in row 300 scan rows 290 to 304.
    const int top = Clamp(tile.Y - 10, 10, Main::maxTilesY - 10);
    constexpr int kRows = 15;
    for (int row = top; row < top + kRows; row++) {
        const Tile ground = Main::tile(tile.X, row);
        if (ground.active() && Main::tileSolid[ground.type()]) {
            // If even the top row is solid, no surface was crossed and the height of her own feet
            // has to do.
            return row == top ? beside : Point(tile.X, row).ToWorldCoordinates(8, 0);
        }
    }
    return Point(tile.X, top + kRows - 1).ToWorldCoordinates(8, 0);
}

} // namespace

void TryIdleAnimation(const Resident& resident, int chance) {
    const NPC& pet = resident.npc;
    if (!Main::LogicHost() || pet.velocity.X != 0 || !OneIn(chance)) {
        return;
    }
    // Poses are picked by adding to FirstPetPose, so their enum values must stay consecutive: a
    // slime gets only the first, a dog the first two.
    const int poses = resident.isSlime ? 1 : pet.type == NPCID::TownDog ? 2 : 3;
    const auto pose = static_cast<TownActivity>(static_cast<int>(FirstPetPose) + Random(poses));
    resident.Begin(pose, PoseTicks(pet, pose));
}

void DanceOn(const Resident& resident) {
    NPC& dryad = resident.npc;
    dryad.velocity.X *= 0.8f;
    resident.ticksLeft() -= 1;
    resident.counter() += 1;
    dryad.direction = 1;
    dryad.spriteDirection = 1;
    Lighting::AddLight(dryad.Center(), dryad.GetMagicAuraColor().ToVector3());
    if (resident.ticksLeft() <= 0) {
        // The counter is read here before Begin starts the next activity. The cooldown then makes
        // IsReady refuse an attack while it is above zero.
        resident.Begin(Standing, kDanceTicks, ToInt(resident.counter()));
        resident.attackCooldown() = kDanceTicks;
    }
}

} // namespace Town

void NPC::HaveDryadDoFarrowAnimation() {
    const int slot = FindFirstNPC(NPCID::Dryad);
    // One such projectile anywhere in the world blocks a second.
    const bool isUnderWay = std::ranges::any_of(Main::projectile, [](const Projectile& shot) {
        return shot.active && shot.type == ProjectileID::JuminoStardropAnimation;
    });
    if (slot < 0 || isUnderWay) {
        return;
    }
    NPC& dryad = Main::npc[slot];
    Town::Resident(dryad).Begin(TownActivity::CastingVision, Town::kDanceTicks);
    dryad.localAI[2] = Town::kDanceTicks;
    dryad.direction = 1;
    dryad.spriteDirection = 1;
    Projectile::NewProjectile(EntitySource_DebugCommand(), Town::PlaceForVision(dryad) - Vector2(0, 52), Vector2::Zero,
                              ProjectileID::JuminoStardropAnimation, 0, 0, Main::myPlayer());
}

} // namespace sod
