#pragma once

namespace sod {

namespace InGameNotificationsTracker {

void Initialize();
void Update();
void Clear();

} // namespace InGameNotificationsTracker

} // namespace sod
