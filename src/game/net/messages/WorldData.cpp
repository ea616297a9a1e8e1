// The record of a world as a whole: its time, size, looks, modes and victories.
#include "base/utils/PlainText.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCWorldState.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/events/Sandstorm.h"
#include "game/events/SiegeEvent.h"
#include "game/map/WorldMap.h"
#include "game/net/messages/Message.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/time/Rainfall.h"
#include "game/time/Seasons.h"
#include "game/time/WorldClock.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/tiles/TileData.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::NetMessage {
namespace {

/// In the order in which they travel.
constexpr int kBackdrops[] = {BackdropArea::Forest1,   BackdropArea::Forest2,    BackdropArea::Forest3,
                              BackdropArea::Forest4,   BackdropArea::Corruption, BackdropArea::Jungle,
                              BackdropArea::Snow,      BackdropArea::Hallow,     BackdropArea::Crimson,
                              BackdropArea::Desert,    BackdropArea::Ocean,      BackdropArea::Mushroom,
                              BackdropArea::Underworld};

/// Where the bits of one byte live, the lowest first. A null one is 0, or is filled in apart.
using FlagByte = std::array<bool*, 8>;
using State = NPCWorldState;

bool* const kApart = nullptr;

const FlagByte kFlags[] = {
    {&WorldGen::shadowOrbSmashed, &State::downedBoss1, &State::downedBoss2, &State::downedBoss3, &Main::hardMode,
     &State::downedClown, kApart, &State::downedPlantBoss},
    {&State::downedMechBoss1, &State::downedMechBoss2, &State::downedMechBoss3, &State::downedMechBossAny, kApart,
     &WorldGen::crimson, &Main::pumpkinMoon, &Main::snowMoon},
    {kApart, &Main::fastForwardTimeToDawn, kApart, &State::downedSlimeKing, &State::downedQueenBee,
     &State::downedFishron, &State::downedMartians, &State::downedAncientCultist},
    {&State::downedMoonlord, &State::downedHalloweenKing, &State::downedHalloweenTree, &State::downedChristmasIceQueen,
     &State::downedChristmasSantank, &State::downedChristmasTree, &State::downedGolemBoss, kApart},
    {&State::downedPirates, &State::downedFrost, &State::downedGoblins, &Sandstorm::Happening, &SiegeEvent::Ongoing,
     &SiegeEvent::DownedInvasionT1, &SiegeEvent::DownedInvasionT2, &SiegeEvent::DownedInvasionT3},
    {&State::combatBookWasUsed, kApart, &State::downedTowerSolar, &State::downedTowerVortex, &State::downedTowerNebula,
     &State::downedTowerStardust, &Main::forceHalloweenForToday, &Main::forceXMasForToday},
    {&State::boughtCat, &State::boughtDog, &State::boughtBunny, &State::freeCake, &Main::drunkWorld,
     &State::downedEmpressOfLight, &State::downedQueenSlime, &Main::getGoodWorld},
    {&Main::tenthAnniversaryWorld, &Main::hungerwildWorld, &State::downedRuruzediv, &Main::fedBigOwlsWorld,
     &Main::remixWorld, &State::unlockedSlimeBlueSpawn, &State::combatBookVolumeTwoWasUsed,
     &State::peddlersSatchelWasUsed},
    {&State::unlockedSlimeGreenSpawn, &State::unlockedSlimeOldSpawn, &State::unlockedSlimePurpleSpawn,
     &State::unlockedSlimeRainbowSpawn, &State::unlockedSlimeRedSpawn, &State::unlockedSlimeYellowSpawn,
     &State::unlockedSlimeCopperSpawn, &Main::fastForwardTimeToDusk},
    {&Main::goFlintWorld, &Main::zenithWorld, &State::unlockedTruffleSpawn, kApart, kApart, kApart, kApart, kApart},
};
constexpr int kFlagBytes = 10;
static_assert(std::size(kFlags) == kFlagBytes);

// The bits that are filled in apart.
constexpr int kServerSideCharacters = 0 * 8 + 6;
constexpr int kCloudBackdrop = 1 * 8 + 4;
constexpr int kSlimeRain = 2 * 8 + 2;
constexpr int kParty = 3 * 8 + 7;
constexpr int kLanterns = 5 * 8 + 1;

class WorldFlags {
public:
    BitReference<std::uint8_t> operator[](int bit) { return _bytes[bit / 8][bit % 8]; }

