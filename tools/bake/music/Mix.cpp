#include "bake/music/Mix.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

namespace sod::bake {
namespace {

constexpr std::size_t kRoleCount = 5;
using Shares = std::array<double, kRoleCount>;

/// How far below the whole each lies, in decibels. The second voice and the chords may be softer.
struct Place {
    const char* option;
    int usual;
    bool isMost;
};
constexpr std::array<Place, kRoleCount> kPlaces = {
    {{}, {"band", 14, true}, {"band", 14, true}, {"bass", 9, false}, {"drums", 13, false}}};
/// In decibels. What was written as a touch of colour is not to become a din.
constexpr double kMostGain = 10;

/// How loud the sound font's instruments are in each role once their volumes are evened out, in decibels. Drums have
/// theirs by the hit, in `kHits`.
constexpr Shares kLoudness = {-11.8, -12.9, -14.2, -14.3, 0};
/// What is plucked or struck sounds about that long, in seconds.
constexpr double kRing = 0.25;
/// By General MIDI's keys.
const std::map<int, double> kHits = {{36, -21}, {37, -22}, {38, -25}, {39, -19}, {41, -22}, {42, -20}, {45, -25},
                                     {46, -18}, {49, -10}, {51, -19}, {54, -15}, {56, -25}, {58, -10}, {63, -26},
                                     {64, -25}, {67, -22}, {68, -23}, {70, -20}, {75, -20}, {76, -23}, {77, -23},
                                     {81, -12}, {83, -10}, {85, -25}, {86, -25}, {87, -15}};

double FromDecibels(double decibels) {
    return std::pow(10, decibels / 10);
}

double LoudnessOf(const Score::Note& note, const Score::Channel& channel, const Part& part) {
    const double strength = std::pow(note.velocity * channel.volume / (127.0 * 127.0), 4);
    if (part.role == Role::Drums) {
        return strength * FromDecibels(kHits.at(note.key));
    }
    const bool isHeld = channel.swell + channel.vibrato > 0;
    const double seconds = static_cast<double>(note.end - note.start) / Score::kSampleRate;
    return strength * FromDecibels(kLoudness[static_cast<int>(part.role)] + part.loudness) *
           (isHeld ? seconds : std::min(seconds, kRing));
}

double Sum(const Shares& shares) {
    return std::accumulate(shares.begin(), shares.end(), 0.0);
}

} // namespace

void Balance(Score& score, const std::array<Part, Score::kChannelCount>& parts, const Entry& settings) {
    Shares was{};
    for (const Score::Note& note : score.notes) {
        const Part& part = parts[note.channel];
        was[static_cast<int>(part.role)] += LoudnessOf(note, score.header.channels[note.channel], part);
    }
    const double whole = Sum(was);
    const double tune = was[static_cast<int>(Role::Tune)];
    if (tune == 0) {
        return;
    }

    Shares shares{};
    for (std::size_t role = 1; role < kRoleCount; ++role) {
        const Place& place = kPlaces[role];
        const double usual = FromDecibels(-settings.Number(place.option, place.usual));
        shares[role] = was[role] == 0 ? 0 : place.isMost ? std::min(usual, was[role] / whole) : usual;
    }
    // The tune stays as it is and takes what is left of the whole.
    const double balanced = tune / (1 - Sum(shares));
    Shares gains{1, 1, 1, 1, 1};
    for (std::size_t role = 1; role < kRoleCount; ++role) {
        if (was[role] > 0) {
            gains[role] = std::min(shares[role] * balanced / was[role], FromDecibels(kMostGain));
        }
    }

    // Volumes end at 127, and a volume's fourth power is what is heard of it.
    std::array<double, Score::kChannelCount> volumes{};
    for (int channel = 0; channel < Score::kChannelCount; ++channel) {
        volumes[channel] =
            score.header.channels[channel].volume * std::pow(gains[static_cast<int>(parts[channel].role)], 0.25);
    }
    const double scale = 127 / std::ranges::max(volumes);
    for (int channel = 0; channel < Score::kChannelCount; ++channel) {
        score.header.channels[channel].volume = static_cast<std::uint8_t>(std::lround(volumes[channel] * scale));
    }
    const double now = std::inner_product(was.begin(), was.end(), gains.begin(), 0.0);
    score.header.gain *= static_cast<float>(std::sqrt(whole / now) / (scale * scale));
}

} // namespace sod::bake
