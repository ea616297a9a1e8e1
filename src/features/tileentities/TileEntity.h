#pragma once

namespace sod {

/// State that belongs to one placed object: an item frame, a display doll, a pylon.
class TileEntity {
public:
    static inline std::map<int, std::shared_ptr<TileEntity>> ByID;

    virtual ~TileEntity() = default;

    int ID = 0;
    Point16 Position;
};

} // namespace sod
