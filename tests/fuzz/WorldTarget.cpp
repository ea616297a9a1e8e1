// The world file: listed, validated, loaded and made ready for play, then saved and loaded again.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PrefixID.h"
#include "content/ids/TileID.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/Release.h"
#include "fuzz/FuzzTarget.h"
#include "game/entities/NPCPool.h"
#include "game/entities/WorldFileData.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/PressurePlateHelper.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::fuzz {
namespace {

namespace Section = WorldFile::Section;

// The seeds' world has 60 * 50 = 3000 cells, far below kMostCells. Rows 0 to 29 are open, and
// stone begins at row kGround.
constexpr int kWidth = 60;
constexpr int kHeight = 50;
constexpr int kGround = 30;
/// A file may rightly ask for a huge world, which would only be slow.
constexpr int kMostCells = 100'000;

// One fixed path serves all loads, so each PutFile replaces the world of the input before.
std::string WorldPath() {
    return Main::WorldPath() + "/Fuzz.wld";
}

/// Stands on the ground, with its frames counted from the top left.
Point PutObject(int type, int x, int width, int height) {
    // The top row is chosen so that the lowest one is kGround - 1: an object 3 high fills rows 27
    // to 29.
    const int y = kGround - height;
    for (int column = 0; column < width; ++column) {
        for (int row = 0; row < height; ++row) {
            const Tile tile = Main::tile(x + column, y + row);
            tile.ResetToType(type);
            tile.SetFrameXY(18 * column, 18 * row);
        }
    }
    return {x, y};
}

// Builds the flat world that the seeds start from. The size must be set before clearWorld, and the
// ground is laid after it, or the clearing would take the stone away again.
void StartWorld() {
    Main::maxTilesX = kWidth;
    Main::maxTilesY = kHeight;
    WorldGen::clearWorld();
    std::make_shared<WorldFileData>(WorldPath(), false)->SetAsActive();
    Main::worldName = "Fuzz";
    Main::worldSurface = kGround;
    Main::rockLayer = kGround + 10;
    Main::spawnTileX() = kWidth / 2;
    Main::spawnTileY() = kGround;
    for (int x = 0; x < kWidth; ++x) {
        for (int y = kGround; y < kHeight; ++y) {
            Main::tile(x, y).ResetToType(TileID::Stone);
        }
    }
}

// Gives two buried rows a different mix in each column, so that a saved file holds many forms of
// tile: row 32 varies walls, paint, slopes and wires, row 38 becomes pools of liquid.
void VaryGround() {
    for (int x = 5; x < kWidth - 5; ++x) {
        const Tile tile = Main::tile(x, kGround + 2);
        // Runs from 30 at x = 5 to 324 at x = 54, so from x = 43 on the wall number no longer fits
        // in one byte.
        tile.wall(x * 6);
        tile.wallColor(x % 32);
        tile.color(x % 32);
        tile.slope(x % 5);
        tile.wire4(x % 2 == 0);
        tile.invisibleBlock(x % 7 == 0);

        const Tile pool = Main::tile(x, kGround + 8);
        pool.ClearEverything();
        // Six columns share a kind, and the kinds run 0 to 3 and round again: x = 6 to 11 gives 1,
        // x = 24 gives 4 % 4 = 0. The amount below goes from 20 to 216 and stays within a byte.
        pool.liquidType(x / 6 % 4);
        pool.liquid(x * 4);
    }
}

// Adds what lives outside the plain tiles: a chest with items, a sign, a pressed plate, tile
// entities and NPCs. Everything stands side by side on the ground from column 6 on, and PutObject
// returns the top left cell under which each thing is registered.
void Furnish() {
    const Point chestCell = PutObject(TileID::Containers, 6, 2, 2);
    Chest& chest = *Main::chest[Chest::CreateChest(chestCell.X, chestCell.Y)];
    chest.name = "Tools";
    chest.item[0].SetDefaults(ItemID::CopperBroadsword);
    chest.item[0].Prefix(PrefixID::Legendary);
    chest.item[39].SetDefaults(ItemID::Torch);
    const Point signCell = PutObject(TileID::Signs, 8, 2, 2);
    Main::sign[0] = std::make_unique<Sign>(Sign{signCell.X, signCell.Y, "Mind the gap"});
    PressurePlateHelper::PressurePlatesPressed.Add(PutObject(TileID::WeightedPressurePlate, 10, 1, 1), {});

    // In the order of their kinds' numbers; the last ones have no entity until a load converts them.
    const Array<int, 3> objects[] = {
        {TileID::TargetDummy, 2, 3}, {TileID::ItemFrame, 2, 2},          {TileID::LogicSensor, 1, 1},
        {TileID::DisplayDoll, 2, 3}, {TileID::WeaponsRack2, 3, 3},       {TileID::HatRack, 3, 4},
        {TileID::FoodPlatter, 1, 1}, {TileID::TeleportationPylon, 3, 4}, {TileID::Mannequin, 2, 3},
        {TileID::WeaponsRack, 3, 3}, {TileID::Dressers, 3, 2},           {TileID::Chandeliers, 3, 3},
        {TileID::Heart, 2, 2},       {TileID::MagicalIceBlock, 1, 1}};
    // The index is both the entity's kind and its place: three columns per object, the greatest
    // width in the table, so none overlaps the next. The last, kind 13, stands at x = 51, still
    // inside the world.
    for (int kind = 0; kind < std::ssize(objects); ++kind) {
        const Point cell = PutObject(objects[kind][0], 12 + 3 * kind, objects[kind][1], objects[kind][2]);
        TileEntity::PlaceEntityNet(cell.X, cell.Y, kind);
    }

    Main::npc[0].SetDefaults(NPCID::Guide);
    Main::npc[0].GivenName = "Tobin";
    Main::npc[1].SetDefaults(NPCID::LunarTowerSolar);
    NPC::ShimmeredTownNPCs[NPCID::Nurse] = true;
}

// Saves the live world to memory instead of a file, so the result depends on what was built or
// loaded last.
Bytes Encode() {
    BinaryWriter writer;
    WorldFile::SaveWorld_Version2(writer);
    return writer.ToArray();
}

/// All but the name and the size is zero, which every version accepts; the reader says how long that is.
Bytes BlankHeader(int version) {
    BinaryWriter writer;
    writer.WriteString("Fuzz");
    if (version >= WorldFile::kGuidVersion) {
        writer.WriteBytes(Bytes(1 + 8 + 16));
    }
    for (const int value : {0, 0, 0, 0, 0, kHeight, kWidth}) {
        writer.WriteInt32(value);
    }
    // Spare zeros, more than the header needs, so that LoadHeader does not run out; the return
    // cuts off what it left unread.
    writer.WriteBytes(Bytes(1000));

    BinaryReader reader(writer.Bytes());
    // LoadHeader takes no version and goes by this global, so it must be set first. It keeps the
    // value afterwards.
    WorldFile::_versionNumber = version;
    WorldFile::LoadHeader(reader);
    return {reader.Bytes().begin(), reader.Bytes().begin() + reader.Position()};
}

/// The tiles and objects of a file in the frame of an earlier version, so that the repairs for old worlds run.
Bytes Backdate(const Bytes& file, int version) {
    BinaryReader reader(file);
    const WorldFile::FormatHeader header = WorldFile::LoadFileFormatHeader(reader).value();
    // Cuts by absolute offsets in the source file, with the end left out.
    const auto slice = [&](int64_t from, int64_t to) { return Input(file).subspan(from, to - from); };

    BinaryWriter writer;
    writer.WriteInt32(version);
    const bool isRecent = version >= WorldFile::kCreativePowersVersion;
    // A recent version keeps everything between the version number and the pointer table; an older
    // one keeps just the two bytes right before the table.
    writer.WriteBytes(slice(isRecent ? 4 : header.positionsOffset - 2, header.positionsOffset));
    // The new pointers are known once the sections are written. The old table is copied as a
    // placeholder, and this position is where it gets overwritten.
    const int64_t pointersAt = writer.Position();
    writer.WriteBytes(slice(header.positionsOffset, header.positions[Section::FormatHeader]));

    // A pointer marks where one section ends and the next begins, so the list starts with the end
    // of the format header. In the source file, section n likewise lies between positions[n - 1]
    // and positions[n].
    List<int> ends{ToInt(writer.Position())};
    for (int section = Section::WorldHeader; section <= (isRecent ? Section::CreativePowers : Section::NPCs);
         ++section) {
        if (section == Section::WorldHeader) {
            writer.WriteBytes(BlankHeader(version));
        } else if (section == Section::NPCs) {
            // Zeros take the place of the NPCs, so the Guide and the tower of the furnished world
            // do not come along.
            writer.WriteBytes(Bytes(isRecent ? 2 : 1));
        } else {
            writer.WriteBytes(slice(header.positions[section - 1], header.positions[section]));
        }
        ends.Add(ToInt(writer.Position()));
    }
    // The name and the zero repeat what BlankHeader wrote, so that footer and header agree.
    WorldFile::SaveFooter(writer, "Fuzz", 0);
    writer.SetPosition(pointersAt);
    for (const int end : ends) {
        writer.WriteInt32(end);
    }
    return writer.ToArray();
}

// Encode takes the world as it stands, so the order matters: first the bare world, then the
// furnished one. The older versions are made from those finished bytes, because BlankHeader calls
// the loader and may disturb the live world.
List<Bytes> MakeSeeds() {
    StartWorld();
    List<Bytes> seeds{Encode()};
    VaryGround();
    Furnish();
    const Bytes furnished = Encode();
    seeds.Add(furnished);
    for (const int version : {104, 114, 230}) {
        seeds.Add(Backdate(furnished, version));
    }
    return seeds;
}

// Takes the whole way through the disk: the file is written, made the active world and loaded by
// its path. The outcome is read from the global loadSuccess.
bool Load(Input file) {
    PutFile(WorldPath(), file);
    std::make_shared<WorldFileData>(WorldPath(), false)->SetAsActive();
    WorldFile::LoadWorld(false);
    Main::npc.ReleaseParked();
    return WorldGen::loadSuccess;
}

// A header that cannot be read gives false, which lets the damaged file go on to the loaders, as
// they have to cope with it too.
bool AsksForAHugeWorld(Input file) {
    try {
        BinaryReader reader(file);
        const int version = WorldFile::LoadFileFormatHeader(reader).value().version;
        const WorldFile::WorldIdentity identity = WorldFile::ReadIdentity(reader, version);
        return identity.width * identity.height > kMostCells;
    } catch (const std::exception&) {
        return false;
    }
}

bool Validates(Input file) {
    BinaryReader reader(file);
    return WorldFile::ValidateWorld(reader);
}

// The short way: loads straight from memory, without writing a file or saving again. The guard
// releases the parked NPCs on every way out, also when the load throws.
bool OnlyLoad(Input file) {
    std::make_shared<WorldFileData>(WorldPath(), false)->SetAsActive();
    const ScopeGuard release([] { Main::npc.ReleaseParked(); });
    try {
        BinaryReader reader(file);
        const int version = reader.ReadInt32();
        reader.SetPosition(0);
        // The version was peeked at and the reader put back to the start. The && keeps
        // LoadWorld_Version2 from seeing a version outside the range it is asked for here.
        return version >= WorldFile::kSectionsVersion && version <= Main::curRelease &&
               WorldFile::LoadWorld_Version2(reader) == WorldFile::kLoaded;
    } catch (const std::exception&) {
        return false;
    }
}

// Validation runs on every input and its answer is ignored, since a file that fails it must still
// be handled by the loaders. The size check comes before any load, so huge worlds cost no time.
bool Read(BootedGame&, Input input) {
    Validates(input);
    if (AsksForAHugeWorld(input)) {
        return false;
    }
    if (!GoesTheWholeWay(input)) {
        return OnlyLoad(input);
    }
    PutFile(WorldPath(), input);
    WorldFile::GetAllMetadata(WorldPath(), false);
    if (!Load(input)) {
        return false;
    }
    // Whatever loads must also survive its own save: the new bytes have to pass validation and
    // load again. A failure here is reported by Require, not returned as a refused input.
    const Bytes saved = Encode();
    Require(Validates(saved), "The world loaded, but its next save fails validation");
    Require(Load(saved), "The world loaded, but its next save does not");
    return true;
}

} // namespace

const Target kWorld{"world", MakeSeeds, Read};

} // namespace sod::fuzz
