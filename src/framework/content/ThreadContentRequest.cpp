#include "framework/content/ThreadContentRequest.h"

#include "framework/content/ContentManager.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/FrameState.h"

namespace sod::ThreadContentRequest {

// The requests share the general main-thread queue, which everyone who waits for a worker keeps serving.
void ConstructOnMainThread(const std::function<void()>& construct) {
    MainThreadExecution::ExecuteOnMainThread(construct);
}

void UpdatingLoading() {
    if (Main::_isAsyncLoadComplete) {
        ContentManager::UpdateAysncLoad();
    }
    MainThreadExecution::ExecuteSnippetsOnly();
}

} // namespace sod::ThreadContentRequest
