#pragma once

namespace sod::SocialAPI {

/// Creates and starts the social modules.
void Initialize();

void Shutdown();

} // namespace sod::SocialAPI
