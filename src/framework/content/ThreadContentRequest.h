#pragma once

#include <functional>

/// Lets a worker have content built on the main thread. Only sounds need that.
namespace sod::ThreadContentRequest {

/// Runs `construct` on the main thread, waiting for it if need be. A render worker, which the main thread itself
/// waits for, must not call this.
void ConstructOnMainThread(const std::function<void()>& construct);

/// Main thread, once a frame: advances the texture pages once start-up is over, and serves the waiting workers.
void UpdatingLoading();

} // namespace sod::ThreadContentRequest
