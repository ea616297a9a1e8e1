// The names under which research counts are saved and sent.
#pragma once

namespace sod::ContentSamples {

/// A persistent id is the name of the id, which outlasts a renumbering.
inline std::map<std::string, int, std::less<>> ItemNetIdsByPersistentIds;
inline std::map<int, std::string> ItemPersistentIdsByNetIds;
/// The forms of an item that switches between several are researched as one of them.
inline std::map<int, int> CreativeResearchItemPersistentIdOverride;

} // namespace sod::ContentSamples