    void Collect() {
        for (int byte = 0; byte < kFlagBytes; byte++) {
            for (int bit = 0; bit < 8; bit++) {
                const bool* flag = kFlags[byte][bit];
                _bytes[byte][bit] = flag != nullptr && *flag;
            }
        }
    }

    void Apply() const {
        for (int byte = 0; byte < kFlagBytes; byte++) {
            for (int bit = 0; bit < 8; bit++) {
                if (bool* flag = kFlags[byte][bit]) {
                    *flag = _bytes[byte][bit];
                }
            }
        }
    }

    void Write(BinaryWriter& writer) const {
        for (const BitsByte byte : _bytes) {
            writer.WriteByte(byte);
        }
    }

    void Read(BinaryReader& reader) {
        for (BitsByte& byte : _bytes) {
            byte = reader.ReadByte();
        }
    }

private:
    Array<BitsByte, kFlagBytes> _bytes{};
};

int* const kOreTiers[] = {&WorldGen::SavedOreTiers::Copper,    &WorldGen::SavedOreTiers::Iron,
                          &WorldGen::SavedOreTiers::Silver,    &WorldGen::SavedOreTiers::Gold,
                          &WorldGen::SavedOreTiers::Cobalt,    &WorldGen::SavedOreTiers::Mythril,
                          &WorldGen::SavedOreTiers::Adamantite};

void WriteBands(BinaryWriter& writer, const Array<int, 4>& edges, const Array<int, 4>& styles) {
    for (int band = 0; band < 3; band++) {
        writer.WriteInt32(edges[band]);
    }
    for (const int style : styles) {
        writer.WriteByte(style);
    }
}

void WriteWorldData(BinaryWriter& writer, const SendArguments&) {
    const WorldFileData& entry = Deref(Main::ActiveWorldFileData);
    writer.WriteInt32(ToInt(Main::time));
    writer.WriteByte(BitsByte(Main::dayTime, Main::bloodMoon, Main::eclipse));
    writer.WriteByte(Main::moonPhase);
    writer.WriteInt16(Main::maxTilesX);
    writer.WriteInt16(Main::maxTilesY);
    writer.WriteInt16(Main::spawnTileX());
    writer.WriteInt16(Main::spawnTileY());
    writer.WriteInt16(ToInt(Main::worldSurface));
    writer.WriteInt16(ToInt(Main::rockLayer));
    writer.WriteInt32(Main::worldID);
    writer.WriteString(Main::worldName);
    writer.WriteByte(Main::GameMode());
    writer.WriteBytes(entry.UniqueId.ToByteArray());
    writer.WriteUInt64(entry.WorldGeneratorVersion);
    writer.WriteByte(Main::moonType);
    for (const int area : kBackdrops) {
        writer.WriteByte(WorldGen::GetBG(area));
    }
    writer.WriteByte(Main::iceBackStyle);
    writer.WriteByte(Main::jungleBackStyle);
    writer.WriteByte(Main::hellBackStyle);
    writer.WriteSingle(Main::windSpeedTarget);
    writer.WriteByte(Main::numClouds);
    WriteBands(writer, Main::treeX, Main::treeStyle);
    WriteBands(writer, Main::caveBackX, Main::caveBackStyle);
    WorldGen::TreeTops.SyncSend(writer);
    if (!Main::raining) {
        Main::maxRaining = 0;
    }
    writer.WriteSingle(Main::maxRaining);

    WorldFlags flags;
    flags.Collect();
    flags[kCloudBackdrop] = Main::cloudBGActive >= 1;
    flags[kSlimeRain] = Main::slimeRain;
    flags[kParty] = BirthdayParty::PartyIsUp();
    flags[kLanterns] = LanternNight::LanternsUp();
    flags.Write(writer);

    writer.WriteByte(Main::sundialCooldown);
    writer.WriteByte(Main::moondialCooldown);
    for (const int* tier : kOreTiers) {
        writer.WriteInt16(*tier);
    }
    writer.WriteSByte(Main::invasionType);
    writer.WriteUInt64(Main::LobbyId);
    writer.WriteSingle(Sandstorm::IntendedSeverity);
}

struct Bands {
    Array<int, 3> edges{};
    Array<int, 4> styles{};

