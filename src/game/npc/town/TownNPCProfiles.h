// The looks that each type of town resident can have.
#pragma once

#include "content/assets/Asset.h"

namespace sod {

class NPC;
class Texture2D;

class ITownNPCProfile {
public:
    virtual ~ITownNPCProfile() = default;

    /// A look for a newcomer, as an index.
    virtual int RollVariation() const { return 0; }
    /// A new given name that suits the present look.
    virtual std::string GetNameForVariant(const NPC& npc) const = 0;
    virtual Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const = 0;
    virtual int GetHeadTextureIndex(const NPC& npc) const = 0;
};

namespace TownNPCProfiles {

/// Null for a type that has none.
const ITownNPCProfile* GetProfile(int npcId);
/// The icon of the head, or -1.
int GetHeadIndexSafe(const NPC& npc);

} // namespace TownNPCProfiles

} // namespace sod
