/*
 * Packs a rectangle of the world into compressed bytes and unpacks it again. `BlockWriter` walks
 * the cells row by row, joins equal neighbours into runs and notes the chests, signs and tile
 * entities it meets, whose records follow the cells. `ReceivedBlock` reads the same layout in the
 * same order, so a change to one needs its counterpart in the other. While a `SharedTileBlocks`
 * lives, `CompressTileBlock` keeps its results there and copies them when the same rectangle is
 * asked for again on that thread.
 */
#include "game/net/TileBlock.h"

#include "base/utils/PlainText.h"
#include "content/ids/TileSets.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/net/RawDeflate.h"
#include "game/net/TileRecord.h"
#include "game/net/messages/Message.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tileentities/TETrainingDummy.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tiles/WorldSections.h"

namespace sod::NetMessage {
namespace {

/// Far more than the fullest section takes.
constexpr std::size_t kLargestBlock = 8 << 20;
/// How much a sign says by itself: what one reads by pointing at it. Whoever opens it is told the rest.
constexpr int kGlimpseOfSign = 800;

/// An object that has a record apart from its cells, found by its top-left one.
struct RecordedObject {
    int type;
    // The size of one object on the tile's sheet; 0 stands for a sheet of a single row.
    int frameWidth;
    int frameHeight;
    // Gives the index or id of the record that belongs to the cell, or -1 if there is none.
    int (*find)(int x, int y);

    // The remainder finds the top-left cell in whatever style the object has. For a chest of 36 by
    // 36, frame (72, 0) begins one, while (90, 0) is its right half, as 90 % 36 is 18.
    bool BeginsAt(Tile cell) const {
        return cell.type() == type && cell.frameX() % frameWidth == 0 &&
               (frameHeight == 0 ? cell.frameY() == 0 : cell.frameY() % frameHeight == 0);
    }
};

/// Blank signs leave half of the places to those that somebody writes on.
int FindSign(int x, int y) {
    // Only the middle slot is looked at; the signs in use are not counted.
    const bool isRoomy = !Main::sign[Sign::maxSigns / 2];
    return Sign::ReadSign(x, y, isRoomy);
}

constexpr RecordedObject kChests[] = {{TileID::Containers, 36, 36, Chest::FindChest},
                                      {TileID::Containers2, 36, 36, Chest::FindChest},
                                      {TileID::Dressers, 54, 36, Chest::FindChest}};
constexpr RecordedObject kSigns[] = {{TileID::Tombstones, 36, 36, FindSign},
                                     {TileID::Signs, 36, 36, FindSign},
                                     {TileID::AnnouncementBox, 36, 36, FindSign},
                                     {TileID::TatteredWoodSign, 36, 36, FindSign}};
constexpr RecordedObject kEntities[] = {{TileID::TargetDummy, 36, 0, TETrainingDummy::Find},
                                        {TileID::ItemFrame, 36, 0, TEItemFrame::Find},
                                        {TileID::FoodPlatter, 18, 0, TEFoodPlatter::Find},
                                        {TileID::WeaponsRack2, 54, 0, TEWeaponsRack::Find},
                                        {TileID::DisplayDoll, 36, 0, TEDisplayDoll::Find},
                                        {TileID::HatRack, 54, 0, TEHatRack::Find},
                                        {TileID::TeleportationPylon, 54, 72, TETeleportationPylon::Find}};

void Register(std::vector<int>& found, std::span<const RecordedObject> kinds, int x, int y) {
    const Tile cell = Main::tile(x, y);
    for (const RecordedObject& kind : kinds) {
        if (kind.BeginsAt(cell)) {
            // An object without a record is left out of the lists; its cells are sent all the
            // same.
            if (const int index = kind.find(x, y); index != -1) {
                found.push_back(index);
            }
            return;
        }
    }
}

bool MayRepeat(Tile cell) {
    // A cell that repeats the one before never reaches `Register`. Were two equal food platters
    // side by side joined, the second would lose its record.
    return cell.type() != TileID::LogicSensor && cell.type() != TileID::FoodPlatter &&
           TileID::Sets::AllowsSaveCompressionBatching[cell.type()];
}

class BlockWriter {
public:
    // A run may go on from the end of one row into the next, since the reader fills its cells in
    // the same order without regard to rows.
    void WriteTiles(int xStart, int yStart, int width, int height) {
        for (int y = yStart; y < yStart + height; y++) {
            for (int x = xStart; x < xStart + width; x++) {
                Add(x, y);
            }
        }
        // `Add` writes a run only when a different cell ends it, so the last one is still waiting
        // here.
        if (_previous != Tile::s_Null) {
            WriteTile(_writer, _previous, _repeats);
        }
    }

