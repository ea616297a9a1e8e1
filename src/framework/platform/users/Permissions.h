#pragma once

#include <functional>
#include <string>

#include "framework/platform/social/ChatRequest.h"

/// What the user signed in to the platform may do. Outside the editor mode, everything.
namespace sod::QelPlatform::User {

bool HasChatPermissions();
bool HasMultiplayerPermissions();
bool HasUserGeneratedContentPermissions();

constexpr bool IsAgeRestricted() {
    return false;
}

constexpr bool IsPatchRequired() {
    return false;
}

constexpr bool PermissionsFetchFailed() {
    return false;
}

/// Answers through the request's callback before it returns.
void CanChatWith(const ChatHelper::ChatRequest& request);

/// Hands the callback the text fit to be shown. Any thread; one callback runs at a time.
void FilterText(const std::string& text, const std::function<void(const std::string&)>& callback);

/// For platforms that ask an online service: queues a request for the worker, whose body follows.
void QueueChatRequest(ChatHelper::ChatRequest request);
void PlatformCheckCanChatThread();
/// Main thread: delivers the requests that the worker has answered.
void UpdateChatRequests();

/// Any thread. The result identifies the subscription.
int AddPlatformUserChanged(std::function<void()> handler);
void RemovePlatformUserChanged(int subscription);
void OnPlatformUserChanged();

} // namespace sod::QelPlatform::User
