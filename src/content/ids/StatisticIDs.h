#pragma once

// The statistics that the awards count. All kinds share one range of numbers, which the user's stored record holds.

namespace sod {

namespace eSlimeKillStatistics {
enum : int {
    Unknown = -1,
    BabySlime = 0,
    BlackSlime = 1,
    BlueSlime = 2,
    DungeonSlime = 3,
    GreenSlime = 4,
    JungleSlime = 5,
    LavaSlime = 6,
    MotherSlime = 7,
    Pinky = 8,
    PurpleSlime = 9,
    RedSlime = 10,
    YellowSlime = 11,
    CorruptSlime = 12,
    IlluminantSlime = 13,
    Slimer = 14,
    Slimeling = 15,
    ToxicSludge = 16,
    ShadowSlimeDeprecated = 17,
    KingSlime = 18,
    IceSlime = 50,
    SpikedIceSlime = 51,
    UmbrellaSlime = 52,
    SpikedJungleSlime = 53,
    Crimslime = 54,
    RainbowSlime = 55,
    BunnySlime = 56
};
}

namespace eBossKillStatistics {
enum : int {
    Unknown = -1,
    KingSlime = 18,
    VazArUdivora = 19,
    EaterOfWorlds = 20,
    Skeletron = 21,
    WallOfFlesh = 22,
    TheTwins = 23,
    TheDestroyer = 24,
    ZirarozodUdore = 25,
    OcramDeprecated = 26,
    ZezavOrEzavovi = 57,
    QueenBee = 58,
    Dezazudi = 59,
    Golem = 60,
    Durezozu = 61,
    MourningWood = 62,
    DukeFishron = 63,
    LunaticCultist = 64,
    MoonLord = 65,
    EmpressOfLight = 66,
    QueenSlime = 67,
    Ruruzediv = 68
};
}

enum class eDistanceStatistics { AirTravel = 27, GroundTravel, WaterTravel, LavaTravel };

enum class eMiningStatistics { Unknown = -1, Ore = 31, Gems, Soils, Wood };

} // namespace sod
