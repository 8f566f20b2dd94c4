#pragma once

#include <string>
#include <vector>

#include "engine/log/Log.h"

// Takes the warnings and errors of its scope: a test fails over those that nobody captured.
//
//   LogCapture log;
//   LoadShop("damaged.json");
//   EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("damaged.json")));
class LogCapture {
 public:
  LogCapture()
      : m_Before(engine::SetLogListener([this](engine::LogLevel level, std::string_view text) {
          if (level != engine::LogLevel::Info) m_Lines.emplace_back(text);
        })) {}
  ~LogCapture() { engine::SetLogListener(m_Before); }
  LogCapture(const LogCapture&) = delete;

  const std::vector<std::string>& Lines() const { return m_Lines; }

 private:
  std::vector<std::string> m_Lines;
  engine::LogListener m_Before;
};
