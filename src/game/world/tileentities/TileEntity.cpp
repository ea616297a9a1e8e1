/*
 * Keeps the state of placed objects in two tables, one by id and one by packed position, and
 * carries it to and from files and the network. `Insert` and `Remove` change both tables under one
 * lock so that they agree. The manager holds one prototype for each kind, and uses it to check
 * tiles, to place entities and to make the blank instances that `ReadRecord` fills. Kinds must
 * therefore be registered before anything is read or placed.
 */
#include "game/world/tileentities/TileEntity.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/KillTile.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TELogicSensor.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tileentities/TETrainingDummy.h"
#include "game/world/tileentities/TEWeaponsRack.h"

namespace sod {
namespace {

// Takes the fields in the order in which `Write` puts them: kind, id unless for the network,
// position, then the kind's own data.
std::shared_ptr<TileEntity> ReadRecord(BinaryReader& reader, bool networkSend, bool widePosition) {
    const std::uint8_t kind = reader.ReadByte();
    std::shared_ptr<TileEntity> entity = TileEntity::manager.GenerateInstance(kind);
    // The length of a record depends on its kind, so an unknown one cannot be skipped to reach the
    // next.
    if (entity == nullptr) {
        throw std::runtime_error(fmt::format("There is no tile entity of kind {}", kind));
    }

    entity->type = kind;
    if (!networkSend) {
        entity->ID = reader.ReadInt32();
    }
    const int x = widePosition ? reader.ReadInt32() : reader.ReadInt16();
    const int y = widePosition ? reader.ReadInt32() : reader.ReadInt16();
    entity->Position = {x, y};
    entity->ReadExtraData(reader, networkSend);
    return entity;
}

/// Whether the world, or the part of it that holds the cell, has all that it may.
bool IsCrowdedAt(int x, int y) {
    if (std::ssize(TileEntity::ByPosition) >= TileEntity::MaxEntitiesInWorld) {
        return true;
    }
    // Rounds down to the corner of the part: with parts 200 wide, column 437 gives 437 - 37 = 400.
    const int left = x - x % Main::sectionWidth;
    const int top = y - y % Main::sectionHeight;
    std::ptrdiff_t count = 0;
    for (int row = top; row < top + Main::sectionHeight; row++) {
        // The row is in the upper half of a key, so the cells of one row within the part are a
        // single run of keys. For columns 400 to 599 of row 5 it starts at 5 * 65536 + 400 =
        // 328080. The end is exclusive.
        count += std::distance(TileEntity::ByPosition.lower_bound(TileEntity::GetKey(left, row)),
                               TileEntity::ByPosition.lower_bound(TileEntity::GetKey(left + Main::sectionWidth, row)));
    }
    return count >= TileEntity::MaxEntitiesPerChunk;
}

} // namespace

// A kind's number is its place in this sequence, from 0 for `TETrainingDummy` to 7 for
// `TETeleportationPylon`. A new kind has to go at the end.
void TileEntitiesManager::RegisterAll() {
    Register(std::make_shared<TETrainingDummy>());
    Register(std::make_shared<TEItemFrame>());
    Register(std::make_shared<TELogicSensor>());
    Register(std::make_shared<TEDisplayDoll>());
    Register(std::make_shared<TEWeaponsRack>());
    Register(std::make_shared<TEHatRack>());
    Register(std::make_shared<TEFoodPlatter>());
    Register(std::make_shared<TETeleportationPylon>());
}

void TileEntitiesManager::Register(std::shared_ptr<TileEntity> entity) {
    // The count before the addition is the index the prototype is about to get, so the number can
    // be used directly to look it up.
    entity->RegisterTileEntityID(_types.Count());
    _types.Add(std::move(entity));
}

// The range is tested first, because the number may come from a client and is used as an index.
bool TileEntitiesManager::CheckValidTile(int id, int x, int y) const {
    return !InvalidEntityID(id) && _types[id]->IsTileValidForEntity(x, y);
}

void TileEntitiesManager::NetPlaceEntity(int id, int x, int y) const {
    if (CheckValidTile(id, x, y)) {
        _types[id]->NetPlaceEntityAttempt(x, y);
    }
}

std::shared_ptr<TileEntity> TileEntitiesManager::GenerateInstance(int id) const {
    return InvalidEntityID(id) ? nullptr : _types[id]->GenerateInstance();
}

void TileEntity::InitializeAll() {
    // An empty manager means that nothing is registered yet; a second pass would give the kinds
    // new numbers.
    if (manager.InvalidEntityID(0)) {
        manager.RegisterAll();
    }
}

void TileEntity::Clear() {
    const std::scoped_lock lock(EntityCreationLock);
    ByID.clear();
    ByPosition.clear();
    TileEntitiesNextID = 0;
}

void TileEntity::UpdateAll() {
    UpdateStart();
    // A sensor that finds its tile gone trips its wire at once, and that can break other objects.
    for (auto next = ByID.begin(); next != ByID.end();) {
        // Copies the shared pointer, so an entity that removes itself during its `Update` lives
        // until the end of the step.
        const auto [id, entity] = *next;
        entity->Update();
        // Searches anew by id instead of advancing an iterator, which an erased entry would have
        // made invalid. Entities added meanwhile under higher ids still get their turn in this
        // pass.
        next = ByID.upper_bound(id);
    }
    UpdateEnd();
}

void TileEntity::Write(BinaryWriter& writer, const TileEntity& entity, bool networkSend) {
    writer.WriteByte(entity.type);
    if (!networkSend) {
        writer.WriteInt32(entity.ID);
    }
    writer.WriteInt16(entity.Position.X);
    writer.WriteInt16(entity.Position.Y);
    entity.WriteExtraData(writer, networkSend);
}

std::shared_ptr<TileEntity> TileEntity::Read(BinaryReader& reader, bool networkSend) {
    return ReadRecord(reader, networkSend, false);
}

std::shared_ptr<TileEntity> TileEntity::ReadPos32(BinaryReader& reader, bool networkSend) {
    return ReadRecord(reader, networkSend, true);
}

void TileEntity::PlaceEntityNet(int x, int y, int type) {
    if (!WorldGen::InWorld(x, y) || ByPosition.contains(GetKey(x, y))) {
        return;
    }
    // The tile is checked before anything is broken, so a request of the wrong kind destroys
    // nothing in a full world. It falls to the other branch, where `NetPlaceEntity` turns it down.
    if (IsCrowdedAt(x, y) && manager.CheckValidTile(type, x, y)) {
        WorldGen::KillTile(x, y);
    } else {
        manager.NetPlaceEntity(type, x, y);
    }
}

void TileEntity::Share() const {
    NetMessage::SendData(MessageID::TileEntitySharing, -1, -1, {}, ID, Position.X, Position.Y);
}

std::string TileEntity::ToString() const {
    return fmt::format("{}x  {}y", Position.X, Position.Y);
}

bool TileEntity::TryGetItemGamepadOverrideInstructions(std::span<Item>, int, int, std::string& instruction) {
    instruction.clear();
    return false;
}

bool TileEntity::OverrideItemSlotHover(std::span<Item>, int, int) {
    return false;
}

bool TileEntity::OverrideItemSlotLeftClick(std::span<Item>, int, int) {
    return false;
}

int TileEntity::Insert(std::shared_ptr<TileEntity> entity, int kind, int x, int y) {
    entity->Position = {x, y};
    entity->type = ToByte(kind);

    const std::scoped_lock lock(EntityCreationLock);
    entity->ID = AssignNewID();
    // Looking up a free cell creates an empty entry, so the exchange gives null there. An entity
    // that was displaced must leave the other table too, or it would go on being updated.
    if (const auto displaced = std::exchange(ByPosition[entity->PositionKey()], entity)) {
        ByID.erase(displaced->ID);
    }
    ByID[entity->ID] = entity;
    return entity->ID;
}

void TileEntity::Remove(int id) {
    const std::scoped_lock lock(EntityCreationLock);
    if (const auto found = ByID.find(id); found != ByID.end()) {
        // The key is read from the entity, so this has to come before the erasure that may destroy
        // it. An unknown id changes nothing.
        ByPosition.erase(found->second->PositionKey());
        ByID.erase(found);
    }
}

// Styles lie side by side: for an object 3 wide with a frame step of 18, frame 54 starts the
// second style, while 72 leaves 18 and is its middle column.
bool TileEntity::IsTopLeftOf(int tileType, int width, int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && tile.type() == tileType && tile.frameY() == 0 &&
           (width == 1 || tile.frameX() % (width * WorldGen::kFrameStep) == 0);
}

int TileEntity::PlaceAndShare(Rectangle cells, int kind, int (*place)(int x, int y)) {
    if (Main::NetClientOnly()) {
        // The tiles go ahead of the request, because the server checks them before it makes the
        // entity.
        NetMessage::SendTileSquare(Main::myPlayer(), cells.X, cells.Y, cells.Width, cells.Height);
        NetMessage::SendData(MessageID::TileEntityPlacement, -1, -1, {}, cells.X, cells.Y, kind);
        return -1;
    }

    const int id = place(cells.X, cells.Y);
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, cells.X, cells.Y, cells.Width, cells.Height);
        ByID.at(id)->Share();
    }
    return id;
}

} // namespace sod
