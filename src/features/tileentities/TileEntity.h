#pragma once

namespace sod {

class Item;

class BinaryReader;
class BinaryWriter;
class Player;

/// The kinds of tile entity.
class TileEntitiesManager {
public:
    /// Whether the tile there suits an entity of that kind.
    bool CheckValidTile(int id, int x, int y) const;
};

/// State that belongs to one placed object: an item frame, a display doll, a pylon.
class TileEntity {
public:
    static void Clear();
    /// One tick: `UpdateStart`, every entity's `Update`, `UpdateEnd`.
    static void UpdateAll();
    static inline std::map<int, std::shared_ptr<TileEntity>> ByID;
    static inline std::map<int, std::shared_ptr<TileEntity>> ByPosition;
    static inline int TileEntitiesNextID = 0;
    static inline TileEntitiesManager manager;

    static int GetKey(int x, int y) { return (x & 0xFFFF) | y << 16; }
    static void Write(BinaryWriter& writer, const TileEntity& entity, bool networkSend = false);
    /// Null for an unknown kind.
    static std::shared_ptr<TileEntity> Read(BinaryReader& reader, bool networkSend = false);

    virtual ~TileEntity() = default;

    int PositionKey() const { return GetKey(Position.X, Position.Y); }
    /// Sanitises the items of a kind that holds any.
    virtual void FixLoadedData() {}
    /// Runs in each tick of the local player who is using the entity.
    virtual void OnPlayerUpdate(Player&) {}

    std::uint8_t type = 0;
    int ID = 0;
    Point16 Position;

    static void InitializeAll();

    virtual bool OverrideItemSlotHover(std::span<Item> inv, int context, int slot);
    virtual bool OverrideItemSlotLeftClick(std::span<Item> inv, int context, int slot);
    virtual bool TryGetItemGamepadOverrideInstructions(std::span<Item> inv, int context, int slot,
                                                       std::string& instruction);
};

} // namespace sod
