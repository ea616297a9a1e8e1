/*
 * Builds a sound effect from a path and the clip loaded from it.
 */
#include "framework/content/ContentManager.h"

#include "framework/audio/SoundEffect.h"

namespace sod {

std::shared_ptr<SoundEffect> ContentManager::LoadSoundEffect(const std::string& path) {
    Pending();
    // Each call loads the clip again and creates a new object, since no cache is consulted here.
    return std::make_shared<SoundEffect>(path, engine::AudioClip::Load(path));
}

} // namespace sod
