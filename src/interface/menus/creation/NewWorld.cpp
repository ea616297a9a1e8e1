/*
 * Turns the choices for a new world into a generation under way. ProcessNewWorldSeed takes the
 * options out of a shared seed and puts them into the fields. StartWorldGeneration reads those
 * fields as they stand and parses nothing, so a shared seed has to be processed before it. The
 * world's name counts as well, since Dimensions looks at it for large worlds.
 */
#include "interface/menus/creation/NewWorld.h"

#include "base/core/Utf16.h"
#include "base/utils/Strings.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/CreateWorld.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/SpecialSeeds.h"
#include "interface/menus/MenuControls.h"
#include <charconv>

namespace sod {

namespace {

/// The part's number counted from 0, if it is one of 1 to `count`; else `fallback`.
int ChoiceIn(std::string_view part, int count, int fallback) {
    const std::string digits = Menus::Trimmed(part);
    int number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // The number must fill the whole part: "2x" parses as 2 but stops before the x, so it falls
    // back, as do an empty part and a number too large for an int.
    const bool whole = error == std::errc() && end == digits.data() + digits.size();
    return whole && number >= 1 && number <= count ? number - 1 : fallback;
}

} // namespace

void NewWorldOptions::ProcessNewWorldSeed() {
    newWorldSeed = Menus::Trimmed(newWorldSeed);
    // Only four parts make a shared seed. "2.3.1.12345" gives worldSize 1, difficulty 2, evilType
    // 0 and the seed "12345", while "a.b" stays a seed as a whole.
    const List<std::string> parts = Utils::Split(newWorldSeed, '.');
    if (parts.Count() != 4) {
        constexpr int kLongestSeed = 20;
        newWorldSeed = Utf16Substring(newWorldSeed, 0, kLongestSeed);
        return;
    }
    // A part that is no valid choice leaves its option as it was, and the other parts still count.
    worldSize = ChoiceIn(parts[0], 3, worldSize);
    difficulty = ChoiceIn(parts[1], 4, difficulty);
    evilType = ChoiceIn(parts[2], 2, evilType);
    newWorldSeed = parts[3];
}

Point NewWorldOptions::Dimensions(std::string_view name) const {
    if (worldSize != Large) {
        return worldSize == Small ? Point(4200, 1200) : Point(6400, 1800);
    }
    // The names have to match exactly, and they have no effect on small and medium worlds.
    return name == "Grand Bulk Xo"     ? Point(10400, 3000)
           : name == "Grand Bulk Xo 2" ? Point(12400, 3600)
                                       : Point(8400, 2400);
}

std::string RandomWorldName(int maxLength) {
    constexpr int kSpecialNameOdds = 10'000;
    std::string name;
    // Rolls whole names until one fits. The length is counted in UTF-16 units, and maxLength has
    // to leave room for at least some of the names, or the loop would not end.
    do {
        const LocalizedText composition = Language::RandomFromCategory("RandomWorldName_Composition");
        const LocalizedText adjective = Language::RandomFromCategory("RandomWorldName_Adjective");
        const LocalizedText location = Language::RandomFromCategory("RandomWorldName_Location");
        const LocalizedText noun = Language::RandomFromCategory("RandomWorldName_Noun");
        name = composition.FormatWith(
            {{"Adjective", adjective.Value()}, {"Location", location.Value()}, {"Noun", noun.Value()}});
        // Drawn anew on each pass, and the special name has to fit the length like the others.
        if (Main::rand().Next(kSpecialNameOdds) == 0) {
            name = Language::GetTextValue("SpecialWorldName.OurWayfarer");
        }
    } while (Utf16Length(name) > maxLength);
    return name;
}

std::shared_ptr<GenerationProgress> StartWorldGeneration(const std::string& name, const NewWorldOptions& options) {
    const Point size = options.Dimensions(name);
    // setWorldSize takes no arguments, so the dimensions are stored before it is called.
    Main::maxTilesX = size.X;
    Main::maxTilesY = size.Y;
    WorldGen::setWorldSize();
    Main::menuMode() = MenuModes::Status;
    Main::worldName = name;
    // The seed is set on this object below, so it has to exist first.
    Main::ActiveWorldFileData = WorldFile::CreateMetadata(name, false, options.difficulty);
    Main::SetGameMode(options.difficulty);
    if (options.newWorldSeed.empty()) {
        Main::ActiveWorldFileData->SetSeedToRandom();
    } else {
        Main::ActiveWorldFileData->SetSeed(options.newWorldSeed);
    }
    WorldGen::ProcessSpecialSeeds(options.newWorldSeed);
    WorldGen::WorldGenParam_Evil = options.evilType;

    // Shared by the generation and the caller, who can follow the work through it.
    const auto progress = std::make_shared<GenerationProgress>();
    WorldGen::CreateNewWorld(progress);
    return progress;
}

} // namespace sod
