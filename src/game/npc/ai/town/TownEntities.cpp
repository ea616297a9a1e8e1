// The daily life of town residents, their pets, and the small animals that live like them.
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TorchID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/town/Resident.h"
#include "game/npc/town/Arrival.h"
#include "game/npc/town/ResidentNames.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/light/TorchLight.h"
#include "game/world/tiles/Tile.h"

namespace sod {

using namespace Town;

namespace {

/// How far from the sides of the world the shore ends, in tiles.
constexpr int kShore = 380;

bool IsWrenchOut(const NPC& mechanic) {
    const int slot = NPC::lazyNPCOwnedProjectileSearchArray[mechanic.whoAmI];
    // The slot can lie outside the pool, so it is tested before use.
    if (!Main::projectile.IndexInRange(slot)) {
        return false;
    }
    const Projectile& wrench = Main::projectile[slot];
    // The slot may have passed to another projectile since it was noted, so the type and the owner
    // in ai[1] are compared as well.
    return wrench.active && wrench.type == ProjectileID::MechanicWrench && wrench.ai[1] == mechanic.whoAmI;
}

/// A bird that falls or swims spreads its wings.
bool TakesWing(NPC& npc) {
    if (!IsAnyOf(npc.type, {NPCID::Duck, NPCID::DuckWhite, NPCID::Seagull, NPCID::Grebe}) || !Main::LogicHost() ||
        (Abs(npc.velocity.Y) <= 4 && !npc.wet)) {
        return false;
    }
    // Kept because TargetClosest may turn the bird towards a player, and it should fly on the way
    // it was going.
    const int direction = npc.direction;
    // Relies on each of the four ids being followed directly by that of its flying form.
    npc.Transform(npc.type + 1);
    npc.TargetClosest();
    npc.direction = direction;
    npc.netUpdate = true;
    // Ends the tick for the caller, whose Resident still holds what was worked out from the old
    // type.
    return true;
}

/// Whoever is about has been rescued.
void RememberRescue(int type) {
    // Runs in each tick and on every machine, so it does not matter how the resident came into the
    // world.
    switch (type) {
    case NPCID::GoblinTinkerer:
        NPC::savedGoblin = true;
        break;
    case NPCID::Wizard:
        NPC::savedWizard = true;
        break;
    case NPCID::Mechanic:
        NPC::savedMech = true;
        break;
    case NPCID::Stylist:
        NPC::savedStylist = true;
        break;
    case NPCID::Angler:
        NPC::savedAngler = true;
        break;
    case NPCID::TaxCollector:
        NPC::savedTaxCollector = true;
        NPC::taxCollector = true;
        break;
    case NPCID::SiegeBartender:
        NPC::savedBartender = true;
        break;
    case NPCID::Golfer:
        NPC::savedGolfer = true;
        break;
    }
}

void ActInCharacter(NPC& npc) {
    switch (npc.type) {
    case NPCID::TaxCollector:
        if (IsCalled(npc, "Tobrin")) {
            npc.defDefense = 200;
        }
        break;
    case NPCID::SantaClaus:
        // Out of season he is struck down by the host, in the first tick that finds him.
        if (Main::LogicHost() && !Main::xMas) {
            NPCMessages::StrikeAndShare(npc, 9999);
        }
        break;
    case NPCID::Penguin:
    case NPCID::PenguinBlack:
        // 0 means that no look has been chosen yet, which is why the looks are numbered from 1.
        // Slot 6 gives 1 + 2 = 3.
        if (npc.localAI[0] == 0) {
            // One of four looks, the same on every machine.
            npc.localAI[0] = ToFloat(1 + npc.whoAmI % 4);
        }
        break;
    case NPCID::Mechanic:
        // Becomes 1 while the wrench is out and 0 otherwise.
        npc.localAI[0] = IsWrenchOut(npc);
        break;
    }
}

/// Takes the place where it stands for its home.
void SettleSomewhere(const Resident& resident) {
    NPC& npc = resident.npc;
    const int column = ToInt(npc.Center().X) / kTileSize;
    if (resident.isCritter) {
        // Runs only while the animal has no target, so it turns to the nearest player once and not
        // in each tick.
        if (npc.target == 255) {
            npc.TargetClosest();
            npc.direction = npc.position.X < npc.TargetPlayer().position.X ? 1 : -1;
            npc.spriteDirection = npc.direction;
            if (npc.homeTileX == -1) {
                // Only the column is taken; the row stays as it was.
                npc.UpdateHomeTileState(npc.homeless, column, npc.homeTileY);
            }
        }
    } else if (npc.homeTileX == -1 && npc.homeTileY == -1 && npc.velocity.Y == 0 && !npc.shimmering) {
        // Waits until it has landed. Four pixels below the feet lies the ground itself: with the
        // lower edge at 1600, the row is 1604 / 16 = 100. Whether it counts as homeless does not
        // change.
        npc.UpdateHomeTileState(npc.homeless, column, ToInt(npc.position.Y + npc.height + 4) / kTileSize);
    }
}

void ListenToPlayers(Resident& resident) {
    NPC& npc = resident.npc;
    // This activity cannot be interrupted by talking.
    if (resident.Is(TownActivity::CastingVision)) {
        return;
    }
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && player.talkNPC == npc.whoAmI) {
            resident.isTalkedTo = true;
            // Has to be read before the activity is overwritten below. Only the change to standing
            // is sent, not each tick of the talk.
            npc.netUpdate |= !resident.Is(TownActivity::Standing);
            npc.ai[0] = 0;
            // Renewed in each tick of the talk, so it stays for up to 300 ticks afterwards, and
            // for the first 100 does not turn round by chance.
            resident.ticksLeft() = 300;
            resident.counter() = 100;
            // With several players talking, the one in the highest slot is faced.
            npc.direction = player.Center().X < npc.Center().X ? -1 : 1;
        }
    }
}

