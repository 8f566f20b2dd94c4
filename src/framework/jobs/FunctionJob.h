#pragma once

#include <functional>

#include "framework/jobs/JobQueueLoader.h"

namespace velmora {

// A job whose work is a function. It is not a coroutine itself, but may return the task of one.
class FunctionJob final : public Job {
 public:
  using Progress = std::function<void(float)>;
  using Function = std::function<engine::Task<>(Progress progress)>;
  FunctionJob(Function function, float weight) : Job(weight), m_Function(std::move(function)) {}

 private:
  engine::Task<> OnExecute() override {
    return m_Function([self = engine::Ref(*this)](float fraction) {
      if (self) self->ReportProgress(fraction);
    });
  }
  void OnCleanup() override { m_Function = nullptr; }

  Function m_Function;
};

inline std::shared_ptr<Job> MakeJob(std::function<void()> function, float weight = 0) {
  return engine::Make<FunctionJob>(
      [function = std::move(function)](const FunctionJob::Progress&) -> engine::Task<> {
        function();
        return {};
      },
      weight);
}

}  // namespace velmora
