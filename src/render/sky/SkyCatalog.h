#pragma once

namespace sod {

class CustomSky;

namespace SkyCatalog {

/// A new sky of the kind that is registered under a name.
std::unique_ptr<CustomSky> Create(std::string_view name);

/// Birds, planes and other passers-by.
std::unique_ptr<CustomSky> CreateAmbience();
std::unique_ptr<CustomSky> CreateCreditsRoll();

} // namespace SkyCatalog
} // namespace sod
