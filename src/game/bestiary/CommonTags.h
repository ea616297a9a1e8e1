// The shared tags that say where and when creatures live. An entry carries a tag by holding this very object.
#pragma once

#include "game/bestiary/InfoElements.h"

namespace sod::BestiaryDatabaseNPCsPopulator {

namespace CommonTags {

/// Frames of the sheet of tag icons.
enum class TessalsIconIndexes {
    // Values count up from 0 and are cast to int when a tag is built, so the order has to match
    // the sheet: Surface is 0 and StardustTower is 59. A name inserted in the middle would shift
    // each later icon.
    Surface,
    Underground,
    Cave,
    Desert,
    UndergroundDesert,
    Snow,
    UndergroundIce,
    // Corruption, Crimson and Hallow each take five consecutive values in the same order: plain,
    // underground, desert, underground desert, ice. CorruptionIce is therefore 7 + 4 = 11, and
    // Crimson starts at 12.
    Corruption,
    CorruptionUnderground,
    CorruptionDesert,
    CorruptionUndergroundDesert,
    CorruptionIce,
    Crimson,
    CrimsonUnderground,
    CrimsonDesert,
    CrimsonUndergroundDesert,
    CrimsonIce,
    Hallow,
    HallowUnderground,
    HallowDesert,
    HallowUndergroundDesert,
    HallowIce,
    Jungle,
    UndergroundJungle,
    SurfaceMushroom,
    UndergroundMushroom,
    Sky,
    Oasis,
    Ocean,
    Marble,
    Granite,
    JungleTemple,
    Dungeon,
    Underworld,
    SpiderNest,
    Graveyard,
    Day,
    Night,
    BloodMoon,
    Eclipse,
    Rain,
    WindyDay,
    Blizzard,
    Sandstorm,
    Meteor,
    Halloween,
    Christmas,
    SlimeRain,
    Party,
    GoblinInvasion,
    PirateInvasion,
    PumpkinMoon,
    FrostMoon,
    AlienInvasion,
    FrostLegion,
    OldOnesArmy,
    SolarTower,
    VortexTower,
    NebulaTower,
    StardustTower,
    Hardmode,
    // This is value 61; new icons belong after it so that existing ones keep their frames.
    ItemSpawn,
};

namespace SpawnConditions {

namespace Biomes {
// Each name needs a matching definition in the source file, or its first use fails at link time.
extern const InfoElement TheCorruption, TheCrimson, Surface, Graveyard, UndergroundJungle, TheUnderworld, TheDungeon,
    Underground, TheHallow, UndergroundMushroom, Jungle, Caverns, UndergroundSnow, Ocean, SurfaceMushroom,
    UndergroundDesert, Snow, Desert, Meteor, Oasis, SpiderNest, TheTemple, CorruptUndergroundDesert,
    CrimsonUndergroundDesert, HallowUndergroundDesert, CorruptDesert, CrimsonDesert, HallowDesert, Granite,
    UndergroundCorruption, UndergroundCrimson, UndergroundHallow, Marble, CorruptIce, HallowIce, CrimsonIce, Sky,
    NebulaPillar, SolarPillar, VortexPillar, StardustPillar;
}

namespace Events {
extern const InfoElement SlimeRain, WindyDay, BloodMoon, Halloween, Rain, Christmas, Eclipse, Party, Blizzard,
    Sandstorm;
}

namespace Invasions {
extern const InfoElement Goblins, Pirates, Martian, OldOnesArmy, PumpkinMoon, FrostMoon, FrostLegion;
}

namespace Times {
extern const InfoElement DayTime, NightTime;
}

namespace Visuals {
// PumpkinMoon and FrostMoon here are pictures; the tags of the same names under Invasions carry
// the text key and icon.
extern const InfoElement Sun, Moon, EclipseSun, PumpkinMoon, FrostMoon, Meteor, Rain, Blizzard;
}

} // namespace SpawnConditions

/// The biomes, times and events, in the order of the filter grid.
List<InfoElement> GetCommonInfoElementsForFilters();

} // namespace CommonTags

namespace Conditions {

// Ask again at each use, since a stored answer goes stale once Main::hardMode changes.
bool ReachHardMode();

} // namespace Conditions

} // namespace sod::BestiaryDatabaseNPCsPopulator
