#pragma once

#include <optional>
#include <string>
#include <vector>

namespace sod {

/// Names a user of an online platform.
struct PlatformUser {
    enum class Platform { None, Stadia, XBO, PSN, Editor, Nintendo };

    std::string PlayerId;
    Platform PlatformId = Platform::None;

    static PlatformUser CurrentUser();
    static std::optional<std::vector<PlatformUser>> GetFriends();

    bool operator==(const PlatformUser&) const = default;
};

} // namespace sod
