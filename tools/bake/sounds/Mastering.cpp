#include "bake/sounds/Mastering.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace sod::bake::sounds {
namespace {

constexpr double kUsualLoudness = -20;
constexpr double kHighestPeak = 0.8;
/// Peaks are rounded off from here, and by no more than this factor, so that a blow can be loud though it is short.
constexpr double kKnee = 0.45;
constexpr double kMostRounded = 2;
/// A tail ends where it has fallen to this share of the peak.
constexpr double kInaudible = 0.004;

double FromDecibels(double decibels) {
    return std::pow(10, decibels / 20);
}

double Peak(const Samples& samples) {
    const auto [lowest, highest] = std::ranges::minmax(samples);
    return std::max(-lowest, highest);
}

Samples WithoutBass(Samples samples, double hz) {
    const double follow = 1 - std::exp(-2 * std::numbers::pi * hz / kSampleRate);
    double bass = 0;
    for (double& sample : samples) {
        bass += follow * (sample - bass);
        sample -= bass;
    }
    return samples;
}

/// Echoes between six pairs of walls, each time duller, that die away in `seconds`.
void AddRoom(Samples& samples, double seconds) {
    constexpr std::size_t kRoundTrips[] = {743, 911, 1079, 1263, 1453, 1679};
    constexpr double kEchoLevel = 0.11;
    samples.resize(samples.size() + SampleCount(seconds));
    const Samples dry = samples;
    for (const std::size_t trip : kRoundTrips) {
        const double feedback = FromDecibels(-60 * static_cast<double>(trip) / (seconds * kSampleRate));
        Samples travelling = dry;
        double echo = 0;
        for (std::size_t i = trip; i < samples.size(); ++i) {
            echo += 0.5 * (travelling[i - trip] - echo);
            travelling[i] += feedback * echo;
            samples[i] += kEchoLevel * echo;
        }
    }
}

/// Cuts a stretch from after the attack, and blends what follows it into its beginning.
Samples CutLoop(const Samples& samples, const Entry& sound) {
    const std::size_t blend = SampleCount(0.25);
    const std::size_t length = SampleCount(Number(sound, "loop", 0));
    if (length < blend || samples.size() < length + 2 * blend) {
        sound.Fail("a loop's recipe must last half a second longer than the loop");
    }
    Samples loop(length);
    for (std::size_t i = 0; i < length; ++i) {
        const double share = std::min(1.0, static_cast<double>(i) / static_cast<double>(blend));
        loop[i] = samples[blend + i] * std::sqrt(share);
        if (i < blend) {
            loop[i] += samples[blend + length + i] * std::sqrt(1 - share);
        }
    }
    return loop;
}

void TrimTail(Samples& samples) {
    const double floor = Peak(samples) * kInaudible;
    while (std::abs(samples.back()) < floor) {
        samples.pop_back();
    }
    const std::size_t fade = std::min(SampleCount(0.01), samples.size() / 4);
    for (std::size_t i = 0; i < fade; ++i) {
        samples[samples.size() - 1 - i] *= static_cast<double>(i) / static_cast<double>(fade);
    }
}

/// The level of the loudest tenth of a second, weighted like the ear: bass counts less and treble more.
double Loudness(const Samples& samples) {
    const std::size_t window = SampleCount(0.1);
    const Samples body = WithoutBass(samples, 150);
    const Samples treble = WithoutBass(samples, 1500);
    const auto energyAt = [&](std::size_t i) { return body[i] * body[i] + 2 * treble[i] * treble[i]; };
    double energy = 0;
    double most = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        energy += energyAt(i) - (i >= window ? energyAt(i - window) : 0);
        most = std::max(most, energy);
    }
    return std::sqrt(most / static_cast<double>(window));
}

double Rounded(double sample) {
    const double excess = std::abs(sample) - kKnee;
    const double room = kHighestPeak - kKnee;
    return excess <= 0 ? sample : std::copysign(kKnee + room * std::tanh(excess / room), sample);
}

void AppendLittleEndian(std::string& bytes, std::size_t value, int width) {
    for (int i = 0; i < width; ++i) {
        bytes.push_back(static_cast<char>(value >> (8 * i)));
    }
}

} // namespace

Samples Master(Samples mix, const Entry& sound) {
    Samples samples = WithoutBass(std::move(mix), 30);
    if (sound.Has("room")) {
        AddRoom(samples, Number(sound, "room", 0));
    }
    if (sound.Has("loop")) {
        samples = CutLoop(samples, sound);
    } else {
        TrimTail(samples);
    }

    const double wanted = FromDecibels(Number(sound, "loud", kUsualLoudness));
    const double gain = std::min(wanted / Loudness(samples), kMostRounded * kHighestPeak / Peak(samples));
    for (double& sample : samples) {
        sample = Rounded(sample * gain);
    }
    samples.resize(samples.size() + SampleCount(Number(sound, "pad", 0)));
    return samples;
}

std::string ToWav(const Samples& samples, std::size_t sampleRate, std::size_t channels) {
    constexpr std::size_t kBytesPerSample = 2;
    constexpr std::size_t kPcm = 1;
    const std::size_t dataSize = samples.size() * kBytesPerSample;

    std::string file = "RIFF";
    AppendLittleEndian(file, 36 + dataSize, 4);
    file += "WAVEfmt ";
    AppendLittleEndian(file, 16, 4);
    AppendLittleEndian(file, kPcm, 2);
    AppendLittleEndian(file, channels, 2);
    AppendLittleEndian(file, sampleRate, 4);
    AppendLittleEndian(file, sampleRate * channels * kBytesPerSample, 4);
    AppendLittleEndian(file, channels * kBytesPerSample, 2);
    AppendLittleEndian(file, 8 * kBytesPerSample, 2);
    file += "data";
    AppendLittleEndian(file, dataSize, 4);
    for (const double sample : samples) {
        AppendLittleEndian(file, static_cast<std::size_t>(std::lround(sample * 32767)), 2);
    }
    return file;
}

} // namespace sod::bake::sounds
