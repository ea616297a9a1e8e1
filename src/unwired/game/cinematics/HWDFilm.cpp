/*
 * Scripts a scene in which the local player, a pet and the deer boss move through the rain. The
 * constructor only lays out the timeline; OnBegin sets weather, time and _startPoint, from which
 * the later events place the cast. The boss is held as a cast member and the pet as a projectile
 * index, and both are looked up anew whenever they are needed. OnEnd removes them and gives the
 * player and the interface back.
 */
#include "unwired/game/cinematics/HWDFilm.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Companions.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr int kShaderSlot = 3;
constexpr float kFallHeight = 240;

} // namespace

HWDFilm::HWDFilm() {
    // Wraps a method without parameters as a frame event. The events hold this, so the film must
    // stay at its address once built.
    const auto own = [this](void (HWDFilm::*event)()) -> FrameEvent {
        return [this, event](const FrameEventData&) { (this->*event)(); };
    };
    AppendKeyFrames({[this](const FrameEventData&) {
        Item& worn = Main::LocalPlayer().armor[kShaderSlot];
        // The copy must be taken before SetDefaults overwrites the slot; the last key frame puts
        // it back.
        _oldItem = worn;
        worn.SetDefaults(ItemID::HungerwildShaderItem);
    }});
    AppendEmptySequence(60);
    AppendKeyFrames({own(&HWDFilm::CreateRuruzediv), own(&HWDFilm::CreatePet), own(&HWDFilm::ControlPlayer)});
    AppendEmptySequence(60);
    // Together with the 60 before it, this gives the cast 247 frames of movement before the player
    // is stopped.
    AppendEmptySequence(187);
    AppendKeyFrames({[this](const FrameEventData&) {
        Main::LocalPlayer().controlRight = false;
        if (Projectile* pet = Pet()) {
            WalkingMinionView{*pet}.mode() = -2;
        }
    }});
    AppendEmptySequence(20);
    AppendKeyFrames({own(&HWDFilm::TurnPlayerToTheLeft)});
    AppendEmptySequence(20);
    AppendKeyFrames({own(&HWDFilm::RuruzedivAttack)});
    AppendEmptySequence(60);
    AppendKeyFrames({[this](const FrameEventData&) { Main::LocalPlayer().armor[kShaderSlot] = _oldItem; }});
}

void HWDFilm::OnBegin() {
    Main::dayTime = true;
    Main::time = 43638;
    Main::windSpeedCurrent = Main::windSpeedTarget = 0.36799997f;
    Main::windCounter = 2011;
    Main::raining = true;
    Main::rainTime = 3600;
    Main::cloudAlpha = Main::maxRaining = Main::oldMaxRaining = 0.6f;
    // A fixed place in the world, not the player's position. It must be set before the first
    // events run, since they search for the floor from it.
    _startPoint = Point(4050, 488).ToWorldCoordinates() - Vector2(1280, 0);
    Main::hideUI() = true;
    Film::OnBegin();
}

void HWDFilm::OnEnd() {
    _ruruzediv.Dismiss();
    if (Projectile* pet = Pet()) {
        pet->active = false;
    }
    Main::LocalPlayer().isControlledByFilm = false;
    Main::hideUI() = false;
    Film::OnEnd();
}

Projectile* HWDFilm::Pet() const {
    // Projectile slots are reused, so an index alone proves nothing: the slot must still be active
    // and hold the right type. The initial -1 fails the range check.
    const bool isThere = _pet >= 0 && _pet < Main::maxProjectiles && Main::projectile[_pet].active &&
                         Main::projectile[_pet].type == ProjectileID::LugboxPet;
    return isThere ? &Main::projectile[_pet] : nullptr;
}

void HWDFilm::CreateRuruzediv() {
    // The boss starts 240 above the floor and falls into the scene, as the pet does.
    _ruruzediv =
        Cinematics::Summon(NPCID::Ruruzediv, Cinematics::FindFloorAt(_startPoint) - Vector2(0, kFallHeight), 100);
    if (NPC* boss = _ruruzediv.Get()) {
        boss->immortal = boss->dontTakeDamage = true;
        boss->takenDamageMultiplier = 0;
        boss->immune[255] = boss->immune[Main::myPlayer()] = 100000;
        // This state stands until StartleRuruzediv replaces it with 1.
        DeerBossView{*boss}.state() = -1;
        boss->velocity = {6, 4};
        boss->position.X -= 24;
        boss->direction = boss->spriteDirection = 1;
    }
}

void HWDFilm::CreatePet() {
    const Vector2 place = Cinematics::FindFloorAt(_startPoint + Vector2(110, 0)) - Vector2(0, kFallHeight);
    _pet = Projectile::NewProjectile({}, place, Vector2::Zero, ProjectileID::LugboxPet, 0, 0, Main::myPlayer(), -1);
    if (Projectile* pet = Pet()) {
        pet->velocity = {6, 4};
    }
}

void HWDFilm::ControlPlayer() {
    Player& player = Main::LocalPlayer();
    player.isControlledByFilm = true;
    player.controlRight = true;
    // The player starts 40 to the right of the pet, and all three set out at a horizontal speed of
    // 6, which keeps the group together.
    player.SetBottomLeft(Cinematics::FindFloorAt(_startPoint + Vector2(150, 0)));
    player.velocity.X = 6;
}

void HWDFilm::StartleRuruzediv() {
    if (NPC* boss = _ruruzediv.Get()) {
        DeerBossView{*boss}.state() = 1;
        // The ticks go back to 0 so that the state starts afresh; this happens twice, 20 frames
        // apart, at the turn and at the attack.
        DeerBossView{*boss}.ticks() = 0;
        boss->TargetClosest();
    }
}

void HWDFilm::TurnPlayerToTheLeft() {
    Main::LocalPlayer().ChangeDir(-1);
    if (Projectile* pet = Pet()) {
        pet->velocity = {-0.1f, 0};
        pet->direction = pet->spriteDirection = -1;
    }
    StartleRuruzediv();
}

void HWDFilm::RuruzedivAttack() {
    Main::LocalPlayer().controlJump = true;
    if (Projectile* pet = Pet()) {
        // Negative Y is upwards, so the pet leaps as the player jumps.
        pet->velocity.Y = -11.4f;
    }
    StartleRuruzediv();
}

} // namespace sod
