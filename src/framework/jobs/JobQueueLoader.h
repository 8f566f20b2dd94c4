#pragma once

#include <deque>
#include <memory>

#include "engine/object/Ref.h"
#include "engine/object/Signal.h"
#include "engine/task/Task.h"

namespace velmora {

// Hears of a queue's progress, normally from 0 to 1: the loading bar.
class IJobProgressInfo {
 public:
  virtual ~IJobProgressInfo() = default;
  virtual void OnProgressChange(float progress) = 0;
};

class IJobQueueProgressInfo {
 public:
  virtual ~IJobQueueProgressInfo() = default;
  // Allowed while the queue runs; null takes the receiver away.
  virtual void SetProgressInfo(engine::Ref<IJobProgressInfo> jobProgressInfo) = 0;
};

class Job;

class IJobQueueLoader : public virtual IJobQueueProgressInfo {
 public:
  virtual engine::Task<> Execute() = 0;
  virtual void RegisterJob(std::shared_ptr<Job> job) = 0;
  virtual void ResetLoader() = 0;
};

// Measures a run: completed weight over total weight.
class JobProgress final : public engine::Object {
 public:
  void Begin(float totalWeight);
  void BeginJob(float weight);
  void ReportJob(float fraction);
  void EndJob();
  void SetReceiver(engine::Ref<IJobProgressInfo> receiver) { m_Receiver = std::move(receiver); }

 private:
  void Report(float progress);

  engine::Ref<IJobProgressInfo> m_Receiver;
  float m_CompletedProgress = 0;
  float m_OneProgressPart = 0;
  float m_CurrentJobProgressPart = 0;
};

// One step of start-up or of a scene change. Its weight is its share of the progress bar.
class Job : public engine::Object {
 public:
  explicit Job(float loadProgressWeight = 0) : m_LoadProgressWeight(loadProgressWeight) {}

  // Does the work, reports its start and end, and cleans up if it did not fail.
  engine::Task<> Execute();

  float LoadProgressWeight() const { return m_LoadProgressWeight; }
  void SetProgress(engine::Ref<JobProgress> progress) { m_Progress = std::move(progress); }

 protected:
  virtual engine::Task<> OnExecute() = 0;
  // Lets go of what the job holds.
  virtual void OnCleanup() {}
  // The job's own progress, 0 to 1. Outside a queue nobody hears it.
  void ReportProgress(float fraction);

 private:
  float m_LoadProgressWeight;
  engine::Ref<JobProgress> m_Progress;
};

// Runs jobs strictly one after another. A failing job ends the run with its error; the jobs behind
// it do not start.
class JobQueueLoader final : public engine::Object, public IJobQueueLoader {
 public:
  engine::Task<> Execute() override;
  void RegisterJob(std::shared_ptr<Job> job) override { m_LoadQueue.push_back(std::move(job)); }
  void ResetLoader() override;
  void SetProgressInfo(engine::Ref<IJobProgressInfo> jobProgressInfo) override {
    m_Progress->SetReceiver(std::move(jobProgressInfo));
  }

  // Of any queue, with the seconds of processor time since the job began: for measurements.
  static inline engine::Signal<const Job&, double> jobEnded;

 private:
  std::shared_ptr<JobProgress> m_Progress = engine::Make<JobProgress>();
  std::deque<std::shared_ptr<Job>> m_LoadQueue;
};

}  // namespace velmora
