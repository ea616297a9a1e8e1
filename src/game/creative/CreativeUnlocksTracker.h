#pragma once

#include "game/creative/ItemsSacrificedUnlocksTracker.h"

namespace sod {

/// What a character has unlocked in journey mode.
class CreativeUnlocksTracker {
public:
    void Save(BinaryWriter& writer) const { ItemSacrifices.Save(writer); }
    void Load(BinaryReader& reader, int /*gameVersionSaveWasMadeOn*/) { ItemSacrifices.Load(reader); }
    void Reset() { ItemSacrifices.Reset(); }

    ItemsSacrificedUnlocksTracker ItemSacrifices;
};

} // namespace sod
