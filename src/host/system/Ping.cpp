#include "host/system/Ping.h"

#include "base/Error.h"
#include "base/text/Format.h"

#include <arpa/inet.h>
#include <cerrno>
#include <cstring>
#include <netinet/ip_icmp.h>
#include <sys/socket.h>
#include <unistd.h>

namespace zolt::host {

Ping::Ping(const std::string& ip)
    : m_socket(socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, IPPROTO_ICMP)), m_sent(Clock::now())
{
    if (m_socket < 0) throw Error(Format("no ping: {0}", std::strerror(errno)));
    sockaddr_in host{};
    host.sin_family = AF_INET;
    icmphdr question{}; // the system adds the checksum, and passes on only the replies to this request
    question.type = ICMP_ECHO;
    // When nothing can be sent, no reply ever arrives.
    if (inet_pton(AF_INET, ip.c_str(), &host.sin_addr) == 1)
        sendto(m_socket, &question, sizeof question, 0, reinterpret_cast<sockaddr*>(&host), sizeof host);
}

Ping::~Ping() { close(m_socket); }

bool Ping::IsDone()
{
    icmphdr answer{};
    const bool isNew = m_milliseconds < 0 && recv(m_socket, &answer, sizeof answer, 0) == sizeof answer;
    if (isNew && answer.type == ICMP_ECHOREPLY)
        m_milliseconds = static_cast<int>(
            std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - m_sent).count());
    return m_milliseconds >= 0;
}

} // namespace zolt::host
