/*
 * Combines a player's luck from timed, lasting and nearby sources into one number, and uses that
 * number to bend random rolls. UpdateLuck first ages the factors, then adds them up, and then
 * sends them if luckNeedsSync was raised on the local player. Rolls read the stored sum, so a
 * changed factor has no effect until the next recalculation. The closest-player functions apply
 * the same rolls and values to a place in the world.
 */
#include "game/player/surroundings/Luck.h"

#include "base/random/UnifiedRandom.h"
#include "content/ids/MessageID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/events/LanternNight.h"
#include "game/player/LocalOwner.h"
#include "game/player/surroundings/TorchLuck.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr float kMaxCoinLuck = 1'000'000;

float GetLadyBugLuck(const Player& player) {
    const float time = ToFloat(player.ladyBugLuckTimeLeft);
    return time >= 0 ? time / NPC::ladyBugGoodLuckTime : -time / NPC::ladyBugBadLuckTime;
}

void UpdateLadyBugLuckTime(Player& player) {
    // Moves towards zero from either side without crossing it: with a day rate of 5, both 3 and -3
    // become 0.
    int& time = player.ladyBugLuckTimeLeft;
    time = time > 0 ? Max(time - Main::dayRate, 0) : Min(time + Main::dayRate, 0);
}

void UpdateCoinLuck(Player& player) {
    player.coinLuck *= 0.9999f;
    // Multiplying alone would never reach zero, so a small remainder is cut off.
    if (player.coinLuck < 0.25f) {
        player.coinLuck = 0;
    }
}

/// Each tenfold of coins adds the same amount.
float CalculateCoinLuck(const Player& player) {
    constexpr std::pair<float, float> kSteps[] = {{249'000, 0.2f}, {24'900, 0.175f}, {2'490, 0.15f},  {249, 0.125f},
                                                  {24.9f, 0.1f},   {2.49f, 0.075f},  {0.249f, 0.05f}, {0, 0.025f}};
    // The first threshold exceeded wins, so the table must stay in descending order. A coin luck
    // of 300 passes 2,490 by but exceeds 249, which gives 0.125.
    for (const auto& [threshold, bonus] : kSteps) {
        if (player.coinLuck > threshold) {
            return bonus;
        }
    }
    return 0;
}

void UpdateLuckFactors(Player& player) {
    UpdateLadyBugLuckTime(player);
    UpdateCoinLuck(player);
    if (IsLocalPlayer(player)) {
        const float before = player.torchLuck;
        TryRecalculatingTorchLuck(player);
        // Torch luck is worked out for the local player alone, and a sync is requested only when
        // it changed.
        player.luckNeedsSync |= player.torchLuck != before;
    }
}

const Player& ClosestTo(Vector2 position) {
    return Main::player[Player::FindClosest(position, 1, 1)];
}

} // namespace

void Player::UpdateLuck() {
    UpdateLuckFactors(*this);
    RecalculateLuck();
    if (luckNeedsSync && IsLocalPlayer(*this)) {
        luckNeedsSync = false;
        NetMessage::SendData(MessageID::UpdatePlayerLuckFactors, -1, -1, {}, whoAmI);
    }
}

void Player::RecalculateLuck() {
    // Starts afresh instead of adding to the old value, so repeated calls don't pile up. Full
    // torch luck of 1 with a potion value of 2 gives 0.2 + 0.2 = 0.4.
    luck = GetLadyBugLuck(*this) * 0.2f + torchLuck * 0.2f + luckPotion * 0.1f;
    luck += usedGalaxyPearl ? 0.03f : 0;
    luck += LanternNight::LanternsUp() ? 0.3f : 0;
    luck += HasGardenGnomeNearby ? 0.2f : 0;
    luck += equipmentBasedLuckBonus;
    luck += CalculateCoinLuck(*this);
}

float Player::NormalizedLuck() const {
    return Clamp(luck >= 0 ? luck / luckMaximumCap : -(luck / luckMinimumCap), -1.0f, 1.0f);
}

int Player::RollLuck(int range) const {
    UnifiedRandom& rand = Main::rand();
    if (luck != 0 && rand.NextFloat() < Abs(luck)) {
        // The size of the luck is the chance that the range changes. At luck 0.3 and range 100,
        // three rolls in ten use a range of 50 to 99, which makes low results likelier. Luck of
        // -0.3 uses 100 to 199 as often, which makes them rarer.
        range = luck > 0 ? rand.Next(range / 2, range) : rand.Next(range, range * 2);
    }
    return rand.Next(range);
}

int Player::GetClosestRollLuck(Vector2 position, int range) {
    return ClosestTo(position).RollLuck(range);
}

int Player::GetClosestRollLuck(int tileX, int tileY, int range) {
    return GetClosestRollLuck(Vector2(tileX * kTileSize, tileY * kTileSize), range);
}

float GetClosestPlayersLuck(Vector2 position) {
    return ClosestTo(position).luck;
}

float GetClosestPlayersLuck(Point tile) {
    return GetClosestPlayersLuck(Vector2(tile.X * kTileSize, tile.Y * kTileSize));
}

void Player::AddCoinLuck(Vector2 coinPosition, int coinAmount) {
    if (!dead && Distance(coinPosition) < 1000) {
        // The cap bounds how long a large loss of coins can go on giving luck, since the value
        // fades by a fixed share per update.
        coinLuck = Min(coinLuck + coinAmount, kMaxCoinLuck);
        luckNeedsSync = true;
    }
}

} // namespace sod
