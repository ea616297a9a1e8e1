#pragma once

namespace sod {

/// The darker nights and the hunger of the darkness world.
namespace HungerwildSeed {

/// Makes players hungry as they enter a world.
void Initialize();
/// Fades the sky to black toward midnight, except at full moon.
void ModifyNightColor(Color& bgColorToSet, Color& moonColor);
void ModifyMinimumLightColorAtNight(uint8_t& minimalLight);
/// Keeps a biome's background from being brighter than the sky.
void FixBiomeDarkness(const Color& bgColor, int& R, int& G, int& B);

} // namespace HungerwildSeed

} // namespace sod
