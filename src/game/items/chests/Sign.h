#pragma once

namespace sod {

/// The text of a sign, tombstone or announcement box, found by the tile's top-left cell.
class Sign {
public:
    static constexpr int maxSigns = 1000;
    /// In bytes. A longer one would hold up whoever reads it, and could not be sent with the sign's cell.
    static constexpr int kLongestText = 10'000;

    int x = 0;
    int y = 0;
    std::string text;

    std::string ToString() const;

    /// The index of the sign whose tile covers a cell, or -1.
    static int ReadSign(int i, int j, bool CreateIfMissing = true);
    /// Removes every sign with this top-left cell.
    static void KillSign(int x, int y);
    /// Stores the text of an existing sign, or removes the sign when its tile is gone.
    static void TextSign(int i, std::string text);
};

} // namespace sod
