/*
 * Plays combat for the local player: it picks a foe, decides where to run, when to jump and where
 * to aim, and passes that on to `Hands`. `Fight` chooses between `Strike` and `ShootAt` by the
 * held weapon, while `Duel` moves as `SafestMove` says and only aims at the foe. Both count on one
 * call per frame, since `_frame`, which they advance at their end, times the presses.
 */
#include "playtest/Fighter.h"
#include "content/ids/NPCID.h"

#include "content/ids/ProjectileSets.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Gestures.h"

namespace sod::playtest {

const NPC* NearestWhere(const std::function<bool(const NPC&)>& isWanted) {
    const Vector2 from = Main::LocalPlayer().Center();
    const NPC* nearest = nullptr;
    for (const NPC& npc : ActiveNPCs()) {
        if (isWanted(npc) && (nearest == nullptr || npc.Distance(from) < nearest->Distance(from))) {
            nearest = &npc;
        }
    }
    return nearest;
}

bool CanBeFought(const NPC& npc) {
    return npc.active && !npc.friendly && !npc.dontTakeDamage && !npc.immortal && npc.lifeMax > 5;
}

const NPC* NearestFoe(int type) {
    // A given type is matched by type alone, so this can return an NPC that `CanBeFought` would
    // refuse.
    return NearestWhere(
        [type](const NPC& npc) { return type == NPCID::None ? npc.CanBeChasedBy() : npc.type == type; });
}

const NPC* NearestFoeInSight() {
    constexpr float kShootingRange = 800;
    const Player& player = Main::LocalPlayer();
    return NearestWhere([&player](const NPC& npc) {
        return CanBeFought(npc) && npc.Distance(player.Center()) < kShootingRange && Collision::CanHit(player, npc);
    });
}

/// From where the weapon hits and its owner is still safe. A summoner leaves the rest to the minions.
float ReachOf(const Item& weapon) {
    constexpr float kSword = 50;
    constexpr float kWhip = 220;
    constexpr float kThrow = 260;
    constexpr float kShot = 320;
    // A weapon whose own swing hits counts as a sword even if it also shoots.
    if (weapon.shoot == ProjectileID::None || !weapon.noMelee) {
        return kSword;
    }
    return ProjectileID::Sets::IsAWhip[weapon.shoot] ? kWhip : weapon.melee ? kThrow : kShot;
}

bool IsBrink(int course) {
    constexpr int kSteps = 3;
    constexpr int kDeepestDrop = 14;
    const Point feet = Main::LocalPlayer().Bottom().ToTileCoordinates();
    // With the feet at row 100, this searches rows 97 to 113, three columns ahead. One solid tile
    // or platform there is enough, so a low step or a drop of 13 rows is no brink.
    for (int y = feet.Y - kSteps; y < feet.Y + kDeepestDrop; y++) {
        const Tile tile = Main::tile(feet.X + course * kSteps, y);
        if (tile.active() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()])) {
            return false;
        }
    }
    return true;
}

void Fighter::Fight(const NPC& foe) {
    const Item& weapon = Main::LocalPlayer().HeldItem();
    if (weapon.shoot > 0 && weapon.noMelee) {
        ShootAt(foe);
    } else {
        Strike(foe);
    }
    _frame++;
}

void Fighter::Duel(const NPC& quarry, const NPC& foe) {
    constexpr int kFramesToReact = 15;
    constexpr float kSinking = 5;
    const bool sinks = quarry.type == NPCID::KingSlime && quarry.ai[1] >= kSinking;
    // The spot is taken on the first sinking frame, kept while the sinking lasts and dropped after
    // it, so that the next time gets a fresh one.
    _ambush = !sinks ? std::nullopt : _ambush ? _ambush : std::optional(Main::LocalPlayer().Bottom());
    if (_frame % kFramesToReact == 0) {
        _move = SafestMove(quarry, ReachOf(Main::LocalPlayer().HeldItem()), _field, _ambush);
    }
    AimAhead(foe);
    _hands.Run(_move.run);
    _hands.Jump(_move.jump);
    _frame++;
}

void Fighter::HealIfHurt() {
    Player& player = Main::LocalPlayer();
    // With a maximum of 400 the limit is 240, so it drinks at 239 but not at 240. `Heal` runs
    // frames itself, and the last run and jump stay in force meanwhile.
    if (player.statLife < player.statLifeMax2 * 6 / 10 && player.potionDelay == 0 &&
        player.QuickHeal_GetItemToUse() != nullptr) {
        _hands.Heal();
        potions++;
    }
}