// Not limited to the host: any machine on which the mark in ai[3] is 1 comes through here.
void Vanish(NPC& npc) {
    npc.life = -1;
    npc.HitEffect(0, 10);
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
    if (npc.type == NPCID::OldMan) {
        SoundEngine::PlaySound(SoundID::Roar, npc.position);
    }
}

void GuardDungeon(const Resident& resident) {
    NPC& npc = resident.npc;
    if (npc.type != NPCID::OldMan || !Main::LogicHost()) {
        return;
    }
    // Written anew in each tick, so no other home can stick.
    npc.UpdateHomeTileState(false, Main::dungeonX, Main::dungeonY);
    if (NPC::downedBoss3) {
        // The mark was already tested earlier in this tick, so he goes in the next one, and the
        // update can be sent before that.
        resident.isVanishing() = 1;
        npc.netUpdate = true;
    }
}

/// The travelling merchant never stays the night.
void Wander(Resident& resident) {
    NPC& npc = resident.npc;
    if (npc.type != NPCID::TravellingMerchant) {
        return;
    }
    npc.homeless = true;
    if (!Main::dayTime && !npc.shimmering) {
        // The home moves along with him all night, so there is never a way back to walk.
        npc.homeTileX = ToInt(npc.Center().X) / kTileSize;
        npc.homeTileY = ToInt(npc.position.Y + npc.height + 2) / kTileSize;
        if (!resident.isTalkedTo && resident.Is(TownActivity::Standing)) {
            npc.ai[0] = static_cast<float>(TownActivity::Walking);
            resident.ticksLeft() = 200;
        }
        // Cleared only at night; bad weather by day still sends him to his resting spot.
        resident.wantsHome = false;
    }
}

/// Washed ashore, the angler makes for dry land.
void ComeAshore(const Resident& resident) {
    NPC& npc = resident.npc;
    if (npc.type != NPCID::Angler || !npc.homeless || !npc.wet) {
        return;
    }
    const int column = ToInt(npc.Center().X) / kTileSize;
    if (column < kShore || column > Main::maxTilesX - kShore) {
        // The spawn point serves as a home to make for, so that the walk leads inland.
        npc.homeTileX = Main::spawnTileX();
        npc.homeTileY = Main::spawnTileY();
        npc.ai[0] = static_cast<float>(TownActivity::Walking);
        resident.ticksLeft() = 200;
    }
    // Close to the edge he is turned inland by force. In a world 4200 wide, column 250 makes him
    // face right and 3950 left, while at 350 he keeps his direction.
    if (column < 300) {
        npc.direction = 1;
    } else if (column > Main::maxTilesX - 300) {
        npc.direction = -1;
    }
}

void Act(Resident& resident) {
    using enum TownActivity;
    // Comes before the choice of activity, so a door is seen to even if the walk through it has
    // ended.
    CloseDoorBehind(resident);
    switch (resident.activity()) {
    case Standing:
        StandAbout(resident);
        break;
    case Walking:
        Walk(resident);
        break;
    case Blinking:
    case Dozing:
        Hesitate(resident);
        break;
    case Sitting:
        StaySeated(resident);
        break;
    case Cowering:
        Cower(resident);
        break;
    case ThrowingConfetti:
    case Chatting:
    case Drinking:
    case LookingUp:
        KeepCompany(resident);
        break;
    case Throwing:
    case Shooting:
    case Casting:
    case Swinging:
        Attack(resident);
        break;
    case Healing:
        Heal(resident);
        break;
    case CastingVision:
        DanceOn(resident);
        break;
    default:
        // The remaining activities have no steps of their own here; they run out and end in a
        // pause.
        if (Linger(resident)) {
            resident.Pause();
        }
    }
}

