// Petting town animals, and moving a player into a pose.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/NPCID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/TileUse.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

struct PettingInfo {
    // 1 when the animal is to the player's right, otherwise -1. The player is turned this way to
    // face it.
    int direction;
    /// Where the player's feet go.
    Vector2 feet;
    bool isPetSmall;
};

// Works from where both stand now, so it serves both to strike the pose and to check later that it
// still holds.
PettingInfo GetPettingInfo(const Player& player, const NPC& animal) {
    // Doubles as the mark of a large animal: whatever keeps this distance is reported as not
    // small, so a small animal must be given another number.
    constexpr int kLargeAnimal = 36;
    int distance = kLargeAnimal;
    switch (animal.type) {
    case NPCID::TownCat:
        distance = 28;
        break;
    case NPCID::TownBunny:
        distance = 24;
        break;
    case NPCID::TownSlimeBlue:
    case NPCID::TownSlimeGreen:
    case NPCID::TownSlimeOld:
    case NPCID::TownSlimePurple:
    case NPCID::TownSlimeRainbow:
    case NPCID::TownSlimeYellow:
        distance = 26;
        break;
    case NPCID::TownSlimeRed:
        distance = 22;
        break;
    case NPCID::TownSlimeCopper:
        distance = 20;
        break;
    default:
        break;
    }
    const int direction = animal.Center().X > player.Center().X ? 1 : -1;
    // The distance is taken off on the player's own side. For a cat whose bottom is at X 1000 and
    // a player to its left, the feet go to 1000 - 28 = 972; from the right they go to 1028.
    return {direction, animal.Bottom() - Vector2(distance * direction, 0), distance != kLargeAnimal};
}

bool IsStillPetting(const Player& player) {
    const bool moves =
        player.controlLeft || player.controlRight || player.controlUp || player.controlDown || player.controlJump;
    // The test for -1 has to come before talkNPC is used as an index below.
    if (player.talkNPC == -1 || moves || player.pulley || player.mount.Active()) {
        return false;
    }
    const NPC& animal = Main::npc[player.talkNPC];
    // The spot is worked out afresh from the animal's present position, so petting also ends when
    // the animal moves off. The 2 units of slack cover the rounding down that PetAnimal does.
    return SignOf(animal.Center().X - player.Center().X) == player.direction &&
           player.Bottom().WithinRange(GetPettingInfo(player, animal).feet, 2);
}

/// Either flank of the body at `from` sees either flank of it at `to`.
bool TryAllowingSnappingToPosition(const Player& player, Vector2 from, Vector2 to) {
    // Strips 2 wide and as tall as the body, at its right and left edges. A body 20 wide gets
    // offsets 18 and 0, which makes four pairs to try.
    const Vector2 flanks[] = {Vector2(player.width - 2, 0), Vector2::Zero};
    for (const Vector2 here : flanks) {
        for (const Vector2 there : flanks) {
            if (Collision::CanHit(from + here, 2, player.height, to + there, 2, player.height)) {
                return true;
            }
        }
    }
    return false;
}

} // namespace

void StopPettingAnimal(Player& player) {
    player.isPettingAnimal = false;
    player.isTheAnimalBeingPetSmall = false;
}

// Works as a switch: asking again while already in the pose ends it. A spot that can't be reached
// or stood on leaves the player exactly as before.
void Player::PetAnimal(int animalNpcIndex) {
    const PettingInfo pose = GetPettingInfo(*this, Main::npc[animalNpcIndex]);
    const Vector2 feet = pose.feet.Floor();
    // Feet resting on the top of row 50 have Y = 50 * kTileSize, so the division gives the row
    // being stood on, not the one the body is in.
    if (!CanSnapToPosition(feet - Bottom()) ||
        !WorldGen::SolidTileAllowBottomSlope(ToInt(feet.X) / kTileSize, ToInt(feet.Y) / kTileSize)) {
        return;
    }
    // Has to be worked out before StopPettingAnimal clears the flag it reads.
    const bool wasPettingHere = isPettingAnimal && Bottom() == feet;
    StopPettingAnimal(*this);
    if (wasPettingHere) {
        return;
    }

    // Seat, bed, hooks and mount are let go before the feet are placed, so nothing these calls do
    // to the body can shift it from the spot afterwards.
    sitting.SitUp(*this);
    sleeping.StopSleeping(*this);
    RemoveAllGrapplingHooks();
    mount.Dismount(*this);
    SetBottom(feet);
    ChangeDir(pose.direction);
    isPettingAnimal = true;
    isTheAnimalBeingPetSmall = pose.isPetSmall;
    velocity = Vector2::Zero;
    gravDir = 1;
    if (IsLocalPlayer(*this)) {
        AchievementsHelper::HandleSpecialEvent(*this, AchievementHelperID::Special::PetThePet);
    }
}

void Player::UpdatePettingAnimal() {
    if (isPettingAnimal && !IsStillPetting(*this)) {
        StopPettingAnimal(*this);
    }
}

// The body must fit at the target and also have a way there, so that snapping does not carry the
// player through a wall.
bool Player::CanSnapToPosition(Vector2 offset) const {
    const Vector2 target = position + offset;
    if (Collision::SolidCollision(target, width, height)) {
        return false;
    }
    if (Collision::CanHit(position, width, height, target, width, height) ||
        TryAllowingSnappingToPosition(*this, position, target)) {
        return true;
    }
    // Last resort: look again from one body width nearer the target. It counts only if the whole
    // step is free, which is when TileCollision returns it unshortened. With no sideways offset
    // the step is zero and the answer is false.
    const Vector2 step(SignOf(offset.X) * width, 0);
    return step != Vector2::Zero &&
           Collision::TileCollision(position, step, width, height, true, true, ToInt(gravDir)) == step &&
           TryAllowingSnappingToPosition(*this, position + step, target);
}

} // namespace sod
