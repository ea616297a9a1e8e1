#include "bake/mounts/MountFacts.h"

#include "pch.h"

#include "game/mounts/MountTable.h"

namespace sod::bake::mounts {
namespace {

constexpr struct {
    std::string_view name;
    int type;
} kNames[] = {
#define SOD_ID(name, value) {#name, value},
#include "content/ids/lists/Mounts.inc"
#undef SOD_ID
};

Array<MountData, MountID::Count> AllMounts() {
    Array<MountData, MountID::Count> mounts;
    FillSteeds(mounts);
    FillHorses(mounts);
    FillMinecarts(mounts);
    return mounts;
}

const Array<MountData, MountID::Count>& Mounts() {
    static const Array<MountData, MountID::Count> mounts = AllMounts();
    return mounts;
}

} // namespace

std::string_view MountName(int type) {
    const auto found = std::ranges::find(kNames, type, [](const auto& entry) { return entry.type; });
    return found == std::end(kNames) || type < 0 ? std::string_view{} : found->name;
}

std::string_view MountKeptBy(int buff) {
    for (int type = 0; type < MountID::Count; ++type) {
        if (Mounts()[type].buff == buff || Mounts()[type].extraBuff == buff) {
            return MountName(type);
        }
    }
    return {};
}

MountFacts FactsOfMount(std::string_view name, const Entry& user) {
    constexpr int kRiderHeight = 42;
    const auto found = std::ranges::find(kNames, name, [](const auto& entry) { return entry.name; });
    if (found == std::end(kNames) || found->type < 0) {
        user.Fail("no mount of that name");
    }
    const MountData& mount = Mounts()[found->type];
    const int ground = (kRiderHeight + mount.heightBoost) / 2 - mount.yOffset;
    return {.frames = mount.totalFrames, .ground = (ground + 1) / 2, .ahead = mount.xOffset / 2};
}

} // namespace sod::bake::mounts
