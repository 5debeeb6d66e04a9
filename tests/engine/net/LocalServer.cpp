/*
 * Answers HTTP requests on a thread of its own, one connection after another. Each request is read
 * whole, recorded under the lock and given to the answer function, whose text goes back before the
 * connection is closed. Connections without an answer stay open until the destructor.
 */
#include "engine/net/LocalServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace engine {

LocalServer::LocalServer(Answer answer) : answer(std::move(answer)), listener(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), length);
    listen(listener, 16);
    // Port 0 in bind lets the system choose a free port, which is read back here.
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
    port = ntohs(address.sin_port);
    thread = std::thread([this] { Run(); });
}

LocalServer::~LocalServer() {
    // Wakes the thread from accept, which then fails and ends Run. Only after the join is it right
    // to close the sockets it used.
    shutdown(listener, SHUT_RDWR);
    thread.join();
    close(listener);
    for (int connection : left) close(connection);
}

std::string LocalServer::Address(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(port) + path;
}

std::vector<std::string> LocalServer::Requests() const {
    std::lock_guard lock(mutex);
    return requests;
}

std::string LocalServer::ReadRequest(int connection) {
    std::string text;
    char buffer[4096];
    for (;;) {
        size_t headEnd = text.find("\r\n\r\n");
        if (headEnd != std::string::npos) {
            size_t length = text.find("Content-Length: ");
            // A missing header gives npos, which is not below headEnd, so the body counts as
            // empty.
            size_t body = length < headEnd ? std::stoul(text.substr(length + 16)) : 0;
            if (text.size() >= headEnd + 4 + body) return text;
        }
        ssize_t count = read(connection, buffer, sizeof buffer);
        if (count <= 0) return text;
        text.append(buffer, count);
    }
}

void LocalServer::Run() {
    for (;;) {
        int connection = accept(listener, nullptr, nullptr);
        if (connection < 0) return;
        std::string request = ReadRequest(connection);
        {
            // Recorded before answering, so a client that has its reply finds its request in
            // Requests().
            std::lock_guard lock(mutex);
            requests.push_back(request);
        }
        std::string reply = answer(request);
        if (reply.empty()) {
            left.push_back(connection);
            continue;
        }
        send(connection, reply.data(), reply.size(), MSG_NOSIGNAL);
        close(connection);
    }
}

} // namespace engine