    void Read(Received& message) {
        for (int& edge : edges) {
            edge = message.ReadInt32();
        }
        for (int& style : styles) {
            style = message.ReadByte();
        }
    }

    void Apply(Array<int, 4>& edgesOfWorld, Array<int, 4>& stylesOfWorld) const {
        std::ranges::copy(edges, edgesOfWorld.begin());
        stylesOfWorld = styles;
    }
};

/// The record as it arrived, whole and checked, before any of it counts.
struct WorldRecord {
    int time;
    BitsByte dayFlags;
    int moonPhase;
    Point size;
    Point spawn;
    int worldSurface;
    int rockLayer;
    int worldID;
    std::string name;
    int gameMode;
    Array<std::uint8_t, 16> uniqueId{};
    std::uint64_t generatorVersion;
    int moonType;
    Array<int, std::size(kBackdrops)> backdrops{};
    int iceBackStyle;
    int jungleBackStyle;
    int hellBackStyle;
    float windSpeedTarget;
    int numClouds;
    Bands trees;
    Bands caves;
    TreeTopsInfo treeTops;
    float maxRaining;
    WorldFlags flags;
    int sundialCooldown;
    int moondialCooldown;
    Array<int, std::size(kOreTiers)> oreTiers{};
    int invasionType;
    std::uint64_t lobbyId;
    float sandstormSeverity;