void DecideWhatToDo(Resident& resident) {
    NPC& npc = resident.npc;
    if (!Main::LogicHost() || !npc.isLikeATownNPC() || resident.isTalkedTo) {
        return;
    }
    // The cooldown runs only here, so it stands still while somebody talks to the resident.
    resident.attackCooldown() = Max(resident.attackCooldown() - 1, 0);
    // All this comes after Act, so an activity begun here has its first step in the next tick.
    // Each attempt sees what the one before it has begun.
    TryPastime(resident);
    TryHealing(resident);
    TryAttacking(resident);
}

void Glow(const NPC& npc) {
    switch (npc.type) {
    case NPCID::TownSlimeRainbow: {
        Vector3 light;
        // Fills in the three parts of the light through its arguments.
        TorchID::TorchColor(TorchID::Shimmer, light.X, light.Y, light.Z);
        Lighting::AddLight(npc.Center(), light * 0.35f);
        break;
    }
    case NPCID::TownSlimeYellow:
    case NPCID::BoundTownSlimeYellow: {
        // Rises and falls once in 120 ticks: 0.75 at 0, 0.875 at 30, 1 at 60 and back again.
        const float pulse = Utils::WrappedLerp(0.75f, 1, ToFloat(Mod(Main::timeForVisualEffects, 120)) / 120);
        Lighting::AddLight(npc.Center(), Vector3(0.25f, 0.25f, 0.1f) * pulse);
        break;
    }
    }
}

} // namespace

void Resident::Pause() const {
    // Drawn in a statement of its own, because C++ leaves the order of arguments open and the two
    // random draws would have no fixed order.
    const int ticks = 60 + Random(60);
    Begin(TownActivity::Standing, ticks, 30 + Random(60));
}

// To be called once a tick, since each call counts. A count of 1 becomes 0 and is over. The speed
// shrinks by a fifth each time and does not become exactly 0 the way SlowDown makes it.
bool Town::Linger(const Resident& resident) {
    resident.npc.velocity.X *= 0.8f;
    resident.ticksLeft() -= 1;
    return resident.ticksLeft() <= 0;
}

void AI_007_TownEntities(NPC& npc) {
    NPC::ShimmeredTownNPCs[npc.type] = npc.IsShimmerVariant();
    Resident resident(npc);
    resident.wantsHome = Main::raining || Main::eclipse || Main::slimeRain || !Main::dayTime;
    SetDefense(resident);
    ActInCharacter(npc);
    if (TakesWing(npc)) {
        return;
    }
    RememberRescue(npc.type);
    // Leaves before homes, talk and danger are looked at, and before the protection from damage is
    // lifted below.
    if (resident.Is(TownActivity::Shimmering)) {
        RiseFromShimmer(resident);
        return;
    }

    npc.dontTakeDamage = false;
    SettleSomewhere(resident);
    // The cell one pixel below the feet, which is the ground for one that stands. The resting spot
    // is compared with it.
    resident.tile = {ToInt(npc.position.X + npc.width / 2) / kTileSize,
                     ToInt(npc.position.Y + npc.height + 1) / kTileSize};
    resident.restingSpot = FindRestingSpot(npc);
    npc.directionY = -1;
    // A direction of 0 would make the looks ahead test the cell it stands in, and turning round
    // would have no effect.
    npc.direction = npc.direction == 0 ? 1 : npc.direction;
    // Comes before the steps that test isTalkedTo, such as Wander and Act.
    ListenToPlayers(resident);
    if (resident.isVanishing() == 1) {
        Vanish(npc);
        return;
    }
    GuardDungeon(resident);
    Wander(resident);
    ComeAshore(resident);
    // The steps below read the tiles around it, so it does nothing more outside the world or where
    // the tiles are not loaded.
    if (!WorldGen::InWorld(resident.tile.X, resident.tile.Y) ||
        !Main::tile(resident.tile.X, resident.tile.Y).IsLoaded()) {
        return;
    }

    // Needs the tile and the resting spot from above, and StandAbout depends on the answer.
    resident.isResting = IsInGoodRestingSpot(resident);
    GoHomeUnseen(resident);
    // Has to precede Act and DecideWhatToDo: cowering and swinging go by the danger and the
    // targets found here.
    LookForDanger(resident);
    Act(resident);
    Swim(resident);
    DecideWhatToDo(resident);
    Glow(npc);
}

} // namespace sod
