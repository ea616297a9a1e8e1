// Pitched battles with the held weapon, and picking up the spoils.
#include "game/items/ItemPool.h"
#include "game/npc/ActiveNPCs.h"
#include "game/player/PlayerPool.h"
#include "playtest/Gestures.h"
#include "playtest/Hands.h"
#include "playtest/Names.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

/// Walks toward each item until it is picked up, or for as long as that should have taken.
void Gather(Session& session, const Command&) {
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    constexpr float kReach = 250 * 16;
    constexpr int kFramesForEach = 1500;
    const Player& player = Main::LocalPlayer();
    for (int slot = 0; slot < Main::maxItems; slot++) {
        const Item& item = Main::item[slot];
        for (int frame = 0; frame < kFramesForEach && item.active && item.Distance(player.Center()) < kReach; frame++) {
            hands->Run(item.Center().X < player.Left().X ? -1 : item.Center().X > player.Right().X ? 1 : 0);
            session.Step();
        }
    }
    hands->LetGo();
}

/// Of any type if that is `NPCID::None`.
const NPC* NearestFoe(int type) {
    const Vector2 from = Main::LocalPlayer().Center();
    const NPC* nearest = nullptr;
    for (const NPC& npc : ActiveNPCs()) {
        const bool wanted = type == NPCID::None ? npc.CanBeChasedBy() : npc.type == type;
        if (wanted && (nearest == nullptr || npc.Distance(from) < nearest->Distance(from))) {
            nearest = &npc;
        }
    }
    return nearest;
}

/// One frame's input: points at the foe and clicks away, closes in on it, and jumps when it is just overhead.
void Attack(Hands& hands, const NPC& foe, int frame) {
    constexpr float kSwordReach = 40;
    constexpr float kJumpReach = 120;
    constexpr float kPointerCells = 5;
    const Player& player = Main::LocalPlayer();
    const Vector2 way = foe.Center() - player.Center();
    const Vector2 gap = Vector2(Abs(way.X), -way.Y) - foe.Size() / 2;
    const bool overhead = gap.X < kJumpReach && gap.Y > kSwordReach && gap.Y < kJumpReach;
    const Vector2 pointer = player.Center() / 16 + way.SafeNormalize({}) * kPointerCells;

    const int side = SignOf(way.X);
    hands.Use(pointer * 16, frame / kReactionFrames % 2 == 1);
    hands.Run(gap.X > kSwordReach || player.direction != side ? side : 0);
    hands.Jump(overhead && player.velocity.Y <= 0);
}

void Fight(Session& session, const Command& command) {
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    const int type = IdNamed(NPCID::Names(), command.Word(0));
    const int percentLeft = command.IntOr(1, 0);
    const NPC* quarry = nullptr;
    int frame = 0;
    const auto isWon = [&] {
        if (Main::LocalPlayer().dead) {
            throw ScriptFailure("the player lost the fight");
        }
        if (quarry != nullptr && quarry->life * 100.0 <= ToDouble(quarry->lifeMax) * percentLeft) {
            return true;
        }

        // Others are cut down meanwhile, or they would leave no room for the quarry to spawn.
        quarry = NearestFoe(type);
        if (const NPC* foe = quarry != nullptr ? quarry : NearestFoe(NPCID::None)) {
            Attack(*hands, *foe, frame++);
        } else {
            hands->LetGo();
        }
        return false;
    };
    const ScopeGuard release([&] { hands->LetGo(); });
    session.StepUntil(isWon, 6 * Session::kDefaultPatience, "the fight to be won");
}

constexpr Verb kVerbs[] = {
    {"fight", "NPC [PERCENT]", Fight},
    {"gather", "", Gather},
};

} // namespace

std::span<const Verb> CombatVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
