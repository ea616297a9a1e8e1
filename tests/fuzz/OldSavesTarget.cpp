// The saves of earlier releases and editions. Inputs are plain, since a change to enciphered bytes is only noise.
#include "framework/platform/files/SavePaths.h"
#include "fuzz/FuzzTarget.h"
#include "game/npc/NPCPool.h"
#include "game/player/Player.h"
#include "game/player/files/PlayerFileData.h"
#include "game/player/files/PlayerFormat.h"
#include "game/saves/legacy/WorldFile_OldConsole.h"
#include "game/saves/legacy/WorldFile_OldMobile.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFileData.h"
#include "game/saves/world/WorldFormat.h"
#include "game/worldgen/WorldGenFlags.h"
#include "support/OldCharacters.h"
#include "support/OldWorlds.h"

namespace sod::fuzz {
namespace {

/// A file may rightly ask for a huge world, which would only be slow.
constexpr int kMostCells = 100'000;

bool ReadCharacter(const std::string& name, Input file) {
    const std::string path = Main::OldPlayerPath() + "/" + name;
    PutFile(path, file);
    const std::shared_ptr<PlayerFileData> entry = Player::GetFileData(path, false);
    if (entry->Player()->loadStatus != PlayerLoadStatus::Ok) {
        return false;
    }
    PlayerFileData reloaded;
    Player player;
    PlayerFormat::Decode(PlayerFormat::Encode(*entry), PlayerFormat::ENCRYPTION_KEY(), reloaded, player);
    return true;
}

using Lister = std::shared_ptr<WorldFileData> (*)(const std::string& file, bool cloudSave);

bool ReadWorld(const std::string& path, Lister list, Input file) {
    PutFile(path, file);
    const std::shared_ptr<WorldFileData> listed = list(path, false);
    if (!listed || listed->WorldSizeX * listed->WorldSizeY > kMostCells) {
        return false;
    }
    std::make_shared<WorldFileData>(path, false)->SetAsActive();
    WorldFile::LoadWorld(false);
    Main::npc.ReleaseParked();
    if (!WorldGen::loadSuccess) {
        return false;
    }
    BinaryWriter saved;
    WorldFile::SaveWorld_Version2(saved);
    BinaryReader reader(saved.Bytes());
    Require(WorldFile::ValidateWorld(reader), "The old world loaded, but its next save fails validation");
    return true;
}

List<Bytes> SeedsOf(std::initializer_list<int> releases, Bytes (*write)(int release)) {
    List<Bytes> seeds;
    for (const int release : releases) {
        seeds.Add(write(release));
    }
    return seeds;
}

} // namespace

const Target kOldConsoleCharacter{
    "oldconsolecharacter",
    [] { return SeedsOf({9, 37, 57, 100, 1004}, [](int v) { return oldfiles::ConsoleFile{v}.Write(); }); },
    [](BootedGame&, Input input) {
        return ReadCharacter("Fuzz.plr", oldfiles::Encipher(Bytes(input.begin(), input.end())));
    }};

const Target kOldMobileCharacter{
    "oldmobilecharacter",
    [] { return SeedsOf({0, 13, 14, 21}, [](int v) { return oldfiles::MobileFile{v}.Write(); }); },
    [](BootedGame&, Input input) { return ReadCharacter("Fuzz.player", input); }};

const Target kOldWorld{"oldworld", [] { return SeedsOf({5, 27, 47, 87}, oldfiles::Version1World); },
                       [](BootedGame&, Input input) {
                           return ReadWorld(Main::WorldPath() + "/Old.wld", WorldFile::GetAllMetadata, input);
                       }};

const Target kOldConsoleWorld{
    "oldconsoleworld",
    [] { return SeedsOf({94, 121, 1000, 1006}, [](int v) { return oldfiles::ConsoleWorld{v}.Write(); }); },
    [](BootedGame&, Input input) {
        return ReadWorld(Main::OldWorldPath() + "/Old.wld", WorldFile_OldConsole::GetAllMetadata, input);
    }};

const Target kOldMobileWorld{"oldmobileworld", [] { return SeedsOf({58, 65, 73}, oldfiles::MobileWorld); },
                             [](BootedGame&, Input input) {
                                 return ReadWorld(Main::OldWorldPath() + "/Old.world",
                                                  WorldFile_OldMobile::GetAllMetadata, input);
                             }};

} // namespace sod::fuzz
