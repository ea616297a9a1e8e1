#include "engine/graphics/GlBackend.h"

#include <GLES3/gl3.h>

#include "base/core/Log.h"
#include "engine/graphics/Camera.h"

namespace sod::engine {
namespace {

constexpr std::array<std::uint8_t, 4> kWhite = {255, 255, 255, 255};
constexpr Vertex kCoverVertices[] = {
    {-1, 1, kWhite, 0, 1}, {1, 1, kWhite, 1, 1}, {1, -1, kWhite, 1, 0}, {-1, -1, kWhite, 0, 0}};
constexpr std::uint16_t kCoverIndices[] = {0, 1, 2, 0, 2, 3};

const void* BufferOffset(std::size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

bool HasExtension(std::string_view name) {
    GLint count = 0;
    glGetIntegerv(GL_NUM_EXTENSIONS, &count);
    for (GLint index = 0; index < count; index++) {
        if (reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, static_cast<GLuint>(index))) == name) {
            return true;
        }
    }
    return false;
}

void DescribeAttribute(GLuint index, GLint size, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex), BufferOffset(offset));
}

/// The scale and offset that take a mesh's vertices to clip space.
Float4 ClipTransform(const Camera& camera, const Placement& placement) {
    const Projection& view = camera.projection;
    const float scaleX = 2 / (view.right - view.left);
    const float scaleY = 2 / (view.top - view.bottom);
    return {placement.scaleX * scaleX, placement.scaleY * scaleY, (placement.x - camera.x - view.left) * scaleX - 1,
            (placement.y - camera.y - view.bottom) * scaleY - 1};
}

void CopyPixels(GLuint source, PixelRect from, GLuint target, PixelRect to) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
    glBlitFramebuffer(from.x, from.y, from.x + from.width, from.y + from.height, to.x, to.y, to.x + to.width,
                      to.y + to.height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

/// Whether the top edge of any quad slants.
bool HasTurnedQuads(const MeshRenderer& mesh, SubMesh range) {
    constexpr int kIndicesPerQuad = 6;
    const std::span<const std::uint16_t> indices = mesh.indices().subspan(range.firstIndex, range.indexCount);
    for (std::size_t first = 0; first + kIndicesPerQuad <= indices.size(); first += kIndicesPerQuad) {
        const Vertex& left = mesh.vertices()[indices[first]];
        const Vertex& right = mesh.vertices()[indices[first + 1]];
        if (left.x != right.x && left.y != right.y) {
            return true;
        }
    }
    return false;
}

} // namespace

GlBackend::GlBackend() : _canDrawInPlace(HasExtension("GL_EXT_shader_framebuffer_fetch")) {
    glGenVertexArrays(1, &_vertexArray);
    glGenBuffers(1, &_vertexBuffer);
    glGenBuffers(1, &_indexBuffer);
    glBindVertexArray(_vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    DescribeAttribute(0, 2, GL_FLOAT, offsetof(Vertex, x));
    DescribeAttribute(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    DescribeAttribute(2, 2, GL_FLOAT, offsetof(Vertex, u));
    glDisable(GL_DITHER);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

GlBackend::~GlBackend() {
    glDeleteBuffers(1, &_indexBuffer);
    glDeleteBuffers(1, &_vertexBuffer);
    glDeleteVertexArrays(1, &_vertexArray);
}

const GlProgram& GlBackend::ProgramFor(const Material& material, bool isTurned) {
    static const Keyword turned = KeywordOf("_TURNED");
    const std::uint32_t keywords = material.keywordBits() | (isTurned ? static_cast<std::uint32_t>(turned) : 0);
    const std::pair key(material.shader().get(), keywords);
    if (const auto known = _programs.find(key); known != _programs.end()) {
        return known->second;
    }
    Material variant = material;
    if (isTurned) {
        variant.EnableKeyword(turned);
    }
    const auto entry = _programs.try_emplace(key, variant).first;
    if (!entry->second.error().empty()) {
        Log::Error(entry->second.error());
    }
    return entry->second;
}

void GlBackend::Clear(Texture& target, PixelRect area, const Float4& color) {
    glBindFramebuffer(GL_FRAMEBUFFER, _textures.FramebufferOf(target));
    glEnable(GL_SCISSOR_TEST);
    glScissor(area.x, area.y, area.width, area.height);
    glClearBufferfv(GL_COLOR, 0, color.data());
    glDisable(GL_SCISSOR_TEST);
}

void GlBackend::UploadMesh(std::span<const Vertex> vertices, std::span<const std::uint16_t> indices) {
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size_bytes()), indices.data(),
                 GL_STREAM_DRAW);
    _meshBytes += std::ssize(std::as_bytes(vertices)) + std::ssize(std::as_bytes(indices));
}

void GlBackend::DrawRange(unsigned framebuffer, const Material& material, const Float4& transform, SubMesh range,
                          bool isTurned) {
    const GlProgram& program = ProgramFor(material, isTurned);
    if (!program.error().empty()) {
        return;
    }
    program.Use(material, transform, _textures, *_absent);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glDrawElements(GL_TRIANGLES, range.indexCount, GL_UNSIGNED_SHORT,
                   BufferOffset(range.firstIndex * sizeof(std::uint16_t)));
    _drawCalls++;
}

void GlBackend::Draw(Texture& target, PixelRect area, const Camera& camera, std::span<const DrawCall> calls) {
    const GLuint framebuffer = _textures.FramebufferOf(target);
    glViewport(area.x, area.y, area.width, area.height);
    glEnable(GL_BLEND);
    const MeshRenderer* uploaded = nullptr;
    Float4 transform{};
    for (const DrawCall& call : calls) {
        if (call.renderer != uploaded) {
            uploaded = call.renderer;
            UploadMesh(uploaded->vertices(), uploaded->indices());
            transform = ClipTransform(camera, uploaded->WorldPlacement());
        }
        DrawRange(framebuffer, *call.material, transform, call.range, HasTurnedQuads(*uploaded, call.range));
    }
}

void GlBackend::Cover(Texture& target, PixelRect area, const Material& material) {
    const GLuint framebuffer = _textures.FramebufferOf(target);
    glViewport(area.x, area.y, area.width, area.height);
    glDisable(GL_BLEND);
    UploadMesh(kCoverVertices, kCoverIndices);
    DrawRange(framebuffer, material, {1, 1, 0, 0}, {0, std::size(kCoverIndices)});
}

void GlBackend::Copy(Texture& source, PixelRect from, Texture& target, PixelRect to) {
    const GLuint sourceFramebuffer = _textures.FramebufferOf(source);
    CopyPixels(sourceFramebuffer, from, _textures.FramebufferOf(target), to);
}

void GlBackend::Present(Texture& frame) {
    const PixelRect whole{0, 0, frame.width(), frame.height()};
    CopyPixels(_textures.FramebufferOf(frame), whole, 0, whole);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

Image GlBackend::Read(Texture& renderTarget) {
    const std::ptrdiff_t stride = static_cast<std::ptrdiff_t>(renderTarget.width()) * 4;
    Image image{renderTarget.width(), renderTarget.height(), std::vector<std::uint8_t>(stride * renderTarget.height())};
    glBindFramebuffer(GL_FRAMEBUFFER, _textures.FramebufferOf(renderTarget));
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    const auto row = [&](int y) { return image.pixels.begin() + y * stride; };
    for (int y = 0; y < image.height / 2; y++) {
        std::swap_ranges(row(y), row(y + 1), row(image.height - 1 - y));
    }
    return image;
}

} // namespace sod::engine
