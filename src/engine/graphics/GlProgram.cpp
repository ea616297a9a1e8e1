#include "engine/graphics/GlProgram.h"

#include <GLES3/gl3.h>

#include "engine/graphics/GlTextures.h"

namespace sod::engine {
namespace {

constexpr const char* kVertexSource = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv;
uniform vec4 transform;
out vec4 vColor;
out vec2 vUv;
out vec2 vPosition;
void main() {
    vColor = color;
    vUv = uv;
    vPosition = position;
    gl_Position = vec4(position * transform.xy + transform.zw, 0.0, 1.0);
}
)";

constexpr const char* kFragmentHeader = R"(
#ifdef _IN_PLACE
#extension GL_EXT_shader_framebuffer_fetch : require
#endif
precision highp float;
precision highp sampler2D;
in vec4 vColor;
in vec2 vUv;
in vec2 vPosition;
#ifdef _IN_PLACE
inout vec4 fragColor;
#else
out vec4 fragColor;
#endif
)";

std::string FragmentSource(const Material& material) {
    std::string source = "#version 300 es\n";
    for (const std::string& keyword : material.KeywordNames()) {
        source += fmt::format("#define {} 1\n", keyword);
    }
    return source + kFragmentHeader + material.shader()->source;
}

void SetUniform(GLint location, GLenum type, const Float4& value) {
    switch (type) {
    case GL_FLOAT:
        glUniform1fv(location, 1, value.data());
        break;
    case GL_FLOAT_VEC2:
        glUniform2fv(location, 1, value.data());
        break;
    case GL_FLOAT_VEC3:
        glUniform3fv(location, 1, value.data());
        break;
    case GL_FLOAT_VEC4:
        glUniform4fv(location, 1, value.data());
        break;
    }
}

} // namespace

GlProgram::GlProgram(const Material& material) : _shader(material.shader()), _program(glCreateProgram()) {
    Attach(GL_VERTEX_SHADER, kVertexSource);
    Attach(GL_FRAGMENT_SHADER, FragmentSource(material));
    if (!_error.empty()) {
        return;
    }
    glLinkProgram(_program);
    GLint linked = GL_FALSE;
    glGetProgramiv(_program, GL_LINK_STATUS, &linked);
    if (linked == GL_FALSE) {
        std::array<char, 2048> log{};
        glGetProgramInfoLog(_program, log.size(), nullptr, log.data());
        _error = fmt::format("The shader {} does not link: {}", _shader->name, log.data());
        return;
    }
    FindUniforms();
}

GlProgram::~GlProgram() {
    glDeleteProgram(_program);
}

void GlProgram::Attach(unsigned stage, const std::string& source) {
    const GLuint shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint compiled = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled == GL_FALSE) {
        std::array<char, 2048> log{};
        glGetShaderInfoLog(shader, log.size(), nullptr, log.data());
        _error = fmt::format("The shader {} does not compile: {}", _shader->name, log.data());
    }
    glAttachShader(_program, shader);
    glDeleteShader(shader);
}

void GlProgram::FindUniforms() {
    _transformLocation = glGetUniformLocation(_program, "transform");
    GLint count = 0;
    glGetProgramiv(_program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint index = 0; index < count; index++) {
        std::array<char, 128> name{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(_program, index, name.size(), nullptr, &size, &type, name.data());
        const GLint location = glGetUniformLocation(_program, name.data());
        if (location != _transformLocation) {
            _uniforms.push_back({PropertyToId(name.data()), location, type});
        }
    }
}

void GlProgram::Use(const Material& material, const Float4& transform, GlTextures& textures, Texture& absent) const {
    glUseProgram(_program);
    glUniform4fv(_transformLocation, 1, transform.data());
    GLint unit = 0;
    for (const Uniform& uniform : _uniforms) {
        if (uniform.type == GL_SAMPLER_2D) {
            Texture* texture = material.FindTexture(uniform.id);
            glActiveTexture(GL_TEXTURE0 + unit);
            textures.Prepare(texture ? *texture : absent);
            glUniform1i(uniform.location, unit++);
        } else {
            const Float4* value = material.FindVector(uniform.id);
            SetUniform(uniform.location, uniform.type, value ? *value : Float4{});
        }
    }
}

} // namespace sod::engine
