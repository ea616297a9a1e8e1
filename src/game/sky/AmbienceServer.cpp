/*
 * Counts down to the next thing that crosses the sky, then matches a kind to the world and to a
 * player who can see it, and has it broadcast. Update sends the forced spawns first, then lowers
 * the counter; only once that has run out does it roll a new wait and try a spawn. A timed kind
 * must pass the world test of its row in the table, suit the height of the chosen player, and lie
 * in that player's zone if the row names one. An attempt that finds no fitting player or kind
 * sends nothing and waits out the next interval.
 */
#include "game/sky/AmbienceServer.h"

#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/NetAmbienceModule.h"
#include "game/state/GameRandom.h"
#include "game/state/Multiplayer.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr int MINIMUM_SECONDS_BETWEEN_SPAWNS = 10;
constexpr int MAXIMUM_SECONDS_BETWEEN_SPAWNS = 120;
/// How far below the surface the sky is still seen, and above the underworld its depths.
constexpr int kSightInPixels = 1600;

bool IsSunnyDay() {
    return !Main::IsItRaining() && Main::dayTime && !Main::eclipse;
}

bool IsSunset() {
    return Main::dayTime && Main::time > 40500;
}

bool IsCalmNight() {
    return !Main::IsItRaining() && !Main::dayTime && !Main::bloodMoon && !Main::pumpkinMoon && !Main::snowMoon;
}

bool IsFineWeather() {
    return IsSunnyDay() || IsCalmNight();
}

// The world test needs no player, so candidates are gathered before anybody is chosen. The zone is
// asked of the chosen player afterwards.
struct Condition {
    SkyEntityType type;
    bool (*world)();
    /// Where it belongs; null for what is seen anywhere.
    bool (Player::*zone)() const = nullptr;
};

// Meteor and BoneSerpent have no row, so the timed attempt never picks them. The Hellbats row
// passes in any world, so its only real test is the player's height.
constexpr Condition kConditions[] = {
    {SkyEntityType::BirdsV, IsSunnyDay},
    {SkyEntityType::Wyvern, [] { return IsSunnyDay() && Main::hardMode; }},
    {SkyEntityType::Airship, [] { return IsSunnyDay() && Main::IsItAHappyWindyDay(); }},
    {SkyEntityType::AirBalloon, [] { return IsSunnyDay() && !Main::IsItAHappyWindyDay(); }},
    {SkyEntityType::Eyeball, [] { return !Main::dayTime; }},
    {SkyEntityType::Butterflies,
     [] {
         return IsSunnyDay() && !Main::IsItAHappyWindyDay() && !NPC::TooWindyForButterflies() &&
                NPC::butterflyChance < 6;
     }},
    {SkyEntityType::LostKite, [] { return Main::dayTime && !Main::eclipse && Main::IsItAHappyWindyDay(); }},
    {SkyEntityType::Vulture, IsSunnyDay, &Player::ZoneDesert},
    {SkyEntityType::Bats, [] { return (IsSunset() && IsSunnyDay()) || IsCalmNight(); }, &Player::ZoneJungle},
    {SkyEntityType::PixiePosse, IsFineWeather, &Player::ZoneHallow},
    {SkyEntityType::Seagulls, IsSunnyDay, &Player::ZoneBeach},
    {SkyEntityType::SlimeBalloons, [] { return IsSunnyDay() && Main::IsItAHappyWindyDay(); }},
    {SkyEntityType::Gastropods, IsCalmNight, &Player::ZoneHallow},
    {SkyEntityType::Pegasus, IsSunnyDay, &Player::ZoneHallow},
    {SkyEntityType::EaterOfSouls, IsFineWeather, &Player::ZoneCorrupt},
    {SkyEntityType::Crimera, IsFineWeather, &Player::ZoneCrimson},
    {SkyEntityType::Hellbats, [] { return true; }},
};

// Y grows downward, so this holds for everything above the surface and for a band of 1600 pixels
// below it.
bool SeesSky(const Player& player) {
    return Main::worldSurface * kTileSize + kSightInPixels >= ToDouble(player.position.Y);
}

