#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace sod::engine {

/// Sound that is made while it plays.
class Performer {
public:
    virtual ~Performer() = default;

    /// Fills the block with what comes next, left and right alternating. False once the sound has died away.
    virtual bool Render(std::span<std::int16_t> block) = 0;
};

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

    /// In place of samples: starts a performer that many seconds into the clip, or gives null for silence. Such a
    /// clip is neither panned, pitched nor looped. It rings on past its length, over the start of its next playing.
    std::function<std::unique_ptr<Performer>(float seconds)> perform{};
    float performedLength = 0;
    /// Where it goes on when it is played again while its end still rings, so that its opening is heard only once.
    float repeatFrom = 0;
    /// Whether that can begin without a wait. If not, another thread is preparing it.
    std::function<bool()> isReady = [] { return true; };
};

using AudioClipPtr = std::shared_ptr<const AudioClip>;

} // namespace sod::engine
