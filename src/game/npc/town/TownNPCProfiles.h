#pragma once

#include "content/assets/Asset.h"

namespace sod {

class NPC;
class Texture2D;

/// The looks of one type of town resident.
class ITownNPCProfile {
public:
    virtual ~ITownNPCProfile() = default;

    virtual Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const = 0;
};

namespace TownNPCProfiles {

/// Null for a type that has none.
const ITownNPCProfile* GetProfile(int npcId);
int GetHeadIndexSafe(const NPC& npc);

} // namespace TownNPCProfiles

} // namespace sod
