/*
 * Keeps the progress of the running pass and the weight of the finished ones. The lock guards the
 * text and the finished weight, while the running value is atomic, so `Message` can read it with
 * the lock held.
 */
#include "game/worldgen/pipeline/GenerationProgress.h"

#include "content/localization/DecimalSign.h"

#include <fmt/format.h>

namespace sod {

std::string GenerationProgress::Message() const {
    const std::lock_guard guard(_lock);
    std::string text;
    for (const char letter : _message) {
        if (letter == '%') {
            text += Language::WithDecimalSign(fmt::format("{:.1f}%", Value() * 100));
        } else {
            text += letter;
        }
    }
    return text;
}

void GenerationProgress::SetMessage(std::string message) {
    const std::lock_guard guard(_lock);
    _message = std::move(message);
}

double GenerationProgress::TotalProgress() const {
    const std::lock_guard guard(_lock);
    // With a total weight of 10, finished passes worth 4 and a pass of weight 2 half done, this is
    // (0.5 * 2 + 4) / 10 = 0.5.
    return TotalWeight == 0 ? 0 : (_value * CurrentPassWeight + _totalProgress) / TotalWeight;
}

void GenerationProgress::Start(double weight) {
    const std::lock_guard guard(_lock);
    CurrentPassWeight = weight;
    _value = 0;
}

void GenerationProgress::End() {
    const std::lock_guard guard(_lock);
    _totalProgress += CurrentPassWeight;
    _value = 0;
}

} // namespace sod
