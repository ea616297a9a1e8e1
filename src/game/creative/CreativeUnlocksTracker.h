#pragma once

namespace sod {

/// What a character has researched in journey mode.
class CreativeUnlocksTracker {
public:
    void Save(BinaryWriter& writer) const;
    void Load(BinaryReader& reader, int gameVersionSaveWasMadeOn);
    void Reset();
};

} // namespace sod
