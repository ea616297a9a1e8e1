/*
 * Sets the special mode flags by comparing the lowercased seed text with whole phrases. Every
 * requested flag is assigned on each call, so nothing carries over from an earlier seed.
 */
#include "game/worldgen/pipeline/SpecialSeeds.h"

#include "game/state/WorldGenFlags.h"

namespace sod::WorldGen {

void ProcessSpecialSeeds(std::string_view seedText) {
    std::string seed(seedText);
    std::ranges::transform(seed, seed.begin(),
                           [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
    everythingWorldGen = seed == "run caged elk" || seed == "runcagedelk";
    // Reads `everythingWorldGen`, which must therefore be set first: when it is true, every mode
    // below is switched on whatever the text.
    const auto names = [&seed](auto... phrases) { return everythingWorldGen || ((seed == phrases) || ...); };
    goFlintWorldGen = names("go flint", "goflint");
    fedBigOwls = names("fed big owls", "fed big owls!", "fedbigowls");
    getGoodWorldGen = names("ask any marten", "askanymarten");
    tempRemixWorldGen = names("cab's hop in", "cabs hop in", "cabshopin");
    tempTenthAnniversaryWorldGen = names("jamboreeshowy73");
    hungerwildWorldGen = names("wayfarer", "ourwayfarer", "our wayfarer", "paw2ofpaw", "pawtwoofpaw");
    tenthAnniversaryWorldGen = false;
}

} // namespace sod::WorldGen
