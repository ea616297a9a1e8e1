#include "bake/music/Mix.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

namespace sod::bake {
namespace {

/// How far below the whole each of the band lies, in decibels.
struct Place {
    Role role;
    const char* option;
    int usual;
};
constexpr Place kPlaces[] = {{Role::Chords, "band", 13}, {Role::Bass, "bass", 9}, {Role::Drums, "drums", 10}};
/// In decibels. What was written as a touch of colour is not to become a din.
constexpr double kMostGain = 10;

/// How loud the sound font's instruments are in each role once their volumes are evened out, in decibels. Drums have
/// theirs by the hit, in `kHits`.
constexpr double kLoudness[] = {-11.8, -12.9, -14.2, -14.3, 0};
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
    const double seconds = static_cast<double>(note.end - note.start) / Score::kSampleRate;
    return strength * FromDecibels(kLoudness[static_cast<int>(part.role)] + part.loudness) *
           (part.fades ? std::min(seconds, kRing) : seconds);
}

void EvenOut(Score::Note& note, const Part& part) {
    const auto next = part.uneven.upper_bound(note.key);
    if (next != part.uneven.begin()) {
        const double change = std::pow(FromDecibels(-std::prev(next)->second), 0.25);
        note.velocity = static_cast<std::uint16_t>(std::clamp(std::lround(note.velocity * change), 1L, 127L));
    }
}

} // namespace

void Balance(Score& score, const std::array<Part, Score::kChannelCount>& parts, const Entry& settings) {
    // Of each channel: what is heard, and what would be if only the strength of its notes counted.
    std::array<double, Score::kChannelCount> heard{};
    std::array<double, Score::kChannelCount> played{};
    const auto sumOf = [&](const auto& energies, Role role) {
        double sum = 0;
        for (int channel = 0; channel < Score::kChannelCount; ++channel) {
            sum += parts[channel].role == role ? energies[channel] : 0;
        }
        return sum;
    };
    for (const Score::Note& note : score.notes) {
        heard[note.channel] += LoudnessOf(note, score.header.channels[note.channel], parts[note.channel]);
        // What is struck strikes the ear, so a second voice gets no more for dying away.
        const double seconds = static_cast<double>(note.end - note.start) / Score::kSampleRate;
        const bool diesAway = parts[note.channel].fades && parts[note.channel].role == Role::SecondVoice;
        played[note.channel] += std::pow(note.velocity / 127.0, 4) * (diesAway ? std::min(seconds, kRing) : seconds);
    }
    const double whole = std::accumulate(heard.begin(), heard.end(), 0.0);
    const double tune = sumOf(heard, Role::Tune);
    if (tune == 0) {
        return;
    }

    // The tune stays as it is. Who sings the second voice is as loud as who sings the tune, if they sing as strongly.
    std::array<double, Score::kChannelCount> gains;
    gains.fill(1);
    double voices = tune;
    for (int channel = 0; channel < Score::kChannelCount; ++channel) {
        if (parts[channel].role == Role::SecondVoice && heard[channel] > 0) {
            const double asTune = tune / sumOf(played, Role::Tune) * played[channel];
            gains[channel] = std::min(asTune / heard[channel], FromDecibels(kMostGain));
            voices += heard[channel] * gains[channel];
        }
    }
    // The voices take what the band leaves of the whole.
    double left = 1;
    for (const Place& place : kPlaces) {
        left -= sumOf(heard, place.role) > 0 ? FromDecibels(-settings.Number(place.option, place.usual)) : 0;
    }
    for (const Place& place : kPlaces) {
        const double wanted = FromDecibels(-settings.Number(place.option, place.usual)) * voices / left;
        for (int channel = 0; channel < Score::kChannelCount; ++channel) {
            if (parts[channel].role == place.role && heard[channel] > 0) {
                gains[channel] = std::min(wanted / sumOf(heard, place.role), FromDecibels(kMostGain));
            }
        }
    }

    // Volumes end at 127, and a volume's fourth power is what is heard of it.
    std::array<double, Score::kChannelCount> volumes{};
    for (int channel = 0; channel < Score::kChannelCount; ++channel) {
        volumes[channel] = score.header.channels[channel].volume * std::pow(gains[channel], 0.25);
    }
    const double scale = 127 / std::ranges::max(volumes);
    for (int channel = 0; channel < Score::kChannelCount; ++channel) {
        score.header.channels[channel].volume = static_cast<std::uint8_t>(std::lround(volumes[channel] * scale));
    }
    const double now = std::inner_product(heard.begin(), heard.end(), gains.begin(), 0.0);
    score.header.gain *= static_cast<float>(std::sqrt(whole / now) / (scale * scale));

    for (Score::Note& note : score.notes) {
        EvenOut(note, parts[note.channel]);
    }
}

} // namespace sod::bake
