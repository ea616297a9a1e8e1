/*
 * Spreads one boost from a giver to the living players near a point and shows each gift as a
 * string of sparks. The public function picks the receivers by team and distance, draws the trail
 * from receiver to giver, then raises the receiver's level. The sparks come from the shared dust
 * pool, whose size limits a trail.
 */
#include "game/player/buffs/TeamBoosts.h"

#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "game/entities/Dust.h"
#include "game/entities/DustPool.h"
#include "game/entities/PlayerPool.h"

namespace sod {
namespace {

/// A string of sparks from one player to another, winding about the line between them.
void DrawTrail(Vector2 from, Vector2 to, int buff) {
    constexpr float kStep = 6;
    constexpr double kTurn = 0.20943952;
    const Vector2 way = to - from;
    const float length = way.Length();
    // Also the giver's own case: receiver and giver coincide, and dividing by the length would
    // fail.
    if (length == 0) {
        return;
    }
    const Vector2 direction = way / length;
    const int dustType = buff == BuffID::NebulaUpDmg1    ? DustID::GemAmethyst
                         : buff == BuffID::NebulaUpMana1 ? DustID::GemSapphire
                                                         : DustID::GemRuby;
    // A longer trail would only replace its own beginning.
    const int steps = Min(ToInt(std::ceil(length / kStep)), Main::maxDust);
    for (int step = 0; step < steps; step++) {
        // A full circle takes 30 steps, or 180 pixels of trail, at a radius of 8.
        const Vector2 winding = Vector2(0, -8).RotatedBy(kTurn * (step + 1));
        const Vector2 place = from + direction * (kStep * static_cast<float>(step)) + winding + Vector2(-3, -3);
        Dust& spark = Main::dust[Dust::NewDust(place, 6, 6, dustType, 0, 0, 100, {}, 1.5f)];
        spark.position = place;
        spark.noGravity = true;
        spark.velocity = direction * 1.5f;
        spark.fadeIn = 0.005f * static_cast<float>(step);
    }
}

} // namespace

void LevelUpAround(int source, int buff, Vector2 origin) {
    constexpr float kReach = 700;
    const Player& giver = Main::player[source];
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Player& player = Main::player[slot];
        // A giver on team 0 reaches players of every team; otherwise the teams must match.
        if (!player.active || player.dead || (giver.team != 0 && player.team != giver.team) ||
            player.Distance(origin) >= kReach) {
            continue;
        }
        DrawTrail(player.Center(), giver.Center(), buff);
        player.NebulaLevelup(buff);
    }
}

} // namespace sod