bool SeesHell(const Player& player) {
    return player.position.Y >= ToFloat(Main::UnderworldLayer() * kTileSize - kSightInPixels);
}

bool IsPlayerAtRightHeightForType(SkyEntityType type, const Player& player) {
    return type == SkyEntityType::Hellbats ? SeesHell(player) : SeesSky(player);
}

// The list must not be empty, since an element is indexed whatever the size; callers test for that
// first.
template <class Value>
const Value& AnyOf(const std::vector<Value>& values) {
    return values[static_cast<std::size_t>(Main::rand().Next(ToInt(values.size())))];
}

// Each watcher is equally likely to be drawn, whether it sees the sky or the depths. Null means
// that nobody is placed to see either.
const Player* FindPlayerThatCanSeeBackgroundAmbience() {
    std::vector<const Player*> watchers;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && (SeesSky(player) || SeesHell(player))) {
            watchers.push_back(&player);
        }
    }
    return watchers.empty() ? nullptr : AnyOf(watchers);
}

} // namespace

void AmbienceServer::ResetSpawnTime() {
    // Seconds become updates at sixty each: 600 up to 7199, or 300 up to 3599 after the halving
    // below.
    _updatesUntilNextAttempt =
        Main::rand().Next(MINIMUM_SECONDS_BETWEEN_SPAWNS * 60, MAXIMUM_SECONDS_BETWEEN_SPAWNS * 60);
    if (Main::tenthAnniversaryWorld) {
        _updatesUntilNextAttempt /= 2;
    }
}

void AmbienceServer::SpawnForcedEntities() {
    // Works from the newest request to the oldest, and drops each one whether it was sent or not.
    // A request whose player is at the wrong height is therefore lost, not kept for later.
    for (; !_forcedSpawns.empty(); _forcedSpawns.pop_back()) {
        const AmbienceSpawnInfo& spawn = _forcedSpawns.back();
        const Player* player =
            spawn.targetPlayer == -1 ? FindPlayerThatCanSeeBackgroundAmbience() : &Main::player[spawn.targetPlayer];
        if (player && IsPlayerAtRightHeightForType(spawn.skyEntityType, *player)) {
            NetAmbienceModule::Broadcast(player->whoAmI, spawn.skyEntityType);
        }
    }
}

void AmbienceServer::Update() {
    SpawnForcedEntities();
    if (_updatesUntilNextAttempt >= 1) {
        // The wait shrinks by the rate of time, so a faster day brings the next attempt sooner.
        _updatesUntilNextAttempt -= ToInt(Main::dayRate);
        return;
    }
    // The new wait is set before the attempt, so one that comes to nothing does not repeat on the
    // next update.
    ResetSpawnTime();

    std::vector<const Condition*> candidates;
    for (const Condition& condition : kConditions) {
        if (condition.world()) {
            candidates.push_back(&condition);
        }
    }
    const Player* player = candidates.empty() ? nullptr : FindPlayerThatCanSeeBackgroundAmbience();
    if (!player) {
        return;
    }
    std::vector<SkyEntityType> native;
    std::vector<SkyEntityType> all;
    for (const Condition* condition : candidates) {
        const bool isAtHome = condition->zone && (player->*condition->zone)();
        if (!IsPlayerAtRightHeightForType(condition->type, *player)) {
            continue;
        }
        if (isAtHome) {
            native.push_back(condition->type);
        }
        // A kind with a zone counts only while the player is in it, and is then in both lists.
        if (isAtHome || !condition->zone) {
            all.push_back(condition->type);
        }
    }
    // What belongs to the biome is seen there more often than what flies anywhere.
    if (!native.empty() && Main::rand().Next(5) >= 3) {
        // Next(5) gives 3 or 4 two times in five, and then only native kinds compete. Otherwise
        // they still share the full list: with one native kind and three that fly anywhere, the
        // native one comes with a chance of 0.4 + 0.6 / 4 = 0.55.
        NetAmbienceModule::Broadcast(player->whoAmI, AnyOf(native));
    } else if (!all.empty()) {
        NetAmbienceModule::Broadcast(player->whoAmI, AnyOf(all));
    }
}

} // namespace sod