    explicit WorldRecord(Received& message) {
        time = message.ReadInt32();
        dayFlags = message.ReadByte();
        moonPhase = message.ReadByteBelow(8, "an unknown phase of the moon");
        size.X = message.ReadInt16();
        size.Y = message.ReadInt16();
        Require(WorldFile::IsPlausibleSize(size.X, size.Y), "a world of an impossible size");
        spawn.X = message.ReadInt16Below(size.X, "a spawn point outside the world");
        spawn.Y = message.ReadInt16Below(size.Y, "a spawn point outside the world");
        worldSurface = message.ReadInt16Below(size.Y, "a surface outside the world");
        rockLayer = message.ReadInt16Below(size.Y, "a rock layer outside the world");
        worldID = message.ReadInt32();
        name = Utils::ReadName(message);
        gameMode = message.ReadByte();
        message.ReadBytes(uniqueId);
        generatorVersion = message.ReadUInt64();
        moonType = message.ReadByteBelow(Main::maxMoons, "an unknown moon");
        for (int& style : backdrops) {
            style = message.ReadByte();
        }
        iceBackStyle = message.ReadByte();
        jungleBackStyle = message.ReadByte();
        hellBackStyle = message.ReadByte();
        windSpeedTarget = Clamp(message.ReadFinite(), -1.0f, 1.0f);
        numClouds = message.ReadByteBelow(Main::maxClouds + 1, "too many clouds");
        trees.Read(message);
        caves.Read(message);
        treeTops.SyncReceive(message);
        maxRaining = Clamp(message.ReadFinite(), 0.0f, 1.0f);
        flags.Read(message);
        sundialCooldown = message.ReadByte();
        moondialCooldown = message.ReadByte();
        for (int& tier : oreTiers) {
            tier = message.ReadInt16();
        }
        invasionType = message.ReadSByte();
        lobbyId = message.ReadUInt64();
        sandstormSeverity = message.ReadFinite();
    }
};

void ApplySizeAndPlace(const WorldRecord& record) {
    // What an earlier world left in the store must not show through.
    const bool isFirst = Netplay::Connection.State == RemoteServer::kAwaitsWorld;
    if (isFirst || record.size.X != Main::maxTilesX || record.size.Y != Main::maxTilesY) {
        Main::maxTilesX = record.size.X;
        Main::maxTilesY = record.size.Y;
        TileData::Allocate(record.size.X, record.size.Y);
        WorldGen::setWorldSize();
        Main::Map().Allocate(record.size.X, record.size.Y);
    }
    Main::spawnTileX() = record.spawn.X;
    Main::spawnTileY() = record.spawn.Y;
    Main::worldSurface = record.worldSurface;
    Main::rockLayer = record.rockLayer;
    Main::worldID = record.worldID;
    Main::worldName = record.name;
    WorldFileData& entry = Deref(Main::ActiveWorldFileData);
    Main::SetGameMode(record.gameMode);
    entry.UniqueId = Guid(record.uniqueId);
    entry.WorldGeneratorVersion = record.generatorVersion;
}

void ApplyLooks(const WorldRecord& record) {
    Main::moonType = record.moonType;
    for (int index = 0; index < record.backdrops.Length(); index++) {
        WorldGen::setBG(kBackdrops[index], record.backdrops[index]);
    }
    Main::iceBackStyle = record.iceBackStyle;
    Main::jungleBackStyle = record.jungleBackStyle;
    Main::hellBackStyle = record.hellBackStyle;
    Main::windSpeedTarget = record.windSpeedTarget;
    Main::numClouds = record.numClouds;
    record.trees.Apply(Main::treeX, Main::treeStyle);
    record.caves.Apply(Main::caveBackX, Main::caveBackStyle);
    WorldGen::TreeTops = record.treeTops;
    NetRequests::OnBackdropsChanged();
    Main::maxRaining = record.maxRaining;
    Main::raining = record.maxRaining > 0;
}

/// From now on the server may change the character as it likes, so this is the last that is saved of it here.
void GiveAwayCharacter() {
    PlayerFileData& entry = Deref(Main::ActivePlayerFileData());
    if (entry.IsInOthersHands) {
        return;
    }
    if (Netplay::Connection.State == RemoteServer::kPlaying && entry.Player()) {
        try {
            Player::SavePlayer(entry, true);
        } catch (const std::exception&) {
            // It is logged, and the file stays as it was.
        }
    }
    entry.IsInOthersHands = true;
}

void ApplyFlags(WorldRecord& record) {
    record.flags.Apply();
    if (Main::hardMode) {
        Netplay::NoteHardWorld();
    }
    Main::UpdateTimeRate();
    if (record.flags[kServerSideCharacters]) {
        GiveAwayCharacter();
    }
    Main::ServerSideCharacter = record.flags[kServerSideCharacters];
    Main::cloudBGActive = record.flags[kCloudBackdrop] ? 1.0f : 0.0f;
    BirthdayParty::ManualParty = record.flags[kParty];
    LanternNight::ManualLanterns = record.flags[kLanterns];
}

/// What a world is known by stays as it is. With any of this changed, another world's map would be replaced.
bool IsWorldOfThisGame(const WorldRecord& record) {
    const WorldFileData& entry = Deref(Main::ActiveWorldFileData);
    return Guid(record.uniqueId) == entry.UniqueId && record.generatorVersion == entry.WorldGeneratorVersion &&
           record.worldID == Main::worldID && record.size == Point(Main::maxTilesX, Main::maxTilesY);
}

void ReadWorldData(Received& message) {
    WorldRecord record(message);
    Require(Netplay::Connection.State <= RemoteServer::kAwaitsWorld || IsWorldOfThisGame(record),
            "another world than the one that was joined");
    Main::time = record.time;
    Main::dayTime = record.dayFlags[0];
    Main::bloodMoon = record.dayFlags[1];
    Main::eclipse = record.dayFlags[2];
    Main::moonPhase = record.moonPhase;
    ApplySizeAndPlace(record);
    ApplyLooks(record);
    ApplyFlags(record);
    Main::sundialCooldown = record.sundialCooldown;
    Main::moondialCooldown = record.moondialCooldown;
    for (int index = 0; index < record.oreTiers.Length(); index++) {
        *kOreTiers[index] = record.oreTiers[index];
    }
    record.flags[kSlimeRain] ? Main::StartSlimeRain(true) : Main::StopSlimeRain(true);
    Main::invasionType = record.invasionType;
    Main::LobbyId = record.lobbyId;
    Sandstorm::IntendedSeverity = record.sandstormSeverity;
    if (Netplay::Connection.State == RemoteServer::kAwaitsWorld) {
        Main::windSpeedCurrent = Main::windSpeedTarget;
        Netplay::Connection.State = RemoteServer::kKnowsWorld;
    }
    Main::checkHalloween();
    Main::checkXMas();
}

constexpr MessageKind kMessages[] = {{MessageID::WorldData, Direction::ToClient, WriteWorldData, ReadWorldData}};

} // namespace

const Family kWorldData = kMessages;

} // namespace sod::NetMessage
