#include "game/mounts/MountTable.h"

#include "base/core/Exceptions.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/BuffID.h"
#include "framework/services/NetMode.h"
#include "game/mounts/MountCallbacks.h"

namespace sod {
namespace {

Array<MountData, MountID::Count>& Mounts() {
    static Array<MountData, MountID::Count> mounts = [] {
        Array<MountData, MountID::Count> filled;
        FillSteeds(filled);
        FillHorses(filled);
        FillMinecarts(filled);
        return filled;
    }();
    return mounts;
}

/// What is drawn about a fixed point must have the size for which that point was chosen. A sheet that is not loaded
/// yet has no size to check.
void CheckFrameSize(const char* name, const MountData& data, int columns, Vector2 expected) {
    const Vector2 actual(data.textureWidth / columns, Div(data.textureHeight, data.totalFrames));
    if (data.textureWidth != 0 && actual != expected) {
        throw Exception(
            fmt::format("Be sure to update the {} texture origin to match the actual texture size of {}, {}.", name,
                        data.textureWidth, data.textureHeight));
    }
}

} // namespace

MountDelegatesData MountData::DefaultHooks() {
    namespace Hooks = DelegateMethods::Minecart;
    return {.MinecartDust = Hooks::Sparks,
            .MinecartJumpingSound = Hooks::JumpingSound,
            .MinecartLandingSound = Hooks::LandingSound,
            .MinecartBumperSound = Hooks::BumperSound};
}

const MountData& MountData::Of(int mountType) {
    return Mounts()[mountType];
}

int MountData::KeptBy(int buff) {
    static const Array<int, BuffID::Count> kMounts = [] {
        auto byBuff = Array<int, BuffID::Count>::Filled(MountID::None);
        for (int mount = 0; mount < MountID::Count; mount++) {
            byBuff[Of(mount).buff] = mount;
            byBuff[Of(mount).extraBuff] = mount;
        }
        byBuff[0] = MountID::None;
        return byBuff;
    }();
    return kMounts[buff];
}

void Mount::Initialize() {
    if (!Main::dedServ) {
        Array<MountData, MountID::Count>& mounts = Mounts();
        AssignMountPictures(mounts);
        CheckFrameSize("Drill", mounts[MountID::Drill], 1, kDrillDeadZone);
        CheckFrameSize("Zorirar", mounts[MountID::Zorirar], 2, kZorirarDeadZone);
    }
}

int Mount::GetHeightBoost(int mountType) {
    return Mounts().IndexInRange(mountType) ? Mounts()[mountType].heightBoost : 0;
}

} // namespace sod
