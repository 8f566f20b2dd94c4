#pragma once

#include <string>
#include <vector>

#include "engine/draw/Material.h"

namespace engine {

// A shader with one choice of keywords, compiled for the GPU. Only the renderer uses it; the text
// before and after the shader's own, with the names it may use, is in ShaderProgram.cpp.
class ShaderProgram {
 public:
  // Throws std::runtime_error with the compiler's messages.
  ShaderProgram(const std::string& name, const std::string& source,
                const std::vector<std::string>& keywords);
  ~ShaderProgram();
  ShaderProgram(const ShaderProgram&) = delete;
  ShaderProgram& operator=(const ShaderProgram&) = delete;

  // Starts using it. Inputs that the material does not set are 0; textures it lacks are `white`.
  void Use(const Material& material, Texture& white, Vec4 toScreen);
  void SetClip(const Rect& rect, Vec2 softness);
  // Of the texture with what was drawn before; 0: the shader doesn't look at that.
  int BelowUnit() const { return m_BelowUnit; }

 private:
  struct Input {
    std::string name;
    int location;
    int textureUnit;  // 0 for numbers, as the picture itself has unit 0
    unsigned type;
  };
  unsigned m_Program = 0;
  int m_ToScreen = -1, m_ClipRect = -1, m_ClipSoftness = -1;
  int m_BelowUnit = 0;
  std::vector<Input> m_Inputs;
};

}  // namespace engine
