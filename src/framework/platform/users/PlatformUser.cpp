/*
 * Names the current user, a fixed one on Stadia and one without an id elsewhere, and lists
 * friends.
 */
#include "framework/platform/users/PlatformUser.h"

#include "framework/platform/QelPlatformEditorData.h"

namespace sod {

PlatformUser PlatformUser::CurrentUser() {
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
        return {"Dummy", Platform::Stadia};
    }
    return {};
}

std::optional<std::vector<PlatformUser>> PlatformUser::GetFriends() {
    // Null rather than an empty list when the editor data in force denies friends.
    if (const auto* editor = QelPlatformEditorData::InForce(); editor && !editor->EditorHasPlatformFriends) {
        return std::nullopt;
    }
    return std::vector<PlatformUser>{{"Dummy2", Platform::Stadia}};
}

} // namespace sod
