#include "engine/net/LocalServer.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>
#include <stdexcept>
#include <vector>

#include "engine/log/LogFailure.h"
#include "engine/time/DateTime.h"

namespace engine {
namespace {

constexpr int kPatience = 2;  // seconds for a client that reads or writes nothing
constexpr size_t kLongestRequest = 64 << 10;

// The path of "GET /path HTTP/1.1"; empty when that isn't asked.
std::string ReadPath(int connection) {
  std::string request;
  char buffer[4096];
  while (request.find("\r\n\r\n") == request.npos) {
    const ssize_t size = ::recv(connection, buffer, sizeof(buffer), 0);
    if (size <= 0 || request.size() > kLongestRequest) return "";
    request.append(buffer, size);
  }
  if (!request.starts_with("GET ")) return "";
  return request.substr(4, request.find_first_of(" \r", 4) - 4);
}

std::string ToText(LocalServer::Answer answer) {
  answer.headers.emplace("Date",
                         DateTime::DeviceUtcNow().ToText("ddd, dd MMM yyyy HH:mm:ss 'GMT'"));
  answer.headers["Content-Length"] = std::to_string(answer.body.size());
  answer.headers["Connection"] = "close";
  std::string text = fmt::format("HTTP/1.1 {} Answer\r\n", answer.status);
  for (const auto& [name, value] : answer.headers) text += name + ": " + value + "\r\n";
  return text + "\r\n" + answer.body;
}

}  // namespace

LocalServer::LocalServer(Handler handler) : m_Handler(std::move(handler)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof(address);
  m_Socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (m_Socket < 0 || ::bind(m_Socket, reinterpret_cast<sockaddr*>(&address), size) != 0 ||
      ::listen(m_Socket, 16) != 0 ||
      ::getsockname(m_Socket, reinterpret_cast<sockaddr*>(&address), &size) != 0 ||
      ::pipe(m_StopPipe) != 0) {
    throw std::runtime_error(fmt::format("Can't start a local server: {}", std::strerror(errno)));
  }
  m_Port = ntohs(address.sin_port);
  m_Thread = std::thread([this] { Run(); });
}

LocalServer::~LocalServer() {
  ::close(m_StopPipe[1]);
  m_Thread.join();
  ::close(m_StopPipe[0]);
  ::close(m_Socket);
}

std::string LocalServer::Url(std::string_view path) const {
  return fmt::format("http://127.0.0.1:{}{}", m_Port, path);
}

void LocalServer::Run() {
  // Behind these two come the connections that get no answer.
  std::vector<pollfd> events = {{m_StopPipe[0], POLLIN, 0}, {m_Socket, POLLIN, 0}};
  while (true) {
    ::poll(events.data(), events.size(), -1);
    if (events[0].revents) break;
    for (size_t i = events.size() - 1; i > 1; --i) {
      if (!events[i].revents) continue;  // the client still waits
      ::close(events[i].fd);
      events.erase(events.begin() + static_cast<ptrdiff_t>(i));
    }
    if (!events[1].revents) continue;
    const int connection = ::accept4(m_Socket, nullptr, nullptr, SOCK_CLOEXEC);
    if (connection < 0) continue;
    const timeval patience{kPatience, 0};
    ::setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof(patience));
    ::setsockopt(connection, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof(patience));
    if (Serve(connection)) {
      ::close(connection);
    } else {
      events.push_back({connection, POLLRDHUP, 0});
    }
  }
  for (size_t i = 2; i < events.size(); ++i) ::close(events[i].fd);
}

bool LocalServer::Serve(int connection) {
  const std::string path = ReadPath(connection);
  Answer answer{.status = 400};
  if (!path.empty()) {
    answer.status = 500;
    LogFailure([&] { answer = m_Handler(path); }, "There is no answer to {}", path);
  }
  if (answer.status <= 0) return answer.status < 0;
  const std::string text = ToText(std::move(answer));
  for (size_t sent = 0; sent < text.size();) {
    const ssize_t size = ::send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
    if (size <= 0) break;
    sent += size;
  }
  return true;
}

}  // namespace engine
