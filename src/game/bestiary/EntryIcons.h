// The moving picture of an entry. `render/npc/EntryIcons.h` draws it.
#pragma once

#include "game/bestiary/UnlockState.h"
#include "game/entities/NPC.h"

namespace sod {

struct EntryIconDrawSettings {
    /// The large picture, which always moves.
    bool IsPortrait = false;
    bool IsHovered = false;
    /// Where it stands on the screen.
    Rectangle iconbox{};
};

/// Keeps a specimen of its own, which poses as the table of draw modifiers says.
class UnlockableNPCEntryIcon {
public:
    explicit UnlockableNPCEntryIcon(int npcNetId, std::string overrideNameKey = {});

    void Update(const EntryIconDrawSettings& settings);
    void UpdatePosition(const EntryIconDrawSettings& settings);

    bool GetUnlockState(const BestiaryUICollectionInfo& info) const { return info.IsKnown(); }
    std::string GetHoverText(const BestiaryUICollectionInfo& info) const;
    UnlockableNPCEntryIcon CreateClone() const { return UnlockableNPCEntryIcon(_npcNetId, _overrideNameKey); }

    NPC& Specimen() { return _npcCache; }
    /// A picture that is drawn in place of the specimen; empty for none.
    const std::string& CustomTexture() const { return _customTexture; }

private:
    void SimulateFirstHover(float velocity);
    void AdjustSpecialSpawnRulesForVisuals(const EntryIconDrawSettings& settings);

    int _npcNetId;
    std::string _overrideNameKey;
    NPC _npcCache;
    bool _firstUpdateDone = false;
    std::string _customTexture;
    Vector2 _positionOffsetCache{};
    int lastFrameVisualsUpdated = -1;
};

} // namespace sod
