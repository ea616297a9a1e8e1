#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace sod::engine {

/// A sound in memory, as 16-bit samples; in stereo, left and right alternate.
struct AudioClip {
    /// Null if the bytes are not a mono or stereo WAV file that decodes to 16 bits.
    static std::shared_ptr<const AudioClip> FromWav(std::string name, std::span<const std::uint8_t> file);
    /// The packaged resource of that name; null if it is missing or no such file.
    static std::shared_ptr<const AudioClip> Load(std::string_view resourceName);

    /// In seconds.
    float Length() const;

    std::string name;
    int sampleRate = 44'100;
    int channels = 1;
    std::vector<std::int16_t> samples;
};

using AudioClipPtr = std::shared_ptr<const AudioClip>;

} // namespace sod::engine
