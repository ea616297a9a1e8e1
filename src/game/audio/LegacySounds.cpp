#include "game/audio/LegacySounds.h"

#include "content/assets/AssetRepository.h"
#include "content/ids/AllSounds.h"

namespace sod {

void SoundSlot::Stop() const {
    if (instance) {
        instance->Stop();
    }
}

SoundEffect& SoundSlot::Effect() const {
    if (!asset.IsEmpty() && !asset.IsLoaded()) {
        Deref(Main::Assets).Request<SoundEffect>(asset.Name(), AssetRequestMode::ImmediateLoad);
    }
    return Deref(asset.Value());
}

SoundEffectInstance& SoundSlot::CreateInstance() {
    instance = Effect().CreateInstance();
    return *instance;
}

void LegacySounds::LoadAll(AssetRepository& assets) {
    const auto add = [&](SoundSlot& slot, const std::string& file) {
        slot.asset = assets.Request<SoundEffect>("Sounds/" + file, AssetRequestMode::DoNotLoad);
        sounds.push_back(&slot);
    };
    const auto addFamily = [&](SoundFamily& family, std::string_view kind, int first, int last) {
        family = SoundFamily(last + 1);
        for (int style = first; style <= last; style++) {
            add(family[style], fmt::format("{}_{}", kind, style));
        }
    };

    sounds.clear();
    addFamily(SoundMech, "Mech", 0, 0);
    add(SoundGrab, "Grab");
    add(SoundPixie, "Pixie");
    addFamily(SoundDig, "Dig", 0, 2);
    addFamily(SoundThunder, "Thunder", 0, 6);
    addFamily(SoundResearch, "Research", 0, 3);
    addFamily(SoundTink, "Tink", 0, 2);
    addFamily(SoundPlayerHit, "Player_Hit", 0, 2);
    addFamily(SoundFemaleHit, "Female_Hit", 0, 2);
    add(SoundPlayerKilled, "Player_Killed");
    add(SoundChat, "Chat");
    add(SoundGrass, "Grass");
    add(SoundDoorOpen, "Door_Opened");
    add(SoundDoorClosed, "Door_Closed");
    add(SoundMenuTick, "Menu_Tick");
    add(SoundMenuOpen, "Menu_Open");
    add(SoundMenuClose, "Menu_Close");
    add(SoundShatter, "Shatter");
    add(SoundCamera, "Camera");
    addFamily(SoundCoin, "Coin", 0, 4);
    addFamily(SoundDrip, "Drip", 0, 2);
    addFamily(SoundZombie, "Zombie", 0, 130);
    addFamily(SoundLiquid, "Liquid", 0, 1);
    addFamily(SoundRoar, "Roar", 0, 2);
    addFamily(SoundSplash, "Splash", 0, 5);
    add(SoundDoubleJump, "Double_Jump");
    add(SoundRun, "Run");
    add(SoundCoins, "Coins");
    add(SoundUnlock, "Unlock");
    add(SoundMaxMana, "MaxMana");
    add(SoundDrown, "Drown");
    addFamily(SoundItem, "Item", 1, SoundID::ItemSoundCount - 1);
    addFamily(SoundNpcHit, "NPC_Hit", 1, 57);
    addFamily(SoundNpcKilled, "NPC_Killed", 1, SoundID::NPCDeathCount - 1);
    add(SoundMoonlordCry, "NPC_Killed_10");

    TrackableSounds = SoundFamily(SoundID::TrackableLegacySoundCount());
    for (int id = 0; id < TrackableSounds.Count(); id++) {
        add(TrackableSounds[id], "Custom/" + SoundID::GetTrackableLegacySoundPath(id));
    }
}

void LegacySounds::CreateAllSoundInstances() {
    for (SoundSlot* slot : sounds) {
        slot->instance.reset();
    }
}

} // namespace sod
