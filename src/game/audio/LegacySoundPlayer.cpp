#include "game/audio/LegacySoundPlayer.h"
#include "base/core/SparseWarnings.h"

#include "base/utils/AnyOf.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/NearestView.h"
#include "game/audio/SoundPlayer.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldGenFlags.h"

namespace sod {
namespace {

constexpr float kHearingRange = 2500;
/// Thunder is this far to the side when it is in one ear alone, whatever the screen.
constexpr float kThunderPanRange = 900;
constexpr int kDigsPerFrame = 2;
constexpr float kCellsOfLoudestFall = 50;

struct Placement {
    float volume = 1;
    float pan = 0;
};

/// Wildlife and the falls, which go on when the sound volume is 0.
bool IsBackdrop(int type) {
    return IsBetween(type, SoundID::Duck, SoundID::Lavafall);
}

float VolumeSetting(int type) {
    if (!LegacySoundPlayer::DoesSoundScaleWithAmbientVolume(type)) {
        return Main::soundVolume();
    }
    return Main::gameMenu() || Main::gameInactive ? 0 : Main::ambientVolume();
}

/// Empty for a sound that is not heard.
std::optional<Placement> Place(int type, std::optional<Vector2> position) {
    if (Main::dedServ || (Main::soundVolume() == 0 && !IsBackdrop(type))) {
        return std::nullopt;
    }

    Placement heard;
    if (position) {
        if (WorldGen::gen || Main::NetHostOnly()) {
            return std::nullopt;
        }
        const LocalUserGameState& view = NearestView(*position);
        const Vector2 offset = *position - MiddleOf(view);
        const float distance = offset.Length();
        if (distance >= kHearingRange) {
            return std::nullopt;
        }
        heard.pan =
            Clamp(offset.X / (type == SoundID::Thunder ? kThunderPanRange : view.screenWidth * 0.5f), -1.0f, 1.0f);
        heard.volume = 1 - distance / kHearingRange;
    }

    heard.volume = Min(heard.volume * VolumeSetting(type), 1.0f);
    if (heard.volume <= 0 && !IsBackdrop(type) && type != SoundID::Drip) {
        return std::nullopt;
    }
    return heard;
}

SoundEffectInstance* Perform(const SoundPlan& plan, Placement heard, float volumeScale, float pitchOffset) {
    SoundSlot& slot = *plan.slot;
    const Overlap overlap = slot.IsPlaying() ? plan.overlap : Overlap::Layer;
    if (overlap == Overlap::Skip) {
        return nullptr;
    }
    if (overlap == Overlap::Replace) {
        slot.Stop();
    }

    const bool reused = overlap == Overlap::Update || overlap == Overlap::Restart;
    SoundEffectInstance& instance = reused ? *slot.instance : slot.CreateInstance();
    instance.IsLooped = plan.looped;
    instance.SetVolume(heard.volume * plan.volume);
    instance.SetPan(heard.pan);
    instance.SetPitch(plan.pitch);
    if (overlap == Overlap::Update) {
        return nullptr;
    }

    instance.SetPitch(instance.Pitch() + pitchOffset);
    instance.SetVolume(instance.Volume() * volumeScale);
    if (overlap == Overlap::Restart) {
        instance.Restart();
    } else if (overlap != Overlap::Mute) {
        instance.Play();
    }
    SoundInstanceGarbageCollector::Track(slot.instance);
    return &instance;
}

} // namespace

bool LegacySoundPlayer::DoesSoundScaleWithAmbientVolume(int type) {
    return IsBackdrop(type) || type == SoundID::Drip || IsBetween(type, SoundID::Thunder, SoundID::Owl) ||
           IsBetween(type, SoundID::Cockatiel, SoundID::Toucan);
}

SoundEffectInstance* LegacySoundPlayer::PlaySound(int type, int x, int y, int style, float volumeScale,
                                                  float pitchOffset) {
    try {
        const bool global = x == -1 || y == -1;
        const Vector2 position(ToFloat(x), ToFloat(y));
        std::optional<Placement> heard = Place(type, global ? std::nullopt : std::optional(position));
        if (!heard) {
            return nullptr;
        }

        SoundPlan plan;
        if (type == SoundID::Dig) {
            plan = PlanDig();
        } else if (type == SoundID::Waterfall || type == SoundID::Lavafall) {
            plan = PlanFall(type, style, !global && heard->volume > 0);
        } else if (type == SoundID::MoonLord) {
            heard->volume = 1 / (1 + (position - Main::LocalPlayer().position).Length());
            plan = {&_sounds.SoundMoonlordCry, Overlap::Layer, 1, PitchWithin(10)};
        } else {
            plan = PlanSound(_sounds, type, style);
        }
        return plan.slot == nullptr ? nullptr : Perform(plan, *heard, volumeScale, pitchOffset);
    } catch (const std::exception& failure) {
        static SparseWarnings unheard;
        unheard.Add(fmt::format("Sound {} of style {} cannot be played: {}", type, style, failure.what()));
        return nullptr;
    }
}

void LegacySoundPlayer::StopAmbientSounds() const {
    for (const SoundSlot& fall : _sounds.SoundLiquid) {
        fall.Stop();
    }
}

SoundPlan LegacySoundPlayer::PlanDig() {
    // An explosion breaks hundreds of blocks in one frame.
    const int variation = Main::rand().Next(3);
    if (_digCounting.IsDue()) {
        SoundDigPlayCount.Fill(0);
    }
    if (SoundDigPlayCount[variation] >= kDigsPerFrame) {
        return {};
    }
    SoundDigPlayCount[variation]++;
    return {&_sounds.SoundDig[variation], Overlap::Mute, 1, PitchWithin(10)};
}

SoundPlan LegacySoundPlayer::PlanFall(int type, int cellCount, bool audible) {
    const bool water = type == SoundID::Waterfall;
    SoundSlot& fall = _sounds.SoundLiquid[water ? 0 : 1];
    const float volume =
        Min(ToFloat(cellCount) / kCellsOfLoudestFall, 1.0f) * (water ? 0.2f : 0.65f) * (1 - Main::shimmerAlpha);
    if (!audible || volume <= 0) {
        fall.Stop();
        return {};
    }
    return {&fall, Overlap::Update, volume, water && fall.IsPlaying() ? -0.2f : 0, true};
}

} // namespace sod
