// The words of the information accessories.
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TileSets.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/Sandstorm.h"
#include "game/map/MapHelper.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Tile.h"
#include "interface/hud/GUIAccessoryInfo.h"

namespace sod {
namespace {

using Language::GetTextValue;
using State = GUIAccessoryInfo::StringState;

/// The builds that reuse the result of a search among the NPCs.
constexpr int kSearchInterval = 15;

struct Reading {
    std::string text;
    State state = State::Normal;
};

Reading Nothing(std::string_view key) {
    return {GetTextValue(key), State::Disabled};
}

Reading ReadClock(Player& player) {
    double hours = (Main::time + (Main::dayTime ? 0 : 54000)) / 86400 * 24 - 7.5 - 12;
    hours += hours < 0 ? 24 : 0;
    const int hour = ToInt(hours);
    int minutes = ToInt((hours - hour) * 60);
    if (player.accWatch == 1) {
        minutes = 0;
    } else if (player.accWatch == 2) {
        minutes = minutes >= 30 ? 30 : 0;
    }
    return {Lang::ClockTime(hour, minutes)};
}

std::string_view SkyKey() {
    if (Main::maxRaining > 0) {
        return Main::maxRaining > 0.6f    ? "GameUI.HeavyRain"
               : Main::maxRaining >= 0.2f ? "GameUI.Rain"
                                          : "GameUI.LightRain";
    }
    if (Main::cloudBGActive > 0) {
        return "GameUI.Overcast";
    }
    if (Main::numClouds > 80) {
        return Main::numClouds > 120 ? "GameUI.MostlyCloudy" : "GameUI.Cloudy";
    }
    return Main::numClouds > 20 ? "GameUI.PartlyCloudy" : "GameUI.Clear";
}

Reading ReadWeather(Player&) {
    std::string text = GetTextValue(SkyKey());
    if (const int wind = ToInt(Main::windSpeedCurrent * 50); wind != 0) {
        text += GetTextValue(wind < 0 ? "GameUI.EastWind" : "GameUI.WestWind", Abs(wind));
    }
    if (Sandstorm::Happening) {
        text = (std::fmod(Main::GlobalTimeWrappedHourly, 10.0f) >= 5 ? GetTextValue("GameUI.Sandstorm") : text) + " +";
    }
    return {text};
}

Reading ReadMoon(Player&) {
    constexpr std::string_view kPhases[] = {"GameUI.FullMoon",       "GameUI.WaningGibbous", "GameUI.ThirdQuarter",
                                            "GameUI.WaningCrescent", "GameUI.NewMoon",       "GameUI.WaxingCrescent",
                                            "GameUI.FirstQuarter",   "GameUI.WaxingGibbous"};
    return {Main::moonPhase >= 0 && Main::moonPhase < 8 ? GetTextValue(kPhases[Main::moonPhase]) : ""};
}

Reading ReadFishing(Player& player) {
    for (int i = 0; i < Main::maxProjectiles; i++) {
        const Projectile& cast = Main::projectile[i];
        if (cast.active && cast.owner == Main::myPlayer() && cast.bobber) {
            return {player.displayedFishingInfo};
        }
    }
    const PlayerFishingConditions conditions = player.GetFishingConditions();
    if (conditions.BaitItemType == ItemID::TruffleWorm) {
        return {GetTextValue("GameUI.FishingWarning")};
    }
    player.displayedFishingInfo = GetTextValue("GameUI.FishingPower", conditions.FinalFishingLevel);
    return {player.displayedFishingInfo};
}

Reading ReadOre(Player&) {
    const SceneMetrics& scene = Main::sceneMetrics();
    if (scene.bestOre < 1) {
        return Nothing("GameUI.NoTreasureNearby");
    }
    int type = scene.bestOre;
    int option = 0;
    if (const std::optional<Point>& at = scene.ClosestOrePosition; at && Main::tile(at->X, at->Y).active()) {
        const Tile tile = Main::tile(at->X, at->Y);
        type = tile.type();
        if (!TileID::Sets::BasicChest[type] && !TileID::Sets::BasicChestFake[type]) {
            MapHelper::GetTileBaseOption(at->X, at->Y, type, tile, option);
        }
    }
    return {GetTextValue("GameUI.OreDetected", Lang::GetMapObjectName(MapHelper::TileToLookup(type, option)))};
}

bool SearchDue(std::uint8_t& counter) {
    const bool due = counter == 0;
    counter = ToByte(due ? kSearchInterval : counter - 1);
    return due;
}

bool Within(const NPC& npc, const Player& player, float distance) {
    return (npc.Center() - player.Center()).Length() < distance;
}

Reading ReadRareCreature(Player& player) {
    if (SearchDue(player.accCritterGuideCounter)) {
        int pick = -1;
        for (int i = 0, highest = 0; i < Main::maxNPCs; i++) {
            const NPC& npc = Main::npc[i];
            if (npc.active && npc.rarity > highest && Within(npc, player, 1300)) {
                highest = npc.rarity;
                pick = i;
            }
        }
        player.accCritterGuideNumber = static_cast<std::uint8_t>(pick);
    }

    const int pick = player.accCritterGuideNumber;
    if (pick >= Main::maxNPCs || !Main::npc[pick].active || Main::npc[pick].rarity <= 0) {
        return Nothing("GameUI.NoRareCreatures");
    }
    const NPC& creature = Main::npc[pick];
    const bool gold = std::ranges::count(NPCID::Sets::GoldCrittersCollection, creature.type) > 0;
    return {creature.GivenOrTypeName(), gold ? State::Critter : State::Normal};
}

Reading ReadEnemies(Player& player) {
    if (SearchDue(player.accThirdEyeCounter)) {
        player.accThirdEyeNumber = 0;
        for (int i = 0; i < Main::maxNPCs; i++) {
            const NPC& npc = Main::npc[i];
            if (npc.active && !npc.friendly && npc.damage > 0 && npc.lifeMax > 5 && !npc.dontCountMe &&
                Within(npc, player, 2000)) {
                player.accThirdEyeNumber++;
            }
        }
    }
    const int count = player.accThirdEyeNumber;
    if (count == 0) {
        return Nothing("GameUI.NoEnemiesNearby");
    }
    return {count == 1 ? GetTextValue("GameUI.OneEnemyNearby") : GetTextValue("GameUI.EnemiesNearby", count)};
}

Reading ReadKills(Player& player) {
    const int banner = player.lastCreatureHit;
    if (banner < 1) {
        return Nothing("GameUI.NoKillCount");
    }
    return {fmt::format("{}: {}", Lang::GetNPCNameValue(Item::BannerToNPC(banner)), NPC::killCount[banner])};
}

Reading ReadDamage(Player& player) {
    player.checkDPSTime();
    const int perSecond = player.getDPS();
    return perSecond != 0 ? Reading{GetTextValue("GameUI.DPS", perSecond)} : Nothing("GameUI.NoDPS");
}

/// The faster the player goes, the more frames are averaged.
Reading ReadSpeed(Player& player) {
    constexpr float kTicksPerHour = 216000;
    constexpr float kPixelsPerMile = 42240;
    const std::span<float> history = player.speedSlice;
    const float speed = player.velocity.Length();
    const int frames = Clamp(ToInt(speed * 6 + 1), 1, player.speedSlice.Length());
    std::shift_right(history.begin(), history.begin() + frames, 1);
    history[0] = speed;
    const float average = std::accumulate(history.begin(), history.begin() + frames, 0.0f) / ToFloat(frames);
    std::fill(history.begin() + frames, history.end(), average);
    return {GetTextValue("GameUI.Speed", ToInt(Round(average * kTicksPerHour / kPixelsPerMile)))};
}

Reading ReadCompass(Player& player) {
    const int east = ToInt((player.position.X + ToFloat(player.width / 2)) * 2 / kTileSize - ToFloat(Main::maxTilesX));
    if (east == 0) {
        return {GetTextValue("GameUI.CompassCenter")};
    }
    return {GetTextValue(east > 0 ? "GameUI.CompassEast" : "GameUI.CompassWest", Abs(east))};
}

std::string_view LayerKey(double top, int depth) {
    if (top > Main::maxTilesY * kTileSize - 3264) {
        return "GameUI.LayerUnderworld";
    }
    if (top > Main::rockLayer * kTileSize + 540 + 16) {
        return "GameUI.LayerCaverns";
    }
    if (depth >= 1) {
        return "GameUI.LayerUnderground";
    }
    const int size = Main::maxTilesX / 4200;
    const double viewRow = (ToDouble(Main::screenPosition().Y) + Main::screenHeight() / 2) / kTileSize;
    const bool inAtmosphere = (viewRow - (size * size * 10 + 65)) / (Main::worldSurface / 5) >= 1;
    return inAtmosphere ? "GameUI.LayerSurface" : "GameUI.LayerSpace";
}

Reading ReadDepth(Player& player) {
    const double top = ToDouble(player.position.Y);
    const int depth = ToInt((top + player.height) * 2 / kTileSize - 2 * Main::worldSurface);
    const std::string distance =
        depth == 0 ? GetTextValue("GameUI.DepthLevel") : GetTextValue("GameUI.Depth", Abs(depth));
    return {distance + " " + GetTextValue(LayerKey(top, depth))};
}

struct Readout {
    bool equipped;
    /// Also the entry of `hideInfo`.
    int icon;
    const char* name;
    Reading (*read)(Player&);
};

} // namespace

void GUIAccessoryInfo::BuildInfoAccs() {
    Player& player = Main::LocalPlayer();
    const Readout readouts[kReadouts] = {
        {player.accWatch > 0, 0, InterfaceText::Time, ReadClock},
        {player.accWeatherRadio, 1, InterfaceText::Weather, ReadWeather},
        {player.accCalendar, kMoonIcon, InterfaceText::Moon, ReadMoon},
        {player.accFishFinder, 2, InterfaceText::Fishing, ReadFishing},
        {player.accOreFinder, 10, InterfaceText::Treasure, ReadOre},
        {player.accCritterGuide, 11, InterfaceText::RareCreatures, ReadRareCreature},
        {player.accThirdEye, 5, InterfaceText::EnemiesNearby, ReadEnemies},
        {player.accJarOfSouls, 6, InterfaceText::KillTally, ReadKills},
        {player.accDreamCatcher, 12, InterfaceText::DamagePerSecond, ReadDamage},
        {player.accStopwatch, 9, InterfaceText::Speed, ReadSpeed},
        {player.accCompass > 0, 3, InterfaceText::Position, ReadCompass},
        {player.accDepthMeter > 0, 4, InterfaceText::Depth, ReadDepth},
    };
    const bool ominousSky = Main::dayTime ? Main::eclipse : Main::bloodMoon;

    numInfoAccessories = 0;
    for (const Readout& readout : readouts) {
        if (!readout.equipped || (player.hideInfo[readout.icon] && !Main::playerInventory())) {
            continue;
        }
        Reading reading = readout.read(player);
        const int index = numInfoAccessories++;
        DisplayIcons[index] = readout.icon == kMoonIcon && ominousSky ? kBloodMoonIcon : readout.icon;
        IconText[index] = Language::GetTextValue(readout.name);
        InfoText[index] = std::move(reading.text);
        InfoState[index] = reading.state;
    }
}

} // namespace sod
