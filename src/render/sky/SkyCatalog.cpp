/*
 * Maps the name of a sky to a factory and returns a fresh object from it, which the caller owns.
 */
#include "render/sky/SkyCatalog.h"

#include "render/sky/EventSkies.h"

namespace sod {

std::unique_ptr<CustomSky> SkyCatalog::Create(std::string_view name) {
    struct Kind {
        std::string_view name;
        std::unique_ptr<CustomSky> (*create)();
    };
    // The Monolith names lead to the same factories as the plain ones; only the Moon Lord's is
    // told apart, by true instead of false. Lambdas fit in this table because one without captures
    // converts to a function pointer.
    static constexpr Kind kKinds[] = {
        {"Party", EventSkies::CreateParty},
        {"Martian", EventSkies::CreateMartians},
        {"Nebula", EventSkies::CreateNebula},
        {"Stardust", EventSkies::CreateStardust},
        {"Vortex", EventSkies::CreateVortex},
        {"Solar", EventSkies::CreateSolar},
        {"Slime", EventSkies::CreateSlimeRain},
        {"MoonLord", [] { return EventSkies::CreateMoonLord(false); }},
        {"CreditsRoll", CreateCreditsRoll},
        {"MonolithNebula", EventSkies::CreateNebula},
        {"MonolithStardust", EventSkies::CreateStardust},
        {"MonolithVortex", EventSkies::CreateVortex},
        {"MonolithSolar", EventSkies::CreateSolar},
        {"MonolithMoonLord", [] { return EventSkies::CreateMoonLord(true); }},
        {"Sandstorm", EventSkies::CreateSandstorm},
        {"Blizzard", EventSkies::CreateBlizzard},
        {"Ambience", CreateAmbience},
        {"Lantern", EventSkies::CreateLanterns},
    };
    const auto* kind = std::ranges::find(kKinds, name, &Kind::name);
    // The match is exact, so a different case or an empty name throws as well.
    if (kind == std::end(kKinds)) {
        throw Exception(fmt::format("there is no sky called {}", name));
    }
    return kind->create();
}

} // namespace sod
