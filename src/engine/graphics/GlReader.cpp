#include "engine/graphics/GlReader.h"

#include <GLES3/gl3.h>

namespace sod::engine {

GlReader::GlReader() {
    for (Order& order : _orders) {
        glGenBuffers(1, &order.buffer);
    }
}

GlReader::~GlReader() {
    for (const Order& order : _orders) {
        glDeleteSync(static_cast<GLsync>(order.done));
        glDeleteBuffers(1, &order.buffer);
    }
}

void GlReader::Ask(unsigned framebuffer, int width, int height) {
    Order& order = _orders[_next];
    if (order.done != nullptr) {
        return;
    }
    order.size = width * height * 4;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glBindBuffer(GL_PIXEL_PACK_BUFFER, order.buffer);
    glBufferData(GL_PIXEL_PACK_BUFFER, order.size, nullptr, GL_STREAM_READ);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    glBindBuffer(GL_PIXEL_PACK_BUFFER, 0);
    order.done = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    _next = (_next + 1) % _orders.size();
}

std::optional<std::vector<std::uint8_t>> GlReader::Take() {
    Order& order = _orders[_oldest];
    const auto done = static_cast<GLsync>(order.done);
    if (done == nullptr || glClientWaitSync(done, 0, 0) == GL_TIMEOUT_EXPIRED) {
        return std::nullopt;
    }
    glDeleteSync(done);
    order.done = nullptr;
    _oldest = (_oldest + 1) % _orders.size();
    std::vector<std::uint8_t> pixels(order.size);
    glBindBuffer(GL_PIXEL_PACK_BUFFER, order.buffer);
    if (const void* copied = glMapBufferRange(GL_PIXEL_PACK_BUFFER, 0, order.size, GL_MAP_READ_BIT)) {
        std::memcpy(pixels.data(), copied, pixels.size());
        glUnmapBuffer(GL_PIXEL_PACK_BUFFER);
    }
    glBindBuffer(GL_PIXEL_PACK_BUFFER, 0);
    return pixels;
}

} // namespace sod::engine
