// The saves of earlier releases and editions. Inputs are plain, since a change to enciphered bytes is only noise.
#include "framework/platform/files/SavePaths.h"
#include "fuzz/FuzzTarget.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/legacy/LegacyPlayers.h"
#include "game/saves/legacy/LegacyWorlds.h"
#include "game/saves/legacy/WorldFile_OldConsole.h"
#include "game/saves/legacy/WorldFile_OldMobile.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/WorldGenFlags.h"
#include "support/OldCharacters.h"
#include "support/OldWorlds.h"

namespace sod::fuzz {
namespace {

/// A file may rightly ask for a huge world, which would only be slow.
constexpr int kMostCells = 100'000;

bool ReadCharacter(const std::string& name, bool (*read)(const std::string&, PlayerFileData&), Input file) {
    const std::string path = Main::OldPlayerPath() + "/" + name;
    PutFile(path, file);
    if (!GoesTheWholeWay(file)) {
        PlayerFileData entry;
        entry.SetPlayer(NewCharacter());
        try {
            return read(path, entry);
        } catch (const std::exception&) {
            return false;
        }
    }
    const std::shared_ptr<PlayerFileData> entry = Player::GetFileData(path, false);
    if (entry->Player()->loadStatus != PlayerLoadStatus::Ok) {
        return false;
    }
    PlayerFileData reloaded;
    PlayerFormat::Decode(PlayerFormat::Encode(*entry), PlayerFormat::ENCRYPTION_KEY(), reloaded, *NewCharacter());
    return true;
}

struct WorldReader {
    std::shared_ptr<WorldFileData> (*list)(const std::string& file, bool cloudSave);
    bool (*read)(Input file);
};

bool ReadWorld(const std::string& path, const WorldReader& reader, Input file) {
    PutFile(path, file);
    const std::shared_ptr<WorldFileData> listed = reader.list(path, false);
    if (!listed || listed->WorldSizeX * listed->WorldSizeY > kMostCells) {
        return false;
    }
    std::make_shared<WorldFileData>(path, false)->SetAsActive();
    const ScopeGuard release([] { Main::npc.ReleaseParked(); });
    if (!GoesTheWholeWay(file)) {
        try {
            return reader.read(file);
        } catch (const std::exception&) {
            return false;
        }
    }
    WorldFile::LoadWorld(false);
    if (!WorldGen::loadSuccess) {
        return false;
    }
    BinaryWriter saved;
    WorldFile::SaveWorld_Version2(saved);
    BinaryReader validated(saved.Bytes());
    Require(WorldFile::ValidateWorld(validated), "The old world loaded, but its next save fails validation");
    return true;
}

bool ReadVersion1(Input file) {
    BinaryReader reader(file);
    WorldFile::_versionNumber = reader.ReadInt32();
    return WorldFile::LoadWorld_Version1_Old_BeforeRelease88(reader) == WorldFile::kLoaded;
}

List<Bytes> SeedsOf(std::initializer_list<int> releases, Bytes (*write)(int release)) {
    List<Bytes> seeds;
    for (const int release : releases) {
        seeds.Add(write(release));
    }
    return seeds;
}

/// The console and Switch editions deflated their later worlds, where a change would only be noise too. This wraps them
/// without packing anything.
Bytes Deflated(Input plain) {
    constexpr int kFirstDeflated = 1001;
    BinaryReader reader(plain);
    if (plain.size() <= 4 || reader.ReadInt32() < kFirstDeflated) {
        return Bytes(plain.begin(), plain.end());
    }
    BinaryWriter file;
    file.WriteBytes(plain.first(4));
    while (reader.Remaining() > 0) {
        const int length = ToInt(std::min<std::int64_t>(reader.Remaining(), 0xFFFF));
        file.WriteBoolean(length == reader.Remaining());
        file.WriteUInt16(length);
        file.WriteUInt16(~length & 0xFFFF);
        file.WriteBytes(reader.ReadSpan(length));
    }
    return file.ToArray();
}

} // namespace

const Target kOldConsoleCharacter{
    "oldconsolecharacter",
    [] { return SeedsOf({9, 37, 57, 100, 1004}, [](int v) { return oldfiles::ConsoleFile{v}.Write(); }); },
    [](BootedGame&, Input input) {
        return ReadCharacter("Fuzz.plr", Player_OldConsole::LoadPlayer,
                             oldfiles::Encipher(Bytes(input.begin(), input.end())));
    }};

const Target kOldMobileCharacter{
    "oldmobilecharacter",
    [] { return SeedsOf({0, 13, 14, 21}, [](int v) { return oldfiles::MobileFile{v}.Write(); }); },
    [](BootedGame&, Input input) { return ReadCharacter("Fuzz.player", Player_OldMobile::LoadPlayer, input); }};

const Target kOldWorld{"oldworld", [] { return SeedsOf({5, 27, 47, 87}, oldfiles::Version1World); },
                       [](BootedGame&, Input input) {
                           return ReadWorld(Main::WorldPath() + "/Old.wld", {WorldFile::GetAllMetadata, ReadVersion1},
                                            input);
                       }};

const Target kOldConsoleWorld{
    "oldconsoleworld",
    [] { return SeedsOf({94, 121, 1000, 1006}, [](int v) { return oldfiles::ConsoleWorld{v}.Plain(); }); },
    [](BootedGame&, Input input) {
        return ReadWorld(Main::OldWorldPath() + "/Old.wld",
                         {WorldFile_OldConsole::GetAllMetadata, WorldFile_OldConsole::LoadSaveData}, Deflated(input));
    }};

const Target kOldSwitchWorld{
    "oldswitchworld",
    [] { return SeedsOf({1000, 1004, 1008}, [](int v) { return oldfiles::ConsoleWorld{v, true}.Plain(); }); },
    [](BootedGame&, Input input) {
        return ReadWorld(Main::WorldPath() + "/Old.wld",
                         {WorldFile_OldSwitch::GetAllMetadata, WorldFile_OldSwitch::LoadSaveData}, Deflated(input));
    }};

const Target kOldMobileWorld{"oldmobileworld", [] { return SeedsOf({58, 65, 73}, oldfiles::MobileWorld); },
                             [](BootedGame&, Input input) {
                                 return ReadWorld(
                                     Main::OldWorldPath() + "/Old.world",
                                     {WorldFile_OldMobile::GetAllMetadata, WorldFile_OldMobile::LoadSaveData}, input);
                             }};

} // namespace sod::fuzz
