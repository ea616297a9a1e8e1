#pragma once

#include "content/ids/TileID.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod {

/// Watches one condition, and trips its wire when that changes.
class TELogicSensor : public TileEntityKind<TELogicSensor> {
public:
    /// After `None`, in the order of the tile's styles.
    enum class LogicCheckType { None, Day, Night, PlayerAbove, Water, Lava, Honey, Liquid };

    static constexpr EntityObject kObject{TileID::LogicSensor};

    /// The new sensor takes its condition from its tile.
    static int Place(int x, int y);
    /// A sensor that is on trips its wire a last time, unless it watches the clock.
    static void Kill(int x, int y);
    static bool ValidTile(int x, int y);
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);

    std::string ToString() const override;
    void Update() override;
    /// Clients are told nothing; they see the state in the tile's frame.
    void WriteExtraData(BinaryWriter& writer, bool networkSend) const override;
    void ReadExtraData(BinaryReader& reader, bool networkSend) override;
    void RegisterTileEntityID(int assignedID) override;

    LogicCheckType logicCheck = LogicCheckType::None;
    bool On = false;
    /// For how many more ticks a liquid sensor stays on without its liquid.
    int CountedData = 0;

private:
    static void UpdateEndInternal();
    static bool SanityCheck(int x, int y);
    void FigureCheckState();
    void ChangeState(bool onState, bool TripWire);
};

} // namespace sod