    // Must follow `WriteTiles`, which fills the three lists. Each list is preceded by its length,
    // from which the reader knows where the next one starts.
    void WriteObjects() {
        _writer.WriteInt16(ToInt(_chests.size()));
        for (const int index : _chests) {
            const Chest& chest = *Main::chest[index];
            WritePlace(index, chest.x, chest.y, chest.name);
        }
        _writer.WriteInt16(ToInt(_signs.size()));
        for (const int index : _signs) {
            const Sign& sign = *Main::sign[index];
            WritePlace(index, sign.x, sign.y, Utils::Shorten(sign.text, kGlimpseOfSign));
        }
        _writer.WriteInt16(ToInt(_entities.size()));
        for (const int id : _entities) {
            TileEntity::Write(_writer, *TileEntity::ByID.at(id));
        }
    }

    BinaryWriter& Writer() { return _writer; }

private:
    void Add(int x, int y) {
        const Tile cell = Main::tile(x, y);
        if (cell.isTheSameAs(_previous) && MayRepeat(cell)) {
            // Counts the cells after the first: ten equal cells become one record with 9 repeats.
            _repeats++;
            return;
        }
        if (_previous != Tile::s_Null) {
            WriteTile(_writer, _previous, _repeats);
        }
        // From here on this cell stands for its run, and it is written only once the length of the
        // run is known.
        _previous = cell;
        _repeats = 0;
        if (cell.active()) {
            Register(_chests, kChests, x, y);
            Register(_signs, kSigns, x, y);
            Register(_entities, kEntities, x, y);
        }
    }

    void WritePlace(int index, int x, int y, const std::string& text) {
        _writer.WriteInt16(index);
        _writer.WriteInt16(x);
        _writer.WriteInt16(y);
        _writer.WriteString(text);
    }

    BinaryWriter _writer;
    Tile _previous;
    int _repeats = 0;
    std::vector<int> _chests;
    std::vector<int> _signs;
    std::vector<int> _entities;
};

/// A chest's name or a sign's text, and where it stands.
struct PlacedText {
    // The sender's slot number. It is read unchecked; `Apply` tests it before using it.
    int index;
    Point cell;
    std::string text;
};

// The constructor does all the reading and checking, and whatever it throws leaves the world as it
// was. `Apply` then works from the copies alone.
class ReceivedBlock {
public:
    explicit ReceivedBlock(BinaryReader& reader) {
        _area.X = reader.ReadInt32();
        _area.Y = reader.ReadInt32();
        _area.Width = reader.ReadInt16();
        _area.Height = reader.ReadInt16();
        // The size is subtracted from the world's instead of added to the position, so that a huge
        // position cannot overflow. In a world 4200 tiles wide, a block of 200 may begin at 4000
        // at the latest. The limit of one section also bounds how many cells `ReadTiles` reserves.
        Require(_area.X >= 0 && _area.Y >= 0 && _area.Width > 0 && _area.Height > 0 &&
                    _area.X <= Main::maxTilesX - _area.Width && _area.Y <= Main::maxTilesY - _area.Height &&
                    _area.Width <= Main::sectionWidth && _area.Height <= Main::sectionHeight,
                "a block of tiles that does not fit into the world");
        ReadTiles(reader);
        _chests = ReadTexts(reader);
        _signs = ReadTexts(reader);
        // A negative count is taken as none, here and in `ReadTexts`.
        for (int left = reader.ReadInt16(); left > 0; left--) {
            std::shared_ptr<TileEntity> entity = TileEntity::Read(reader);
            Require(IsInWorld({entity->Position.X, entity->Position.Y}), "a tile entity outside the world");
            _entities.push_back(std::move(entity));
        }
    }

    void Apply() const {
        // Follows the row order of `WriteTiles`. It cannot run past the end, because `ReadTiles`
        // has stored exactly as many records as the area has cells.
        std::size_t next = 0;
        for (int y = _area.Y; y < _area.Bottom(); y++) {
            for (int x = _area.X; x < _area.Right(); x++) {
                _tiles[next++].Store(Main::tile(x, y));
            }
        }
        for (const PlacedText& named : _chests) {
            // A slot that does not exist costs only this entry, not the whole block.
            if (named.index < 0 || named.index >= Main::maxChests) {
                continue;
            }
            // A chest already in the slot is kept, and only its name and place change. A sign, in
            // contrast, is replaced as a whole.
            OptionalSlot<Chest>& chest = Main::chest[named.index];
            if (!chest) {
                chest = std::make_unique<Chest>();
            }
            chest->name = named.text;
            chest->x = named.cell.X;
            chest->y = named.cell.Y;
        }
        for (const PlacedText& written : _signs) {
            if (written.index >= 0 && written.index < Sign::maxSigns) {
                Main::sign[written.index] =
                    std::make_unique<Sign>(Sign{.x = written.cell.X, .y = written.cell.Y, .text = written.text});
            }
        }
        StoreEntities();
        // Both corners belong to the area, hence the -1: a block that begins at 200 and is 200
        // wide ends at 399.
        Deref(Main::sectionManager()).SetTilesLoaded(_area.X, _area.Y, _area.Right() - 1, _area.Bottom() - 1);
    }

private:
    static bool IsInWorld(Point cell) {
        return cell.X >= 0 && cell.Y >= 0 && cell.X < Main::maxTilesX && cell.Y < Main::maxTilesY;
    }

