#pragma once

#include "game/world/tileentities/TileEntity.h"

namespace sod {

/// The object that a kind of entity belongs to.
struct EntityObject {
    int tileType;
    int width = 1;
    int height = 1;
    /// From the top-left cell to the one that placing the object reports.
    Point origin{};
};

/// What every kind has in the same form. `Kind` names its object as `kObject`, and may hide `Place` and `ValidTile`.
template <class Kind, class Base = TileEntity>
class TileEntityKind : public Base {
public:
    /// The entity whose top-left cell this is; null when there is none, or one of another kind.
    static Kind* At(int x, int y) {
        const auto found = TileEntity::ByPosition.find(TileEntity::GetKey(x, y));
        return found != TileEntity::ByPosition.end() ? dynamic_cast<Kind*>(found->second.get()) : nullptr;
    }

    /// Its id, or -1.
    static int Find(int x, int y) {
        const Kind* entity = At(x, y);
        return entity != nullptr ? entity->ID : -1;
    }

    /// Makes an entity without looking at the tiles, and gives its id.
    static int Place(int x, int y) { return TileEntity::Insert(std::make_shared<Kind>(), _myEntityID, x, y); }

    static void Kill(int x, int y) {
        if (const Kind* entity = At(x, y)) {
            TileEntity::Remove(entity->ID);
        }
    }

    static bool ValidTile(int x, int y) {
        return TileEntity::IsTopLeftOf(Kind::kObject.tileType, Kind::kObject.width, x, y);
    }

    static int Hook_AfterPlacement(int x, int y, int /*type*/, int /*style*/, int /*direction*/, int /*alternate*/) {
        constexpr EntityObject object = Kind::kObject;
        return TileEntity::PlaceAndShare({x - object.origin.X, y - object.origin.Y, object.width, object.height},
                                         _myEntityID, Kind::Place);
    }

    void RegisterTileEntityID(int assignedID) override { _myEntityID = ToByte(assignedID); }
    void NetPlaceEntityAttempt(int x, int y) override { TileEntity::ByID.at(Kind::Place(x, y))->Share(); }
    bool IsTileValidForEntity(int x, int y) const override { return Kind::ValidTile(x, y); }
    std::shared_ptr<TileEntity> GenerateInstance() const override { return std::make_shared<Kind>(); }

protected:
    using Base::Base;

private:
    static inline std::uint8_t _myEntityID = 0;
};

} // namespace sod
