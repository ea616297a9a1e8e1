#pragma once

namespace sod {

class TextSnippet;

namespace ChatManager {

/// Splits a text at its tags.
List<std::shared_ptr<TextSnippet>> ParseMessage(const std::string& text, Color baseColor);
/// `GetStringSize` in the mouse-text font, at scale 1 and with no limit on the width.
Vector2 GetMouseTextSize(const List<std::shared_ptr<TextSnippet>>& snippets);

} // namespace ChatManager

} // namespace sod
