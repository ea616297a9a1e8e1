#pragma once

#include <memory>

namespace sod {

class Texture2D;

/// A user's picture on its way from the platform.
class PlatformPictureLoadRequest {
public:
    virtual ~PlatformPictureLoadRequest() = default;
    virtual void UpdateLoad() {}

    bool isDone = false;
    bool Error = false;
    std::shared_ptr<Texture2D> Result;
};

} // namespace sod
