#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace sod::engine {

/// Reads small pictures back without keeping anybody waiting. Its context must be current for as long as it lives.
class GlReader {
public:
    GlReader();
    ~GlReader();
    GlReader(const GlReader&) = delete;
    GlReader& operator=(const GlReader&) = delete;

    /// Has the pixels of the framebuffer copied as soon as they are drawn. While too many are on their way, it does
    /// without.
    void Ask(unsigned framebuffer, int width, int height);
    /// The oldest pixels asked for, if they have come: RGBA, the bottom row first.
    std::optional<std::vector<std::uint8_t>> Take();

private:
    struct Order {
        unsigned buffer = 0;
        int size = 0;
        /// The driver's word that the copy is done; none while nothing is on its way.
        void* done = nullptr;
    };

    std::array<Order, 4> _orders;
    std::size_t _next = 0;
    std::size_t _oldest = 0;
};

} // namespace sod::engine
