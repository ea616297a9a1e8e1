#include "game/audio/LegacySounds.h"

#include "content/assets/AssetRepository.h"
#include "content/ids/SoundID.h"

namespace sod {

void SoundSlot::Stop() const {
    if (instance) {
        instance->Stop();
    }
}

SoundEffectInstance& SoundSlot::CreateInstance() {
    instance = Deref(asset.Value()).CreateInstance();
    return *instance;
}

void LegacySounds::LoadAll(AssetRepository& assets) {
    const auto load = [&](SoundSlot& slot, const std::string& name) {
        slot.asset = assets.Request<SoundEffect>("Sounds/" + name, AssetRequestMode::ImmediateLoad);
        _loaded.push_back(&slot);
    };
    const auto loadFamily = [&](SoundFamily& family, std::string_view name, int first, int last) {
        family = SoundFamily(last + 1);
        for (int style = first; style <= last; style++) {
            load(family[style], fmt::format("{}_{}", name, style));
        }
    };

    _loaded.clear();
    loadFamily(SoundMech, "Mech", 0, 0);
    load(SoundGrab, "Grab");
    load(SoundPixie, "Pixie");
    loadFamily(SoundDig, "Dig", 0, 2);
    loadFamily(SoundThunder, "Thunder", 0, 6);
    loadFamily(SoundResearch, "Research", 0, 3);
    loadFamily(SoundTink, "Tink", 0, 2);
    loadFamily(SoundPlayerHit, "Player_Hit", 0, 2);
    loadFamily(SoundFemaleHit, "Female_Hit", 0, 2);
    load(SoundPlayerKilled, "Player_Killed");
    load(SoundChat, "Chat");
    load(SoundGrass, "Grass");
    load(SoundDoorOpen, "Door_Opened");
    load(SoundDoorClosed, "Door_Closed");
    load(SoundMenuTick, "Menu_Tick");
    load(SoundMenuOpen, "Menu_Open");
    load(SoundMenuClose, "Menu_Close");
    load(SoundShatter, "Shatter");
    load(SoundCamera, "Camera");
    loadFamily(SoundCoin, "Coin", 0, 4);
    loadFamily(SoundDrip, "Drip", 0, 2);
    loadFamily(SoundZombie, "Zombie", 0, 130);
    loadFamily(SoundLiquid, "Liquid", 0, 1);
    loadFamily(SoundRoar, "Roar", 0, 2);
    loadFamily(SoundSplash, "Splash", 0, 5);
    load(SoundDoubleJump, "Double_Jump");
    loadFamily(SoundRun, "Run", 1, 3);
    load(SoundRun[0], "Run");
    load(SoundCoins, "Coins");
    load(SoundUnlock, "Unlock");
    load(SoundMaxMana, "MaxMana");
    load(SoundDrown, "Drown");
    loadFamily(SoundItem, "Item", 1, SoundID::ItemSoundCount - 1);
    loadFamily(SoundNpcHit, "NPC_Hit", 1, 57);
    loadFamily(SoundNpcKilled, "NPC_Killed", 1, SoundID::NPCDeathCount - 1);
    load(SoundMoonlordCry, "NPC_Killed_10");

    TrackableSounds = SoundFamily(SoundID::TrackableLegacySoundCount());
    for (int id = 0; id < TrackableSounds.Count(); id++) {
        load(TrackableSounds[id], "Custom/" + SoundID::GetTrackableLegacySoundPath(id));
    }
}

void LegacySounds::CreateAllSoundInstances() {
    for (SoundSlot* slot : _loaded) {
        slot->CreateInstance();
    }
}

} // namespace sod