    void ReadTiles(BinaryReader& reader) {
        const std::size_t cells = static_cast<std::size_t>(_area.Width) * _area.Height;
        _tiles.reserve(cells);
        while (_tiles.size() < cells) {
            int repeats = 0;
            const TileRecord record = ReadTile(reader, repeats);
            // A record fills `repeats + 1` cells, hence the strict comparison: with 4 of 10 cells
            // filled, 5 repeats just fit. The sign is tested first, as a negative number would
            // turn into a huge one in the unsigned sum.
            Require(repeats >= 0 && _tiles.size() + repeats < cells, "a run of tiles that leaves its block");
            _tiles.insert(_tiles.end(), repeats + 1, record);
        }
    }

    static std::vector<PlacedText> ReadTexts(BinaryReader& reader) {
        // A small block can hold megabytes of one letter.
        std::vector<PlacedText> texts;
        for (int left = reader.ReadInt16(); left > 0; left--) {
            PlacedText text;
            text.index = reader.ReadInt16();
            text.cell.X = reader.ReadInt16();
            text.cell.Y = reader.ReadInt16();
            text.text = Utils::Shorten(reader.ReadString(), Sign::kLongestText);
            Require(IsInWorld(text.cell), "a chest or sign outside the world");
            texts.push_back(std::move(text));
        }
        return texts;
    }

    void StoreEntities() const {
        // Taken once for the whole list, since `StoreEntity` takes no lock itself.
        const std::scoped_lock lock(TileEntity::EntityCreationLock);
        std::ranges::for_each(_entities, StoreEntity);
    }

    Rectangle _area;
    std::vector<TileRecord> _tiles;
    std::vector<PlacedText> _chests;
    std::vector<PlacedText> _signs;
    std::vector<std::shared_ptr<TileEntity>> _entities;
};

} // namespace

SharedTileBlocks::SharedTileBlocks() {
    // The pointer belongs to the thread, so blocks compressed on other threads do not use this
    // store.
    _current = &_blocks;
}

SharedTileBlocks::~SharedTileBlocks() {
    // Sets the pointer to null and not to an earlier store, so a thread should have one of these
    // at a time and destroy it itself.
    _current = nullptr;
}

void CompressTileBlock(int xStart, int yStart, int width, int height, BinaryWriter& writer) {
    SharedTileBlocks::Blocks* shared = SharedTileBlocks::_current;
    // The key is only the place and size and says nothing of the tiles. That is why the world has
    // to stand still while blocks are shared.
    const std::array<int, 4> area{xStart, yStart, width, height};
    if (shared != nullptr) {
        if (const auto known = shared->find(area); known != shared->end()) {
            writer.WriteBytes(known->second);
            return;
        }
    }
    BlockWriter block;
    block.Writer().WriteInt32(xStart);
    block.Writer().WriteInt32(yStart);
    block.Writer().WriteInt16(width);
    block.Writer().WriteInt16(height);
    block.WriteTiles(xStart, yStart, width, height);
    block.WriteObjects();
    const std::vector<std::uint8_t> packed = RawDeflate::Compress(block.Writer().Bytes());
    if (shared != nullptr) {
        // What is kept is the compressed form, ready to be copied into the next client's message.
        shared->emplace(area, packed);
    }
    writer.WriteBytes(packed);
}

void DecompressTileBlock(BinaryReader& reader) {
    // Takes everything left in the reader, so the block has to be the last thing in its message.
    // The limit of 8 MiB bounds what a few packed bytes may grow into.
    const std::vector<std::uint8_t> plain = RawDeflate::Decompress(reader.ReadSpan(reader.Remaining()), kLargestBlock);
    BinaryReader contents(plain);
    ReceivedBlock(contents).Apply();
}

void StoreEntity(const std::shared_ptr<TileEntity>& entity) {
    // Far more than anybody builds. Each takes kilobytes here, and only a few bytes on the wire.
    constexpr std::size_t kMostEntities = 30'000;
    // The former bearer of the id may stand elsewhere, so its own position is erased. If entity 7
    // moves to where 9 stands, this step takes 7 from its old place and the next one removes 9,
    // and the two maps go on matching.
    if (const auto former = TileEntity::ByID.find(entity->ID); former != TileEntity::ByID.end()) {
        TileEntity::ByPosition.erase(former->second->PositionKey());
        TileEntity::ByID.erase(former);
    }
    if (const auto former = TileEntity::ByPosition.find(entity->PositionKey());
        former != TileEntity::ByPosition.end()) {
        TileEntity::ByID.erase(former->second->ID);
        TileEntity::ByPosition.erase(former);
    }
    // Counted after the removals, so a known entity can be renewed even when 30,000 are held. A
    // new one beyond that is dropped without an error.
    if (TileEntity::ByID.size() < kMostEntities) {
        TileEntity::ByID.emplace(entity->ID, entity);
        TileEntity::ByPosition.emplace(entity->PositionKey(), entity);
    }
}

} // namespace sod::NetMessage
