#pragma once

namespace sod {

/// The scenery that a capture shows: its backdrop, its water and the tint of its daylight.
class CaptureBiome {
public:
    enum class TileColorStyle { Normal, Jungle, Crimson, Corrupt, Mushroom };

    /// What the user can choose. Any other number is automatic too.
    enum BiomeChoiceIndex : int {
        AutomatedForPlayer = -1,
        Purity = 1,
        Corruption,
        Jungle,
        Hallow,
        Snow,
        Desert,
        DirtLayer,
        RockLayer,
        Crimson,
        UndergroundDesert,
        Ocean,
        Mushroom,
    };

    static const CaptureBiome& GetCaptureBiome(int choice);
    /// The forest that grows where the local player is.
    static const CaptureBiome& GetPurityForPlayer();
    // These follow the backdrop and the water around the local player. Null for those that no capture has.
    static const CaptureBiome* GetBiomeByLocation();
    static const CaptureBiome* GetBiomeByWater();

    static const CaptureBiome DefaultPurity;

    int WaterStyle = 0;
    int BackgroundIndex = 0;
    TileColorStyle TileColor = TileColorStyle::Normal;
};

inline constexpr CaptureBiome CaptureBiome::DefaultPurity{};

} // namespace sod
