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

} // namespace

MountFacts FactsOfMount(std::string_view name, const Entry& user) {
    constexpr int kRiderHeight = 42;
    static const Array<MountData, MountID::Count> mounts = AllMounts();
    const auto found = std::ranges::find(kNames, name, [](const auto& entry) { return entry.name; });
    if (found == std::end(kNames) || found->type < 0) {
        user.Fail("no mount of that name");
    }
    const MountData& mount = mounts[found->type];
    const int ground = (kRiderHeight + mount.heightBoost) / 2 - mount.yOffset;
    return {.frames = mount.totalFrames, .ground = (ground + 1) / 2, .ahead = mount.xOffset / 2};
}

} // namespace sod::bake::mounts
