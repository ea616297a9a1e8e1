#include "framework/audio/ScoreClip.h"

#include "engine/Resources.h"
#include "engine/audio/Synthesiser.h"
#include "framework/audio/WeatherNoise.h"

namespace sod {

engine::AudioClipPtr LoadScoreClip(const std::string& resourceName) {
    if (!resourceName.starts_with("Content/Music/")) {
        return nullptr;
    }
    std::optional<Score> read = Score::FromBytes(engine::Resources::LoadText(resourceName + ".score").value_or(""));
    if (!read) {
        return nullptr;
    }

    const auto score = std::make_shared<const Score>(std::move(*read));
    if (score->header.kind == Score::Kind::Notes) {
        engine::Synthesiser::Expect(*score);
    }
    const auto perform = [score](float seconds) {
        const int start = ToInt(seconds * Score::kSampleRate);
        return score->header.kind == Score::Kind::Notes ? engine::Synthesiser::Perform(score, start)
                                                        : PerformWeatherNoise(score->header, start);
    };
    const auto isReady = [score] {
        return score->header.kind != Score::Kind::Notes || engine::Synthesiser::IsReadyFor(*score);
    };
    return std::make_shared<engine::AudioClip>(
        engine::AudioClip{.name = resourceName,
                          .sampleRate = Score::kSampleRate,
                          .channels = 2,
                          .perform = perform,
                          .performedLength = ToFloat(score->header.length) / Score::kSampleRate,
                          .repeatFrom = ToFloat(score->header.repeatFrom) / Score::kSampleRate,
                          .isReady = isReady});
}

} // namespace sod
