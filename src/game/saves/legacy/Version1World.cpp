// The world files of versions 1 to 87: no section table, one cell after another, and a thousand slots each for chests
// and signs. The numbers compared with the version are those that added or dropped a field.

#include "base/core/Utf16.h"
#include "base/utils/AnyOf.h"
#include "base/utils/BinaryForms.h"
#include "base/utils/PlainText.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/WorldFileData.h"
#include "game/events/Invasions.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/Sign.h"
#include "game/items/chests/SignPool.h"
#include "game/saves/legacy/LegacyWorlds.h"
#include "game/saves/world/HeaderFields.h"
#include "game/saves/world/WorldTemporaries.h"
#include "game/state/Backgrounds.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/Progress.h"
#include "game/world/growth/Census.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/objects/Hanging.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::WorldFile {
namespace {

constexpr int kSlots = 1000;
constexpr int kLongestChestName = 29;
constexpr int kBadVersion1Footer = 2;

void TakeIdentity(const WorldIdentity& identity) {
    BetweenUpdates([&] { Main::worldName = identity.name; });
    Main::worldID = identity.id;
    Main::leftWorld = ToFloat(CheckCount(identity.left, identity.width * kTileSize, "left edge"));
    Main::rightWorld = ToFloat(identity.right);
    Main::topWorld = ToFloat(CheckCount(identity.top, identity.height * kTileSize, "top edge"));
    Main::bottomWorld = ToFloat(identity.bottom);
    Main::maxTilesY = identity.height;
    Main::maxTilesX = identity.width;
    Deref(Main::ActiveWorldFileData).UniqueId = Guid::NewGuid();
}

void ReadLandscape(HeaderFields& fields) {
    if (fields.Has(44)) {
        fields(Main::treeX[0], Main::treeX[1], Main::treeX[2]);
        fields(Main::treeStyle[0], Main::treeStyle[1], Main::treeStyle[2], Main::treeStyle[3]);
    }
    if (fields.Has(60)) {
        fields(Main::caveBackX[0], Main::caveBackX[1], Main::caveBackX[2]);
        fields(Main::caveBackStyle[0], Main::caveBackStyle[1], Main::caveBackStyle[2], Main::caveBackStyle[3]);
        fields(Main::iceBackStyle);
    } else {
        WorldGen::RandomizeCaveBackgrounds();
    }
    if (fields.Has(61)) {
        fields(Main::jungleBackStyle, Main::hellBackStyle);
    }
    fields(Main::spawnTileX(), Main::spawnTileY(), Main::worldSurface, Main::rockLayer);
    CheckLandmarks();

    fields(_tempTime, _tempDayTime, _tempMoonPhase, _tempBloodMoon);
    fields.Since(70, _tempEclipse);
    Main::eclipse = _tempEclipse;
    fields(Main::dungeonX, Main::dungeonY);
    fields.Since(56, WorldGen::crimson);
}

void ReadProgress(HeaderFields& fields) {
    fields(NPC::downedBoss1, NPC::downedBoss2, NPC::downedBoss3);
    fields.Since(66, NPC::downedQueenBee);
    fields.Since(44, NPC::downedMechBoss1, NPC::downedMechBoss2, NPC::downedMechBoss3, NPC::downedMechBossAny);
    fields.Since(64, NPC::downedPlantBoss, NPC::downedGolemBoss);
    fields.Since(29, NPC::savedGoblin, NPC::savedWizard);
    fields.Since(34, NPC::savedMech);
    fields.Since(80, NPC::savedStylist);
    fields.Since(29, NPC::downedGoblins);
    fields.Since(32, NPC::downedClown);
    fields.Since(37, NPC::downedFrost);
    fields.Since(56, NPC::downedPirates);
    fields(WorldGen::shadowOrbSmashed, WorldGen::spawnMeteor);
    fields.Byte(WorldGen::shadowOrbCount);
    fields.Since(23, WorldGen::altarCount, Main::hardMode);
    fields(Main::invasionDelay, Main::invasionSize, Main::invasionType, Main::invasionX);
    fields.Since(53, _tempRaining, _tempRainTime, _tempMaxRain);
    _tempMaxRain = _tempMaxRain > 0 ? Min(_tempMaxRain, 1.0f) : 0;

    using namespace WorldGen::SavedOreTiers;
    if (fields.Has(54)) {
        fields(Cobalt, Mythril, Adamantite);
    } else if (!fields.Has(23) || WorldGen::altarCount != 0) {
        Cobalt = TileID::Cobalt;
        Mythril = TileID::Mythril;
        Adamantite = TileID::Adamantite;
    } else {
        Cobalt = Mythril = Adamantite = -1;
    }
}

void ReadSky(HeaderFields& fields) {
    Array<int, BackdropArea::Count> styles{};
    for (int area = BackdropArea::Forest1; area <= BackdropArea::Ocean; ++area) {
        if (fields.Has(area <= BackdropArea::Jungle ? 55 : 60)) {
            fields.Byte(styles[area]);
        }
    }
    if (fields.Has(60)) {
        const int overcast = fields.Reader().ReadInt32();
        Main::cloudBGActive = ToFloat(overcast);
        Main::cloudBGAlpha = overcast < 1 ? 0 : 1;
    } else {
        Main::cloudBGActive = ToFloat(-WorldGen::genRand().Next(8640, 86400));
    }
    if (fields.Has(62)) {
        fields.Short(Main::numClouds);
        fields(Main::windSpeedTarget);
        Main::windSpeedCurrent = Main::windSpeedTarget;
    } else {
        WorldGen::RandomizeWeather();
    }
    // All forests looked alike then.
    styles[BackdropArea::Forest2] = styles[BackdropArea::Forest3] = styles[BackdropArea::Forest4] =
        styles[BackdropArea::Forest1];
    for (int area = 0; area < BackdropArea::Count; ++area) {
        WorldGen::setBG(area, styles[area]);
    }
}

void ReadHeader(BinaryReader& reader) {
    TakeIdentity(ReadIdentity(reader, _versionNumber));
    HeaderFields fields(reader, _versionNumber);
    int moonType = 0;
    if (fields.Has(63)) {
        fields.Byte(moonType);
    }
    Main::SetGameMode(GameModeID::Normal);
    WorldGen::clearWorld();
    ResetTempEvents();
    if (fields.Has(63)) {
        Main::moonType = moonType;
    } else {
        WorldGen::RandomizeMoonState(WorldGen::genRand());
    }
    ReadLandscape(fields);
    ReadProgress(fields);
    ReadSky(fields);
}

bool StoresFrames(int type) {
    const bool hadFrames = _versionNumber <= 71 && (type == TileID::Presents || type == TileID::Jackolanterns ||
                                                    IsBetween(type, TileID::PineTree, TileID::Sinks));
    if (hadFrames) {
        return true;
    }
    const bool cameWithout = (_versionNumber <= 27 && type == TileID::Torches) ||
                             (_versionNumber <= 39 && type == TileID::Platforms) || type == TileID::WaterCandle;
    return Main::tileFrameImportant[type] && !cameWithout;
}

void ReadTile(BinaryReader& reader, Tile tile) {
    const int type = _versionNumber >= 78 ? reader.ReadUInt16() : reader.ReadByte();
    if (type >= TileID::Count) {
        throw FileFormatException(fmt::format("The world file holds a tile of the unknown type {}.", type));
    }
    tile.active(type != TileID::MagicalIceBlock && type != TileID::MysticSnakeRope);
    tile.type(type);
    if (StoresFrames(type)) {
        const int frameX = reader.ReadInt16();
        const int frameY = reader.ReadInt16();
        // A timer always comes back switched off.
        tile.SetFrameXY(frameX, type == TileID::Timers ? 0 : frameY);
    } else {
        const int frame = Main::tileFrameImportant[type] ? 0 : -1;
        tile.SetFrameXY(frame, frame);
    }
    const bool cameWithoutPaint =
        (_versionNumber <= 27 && type == TileID::Torches) || (_versionNumber <= 39 && type == TileID::Platforms);
    if (_versionNumber >= 48 && !cameWithoutPaint && reader.ReadBoolean()) {
        tile.color(reader.ReadByte() & Tile::kPaintMask);
    }
}

void ReadWallAndLiquid(BinaryReader& reader, Tile tile) {
    if (reader.ReadBoolean()) {
        const int wall = reader.ReadByte();
        tile.wall(wall < WallID::Count ? wall : WallID::None);
        if (_versionNumber >= 48 && reader.ReadBoolean()) {
            tile.wallColor(reader.ReadByte() & Tile::kWallPaintMask);
        }
    }
    if (reader.ReadBoolean()) {
        tile.liquid(reader.ReadByte());
        const bool isLava = reader.ReadBoolean();
        const bool isHoney = _versionNumber >= 51 && reader.ReadBoolean();
        tile.liquidType(isHoney ? Tile::Liquid_Honey : isLava ? Tile::Liquid_Lava : Tile::Liquid_Water);
    }
}

void ReadWiringAndShape(BinaryReader& reader, Tile tile) {
    const auto flag = [&reader](int version) { return _versionNumber >= version && reader.ReadBoolean(); };
    tile.wire(flag(33));
    tile.wire2(flag(43));
    tile.wire3(flag(43));
    const bool isHalf = flag(41);
    const int slope = _versionNumber >= 49 ? reader.ReadByte() : 0;
    if (Main::tileSolid[tile.type()] || TileID::Sets::NonSolidSaveSlopes[tile.type()]) {
        tile.halfBrick(isHalf);
        tile.slope(slope & 7);
    }
    tile.actuator(flag(42));
    tile.inActive(flag(42));
}

/// Gives the number of equal cells below.
int ReadCell(BinaryReader& reader, Tile tile) {
    const bool hasTile = reader.ReadBoolean();
    if (hasTile) {
        ReadTile(reader, tile);
    }
    if (_versionNumber <= 25) {
        reader.ReadBoolean();
    }
    ReadWallAndLiquid(reader, tile);
    ReadWiringAndShape(reader, tile);
    return _versionNumber >= 25 ? CheckCount(reader.ReadInt16(), Main::maxTilesY, "run of tiles") : 0;
}

void ReadTiles(BinaryReader& reader) {
    if (TileData::Width() < Main::maxTilesX || TileData::Height() < Main::maxTilesY) {
        throw InvalidOperationException("The tile store is smaller than the world being loaded.");
    }
    for (int x = 0; x < Main::maxTilesX; ++x) {
        ShowColumnProgress(GenText::LoadingWorld, x);
        for (int y = 0; y < Main::maxTilesY;) {
            const Tile tile = Main::tile(x, y);
            const int last = Min(y + ReadCell(reader, tile), Main::maxTilesY - 1);
            if (tile.active() || IsAnyOf(tile.type(), {TileID::MagicalIceBlock, TileID::MysticSnakeRope})) {
                WorldGen::tileCounts[tile.type()] += CensusWeight(y, last - y + 1);
            }
            for (++y; y <= last; ++y) {
                Main::tile(x, y).CopyFrom(tile);
            }
        }
    }
    WorldGen::AddUpAlignmentCounts(true);
    if (_versionNumber < 67) {
        WorldGen::FixSunflowers();
    }
    if (_versionNumber < 72) {
        WorldGen::FixChands();
    }
}

void ReadItem(BinaryReader& reader, ItemMapping currentItem, Item& item) {
    const int stack = _versionNumber >= 59 ? reader.ReadInt16() : reader.ReadByte();
    if (stack <= 0) {
        return;
    }
    if (_versionNumber >= 38) {
        item.netDefaults(currentItem(reader.ReadInt32()));
    } else {
        item.SetDefaults(ItemID::FromLegacyName(reader.ReadString(), _versionNumber));
    }
    item.stack = stack;
    if (_versionNumber >= 36) {
        item.Prefix(reader.ReadByte());
    }
}

void ReadChests(BinaryReader& reader, ItemMapping currentItem) {
    for (int slot = 0; slot < kSlots; ++slot) {
        if (!reader.ReadBoolean()) {
            continue;
        }
        auto chest = std::make_unique<Chest>();
        const Point position = ReadPosition(reader);
        chest->x = position.X;
        chest->y = position.Y;
        if (_versionNumber >= 85) {
            chest->name = Utf16Substring(reader.ReadString(), 0, kLongestChestName);
        }
        for (Item& item : std::span(chest->item).first(_versionNumber >= 58 ? Chest::maxItems : 20)) {
            ReadItem(reader, currentItem, item);
        }
        Main::chest[slot] = std::move(chest);
    }
}

void ReadSigns(BinaryReader& reader) {
    for (int slot = 0; slot < kSlots; ++slot) {
        if (!reader.ReadBoolean()) {
            continue;
        }
        std::string text = reader.ReadString();
        const Point position = ReadPosition(reader);
        const Tile tile = Main::tile(position.X, position.Y);
        if (tile.active() && IsAnyOf(tile.type(), {TileID::Signs, TileID::Tombstones})) {
            Main::sign[slot] = std::make_unique<Sign>(Sign{position.X, position.Y, std::move(text)});
        }
    }
}

void ReadResidents(BinaryReader& reader) {
    for (int slot = 0; reader.ReadBoolean(); ++slot) {
        NPC& npc = Main::npc[CheckCount(slot, Main::maxNPCs - 1, "number of residents")];
        npc.SetDefaults(NPCID::FromLegacyName(reader.ReadString()));
        if (_versionNumber >= 83) {
            npc.GivenName = Utils::ReadName(reader);
        }
        npc.position = Utils::ReadVector2(reader);
        npc.homeless = reader.ReadBoolean();
        npc.homeTileX = reader.ReadInt32();
        npc.homeTileY = reader.ReadInt32();
    }
}

void ReadResidentNames(BinaryReader& reader) {
    struct Named {
        int type;
        int sinceVersion;
    };
    constexpr Array kNamed{
        Named{NPCID::Merchant, 31},      Named{NPCID::Nurse, 31},          Named{NPCID::ArmsDealer, 31},
        Named{NPCID::Dryad, 31},         Named{NPCID::Guide, 31},          Named{NPCID::Clothier, 31},
        Named{NPCID::Demolitionist, 31}, Named{NPCID::GoblinTinkerer, 31}, Named{NPCID::Wizard, 31},
        Named{NPCID::Mechanic, 35},      Named{NPCID::Truffle, 65},        Named{NPCID::Steampunker, 65},
        Named{NPCID::DyeTrader, 65},     Named{NPCID::PartyGirl, 65},      Named{NPCID::Cyborg, 65},
        Named{NPCID::Painter, 65},       Named{NPCID::WitchDoctor, 65},    Named{NPCID::Pirate, 65},
        Named{NPCID::Stylist, 79}};
    for (const Named& named : kNamed) {
        if (_versionNumber >= named.sinceVersion && _versionNumber <= 83) {
            NPC::setNPCName(Utils::ReadName(reader), named.type, true);
        }
    }
}

int ReadFooter(BinaryReader& reader) {
    if (_versionNumber < 7) {
        return kLoaded;
    }
    const bool isWhole = reader.ReadBoolean();
    const bool hasName = Utils::ReadName(reader) == Main::worldName;
    const bool hasID = reader.ReadInt32() == Main::worldID;
    return isWhole && (hasName || hasID) ? kLoaded : kBadVersion1Footer;
}

} // namespace

int LoadWorld_Version1_Old_BeforeRelease88(BinaryReader& reader) {
    return LoadWorld_Version1(reader, [](int itemID) { return itemID; });
}

int LoadWorld_Version1(BinaryReader& reader, ItemMapping currentItem) {
    RequireConvertOldTileEntities = true;
    RequireClearTempTiles = true;
    Main::WorldFileMetadata = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::World));
    ReadHeader(reader);
    ReadTiles(reader);
    ReadChests(reader, currentItem);
    ReadSigns(reader);
    ReadResidents(reader);
    ReadResidentNames(reader);
    if (Main::invasionType > 0 && Main::invasionSize > 0) {
        Main::FakeLoadInvasionStart();
    }
    return ReadFooter(reader);
}

} // namespace sod::WorldFile