void Fighter::KeepToField() {
    constexpr int kWideEnough = 40;
    const Field field = FieldAround(Main::LocalPlayer().Bottom().ToTileCoordinates());
    _field = field.Width() < kWideEnough ? std::nullopt : std::optional(field);
}

bool Fighter::LeavesField() const {
    const int column = Main::LocalPlayer().Center().ToTileCoordinates().X;
    // Only the edge ahead counts, so after turning round at one edge it does not turn again at
    // once.
    return _field && (_course < 0 ? column <= _field->left : column >= _field->right);
}

/// Points at the foe and clicks away, closes in on it, and jumps when it is just overhead.
void Fighter::Strike(const NPC& foe) {
    constexpr float kSwordReach = 40;
    constexpr float kJumpReach = 120;
    const Player& player = Main::LocalPlayer();
    const Vector2 way = foe.Center() - player.Center();
    // Y grows downwards, so `-way.Y` is positive for a foe above. Half the foe's size comes off to
    // measure to its near edge: a foe of 40 by 40 at (10, -90) gives (-10, 70), which is overhead.
    const Vector2 gap = Vector2(Abs(way.X), -way.Y) - foe.Size() / 2;
    const bool overhead = gap.X < kJumpReach && gap.Y > kSwordReach && gap.Y < kJumpReach;
    const int side = SignOf(way.X);
    Aim(way);
    _hands.Run(gap.X > kSwordReach || player.direction != side ? side : 0);
    _hands.Jump(overhead && player.velocity.Y <= 0);
}

void Fighter::ShootAt(const NPC& foe) {
    constexpr float kTooNear = 260;
    constexpr float kTooFar = 520;
    const Player& player = Main::LocalPlayer();
    const Vector2 way = foe.Center() - player.Center();
    const float gap = way.Length() - foe.width / 2.0f;
    AimAhead(foe);

    // After a forced turn the foe has no say in the course for 60 frames, or it would send the
    // player straight back to the wall or brink. Between 260 and 520 pixels the old course goes
    // on.
    if (_turnFrames > 0) {
        _turnFrames--;
    } else if (gap > kTooFar) {
        _course = SignOf(way.X);
    } else if (gap < kTooNear) {
        _course = way.X > 0 ? -1 : 1;
    }
    // It turns round at a wall that it cannot jump, and where its ground ends.
    _blockedFrames = player.velocity.X == 0 ? _blockedFrames + 1 : 0;
    if (_turnFrames == 0 && (_blockedFrames > 40 || IsBrink(_course) || LeavesField())) {
        constexpr int kFramesOnNewCourse = 60;
        _course = -_course;
        _turnFrames = kFramesOnNewCourse;
        _blockedFrames = 0;
    }
    _hands.Run(_course);
    const bool closeBy = gap < kTooNear / 2;
    const bool canRise = player.wingTime > 0 || player.velocity.Y <= 0;
    // Whoever has wings looks for a clear shot from above, and glides down.
    const bool soars = player.wings > 0 && !Collision::CanHit(player, foe);
    // Letting go for one frame in 50 turns a held jump into a new press.
    _hands.Jump((((_blockedFrames > 4 || closeBy) && canRise) || soars) && _frame % 50 != 0);
}

/// At where the foe will be when the shot gets there.
void Fighter::AimAhead(const NPC& foe) {
    const Player& player = Main::LocalPlayer();
    const Vector2 way = foe.Center() - player.Center();
    const float gap = way.Length() - foe.width / 2.0f;
    // With a gap of 320 and a `shootSpeed` of 10, the flight is taken as 16 frames, so a foe
    // moving at 3 is aimed at 48 pixels ahead. The floor of 8 prevents a division by zero for a
    // weapon without speed.
    Aim(way + foe.velocity * (gap / Max(player.HeldItem().shootSpeed * 2, 8.0f)));
}

/// Many weapons need a fresh press for each use.
void Fighter::Aim(Vector2 way) {
    constexpr float kPointerCells = 5;
    // The pointer stays 80 pixels from the player's centre however far the foe is. The button is
    // up in frames 0 and 1, down in 2 and 3, and so on.
    const Vector2 pointer = Main::LocalPlayer().Center() / 16 + way.SafeNormalize({}) * kPointerCells;
    _hands.Use(pointer * 16, _frame / kReactionFrames % 2 == 1);
}

} // namespace sod::playtest
