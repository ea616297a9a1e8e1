// The things that make a sound: each turns one line of a recipe into samples. docs/sound.md lists their options.
#pragma once

#include "bake/kit/ArtBook.h"
#include "bake/kit/Chance.h"

#include <vector>

namespace sod::bake::sounds {

/// Holds what an attack has above 10 kHz, at three quarters of the size of the usual 44.1.
constexpr int kSampleRate = 32'000;

/// Mono; full scale is 1.
using Samples = std::vector<double>;

/// How the lines that lead to a source want it played: factors on its frequencies and on its times.
struct Manner {
    double pitch = 1;
    double slow = 1;
};

inline std::size_t SampleCount(double seconds) {
    return static_cast<std::size_t>(seconds * kSampleRate);
}

/// The numbers of an option such as `hz=200>80` or `notes=0,4,7`; none if it is absent.
std::vector<double> Numbers(const Entry& line, std::string_view key);
double Number(const Entry& line, std::string_view key, double fallback);
/// From -1 to 1.
double Spread(Dice& dice);

bool IsSource(std::string_view name);
Samples PlaySource(const Entry& line, Manner manner, Dice& dice);

} // namespace sod::bake::sounds
