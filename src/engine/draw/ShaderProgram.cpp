#include "engine/draw/ShaderProgram.h"

#include <fmt/format.h>
#include <GLES3/gl3.h>

#include <stdexcept>

#include "engine/draw/Texture.h"

namespace engine {
namespace {

constexpr const char* kVertexShader = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec2 effect;
layout(location = 3) in vec4 color;
uniform vec4 ToScreen;
out vec2 Position;
out vec2 Uv;
out vec2 Effect;
out vec4 Tint;
void main() {
  Position = position;
  Uv = uv;
  Effect = effect;
  Tint = color;
  gl_Position = vec4(position * ToScreen.xy + ToScreen.zw, 0.0, 1.0);
}
)";

constexpr const char* kBefore = R"(
precision highp float;
precision highp sampler2D;
uniform sampler2D Picture;
in vec2 Position;
in vec2 Uv;
in vec2 Effect;
in vec4 Tint;
out vec4 Result;
#line 1
)";

constexpr const char* kAfter = R"(
#ifdef SOFT_CLIP
uniform vec4 ClipRect;
uniform vec2 ClipSoftness;
#endif
void main() {
  Result = Shade();
#ifdef SOFT_CLIP
  vec2 inside = min(Position - ClipRect.xy, ClipRect.zw - Position) / ClipSoftness;
  inside = clamp(inside, 0.0, 1.0);
  Result *= inside.x * inside.y;
#endif
#ifdef MASK
  if (Result.a < 0.5) discard;
#endif
}
)";

unsigned Compile(unsigned type, const std::string& name, const std::string& source) {
  const unsigned shader = glCreateShader(type);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  int done = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
  if (done) return shader;
  char log[2000] = "";
  glGetShaderInfoLog(shader, sizeof log, nullptr, log);
  glDeleteShader(shader);
  throw std::runtime_error(fmt::format("shader {}: {}", name, log));
}

}  // namespace

ShaderProgram::ShaderProgram(const std::string& name, const std::string& source,
                             const std::vector<std::string>& keywords) {
  std::string text = "#version 300 es\n";
  for (const std::string& keyword : keywords) text += "#define " + keyword + "\n";
  const unsigned fragment = Compile(GL_FRAGMENT_SHADER, name, text + kBefore + source + kAfter);
  const unsigned vertex = Compile(GL_VERTEX_SHADER, name, kVertexShader);
  m_Program = glCreateProgram();
  glAttachShader(m_Program, vertex);
  glAttachShader(m_Program, fragment);
  glLinkProgram(m_Program);
  glDeleteShader(vertex);
  glDeleteShader(fragment);
  int done = 0;
  glGetProgramiv(m_Program, GL_LINK_STATUS, &done);
  if (!done) {
    char log[2000] = "";
    glGetProgramInfoLog(m_Program, sizeof log, nullptr, log);
    glDeleteProgram(m_Program);
    throw std::runtime_error(fmt::format("shader {}: {}", name, log));
  }

  glUseProgram(m_Program);
  int count = 0, textures = 0;
  glGetProgramiv(m_Program, GL_ACTIVE_UNIFORMS, &count);
  for (int i = 0; i < count; ++i) {
    char input[200];
    int size = 0;
    unsigned type = 0;
    glGetActiveUniform(m_Program, unsigned(i), sizeof input, nullptr, &size, &type, input);
    const std::string inputName = input;
    const int location = glGetUniformLocation(m_Program, input);
    if (inputName == "ToScreen") {
      m_ToScreen = location;
    } else if (inputName == "ClipRect") {
      m_ClipRect = location;
    } else if (inputName == "ClipSoftness") {
      m_ClipSoftness = location;
    } else if (inputName == "Below") {
      m_BelowUnit = ++textures;
      glUniform1i(location, m_BelowUnit);
    } else if (inputName != "Picture") {
      const int unit = type == GL_SAMPLER_2D ? ++textures : 0;
      if (unit) glUniform1i(location, unit);
      m_Inputs.push_back({inputName, location, unit, type});
    }
  }
}

ShaderProgram::~ShaderProgram() { glDeleteProgram(m_Program); }

void ShaderProgram::Use(const Material& material, Texture& white, Vec4 toScreen) {
  glUseProgram(m_Program);
  glUniform4f(m_ToScreen, toScreen.x, toScreen.y, toScreen.z, toScreen.w);
  for (const Input& input : m_Inputs) {
    if (input.textureUnit) {
      const std::shared_ptr<Texture> texture = material.GetTexture(input.name);
      (texture ? *texture : white).Bind(input.textureUnit);
    } else if (input.type == GL_FLOAT) {
      glUniform1f(input.location, material.GetFloat(input.name));
    } else {
      const Vec4 v = material.GetVector(input.name);
      if (input.type == GL_FLOAT_VEC2) glUniform2f(input.location, v.x, v.y);
      if (input.type == GL_FLOAT_VEC3) glUniform3f(input.location, v.x, v.y, v.z);
      if (input.type == GL_FLOAT_VEC4) glUniform4f(input.location, v.x, v.y, v.z, v.w);
    }
  }
}

void ShaderProgram::SetClip(const Rect& rect, Vec2 softness) {
  const Vec2 max = rect.Max();
  glUniform4f(m_ClipRect, rect.x, rect.y, max.x, max.y);
  glUniform2f(m_ClipSoftness, std::max(softness.x, 0.001f), std::max(softness.y, 0.001f));
}

}  // namespace engine
