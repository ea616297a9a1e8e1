#include "engine/audio/AudioClip.h"

#include <cstring>

#include <SDL.h>

#include "engine/Resources.h"

namespace sod::engine {

AudioClipPtr AudioClip::FromWav(std::string name, std::span<const std::uint8_t> file) {
    SDL_AudioSpec format{};
    Uint8* bytes = nullptr;
    Uint32 byteCount = 0;
    if (file.size() > INT32_MAX || SDL_LoadWAV_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1,
                                                  &format, &bytes, &byteCount) == nullptr) {
        return nullptr;
    }
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(bytes, SDL_FreeWAV);
    if (format.format != AUDIO_S16SYS || format.channels > 2) {
        return nullptr;
    }
    auto clip = std::make_shared<AudioClip>(AudioClip{std::move(name), format.freq, format.channels, {}});
    const auto* samples = reinterpret_cast<const std::int16_t*>(bytes);
    clip->samples.assign(samples, samples + byteCount / sizeof(std::int16_t));
    return clip;
}

AudioClipPtr AudioClip::Load(std::string_view resourceName) {
    const auto file = Resources::LoadBytes(resourceName);
    return file ? FromWav(std::string(resourceName), *file) : nullptr;
}

float AudioClip::Length() const {
    if (perform) {
        return performedLength;
    }
    return static_cast<float>(static_cast<double>(samples.size()) / channels / sampleRate);
}

} // namespace sod::engine
