/*
 * Runs queued jobs in order and turns their weights into one overall progress value. The loader
 * opens and closes each job's share in JobProgress, while the job reports fractions that are
 * scaled into that share.
 */
#include "framework/jobs/JobQueueLoader.h"

#include <algorithm>
#include <ctime>

namespace velmora {

void JobProgress::Begin(float totalWeight) {
  m_CompletedProgress = 0;
  m_CurrentJobProgressPart = 0;
  // Jobs without any weight move no bar.
  m_OneProgressPart = totalWeight > 0 ? 1 / totalWeight : 0;
}

// With weights 1 and 3 the shares are 0.25 and 0.75, so the second job at one half reports 0.25 +
// 0.5 * 0.75 = 0.625.
void JobProgress::BeginJob(float weight) { m_CurrentJobProgressPart = m_OneProgressPart * weight; }

void JobProgress::ReportJob(float fraction) {
  Report(m_CompletedProgress + std::clamp(fraction, 0.f, 1.f) * m_CurrentJobProgressPart);
}

void JobProgress::EndJob() {
  m_CompletedProgress += m_CurrentJobProgressPart;
  Report(m_CompletedProgress);
}

void JobProgress::Report(float progress) {
  if (m_Receiver) m_Receiver->OnProgressChange(progress);
}

engine::Task<> Job::Execute() {
  ReportProgress(0);
  co_await OnExecute();
  ReportProgress(1);
  OnCleanup();
}

void Job::ReportProgress(float fraction) {
  if (m_Progress) m_Progress->ReportJob(fraction);
}

engine::Task<> JobQueueLoader::Execute() {
  // Jobs that are registered during the run are not part of it.
  const size_t count = m_LoadQueue.size();
  float totalWeight = 0;
  for (const auto& job : m_LoadQueue) totalWeight += job->LoadProgressWeight();
  m_Progress->Begin(totalWeight);
  // The queue is checked too, because ResetLoader may empty it while a job is awaited.
  for (size_t i = 0; i < count && !m_LoadQueue.empty(); ++i) {
    // Taken out of the queue before it runs, the job stays alive here even if the queue is cleared
    // meanwhile.
    const std::shared_ptr<Job> job = std::move(m_LoadQueue.front());
    m_LoadQueue.pop_front();
    job->SetProgress(m_Progress);
    m_Progress->BeginJob(job->LoadProgressWeight());
    const std::clock_t begin = std::clock();
    co_await job->Execute();
    jobEnded.Emit(*job, double(std::clock() - begin) / CLOCKS_PER_SEC);
    m_Progress->EndJob();
  }
  ResetLoader();
}

void JobQueueLoader::ResetLoader() {
  m_LoadQueue.clear();
  m_Progress->SetReceiver(nullptr);
}

}  // namespace velmora
