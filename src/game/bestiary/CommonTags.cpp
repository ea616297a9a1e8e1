/*
 * Creates the tags for biomes, events, invasions, times and scenery, and lists the ones offered as
 * filters. Small helpers choose the element class: Condition and Overlay for tags with a text key
 * and an icon, Decoration for a bare picture. The tags are shared pointers at namespace scope,
 * filled during start-up and empty before that, so static initialisers in other source files can't
 * rely on them. The filter list copies the pointers, not the tags, so a filter and a page refer to
 * the same object.
 */
#include "game/bestiary/CommonTags.h"

#include "game/state/WorldModes.h"

namespace sod::BestiaryDatabaseNPCsPopulator {

namespace CommonTags {
namespace {

using Icon = TessalsIconIndexes;
using Traits = FilterProviderInfoElement::Traits;

// Constant-initialised, so it is ready before the tags below are built. The event tags share it,
// except Blizzard, which needs one more setting. Its order priority of -2 sets events apart from
// the times of day, which use -1.
constexpr Traits kEvent{.DisplayTextPriority = 1, .OrderPriority = -2};

// Key and background are both plain character pointers, so swapping them would still compile.
// Biomes and invasions pass no traits and get the defaults of Traits.
InfoElement Condition(const char* key, Icon icon, const char* background, std::optional<Color> color,
                      Traits traits = {}) {
    // A scoped enum doesn't convert to int by itself; the cast yields its position in
    // TessalsIconIndexes, such as 2 for Cave.
    return std::make_shared<SpawnConditionBestiaryInfoElement>(key, static_cast<int>(icon), background, color, traits);
}

// Differs from Condition in the element class it creates, and has no default for the traits, so
// each caller must state them.
InfoElement Overlay(const char* key, Icon icon, const char* image, std::optional<Color> color, Traits traits) {
    return std::make_shared<SpawnConditionBestiaryOverlayInfoElement>(key, static_cast<int>(icon), image, color,
                                                                      traits);
}

// Takes no key or icon, so a decoration brings an image and a colour but no text of its own.
InfoElement Decoration(const char* image, std::optional<Color> color) {
    return std::make_shared<SpawnConditionDecorativeOverlayInfoElement>(image, color, 1.0f);
}

} // namespace

namespace SpawnConditions {

// clang-format off
namespace Biomes {
// The extern declaration in the header gives these const objects external linkage; a tag defined
// here without one would be visible in this source file only.
const InfoElement TheCorruption = Condition("Bestiary_Biomes.TheCorruption", Icon::Corruption, "Images/MapBG6", Color(200, 200, 200));
// The text key is Crimson, without the article that the object's name and a key such as
// TheCorruption carry.
const InfoElement TheCrimson = Condition("Bestiary_Biomes.Crimson", Icon::Crimson, "Images/MapBG7", Color(200, 200, 200));
const InfoElement Surface = Condition("Bestiary_Biomes.Surface", Icon::Surface, "Images/MapBG1", std::nullopt);
const InfoElement Graveyard = Condition("Bestiary_Biomes.Graveyard", Icon::Graveyard, "Images/MapBG27", std::nullopt);
const InfoElement UndergroundJungle = Condition("Bestiary_Biomes.UndergroundJungle", Icon::UndergroundJungle, "Images/MapBG13", std::nullopt);
const InfoElement TheUnderworld = Condition("Bestiary_Biomes.TheUnderworld", Icon::Underworld, "Images/MapBG3", std::nullopt);
const InfoElement TheDungeon = Condition("Bestiary_Biomes.TheDungeon", Icon::Dungeon, "Images/MapBG5", std::nullopt);
const InfoElement Underground = Condition("Bestiary_Biomes.Underground", Icon::Underground, "Images/MapBG2", std::nullopt);
const InfoElement TheHallow = Condition("Bestiary_Biomes.TheHallow", Icon::Hallow, "Images/MapBG8", std::nullopt);
const InfoElement UndergroundMushroom = Condition("Bestiary_Biomes.UndergroundMushroom", Icon::UndergroundMushroom, "Images/MapBG21", std::nullopt);
const InfoElement Jungle = Condition("Bestiary_Biomes.Jungle", Icon::Jungle, "Images/MapBG9", std::nullopt);
// Tag and icon names don't always agree: Caverns uses Cave, UndergroundSnow uses UndergroundIce,
// and TheTemple uses JungleTemple.
const InfoElement Caverns = Condition("Bestiary_Biomes.Caverns", Icon::Cave, "Images/MapBG32", std::nullopt);
const InfoElement UndergroundSnow = Condition("Bestiary_Biomes.UndergroundSnow", Icon::UndergroundIce, "Images/MapBG4", std::nullopt);
const InfoElement Ocean = Condition("Bestiary_Biomes.Ocean", Icon::Ocean, "Images/MapBG11", std::nullopt);
const InfoElement SurfaceMushroom = Condition("Bestiary_Biomes.SurfaceMushroom", Icon::SurfaceMushroom, "Images/MapBG20", std::nullopt);
const InfoElement UndergroundDesert = Condition("Bestiary_Biomes.UndergroundDesert", Icon::UndergroundDesert, "Images/MapBG15", std::nullopt);
const InfoElement Snow = Condition("Bestiary_Biomes.Snow", Icon::Snow, "Images/MapBG12", std::nullopt);
const InfoElement Desert = Condition("Bestiary_Biomes.Desert", Icon::Desert, "Images/MapBG10", std::nullopt);
// Shares its background with Surface; the dark colour is what sets the two apart.
const InfoElement Meteor = Condition("Bestiary_Biomes.Meteor", Icon::Meteor, "Images/MapBG1", Color(35, 40, 40));
// Has the same background and colour as Desert, so its key and icon alone distinguish it.
const InfoElement Oasis = Condition("Bestiary_Biomes.Oasis", Icon::Oasis, "Images/MapBG10", std::nullopt);
const InfoElement SpiderNest = Condition("Bestiary_Biomes.SpiderNest", Icon::SpiderNest, "Images/MapBG19", std::nullopt);
const InfoElement TheTemple = Condition("Bestiary_Biomes.TheTemple", Icon::JungleTemple, "Images/MapBG14", std::nullopt);
// For the corrupt, crimson and hallowed deserts the image numbers run in that order: 40 to 42
// underground, and 37 to 39 for the surface ones that follow.
const InfoElement CorruptUndergroundDesert = Condition("Bestiary_Biomes.CorruptUndergroundDesert", Icon::CorruptionUndergroundDesert, "Images/MapBG40", std::nullopt);
const InfoElement CrimsonUndergroundDesert = Condition("Bestiary_Biomes.CrimsonUndergroundDesert", Icon::CrimsonUndergroundDesert, "Images/MapBG41", std::nullopt);
const InfoElement HallowUndergroundDesert = Condition("Bestiary_Biomes.HallowUndergroundDesert", Icon::HallowUndergroundDesert, "Images/MapBG42", std::nullopt);
const InfoElement CorruptDesert = Condition("Bestiary_Biomes.CorruptDesert", Icon::CorruptionDesert, "Images/MapBG37", std::nullopt);
const InfoElement CrimsonDesert = Condition("Bestiary_Biomes.CrimsonDesert", Icon::CrimsonDesert, "Images/MapBG38", std::nullopt);
const InfoElement HallowDesert = Condition("Bestiary_Biomes.HallowDesert", Icon::HallowDesert, "Images/MapBG39", std::nullopt);
const InfoElement Granite = Condition("Bestiary_Biomes.Granite", Icon::Granite, "Images/MapBG17", Color(100, 100, 100));
// Here the image order differs: Hallow has 22, Corruption 23 and Crimson 24, so a number can't be
// worked out from the pattern of the deserts.
const InfoElement UndergroundCorruption = Condition("Bestiary_Biomes.UndergroundCorruption", Icon::CorruptionUnderground, "Images/MapBG23", std::nullopt);
const InfoElement UndergroundCrimson = Condition("Bestiary_Biomes.UndergroundCrimson", Icon::CrimsonUnderground, "Images/MapBG24", std::nullopt);
const InfoElement UndergroundHallow = Condition("Bestiary_Biomes.UndergroundHallow", Icon::HallowUnderground, "Images/MapBG22", std::nullopt);
const InfoElement Marble = Condition("Bestiary_Biomes.Marble", Icon::Marble, "Images/MapBG18", std::nullopt);
// The ice tags are listed as corrupt, hallowed, crimson, so their images go 34, 36, 35. They share
// the colour used for TheCorruption and TheCrimson.
const InfoElement CorruptIce = Condition("Bestiary_Biomes.CorruptIce", Icon::CorruptionIce, "Images/MapBG34", Color(200, 200, 200));
const InfoElement HallowIce = Condition("Bestiary_Biomes.HallowIce", Icon::HallowIce, "Images/MapBG36", Color(200, 200, 200));
const InfoElement CrimsonIce = Condition("Bestiary_Biomes.CrimsonIce", Icon::CrimsonIce, "Images/MapBG35", Color(200, 200, 200));
const InfoElement Sky = Condition("Bestiary_Biomes.Sky", Icon::Sky, "Images/MapBG33", std::nullopt);
// The images number Nebula, Solar, Vortex and Stardust from 28 to 31, whereas the icons go Solar,
// Vortex, Nebula, Stardust, so neither can be derived from the other.
const InfoElement NebulaPillar = Condition("Bestiary_Biomes.NebulaPillar", Icon::NebulaTower, "Images/MapBG28", std::nullopt);
const InfoElement SolarPillar = Condition("Bestiary_Biomes.SolarPillar", Icon::SolarTower, "Images/MapBG29", std::nullopt);
const InfoElement VortexPillar = Condition("Bestiary_Biomes.VortexPillar", Icon::VortexTower, "Images/MapBG30", std::nullopt);
const InfoElement StardustPillar = Condition("Bestiary_Biomes.StardustPillar", Icon::StardustTower, "Images/MapBG31", std::nullopt);
} // namespace Biomes

namespace Events {
const InfoElement SlimeRain = Condition("Bestiary_Events.SlimeRain", Icon::SlimeRain, "Images/MapBG1", std::nullopt, kEvent);
const InfoElement WindyDay = Condition("Bestiary_Events.WindyDay", Icon::WindyDay, "Images/MapBG1", std::nullopt, kEvent);
const InfoElement BloodMoon = Condition("Bestiary_Events.BloodMoon", Icon::BloodMoon, "Images/MapBG26", Color(200, 190, 180), kEvent);
const InfoElement Halloween = Condition("Bestiary_Events.Halloween", Icon::Halloween, "Images/MapBG1", std::nullopt, kEvent);
// Built as an overlay, like Blizzard and Sandstorm; the other events are plain conditions with a
// background.
const InfoElement Rain = Overlay("Bestiary_Events.Rain", Icon::Rain, "", std::nullopt, kEvent);
const InfoElement Christmas = Condition("Bestiary_Events.Christmas", Icon::Christmas, "Images/MapBG12", std::nullopt, kEvent);
const InfoElement Eclipse = Condition("Bestiary_Events.Eclipse", Icon::Eclipse, "Images/MapBG1", Color(60, 30, 0), kEvent);
const InfoElement Party = Condition("Bestiary_Events.Party", Icon::Party, "Images/MapBG1", std::nullopt, kEvent);
// Spells out the two values of kEvent in order to add HideInPortraitInfo, so a change to kEvent
// has to be repeated here. Designated initialisers must follow the order in which Traits declares
// its fields.
const InfoElement Blizzard = Overlay("Bestiary_Events.Blizzard", Icon::Blizzard, "", std::nullopt, {.DisplayTextPriority = 1, .HideInPortraitInfo = true, .OrderPriority = -2});
const InfoElement Sandstorm = Overlay("Bestiary_Events.Sandstorm", Icon::Sandstorm, "Images/MapBGOverlay1", Color::White, kEvent);
} // namespace Events

namespace Invasions {
const InfoElement Goblins = Condition("Bestiary_Invasions.Goblins", Icon::GoblinInvasion, "Images/MapBG1", std::nullopt);
const InfoElement Pirates = Condition("Bestiary_Invasions.Pirates", Icon::PirateInvasion, "Images/MapBG11", std::nullopt);
const InfoElement Martian = Condition("Bestiary_Invasions.Martian", Icon::AlienInvasion, "Images/MapBG1", Color(35, 40, 40));
const InfoElement OldOnesArmy = Condition("Bestiary_Invasions.OldOnesArmy", Icon::OldOnesArmy, "Images/MapBG1", std::nullopt);
const InfoElement PumpkinMoon = Condition("Bestiary_Invasions.PumpkinMoon", Icon::PumpkinMoon, "Images/MapBG1", Color(35, 40, 40));
const InfoElement FrostMoon = Condition("Bestiary_Invasions.FrostMoon", Icon::FrostMoon, "Images/MapBG12", Color(35, 40, 40));
const InfoElement FrostLegion = Condition("Bestiary_Invasions.FrostLegion", Icon::FrostLegion, "Images/MapBG12", std::nullopt);
} // namespace Invasions

namespace Times {
const InfoElement DayTime = Condition("Bestiary_Times.DayTime", Icon::Day, "", std::nullopt, {.DisplayTextPriority = -1, .OrderPriority = -1});
const InfoElement NightTime = Condition("Bestiary_Times.NightTime", Icon::Night, "Images/MapBG1", Color(35, 40, 40), {.DisplayTextPriority = -1, .OrderPriority = -1});
} // namespace Times

namespace Visuals {
// Names here may repeat those of other groups: Visuals::Rain is a different object from
// Events::Rain, and a page that needs both must carry both.
const InfoElement Sun = Decoration("Images/MapBGOverlay3", Color::White);
const InfoElement Moon = Decoration("Images/MapBGOverlay4", Color::White);
const InfoElement EclipseSun = Decoration("Images/MapBGOverlay5", Color::White);
const InfoElement PumpkinMoon = Decoration("Images/MapBGOverlay8", Color::White);
const InfoElement FrostMoon = Decoration("Images/MapBGOverlay9", Color::White);
const InfoElement Meteor = Decoration("Images/MapBGOverlay7", Color::White);
const InfoElement Rain = Decoration("Images/MapBGOverlay2", Color(200, 200, 200));
const InfoElement Blizzard = Decoration("Images/MapBGOverlay6", Color::White);
} // namespace Visuals

// clang-format on
} // namespace SpawnConditions

// Returns a fresh list on each call. Oasis, SlimeRain, Blizzard and the Visuals are left out, and
// a new tag doesn't appear here until it is added by hand.
List<InfoElement> GetCommonInfoElementsForFilters() {
    using namespace SpawnConditions;
    // Names keep their group in front because PumpkinMoon, FrostMoon, Meteor and Rain exist in
    // more than one group.
    return {
        Biomes::Surface,
        Times::DayTime,
        Events::Party,
        Events::WindyDay,
        Events::Rain,
        Times::NightTime,
        Events::BloodMoon,
        Biomes::Graveyard,
        Biomes::Underground,
        Biomes::Caverns,
        Biomes::Granite,
        Biomes::Marble,
        Biomes::UndergroundMushroom,
        Biomes::SpiderNest,
        Biomes::Snow,
        Biomes::UndergroundSnow,
        Biomes::Desert,
        Biomes::UndergroundDesert,
        Events::Sandstorm,
        Biomes::Ocean,
        Biomes::Jungle,
        Biomes::UndergroundJungle,
        Biomes::Meteor,
        Biomes::TheDungeon,
        Biomes::TheUnderworld,
        Biomes::Sky,
        Biomes::TheCorruption,
        Biomes::UndergroundCorruption,
        Biomes::CorruptIce,
        Biomes::CorruptDesert,
        Biomes::CorruptUndergroundDesert,
        Biomes::TheCrimson,
        Biomes::UndergroundCrimson,
        Biomes::CrimsonIce,
        Biomes::CrimsonDesert,
        Biomes::CrimsonUndergroundDesert,
        Biomes::TheHallow,
        Biomes::UndergroundHallow,
        Biomes::HallowIce,
        Biomes::HallowDesert,
        Biomes::HallowUndergroundDesert,
        Biomes::SurfaceMushroom,
        Biomes::TheTemple,
        Invasions::Goblins,
        Invasions::OldOnesArmy,
        Invasions::Pirates,
        Invasions::Martian,
        Events::Eclipse,
        Invasions::PumpkinMoon,
        Invasions::FrostMoon,
        Events::Halloween,
        Events::Christmas,
        Invasions::FrostLegion,
        Biomes::NebulaPillar,
        Biomes::SolarPillar,
        Biomes::VortexPillar,
        Biomes::StardustPillar,
    };
}

} // namespace CommonTags

// Reads the flag at the moment of the call, so the answer follows the state of the world.
bool Conditions::ReachHardMode() {
    return Main::hardMode;
}

} // namespace sod::BestiaryDatabaseNPCsPopulator
