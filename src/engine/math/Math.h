#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <optional>
#include <string_view>

// Small value types of drawing and layout. The y axis points up, angles are in degrees and grow
// anti-clockwise. Fields.h can store each of them: DescribeTo names their members.

namespace engine {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float Radians(float degrees) { return degrees * (kPi / 180); }
constexpr float Degrees(float radians) { return radians * (180 / kPi); }

struct Vec2 {
  float x = 0, y = 0;

  constexpr bool operator==(const Vec2&) const = default;
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2& operator+=(Vec2 b) { return *this = {x + b.x, y + b.y}; }
  constexpr Vec2& operator-=(Vec2 b) { return *this = {x - b.x, y - b.y}; }
  constexpr Vec2& operator*=(float b) { return *this = {x * b, y * b}; }
  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
  friend constexpr Vec2 operator/(Vec2 a, Vec2 b) { return {a.x / b.x, a.y / b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float b) { return {a.x * b, a.y * b}; }
  friend constexpr Vec2 operator/(Vec2 a, float b) { return {a.x / b, a.y / b}; }

  void DescribeTo(auto& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
  }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  constexpr Vec2 XY() const { return {x, y}; }

  constexpr bool operator==(const Vec3&) const = default;
  constexpr Vec3 operator-() const { return {-x, -y, -z}; }
  constexpr Vec3& operator+=(Vec3 b) { return *this = {x + b.x, y + b.y, z + b.z}; }
  constexpr Vec3& operator-=(Vec3 b) { return *this = {x - b.x, y - b.y, z - b.z}; }
  constexpr Vec3& operator*=(float b) { return *this = {x * b, y * b, z * b}; }
  friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend constexpr Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
  friend constexpr Vec3 operator*(Vec3 a, float b) { return {a.x * b, a.y * b, a.z * b}; }
  friend constexpr Vec3 operator/(Vec3 a, float b) { return {a.x / b, a.y / b, a.z / b}; }

  void DescribeTo(auto& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
    fields.Add("z", z);
  }
};

struct Vec4 {
  float x = 0, y = 0, z = 0, w = 0;

  constexpr bool operator==(const Vec4&) const = default;

  void DescribeTo(auto& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
    fields.Add("z", z);
    fields.Add("w", w);
  }
};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vec3 Cross(Vec3 a, Vec3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Length(Vec2 v) { return std::sqrt(Dot(v, v)); }
inline float Length(Vec3 v) { return std::sqrt(Dot(v, v)); }
// The vector of length 1; zero stays zero.
inline Vec2 Normalized(Vec2 v) { return Length(v) > 0 ? v / Length(v) : Vec2(); }
inline Vec3 Normalized(Vec3 v) { return Length(v) > 0 ? v / Length(v) : Vec3(); }

// Straight colour, 0 to 1; only the renderer multiplies it by its alpha.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  // Color::Hex(0xFFCF4D), as colours stand in a stylesheet.
  static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
    return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255,
            alpha};
  }
  // "#FFCF4D", "#FFCF4D80" or a common name such as "white"; nothing when it is neither.
  static std::optional<Color> Parse(std::string_view text);

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  constexpr bool operator==(const Color&) const = default;
  friend constexpr Color operator*(Color a, Color b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
  }

  void DescribeTo(auto& fields) {
    fields.Add("r", r);
    fields.Add("g", g);
    fields.Add("b", b);
    fields.Add("a", a);
  }
};

constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
constexpr Vec4 Lerp(Vec4 a, Vec4 b, float t) {
  return {Lerp(a.x, b.x, t), Lerp(a.y, b.y, t), Lerp(a.z, b.z, t), Lerp(a.w, b.w, t)};
}
constexpr Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}
constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

// x and y are the lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  static constexpr Rect FromCorners(Vec2 min, Vec2 max) {
    return {min.x, min.y, max.x - min.x, max.y - min.y};
  }
  constexpr Vec2 Min() const { return {x, y}; }
  constexpr Vec2 Max() const { return {x + width, y + height}; }
  constexpr Vec2 Size() const { return {width, height}; }
  constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  // (0, 0) is the lower left corner, (1, 1) the upper right one.
  constexpr Vec2 At(Vec2 fraction) const { return Min() + Size() * fraction; }
  constexpr bool IsEmpty() const { return !(width > 0 && height > 0); }
  constexpr bool Contains(Vec2 p) const {
    return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height;
  }
  constexpr Rect Grown(float by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
  constexpr bool operator==(const Rect&) const = default;

  void DescribeTo(auto& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
    fields.Add("width", width);
    fields.Add("height", height);
  }
};

// What both cover; empty (size 0) when they do not meet.
constexpr Rect Intersection(const Rect& a, const Rect& b) {
  const Vec2 min = {std::max(a.x, b.x), std::max(a.y, b.y)};
  const Vec2 max = {std::min(a.x + a.width, b.x + b.width),
                    std::min(a.y + a.height, b.y + b.height)};
  return Rect::FromCorners(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
}

// A rotation.
struct Quat {
  float x = 0, y = 0, z = 0, w = 1;

  static Quat FromAxis(Vec3 axis, float degrees);
  static Quat FromZ(float degrees);
  // Turns about z first, then x, then y.
  static Quat FromEuler(Vec3 degrees);
  Vec3 ToEuler() const;  // each from 0 to 360

  constexpr Quat Inverse() const { return {-x, -y, -z, w}; }
  constexpr bool operator==(const Quat&) const = default;
  friend Quat operator*(const Quat& a, const Quat& b);
  friend Vec3 operator*(const Quat& rotation, Vec3 v);

  void DescribeTo(auto& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
    fields.Add("z", z);
    fields.Add("w", w);
  }
};

// Column after column, as the GPU wants it: m[12], m[13], m[14] are the translation.
struct Matrix4 {
  float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

  // Scales first, then rotates, then moves.
  static Matrix4 FromParts(Vec3 position, const Quat& rotation, Vec3 scale);
  static Matrix4 Translation(Vec3 offset);
  static Matrix4 Scaling(Vec3 scale);
  // What `view` shows fills the screen.
  static Matrix4 Orthographic(const Rect& view, float near = -1000, float far = 1000);

  Matrix4 Inverse() const;  // the unit matrix if there is none
  Vec3 Point(Vec3 p) const;
  Vec3 Direction(Vec3 v) const;  // without the translation

  bool operator==(const Matrix4&) const = default;
  friend Matrix4 operator*(const Matrix4& a, const Matrix4& b);
};

}  // namespace engine
