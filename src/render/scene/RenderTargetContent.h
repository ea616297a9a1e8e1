#pragma once

namespace sod {

class INeedRenderTargetContent {
public:
    virtual ~INeedRenderTargetContent() = default;
};

namespace Main {

inline List<std::shared_ptr<INeedRenderTargetContent>> ContentThatNeedsRenderTargets;

} // namespace Main

} // namespace sod
