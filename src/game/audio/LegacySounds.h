// The numbered sounds, each with the instance that was last made of it.
#pragma once

#include "content/assets/Asset.h"
#include "framework/audio/SoundEffect.h"

namespace sod {

class AssetRepository;

/// One variation of a sound.
struct SoundSlot {
    bool IsPlaying() const { return instance && instance->State() == SoundState::Playing; }
    void Stop() const;
    /// Read by now. Throws for a slot without a sound.
    SoundEffect& Effect() const;
    /// Makes a new instance and lets the last one play on.
    SoundEffectInstance& CreateInstance();

    Asset<SoundEffect> asset;
    std::shared_ptr<SoundEffectInstance> instance;
};

/// Indexed by style number.
using SoundFamily = List<SoundSlot>;

struct LegacySounds {
    /// Makes all of them known. Each is read when it is first played, which no ear or eye notices.
    void LoadAll(AssetRepository& assets);
    /// Forgets what is playing.
    void CreateAllSoundInstances();

    SoundFamily SoundDrip;
    SoundFamily SoundLiquid;
    SoundFamily SoundMech;
    SoundFamily SoundDig;
    SoundFamily SoundThunder;
    SoundFamily SoundResearch;
    SoundFamily SoundTink;
    SoundFamily SoundCoin;
    SoundFamily SoundPlayerHit;
    SoundFamily SoundFemaleHit;
    SoundFamily SoundItem;
    SoundFamily SoundNpcHit;
    SoundFamily SoundNpcKilled;
    /// The voices of all creatures.
    SoundFamily SoundZombie;
    SoundFamily SoundRoar;
    SoundFamily SoundSplash;
    SoundFamily TrackableSounds;

    SoundSlot SoundPlayerKilled;
    SoundSlot SoundGrass;
    SoundSlot SoundGrab;
    SoundSlot SoundPixie;
    SoundSlot SoundDoorOpen;
    SoundSlot SoundDoorClosed;
    SoundSlot SoundMenuOpen;
    SoundSlot SoundMenuClose;
    SoundSlot SoundMenuTick;
    SoundSlot SoundShatter;
    SoundSlot SoundCamera;
    SoundSlot SoundDoubleJump;
    SoundSlot SoundRun;
    SoundSlot SoundCoins;
    SoundSlot SoundUnlock;
    SoundSlot SoundChat;
    SoundSlot SoundMaxMana;
    SoundSlot SoundDrown;
    /// A creature's death cry, in a slot of its own so that neither holds the other back.
    SoundSlot SoundMoonlordCry;

    /// Every slot that has a sound.
    std::vector<SoundSlot*> sounds;
};

} // namespace sod
