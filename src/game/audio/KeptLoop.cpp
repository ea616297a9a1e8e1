#include "game/audio/KeptLoop.h"

#include "framework/audio/SoundEffect.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"

namespace sod {
namespace {

/// A loop that nobody keeps any more ends after so many updates.
constexpr int kUpdatesToForget = 30;

} // namespace

ActiveSound* KeepLoop(SlotId& slot, const SoundStyle& style, std::optional<Vector2> position) {
    const auto isKept = [left = kUpdatesToForget]() mutable { return --left > 0; };
    const bool starts = SoundEngine::GetActiveSound(slot) == nullptr;
    if (starts) {
        slot = SoundEngine::PlayTrackedLoopedSound(style, position.value_or(Main::LocalPlayer().Center()), isKept);
    }
    ActiveSound* loop = SoundEngine::GetActiveSound(slot);
    if (loop == nullptr) {
        slot = SlotId::Invalid;
        return nullptr;
    }

    loop->Condition = isKept;
    loop->IsGlobal = !position;
    if (position) {
        loop->Position = *position;
    }
    if (starts) {
        // A loop begins in the midst of things: it is heard from the next update, as loud as the caller then wants it.
        loop->Sound->SetVolume(0);
        loop->Sound->SetPan(0);
    }
    return loop;
}

} // namespace sod
