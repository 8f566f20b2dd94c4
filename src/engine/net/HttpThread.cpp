#include "engine/net/HttpThread.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/task/Waits.h"

namespace engine {
namespace {

size_t TakeBody(char* data, size_t, size_t size, void* user) {
  auto& transfer = *static_cast<HttpTransfer*>(user);
  std::string& body = transfer.response.body;
  if (size > transfer.request.bodyLimit - body.size()) {
    transfer.response.error = "The answer is too long";
    return CURL_WRITEFUNC_ERROR;
  }
  body.append(data, size);
  return size;
}

size_t TakeHeader(char* data, size_t, size_t size, void* user) {
  HttpHeaders& headers = static_cast<HttpTransfer*>(user)->response.headers;
  const std::string_view line(data, size);
  const size_t colon = line.find(':');
  if (line.starts_with("HTTP/")) {
    headers.clear();  // those before were a redirection's
  } else if (colon != line.npos) {
    const size_t begin = std::min(line.find_first_not_of(" \t", colon + 1), line.size());
    const size_t end = line.find_last_not_of(" \t\r\n") + 1;
    std::string& value = headers[std::string(line.substr(0, colon))];
    if (!value.empty()) value += ", ";
    value += line.substr(begin, std::max(begin, end) - begin);
  }
  return size;
}

void SetUp(CURL* handle, HttpTransfer& transfer) {
  curl_easy_setopt(handle, CURLOPT_URL, transfer.request.url.c_str());
  // The player's proxy can't reach what this machine answers itself.
  if (transfer.request.url.starts_with("http://127.0.0.1:")) {
    curl_easy_setopt(handle, CURLOPT_PROXY, "");
  }
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 10L);
  curl_easy_setopt(handle, CURLOPT_USERAGENT, "VelmoraSlots");
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  // Else the end of a transfer waits for a name server that doesn't answer.
  curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
  curl_easy_setopt(handle, CURLOPT_TIMEOUT, static_cast<long>(transfer.request.timeoutSeconds));
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, 30L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, 30L);
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &TakeBody);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, &TakeHeader);
  curl_easy_setopt(handle, CURLOPT_HEADERDATA, &transfer);
}

void Judge(CURL* handle, CURLcode result, HttpResponse& response) {
  long status = 0;
  curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
  response.status = static_cast<int>(status);
  if (result != CURLE_OK) {
    response.outcome = HttpResponse::Outcome::ConnectionError;
    if (response.error.empty()) response.error = curl_easy_strerror(result);
  } else if (status >= 400) {
    response.outcome = HttpResponse::Outcome::HttpError;
    response.error = fmt::format("HTTP status {}", status);
  } else {
    response.outcome = HttpResponse::Outcome::Success;
  }
}

}  // namespace

HttpThread::HttpThread() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  m_Multi = curl_multi_init();
  m_Thread = std::thread([this] { Run(); });
}

HttpThread::~HttpThread() {
  m_IsStopping = true;
  curl_multi_wakeup(m_Multi);
  m_Thread.join();
  while (!m_Running.empty()) End(m_Running.back());
  curl_multi_cleanup(m_Multi);
}

void HttpThread::Start(std::shared_ptr<HttpTransfer> transfer) {
  ++m_Unfinished;
  {
    std::lock_guard lock(m_Mutex);
    m_Started.push_back(std::move(transfer));
  }
  curl_multi_wakeup(m_Multi);
}

void HttpThread::Cancel(HttpTransfer& transfer) {
  transfer.isCancelled = true;
  curl_multi_wakeup(m_Multi);
}

void HttpThread::Finish() {
  while (const int unfinished = m_Unfinished) m_Unfinished.wait(unfinished);
}

void HttpThread::Run() {
  while (!m_IsStopping) {
    std::vector<std::shared_ptr<HttpTransfer>> started;
    {
      std::lock_guard lock(m_Mutex);
      started.swap(m_Started);
    }
    for (auto& transfer : started) Begin(std::move(transfer));
    for (size_t i = m_Running.size(); i-- > 0;) {
      if (m_Running[i].transfer->isCancelled) End(m_Running[i]);
    }

    int count = 0;
    curl_multi_perform(m_Multi, &count);
    while (const CURLMsg* message = curl_multi_info_read(m_Multi, &count)) {
      const auto running = std::ranges::find(m_Running, message->easy_handle, &Running::handle);
      Judge(running->handle, message->data.result, running->transfer->response);
      End(*running);
    }
    curl_multi_poll(m_Multi, nullptr, 0, 60'000, nullptr);  // until something happens
  }
}

void HttpThread::Begin(std::shared_ptr<HttpTransfer> transfer) {
  CURL* handle = curl_easy_init();
  SetUp(handle, *transfer);
  curl_multi_add_handle(m_Multi, handle);
  m_Running.push_back({std::move(transfer), handle});
}

void HttpThread::End(const Running& running) {
  curl_multi_remove_handle(m_Multi, running.handle);
  curl_easy_cleanup(running.handle);
  PostToMain([transfer = running.transfer] { transfer->isDone = true; });
  m_Running.erase(m_Running.begin() + (&running - m_Running.data()));
  --m_Unfinished;
  m_Unfinished.notify_all();
}

}  // namespace engine
