#pragma once

// What residents think of places and of one another.

namespace sod {

class Player;

enum class AffectionLevel { Hate = -100, Dislike = -50, Like = 50, Love = 100 };

/// Somewhere a shop can stand, judged by where its customer is. `NameKey` is its name in "TownNPCMoodBiomes".
struct AShoppingBiome {
    bool operator==(const AShoppingBiome&) const = default;

    const char* NameKey;
    bool (*IsInBiome)(const Player& player);
};

/// Nobody feels safe here.
std::span<const AShoppingBiome> DangerousBiomes();

struct BiomePreference {
    AffectionLevel Affection;
    AShoppingBiome Biome;
};

struct NPCPreference {
    AffectionLevel Level;
    int NpcId;
};

/// Both are empty for a type without tastes, and in the order in which it mentions them.
std::span<const BiomePreference> BiomePreferencesOf(int npcType);
std::span<const NPCPreference> NeighbourPreferencesOf(int npcType);

} // namespace sod
