#pragma once

#include <functional>
#include <string>

#include "framework/platform/users/PlatformUser.h"

namespace sod::ChatHelper {

/// A chat line waiting for the platform to say whether the local user may see it.
struct ChatRequest {
    PlatformUser localUser;
    PlatformUser sendingUser;
    std::function<void(bool allowed, const ChatRequest& request)> callback;
    std::string text;
    Color color;
    int author = 0;
    bool result = false;
};

} // namespace sod::ChatHelper
