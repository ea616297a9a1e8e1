// The sections of what stands in the world: chests, signs, tile entities and weighted pressure plates.
#include "base/utils/PlainText.h"
#include "content/ids/ItemSets.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/Sign.h"
#include "game/items/chests/SignPool.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldRepairs.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/PressurePlateHelper.h"

namespace sod::WorldFile {
namespace {

// This version is itself included: a file of version 114 still goes through FixDresserChests, one
// of version 115 does not.
constexpr int kLastVersionWithoutDresserChests = 114;
/// An item's id and prefix.
constexpr int kItemBytes = 5;
constexpr int kPositionBytes = 8;

/// Empties every slot whose record stands where an earlier one does.
void RemoveDuplicates(auto& slots) {
    std::set<std::pair<int, int>> taken;
    for (int slot = 0; slot < slots.size(); ++slot) {
        // An empty slot is passed over before its position is looked at. The first record at a
        // position stays, so the order of the slots decides which one is kept.
        if (slots[slot] && !taken.emplace(slots[slot]->x, slots[slot]->y).second) {
            slots[slot].reset();
        }
    }
}

void EmptyAll(auto& slots) {
    for (int slot = 0; slot < slots.size(); ++slot) {
        slots[slot].reset();
    }
}

// The position is the upper left corner: a chest at 10, 20 needs containers at columns 10 and 11
// of rows 20 and 21. One missing tile is enough to fail.
bool StandsOnContainer(const Chest& chest) {
    for (int x = chest.x; x <= chest.x + 1; ++x) {
        for (int y = chest.y; y <= chest.y + 1; ++y) {
            if (const Tile tile = Main::tile(x, y); !tile.active() || !Main::tileContainer[tile.type()]) {
                return false;
            }
        }
    }
    return true;
}

void WriteItem(BinaryWriter& writer, Item& item) {
    // An empty slot is a lone 0 without id or prefix, and an item that may not be kept in an
    // inventory is written the same way.
    if (item.type == ItemID::None || ItemID::Sets::ItemsThatShouldNotBeInInventory[item.type]) {
        writer.WriteInt16(0);
        return;
    }
    // The stack is corrected in the item itself, not just in the file, which is why the item is
    // passed as mutable.
    if (item.stack < 0) {
        item.stack = 1;
    }
    // A stack that wrapped round to 0 or below would put the reader out of step.
    writer.WriteInt16(Min(item.stack, int{std::numeric_limits<int16_t>::max()}));
    // The id and prefix follow only a stack above 0, as ReadItem returns at once on 0. A stack of
    // 40000 has been cut to 32767 above and so still counts as positive.
    if (item.stack > 0) {
        writer.WriteInt32(item.netID);
        writer.WriteByte(item.prefix);
    }
}

void ReadItem(BinaryReader& reader, Item& item) {
    const int stack = reader.ReadInt16();
    if (stack == 0) {
        return;
    }
    // The defaults come before the stack and prefix, so that the saved values are set on top of
    // them.
    item.netDefaults(reader.ReadInt32());
    item.stack = stack > 0 ? stack : 1;
    item.Prefix(reader.ReadByte());
}

int ReadSlotsPerChest(BinaryReader& reader) {
    // An int16 cannot exceed this limit, so the check can matter only for a negative number.
    return CheckCount(reader.ReadInt16(), std::numeric_limits<int16_t>::max(), "number of chest slots");
}

void RemoveMisplacedTileEntities() {
    // Entities are gathered first because erasing from ByPosition while walking it would
    // invalidate the iterator.
    List<std::shared_ptr<TileEntity>> misplaced;
    for (const auto& [key, entity] : TileEntity::ByPosition) {
        const Point16 position = entity->Position;
        // The bounds are tested first, so CheckValidTile is not asked about a position outside the
        // world.
        if (!WorldGen::InWorld(position.X, position.Y, 1) ||
            !TileEntity::manager.CheckValidTile(entity->type, position.X, position.Y)) {
            misplaced.Add(entity);
        }
    }
    // The list shares ownership, so an entity is still alive for its PositionKey after it has left
    // ByID.
    for (const std::shared_ptr<TileEntity>& entity : misplaced) {
        TileEntity::ByID.erase(entity->ID);
        TileEntity::ByPosition.erase(entity->PositionKey());
    }
}

} // namespace

Point ReadPosition(BinaryReader& reader) {
    const int x = reader.ReadInt32();
    return {x, reader.ReadInt32()};
}

// This looks at the tiles, so they have to be in place before it is called.
void RemoveStrayChests() {
    for (auto& chest : Main::chest) {
        if (chest && !StandsOnContainer(*chest)) {
            chest.reset();
        }
    }
}

void SaveChests(BinaryWriter& writer) {
    // The chests are gathered first because their number has to be written ahead of them.
    List<Chest*> chests;
    for (const auto& chest : Main::chest) {
        if (chest) {
            chests.Add(&*chest);
        }
    }

    writer.WriteInt16(chests.Count());
    // The reader takes this many items for each chest, so every chest's item list must have
    // exactly that length.
    writer.WriteInt16(Chest::maxItems);
    for (Chest* chest : chests) {
        writer.WriteInt32(chest->x);
        writer.WriteInt32(chest->y);
        writer.WriteString(chest->name);
        for (Item& item : chest->item) {
            WriteItem(writer, item);
        }
    }
}

void LoadChests(BinaryReader& reader) {
    const int count = CheckCount(reader.ReadInt16(), Main::chest.size(), "number of chests");
    const int slotsPerChest = ReadSlotsPerChest(reader);
    // Both numbers have been checked by now, so a refused one leaves the present chests alone.
    EmptyAll(Main::chest);
    for (int index = 0; index < count; ++index) {
        auto chest = std::make_unique<Chest>();
        const Point position = ReadPosition(reader);
        chest->x = position.X;
        chest->y = position.Y;
        chest->name = Utils::ReadName(reader);
        // The file's number of slots drives the loop, not this release's. With 50 in the file and
        // room for 40, the last 10 are read past to reach the next chest; with fewer in the file,
        // the remaining slots stay as the new chest has them.
        for (int slot = 0; slot < slotsPerChest; ++slot) {
            if (slot < Chest::maxItems) {
                ReadItem(reader, chest->item[slot]);
            } else if (reader.ReadInt16() > 0) {
                reader.Skip(kItemBytes);
            }
        }
        Main::chest[index] = std::move(chest);
    }
    // An emptied duplicate leaves a gap; later chests keep their slots.
    RemoveDuplicates(Main::chest);
    if (_versionNumber <= kLastVersionWithoutDresserChests) {
        FixDresserChests();
    }
}

// This has to follow the layout that LoadChests reads, or the section after it would start at the
// wrong byte.
void SkipChests(BinaryReader& reader) {
    const int count = CheckCount(reader.ReadInt16(), Main::chest.size(), "number of chests");
    const int slotsPerChest = ReadSlotsPerChest(reader);
    for (int index = 0; index < count; ++index) {
        reader.Skip(kPositionBytes);
        reader.ReadString();
        for (int slot = 0; slot < slotsPerChest; ++slot) {
            if (reader.ReadInt16() > 0) {
                reader.Skip(kItemBytes);
            }
        }
    }
}

void SaveSigns(BinaryWriter& writer) {
    List<const Sign*> signs;
    for (int slot = 0; slot < Sign::maxSigns; ++slot) {
        if (Main::sign[slot]) {
            signs.Add(&*Main::sign[slot]);
        }
    }
    writer.WriteInt16(signs.Count());
    for (const Sign* sign : signs) {
        writer.WriteString(sign->text);
        writer.WriteInt32(sign->x);
        writer.WriteInt32(sign->y);
    }
}

void LoadSigns(BinaryReader& reader) {
    const int count = CheckCount(reader.ReadInt16(), Sign::maxSigns, "number of signs");
    EmptyAll(Main::sign);
    for (int slot = 0; slot < count; ++slot) {
        std::string text = Utils::Shorten(reader.ReadString(), Sign::kLongestText);
        const Point position = ReadPosition(reader);
        // A sign is kept only where a sign's tile stands, so the tiles must be loaded first. Its
        // text and position have been read by then, so dropping it leaves the reader in step and
        // the slot empty.
        if (const Tile tile = Main::tile(position.X, position.Y); tile.active() && Main::tileSign[tile.type()]) {
            Main::sign[slot] = std::make_unique<Sign>(Sign{position.X, position.Y, std::move(text)});
        }
    }
    RemoveDuplicates(Main::sign);
}

void SkipSigns(BinaryReader& reader) {
    for (int left = CheckCount(reader.ReadInt16(), Sign::maxSigns, "number of signs"); left > 0; --left) {
        reader.ReadString();
        reader.Skip(kPositionBytes);
    }
}

void SaveTileEntities(BinaryWriter& writer) {
    writer.WriteInt32(ToInt(TileEntity::ByID.size()));
    for (const auto& [id, entity] : TileEntity::ByID) {
        TileEntity::Write(writer, *entity);
    }
}

void LoadTileEntities(BinaryReader& reader) {
    LoadTileEntities(reader, TileEntity::Read);
}

// The function passed in reads one record, so files with another record layout can share the
// numbering and the clean-up.
void LoadTileEntities(BinaryReader& reader, TileEntityReader readEntity) {
    constexpr int kShortestRecord = 9;
    TileEntity::ByID.clear();
    TileEntity::ByPosition.clear();
    const int count = ReadCount(reader, kShortestRecord, "number of tile entities");
    for (int id = 0; id < count; ++id) {
        const std::shared_ptr<TileEntity> entity = readEntity(reader, false);
        // Ids are given afresh from 0 in file order, replacing whatever the record reader set.
        Deref(entity).ID = id;
        TileEntity::ByID[id] = entity;
        // Looking up a new position makes an empty pointer. A filled one means an earlier entity
        // stands there; it leaves both maps and the later one takes its place. If records 0 and 2
        // share a position, ids 1 and 2 remain.
        std::shared_ptr<TileEntity>& occupant = TileEntity::ByPosition[entity->PositionKey()];
        if (occupant) {
            TileEntity::ByID.erase(occupant->ID);
        }
        occupant = entity;
    }
    // The count lies above every id given out, even when duplicates have left gaps.
    TileEntity::TileEntitiesNextID = count;
    RemoveMisplacedTileEntities();
}

void LoadDummies(BinaryReader& reader) {
    constexpr int kDummyBytes = 4;
    // The records are passed over unused: three dummies skip 12 bytes.
    reader.Skip(ReadCount(reader, kDummyBytes, "number of dummies") * kDummyBytes);
}

void SaveWeightedPressurePlates(BinaryWriter& writer) {
    writer.WriteInt32(PressurePlateHelper::PressurePlatesPressed.Count());
    // Only positions are saved; the players on a plate are not, and loading gives each plate an
    // empty set.
    for (const auto& [position, players] : PressurePlateHelper::PressurePlatesPressed) {
        writer.WriteInt32(position.X);
        writer.WriteInt32(position.Y);
    }
}

void LoadWeightedPressurePlates(BinaryReader& reader) {
    // The reset comes before the new plates are added, because Add does not accept a position that
    // is already there.
    PressurePlateHelper::Reset();
    PressurePlateHelper::NeedsFirstUpdate = true;
    for (int left = ReadCount(reader, kPositionBytes, "number of pressure plates"); left > 0; --left) {
        // Add throws for a plate that is listed twice.
        PressurePlateHelper::PressurePlatesPressed.Add(ReadPosition(reader), {});
    }
}

} // namespace sod::WorldFile
