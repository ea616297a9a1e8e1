// State that belongs to one placed object, kept under the object's top-left cell.
#pragma once

#include "base/core/GameEvent.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class Item;
class Player;
class SpriteBatch;
class TileEntity;

/// Numbers the kinds of tile entity. The numbers are in world files, so the order of registration is fixed.
class TileEntitiesManager {
public:
    void RegisterAll();
    void Register(std::shared_ptr<TileEntity> entity);
    bool InvalidEntityID(int id) const { return id < 0 || id >= _types.Count(); }
    /// Whether the tile there suits an entity of that kind.
    bool CheckValidTile(int id, int x, int y) const;
    void NetPlaceEntity(int id, int x, int y) const;
    /// Null for an unknown kind.
    std::shared_ptr<TileEntity> GenerateInstance(int id) const;

private:
    /// One prototype of each kind.
    List<std::shared_ptr<TileEntity>> _types;
};

class TileEntity {
public:
    /// What others are told of one part of the world.
    static constexpr int MaxEntitiesPerChunk = 1000;
    /// Each of them has its turn in every tick.
    static constexpr int MaxEntitiesInWorld = 20'000;

    // Both tables hold every live entity. The main thread reads them freely; any other walks them under the lock.
    static inline std::map<int, std::shared_ptr<TileEntity>> ByID;
    static inline std::map<int, std::shared_ptr<TileEntity>> ByPosition;
    static inline std::mutex EntityCreationLock;
    static inline int TileEntitiesNextID = 0;
    static inline TileEntitiesManager manager;
    static inline GameEvent<> UpdateStart_;
    static inline GameEvent<> UpdateEnd_;

    /// Only the first call does anything.
    static void InitializeAll();
    static void Clear();
    static int AssignNewID() { return TileEntitiesNextID++; }
    static int GetKey(int x, int y) { return (x & 0xFFFF) | y << 16; }

    /// One tick: `UpdateStart`, every entity's `Update`, `UpdateEnd`.
    static void UpdateAll();
    static void UpdateStart() { UpdateStart_.Raise(); }
    static void UpdateEnd() { UpdateEnd_.Raise(); }

    /// The form for the network leaves out the id, which travels beside it.
    static void Write(BinaryWriter& writer, const TileEntity& entity, bool networkSend = false);
    /// The entity is not entered in the tables. Throws for an unknown kind and for a record that is cut short.
    static std::shared_ptr<TileEntity> Read(BinaryReader& reader, bool networkSend = false);
    /// The same for an old format whose positions have 32 bits.
    static std::shared_ptr<TileEntity> ReadPos32(BinaryReader& reader, bool networkSend = false);
    /// A client's request for an entity; ignored unless the cell is free and holds the right tile. That breaks if the
    /// world or its part of it is full.
    static void PlaceEntityNet(int x, int y, int type);

    /// Whether a living player is using the entity.
    static bool IsOccupied(int id, int& interactingPlayer);
    static void SetInteractionAnchor(Player& player, int x, int y, int id);
    /// Opens the entity's page for the player, or closes it. Only one player can use an entity at a time.
    static void BasicOpenCloseInteraction(Player& player, int x, int y, int id);

    virtual ~TileEntity() = default;
    int PositionKey() const { return GetKey(Position.X, Position.Y); }
    /// Tells the clients of the entity as it is now.
    void Share() const;

    virtual std::string ToString() const;
    virtual void Update() {}
    virtual void WriteExtraData(BinaryWriter&, bool /*networkSend*/) const {}
    virtual void ReadExtraData(BinaryReader&, bool /*networkSend*/) {}
    /// Sanitises the items of a kind that holds any.
    virtual void FixLoadedData() {}

    // While a local player is using the entity.
    virtual void OnPlayerUpdate(Player&) {}
    virtual void OnInventoryDraw(Player&, SpriteBatch&) {}
    virtual std::string GetItemGamepadInstructions(int /*slot*/) { return {}; }
    virtual bool TryGetItemGamepadOverrideInstructions(std::span<Item> inv, int context, int slot,
                                                       std::string& instruction);
    virtual bool OverrideItemSlotHover(std::span<Item> inv, int context, int slot);
    virtual bool OverrideItemSlotLeftClick(std::span<Item> inv, int context, int slot);

    // Asked of a kind's prototype.
    virtual void RegisterTileEntityID(int assignedID) = 0;
    virtual void NetPlaceEntityAttempt(int x, int y) = 0;
    virtual bool IsTileValidForEntity(int x, int y) const = 0;
    virtual std::shared_ptr<TileEntity> GenerateInstance() const = 0;

    int ID = 0;
    Point16 Position;
    std::uint8_t type = 0;

protected:
    /// Enters a new entity in the tables, in place of any that was left there, and gives its id.
    static int Insert(std::shared_ptr<TileEntity> entity, int kind, int x, int y);
    /// Takes an entity out of the tables, which may be the end of it.
    static void Remove(int id);
    static bool IsTopLeftOf(int tileType, int width, int x, int y);
    /// What follows the local player's placing of an object. A client asks its server for the entity, and gets -1.
    static int PlaceAndShare(Rectangle cells, int kind, int (*place)(int x, int y));
};

} // namespace sod
