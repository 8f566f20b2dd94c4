#include "engine/draw/Texture.h"

#include <fcntl.h>
#include <GLES3/gl3.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <optional>
#include <span>

#include "engine/draw/Window.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

// The pixels of a file as they lie in the system's memory: reading them would copy them twice.
class MappedPixels {
 public:
  MappedPixels(const std::filesystem::path& file, size_t size) : m_Size(size) {
    const int handle = ::open(file.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat info = {};
    if (handle >= 0 && ::fstat(handle, &info) == 0 && size_t(info.st_size) >= size) {
      m_Pixels = ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE | MAP_POPULATE, handle, 0);
    }
    if (handle >= 0) ::close(handle);
    if (m_Pixels != MAP_FAILED) return;
    LogWarning("{}: {} bytes of pixels expected, {} found", file.string(), size, info.st_size);
  }
  ~MappedPixels() {
    if (m_Pixels != MAP_FAILED) ::munmap(m_Pixels, m_Size);
  }
  MappedPixels(const MappedPixels&) = delete;

  const uint8_t* Get() const {
    return m_Pixels == MAP_FAILED ? nullptr : static_cast<const uint8_t*>(m_Pixels);
  }

 private:
  void* m_Pixels = MAP_FAILED;
  size_t m_Size;
};

bool AreOpaque(std::span<const uint8_t> pixels) {
  for (size_t i = 3; i < pixels.size(); i += 4) {
    if (pixels[i] != 255) return false;
  }
  return true;
}

}  // namespace

Texture::Texture(Bitmap bitmap, Wrap wrap)
    : m_Width(bitmap.width),
      m_Height(bitmap.height),
      m_Wrap(wrap),
      m_Bitmap(std::move(bitmap)),
      m_IsOpaque(AreOpaque(m_Bitmap.pixels)) {}

Texture::Texture(std::filesystem::path file, int width, int height, int levels, int channels)
    : m_Width(width),
      m_Height(height),
      m_Levels(levels),
      m_Channels(channels),
      m_File(std::move(file)) {}

Texture::Texture(int width, int height) : m_Width(width), m_Height(height) {}

Texture::~Texture() {
  // With its window gone, the handles may already stand for something else.
  if (m_Window != Window::CurrentNumber()) return;
  glDeleteTextures(1, &m_Handle);
  glDeleteFramebuffers(1, &m_Framebuffer);
  glDeleteRenderbuffers(1, &m_Stencil);
}

bool Texture::Upload() {
  if (m_Handle && m_Window == Window::CurrentNumber()) return false;
  m_Window = Window::CurrentNumber();
  m_Framebuffer = m_Stencil = 0;
  glGenTextures(1, &m_Handle);
  glBindTexture(GL_TEXTURE_2D, m_Handle);

  std::optional<MappedPixels> fromFile;
  const uint8_t* pixels = m_Bitmap.pixels.empty() ? nullptr : m_Bitmap.pixels.data();
  if (!m_File.empty()) {
    size_t size = 0;
    for (int level = 0; level < m_Levels; ++level) {
      size += size_t(std::max(1, m_Width >> level)) * std::max(1, m_Height >> level) * m_Channels;
    }
    pixels = fromFile.emplace(m_File, size).Get();
    m_IsOpaque = pixels && m_Channels == 4 && AreOpaque({pixels, size_t(m_Width) * m_Height * 4});
  }

  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  const bool gray = m_Channels == 1;
  for (int level = 0; level < m_Levels; ++level) {
    const int width = std::max(1, m_Width >> level), height = std::max(1, m_Height >> level);
    glTexImage2D(GL_TEXTURE_2D, level, gray ? GL_R8 : GL_RGBA8, width, height, 0,
                 gray ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    if (pixels) pixels += size_t(width) * height * m_Channels;
  }
  const int wrap = m_Wrap == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, m_Levels - 1);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                  m_Levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  return true;
}

void Texture::Bind(int unit) {
  glActiveTexture(GL_TEXTURE0 + unsigned(unit));
  Upload();
  glBindTexture(GL_TEXTURE_2D, m_Handle);
}

void Texture::BindAsTarget() {
  Upload();
  if (!m_Framebuffer) {
    glGenFramebuffers(1, &m_Framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_Framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_Handle, 0);
    glGenRenderbuffers(1, &m_Stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, m_Stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, m_Width, m_Height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, m_Stencil);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, m_Framebuffer);
}

}  // namespace engine
