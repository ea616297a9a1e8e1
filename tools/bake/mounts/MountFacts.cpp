#include "bake/mounts/MountFacts.h"
#include "content/ids/MountID.h"

#include "pch.h"

#include "game/state/MountData.h"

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

} // namespace

std::string_view MountName(int type) {
    const auto found = std::ranges::find(kNames, type, [](const auto& entry) { return entry.type; });
    return found == std::end(kNames) || type < 0 ? std::string_view{} : found->name;
}

std::string_view MountKeptBy(int buff) {
    return MountName(MountData::KeptBy(buff));
}

MountFacts FactsOfMount(std::string_view name, const Entry& user) {
    constexpr int kRiderHeight = 42;
    const auto found = std::ranges::find(kNames, name, [](const auto& entry) { return entry.name; });
    if (found == std::end(kNames) || found->type < 0) {
        user.Fail("no mount of that name");
    }
    const MountData& mount = MountData::Of(found->type);
    const int ground = (kRiderHeight + mount.heightBoost) / 2 - mount.yOffset;
    return {.frames = mount.totalFrames, .ground = (ground + 1) / 2, .ahead = mount.xOffset / 2};
}

} // namespace sod::bake::mounts
