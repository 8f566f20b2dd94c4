#include "engine/math/Math.h"

#include <array>
#include <charconv>
#include <utility>

namespace engine {

std::optional<Color> Color::Parse(std::string_view text) {
  static constexpr std::pair<std::string_view, uint32_t> kNames[] = {
      {"black", 0x000000},  {"white", 0xFFFFFF},  {"red", 0xFF0000},
      {"green", 0x008000},  {"blue", 0x0000FF},   {"yellow", 0xFFFF00},
      {"orange", 0xFF8000}, {"purple", 0xA020F0}, {"grey", 0x808080},
  };
  for (const auto& [name, rgb] : kNames) {
    if (text == name) return Hex(rgb);
  }
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
  uint32_t value = 0;
  const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return text.size() == 7 ? Hex(value) : Hex(value >> 8, float(value & 255) / 255);
}

Quat Quat::FromAxis(Vec3 axis, float degrees) {
  const float half = Radians(degrees) / 2;
  const Vec3 v = Normalized(axis) * std::sin(half);
  return {v.x, v.y, v.z, std::cos(half)};
}

Quat Quat::FromZ(float degrees) {
  const float half = Radians(degrees) / 2;
  return {0, 0, std::sin(half), std::cos(half)};
}

Quat Quat::FromEuler(Vec3 degrees) {
  return FromAxis({0, 1, 0}, degrees.y) * FromAxis({1, 0, 0}, degrees.x) * FromZ(degrees.z);
}

Vec3 Quat::ToEuler() const {
  const float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
  Vec3 angles;
  angles.x = std::asin(sinX);
  if (std::abs(sinX) > 0.99999f) {
    // Looking straight up or down, y and z turn about one axis: give it all to y.
    angles.y = std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
  } else {
    angles.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
    angles.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
  }
  const auto positive = [](float radians) {
    const float degrees = Degrees(radians);
    return degrees < 0 ? degrees + 360 : degrees;
  };
  return {positive(angles.x), positive(angles.y), positive(angles.z)};
}

Quat operator*(const Quat& a, const Quat& b) {
  return {
      a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
      a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vec3 operator*(const Quat& rotation, Vec3 v) {
  const Vec3 axis = {rotation.x, rotation.y, rotation.z};
  const Vec3 t = Cross(axis, v) * 2;
  return v + t * rotation.w + Cross(axis, t);
}

Matrix4 Matrix4::FromParts(Vec3 position, const Quat& rotation, Vec3 scale) {
  const Vec3 x = rotation * Vec3(scale.x, 0, 0);
  const Vec3 y = rotation * Vec3(0, scale.y, 0);
  const Vec3 z = rotation * Vec3(0, 0, scale.z);
  return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z,
           1}};
}

Matrix4 Matrix4::Translation(Vec3 offset) { return FromParts(offset, {}, {1, 1, 1}); }

Matrix4 Matrix4::Scaling(Vec3 scale) { return FromParts({}, {}, scale); }

Matrix4 Matrix4::Orthographic(const Rect& view, float near, float far) {
  const Vec3 scale = {2 / view.width, 2 / view.height, -2 / (far - near)};
  const Vec2 center = view.Center();
  return FromParts({-center.x * scale.x, -center.y * scale.y, -(far + near) / (far - near)}, {},
                   scale);
}

Matrix4 Matrix4::Inverse() const {
  // Gauss-Jordan with the largest pivot of each column.
  std::array<std::array<double, 8>, 4> rows{};
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) rows[row][column] = m[column * 4 + row];
    rows[row][4 + row] = 1;
  }
  for (int column = 0; column < 4; ++column) {
    int pivot = column;
    for (int row = column + 1; row < 4; ++row) {
      if (std::abs(rows[row][column]) > std::abs(rows[pivot][column])) pivot = row;
    }
    if (rows[pivot][column] == 0) return {};
    std::swap(rows[pivot], rows[column]);
    const double divisor = rows[column][column];
    for (double& value : rows[column]) value /= divisor;
    for (int row = 0; row < 4; ++row) {
      if (row == column) continue;
      const double factor = rows[row][column];
      for (int i = 0; i < 8; ++i) rows[row][i] -= factor * rows[column][i];
    }
  }
  Matrix4 result;
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) {
      result.m[column * 4 + row] = float(rows[row][4 + column]);
    }
  }
  return result;
}

Vec3 Matrix4::Point(Vec3 p) const { return Direction(p) + Vec3(m[12], m[13], m[14]); }

Vec3 Matrix4::Direction(Vec3 v) const {
  return {m[0] * v.x + m[4] * v.y + m[8] * v.z, m[1] * v.x + m[5] * v.y + m[9] * v.z,
          m[2] * v.x + m[6] * v.y + m[10] * v.z};
}

Matrix4 operator*(const Matrix4& a, const Matrix4& b) {
  Matrix4 result;
  for (int column = 0; column < 4; ++column) {
    for (int row = 0; row < 4; ++row) {
      float sum = 0;
      for (int i = 0; i < 4; ++i) sum += a.m[i * 4 + row] * b.m[column * 4 + i];
      result.m[column * 4 + row] = sum;
    }
  }
  return result;
}

}  // namespace engine
