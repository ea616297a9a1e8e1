/*
 * Answers what the signed-in user may do, and carries chat checks from the callers to a worker and
 * back. A permission comes from the editor data when that is in force and is granted otherwise. A
 * chat request passes through two queues under one lock: `QueueChatRequest` fills the first,
 * `PlatformCheckCanChatThread` moves the request to the second with its result, and
 * `UpdateChatRequests` calls back. Subscriptions to user changes have a lock of their own.
 */
#include "framework/platform/users/Permissions.h"

#include <condition_variable>

#include "framework/platform/QelPlatformEditorData.h"
#include "framework/threading/ThreadManager.h"

namespace sod::QelPlatform::User {
namespace {

using ChatHelper::ChatRequest;

std::mutex chatLock;
std::condition_variable_any chatCheckPending;
std::deque<ChatRequest> PendingChatRequests;
std::deque<ChatRequest> CompletedChatRequests;

// Recursive, so that a callback may call `FilterText` again on the same thread.
std::recursive_mutex fiitlerOpLock;

std::mutex subscriptionLock;
std::map<int, std::function<void()>> PlatformUserChanged;
int nextSubscription = 0;

bool IsPermitted(bool QelPlatformEditorData::* simulated, bool QelEditorProfile::* ofProfile) {
    QelPlatformEditorData* editor = QelPlatformEditorData::InForce();
    if (editor == nullptr) {
        return true;
    }
    if (!editor->UseProfiles) {
        return editor->*simulated;
    }
    // With profiles in use but none active, the answer is no.
    const QelEditorProfile* profile = editor->ActiveProfile();
    return profile != nullptr && profile->*ofProfile;
}

// Releases the lock before the caller runs the callback, which may then queue another request;
// `chatLock` is not recursive.
std::optional<ChatRequest> TakeCompletedRequest() {
    const std::lock_guard lock(chatLock);
    if (CompletedChatRequests.empty()) {
        return std::nullopt;
    }
    ChatRequest request = std::move(CompletedChatRequests.front());
    CompletedChatRequests.pop_front();
    return request;
}

} // namespace

bool HasChatPermissions() {
    return IsPermitted(&QelPlatformEditorData::EditorHasChatPermission, &QelEditorProfile::HasChatPermission);
}

bool HasMultiplayerPermissions() {
    return IsPermitted(&QelPlatformEditorData::EditorHasMultiplayerPermission,
                       &QelEditorProfile::HasMultiplayerPermission);
}

bool HasUserGeneratedContentPermissions() {
    return IsPermitted(&QelPlatformEditorData::EditorHasUGCPermission, &QelEditorProfile::HasUGCPermission);
}

void CanChatWith(const ChatRequest& request) {
    request.callback(HasChatPermissions(), request);
}

void FilterText(const std::string& text, const std::function<void(const std::string&)>& callback) {
    const std::lock_guard lock(fiitlerOpLock);
    callback(text);
}

void QueueChatRequest(ChatRequest request) {
    const std::lock_guard lock(chatLock);
    PendingChatRequests.push_back(std::move(request));
    chatCheckPending.notify_one();
}

void PlatformCheckCanChatThread() {
    std::unique_lock lock(chatLock);
    // The wait gives up the lock while it sleeps. After a stop request it still returns true as
    // long as requests are pending, so the loop empties the queue before the worker ends.
    while (
        chatCheckPending.wait(lock, ThreadManager::CurrentStopToken(), [] { return !PendingChatRequests.empty(); })) {
        CompletedChatRequests.emplace_back(std::move(PendingChatRequests.front())).result = true;
        PendingChatRequests.pop_front();
    }
}

void UpdateChatRequests() {
    while (const std::optional<ChatRequest> request = TakeCompletedRequest()) {
        request->callback(request->result, *request);
    }
}

int AddPlatformUserChanged(std::function<void()> handler) {
    const std::lock_guard lock(subscriptionLock);
    PlatformUserChanged[nextSubscription] = std::move(handler);
    return nextSubscription++;
}

void RemovePlatformUserChanged(int subscription) {
    const std::lock_guard lock(subscriptionLock);
    PlatformUserChanged.erase(subscription);
}

void OnPlatformUserChanged() {
    std::unique_lock lock(subscriptionLock);
    // Handlers run from a copy and without the lock, so they may subscribe or unsubscribe. One
    // removed during the round is still called.
    const auto handlers = PlatformUserChanged;
    lock.unlock();
    for (const auto& [subscription, handler] : handlers) {
        handler();
    }
}

} // namespace sod::QelPlatform::User
