#include "framework/audio/WeatherNoise.h"

#include "engine/audio/SoftLimit.h"

namespace sod {
namespace {

constexpr int kOverlap = 2 * Score::kSampleRate;
constexpr float kTurn = 2 * std::numbers::pi_v<float>;

/// A state-variable filter; `damping` runs from 2, no ring, down toward 0.
struct Filter {
    void Feed(float input, float hertz, float damping) {
        const float rate = kTurn * hertz / Score::kSampleRate;
        low += rate * band;
        band += rate * (input - low - damping * band);
    }

    float low = 0;
    float band = 0;
};

/// What one ear hears.
class NoiseSource {
public:
    explicit NoiseSource(int seed) : _random(seed) {}

    /// A wash of hiss and rumble, with single drops near by.
    float Rain(float gust) {
        constexpr float kDropsPerSample = 22.0f / Score::kSampleRate;
        _body.Feed(White(), 2400 + 150 * gust, 1.8f);
        _rumble.Feed(White(), 260, 1.6f);

        float tap = 0;
        if (_random.NextFloat() < kDropsPerSample) {
            tap = White();
            _dropHertz = 900 + 2600 * _random.NextFloat();
        }
        _ring.Feed(tap, _dropHertz, 0.08f);
        return (0.13f + 0.005f * gust) * _body.band + 0.2f * _rumble.low + 0.3f * _ring.band;
    }

    /// A roar that rises with each gust, and a faint whistle over it.
    float Wind(float gust) {
        _body.Feed(White(), 380 + 190 * gust, 0.9f);
        _rumble.Feed(White(), 110, 1.4f);
        _ring.Feed(White(), 760 + 240 * gust, 0.05f);
        return (1 + 0.45f * gust) * (0.25f * _body.band + 0.012f * _ring.band) + 0.3f * _rumble.low;
    }

private:
    float White() { return _random.NextFloat() * 2 - 1; }

    UnifiedRandom _random;
    Filter _body;
    Filter _rumble;
    Filter _ring;
    float _dropHertz = 1000;
};

class NoisePerformer final : public engine::Performer {
public:
    NoisePerformer(const Score::Header& header, int start) : _header(header), _now(start) {}

    bool Render(std::span<std::int16_t> block) override {
        for (std::size_t sample = 0; sample + 1 < block.size(); sample += 2, _now++) {
            const float gust = Gust();
            const float gain = _header.gain * Swell();
            for (std::size_t side = 0; side < 2; side++) {
                NoiseSource& ear = _ears[side];
                const float level = _header.kind == Score::Kind::RainNoise ? ear.Rain(gust) : ear.Wind(gust);
                block[sample + side] = SoftLimited(level * gain);
            }
        }
        return _now < _header.length + kOverlap;
    }

private:
    /// From -1 to 1, and the same in every round.
    float Gust() const {
        const float phase = kTurn * ToFloat(_now) / ToFloat(_header.length);
        return 0.6f * std::sin(4 * phase) + 0.4f * std::sin(11 * phase);
    }

    /// Unrelated noises add up by their power, hence the root.
    float Swell() const {
        const int fromEdge = Min(_now, _header.length + kOverlap - _now);
        return std::sqrt(Clamp(ToFloat(fromEdge) / kOverlap, 0.0f, 1.0f));
    }

    Score::Header _header;
    int _now;
    std::array<NoiseSource, 2> _ears{NoiseSource(1), NoiseSource(7919)};
};

} // namespace

std::unique_ptr<engine::Performer> PerformWeatherNoise(const Score::Header& header, int start) {
    return std::make_unique<NoisePerformer>(header, start);
}

} // namespace sod
