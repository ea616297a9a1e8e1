#pragma once

#include "content/ids/TileID.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod {

/// Summons the creature that takes the blows for a target dummy, whenever a player is near.
class TETrainingDummy : public TileEntityKind<TETrainingDummy> {
public:
    static constexpr EntityObject kObject{TileID::TargetDummy, 2, 3, {1, 2}};

    void Activate();
    /// Removes the creature and forgets it.
    void Deactivate();

    std::string ToString() const override;
    void Update() override;
    void WriteExtraData(BinaryWriter& writer, bool networkSend) const override;
    void ReadExtraData(BinaryReader& reader, bool networkSend) override;
    void RegisterTileEntityID(int assignedID) override;
    /// The clients hear of a new dummy when it first summons.
    void NetPlaceEntityAttempt(int x, int y) override { Place(x, y); }

    /// The creature's slot, or -1.
    int npc = -1;

private:
    bool HasItsCreature() const;
};

} // namespace sod
