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
#include "engine/task/Waits.h"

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
    : m_Content{.width = bitmap.width, .height = bitmap.height, .wrap = wrap},
      m_IsOpaque(AreOpaque(bitmap.pixels)) {
  m_Content.bitmap = std::move(bitmap);
}

Texture::Texture(std::filesystem::path file, int width, int height, int levels, int channels)
    : m_Content{.width = width,
                .height = height,
                .levels = levels,
                .channels = channels,
                .file = std::move(file)} {}

Texture::Texture(int width, int height) : m_Content{.width = width, .height = height} {}

Texture::~Texture() {
  // With its window gone, the handles may already stand for something else.
  if (m_Window != Window::CurrentNumber()) return;
  glDeleteTextures(1, &m_Handle);
  glDeleteFramebuffers(1, &m_Framebuffer);
  glDeleteRenderbuffers(1, &m_Stencil);
}

bool Texture::IsUploaded() const { return m_Handle && m_Window == Window::CurrentNumber(); }

// From any thread that can use the GPU.
Texture::Copy Texture::MakeCopy(const Content& content) {
  const auto& [width, height, levels, channels, wrap, bitmap, file] = content;
  const auto widthOf = [&](int level) { return std::max(1, width >> level); };
  const auto heightOf = [&](int level) { return std::max(1, height >> level); };
  Copy copy;
  std::optional<MappedPixels> fromFile;
  const uint8_t* pixels = bitmap.pixels.empty() ? nullptr : bitmap.pixels.data();
  if (!file.empty()) {
    size_t size = 0;
    for (int level = 0; level < levels; ++level) {
      size += size_t(widthOf(level)) * heightOf(level) * channels;
    }
    pixels = fromFile.emplace(file, size).Get();
    copy.isOpaque = pixels && channels == 4 && AreOpaque({pixels, size_t(width) * height * 4});
  }

  glGenTextures(1, &copy.handle);
  glBindTexture(GL_TEXTURE_2D, copy.handle);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  const bool gray = channels == 1;
  for (int level = 0; level < levels; ++level) {
    glTexImage2D(GL_TEXTURE_2D, level, gray ? GL_R8 : GL_RGBA8, widthOf(level), heightOf(level), 0,
                 gray ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    if (pixels) pixels += size_t(widthOf(level)) * heightOf(level) * channels;
  }
  const int edge = wrap == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, levels - 1);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                  levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  return copy;
}

void Texture::Take(const Copy& copy) {
  m_Handle = copy.handle;
  m_Framebuffer = m_Stencil = 0;
  m_Window = Window::CurrentNumber();
  if (!m_Content.file.empty()) m_IsOpaque = copy.isOpaque;
}

void Texture::Upload() {
  if (!IsUploaded()) Take(MakeCopy(m_Content));
}

Task<bool> Texture::UploadInBackground() {
  if (IsUploaded()) co_return false;
  Copy copy;
  try {
    copy = co_await RunOnPool([content = m_Content, window = &Window::Current()] {
      Copy made;
      window->RunBesideDrawing([&] {
        made = MakeCopy(content);
        glFinish();  // or the other thread may draw it unfinished
      });
      return made;
    });
  } catch (const std::runtime_error& error) {
    LogWarning("{}: {}", m_Content.file.string(), error.what());
    co_return false;  // it comes when it is drawn
  }
  if (IsUploaded()) {  // somebody drew it meanwhile
    glDeleteTextures(1, &copy.handle);
  } else {
    Take(copy);
  }
  co_return true;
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
    // Some drivers have a stencil only together with depth.
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, Width(), Height());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER,
                              m_Stencil);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, m_Framebuffer);
}

}  // namespace engine
