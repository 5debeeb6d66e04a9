/*
 * Whole files are read and written through POSIX calls, with `OpenFile` closing the handle on
 * every way out. `WriteFile` fills a temporary neighbour, forces it to the disk and renames it
 * over the target, so readers find the old or the new content. `RemoveUnfinished` recognises such
 * neighbours by the name that `WriteFile` gives them.
 */
#include "engine/storage/Files.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

#include "engine/fields/Text.h"
#include "engine/platform/Log.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view UnfinishedEnd = ".new";

class OpenFile {
public:
    OpenFile(const Path& path, int flags, mode_t mode = 0) : handle(::open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    ~OpenFile() { Close(); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    explicit operator bool() const { return handle >= 0; }
    int Handle() const { return handle; }
    // The handle is given up before the result is known, so the destructor can't close a number
    // that the system has since given to another file. With nothing open it counts as success.
    bool Close() { return handle < 0 || ::close(std::exchange(handle, -1)) == 0; }

private:
    int handle;
};

// The default reads `errno` at the call, so no other system call may come between the failure and
// this.
void LogFailure(std::string_view action, const Path& path, int error = errno) {
    LogError("Can't ", action, ' ', path, ": ", std::strerror(error));
}

bool WriteAll(int handle, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = ::write(handle, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        // A write may take less than it was given: of 10 bytes with 4 written, the last 6 go into
        // the next round.
        bytes.remove_prefix(written);
    }
    return true;
}

// On the disk, not only in the system's memory.
bool WriteThrough(const Path& file, std::string_view bytes, FileAccess access) {
    mode_t mode = access == FileAccess::OwnerOnly ? 0600 : 0666;
    // The mode counts only when the file is created, and the process's umask can narrow it
    // further. A symbolic link under this name makes the opening fail.
    OpenFile output(file, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW, mode);
    // The order matters: `fsync` needs the open handle, and a failed close also counts as a failed
    // write.
    return output && WriteAll(output.Handle(), bytes) && ::fsync(output.Handle()) == 0 && output.Close();
}

} // namespace

std::optional<std::string> ReadFile(const Path& file) {
    OpenFile input(file, O_RDONLY);
    if (!input) {
        // A missing file is an ordinary answer and isn't logged; an existing one that can't be
        // opened is.
        if (errno != ENOENT && errno != ENOTDIR) LogFailure("open", file);
        return std::nullopt;
    }
    std::string bytes;
    struct stat info {};
    // The size is just a hint that saves reallocations. The loop reads until the end, so a file
    // that grows or reports size 0 is still read.
    if (::fstat(input.Handle(), &info) == 0 && info.st_size > 0) bytes.reserve(info.st_size);
    char buffer[64 * 1024];
    for (;;) {
        ssize_t count = ::read(input.Handle(), buffer, sizeof buffer);
        if (count == 0) return bytes;
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) {
            LogFailure("read", file);
            return std::nullopt;
        }
        bytes.append(buffer, count);
    }
}

bool WriteFile(const Path& file, std::string_view bytes, FileAccess access) {
    if (!CreateFolder(file.parent_path(), access)) return false;
    // Two running games must not write into the same unfinished file.
    Path unfinished = file;
    // Process 4711 writes save.json by way of save.json.4711.new. It lies in the same folder
    // because a rename can't cross file systems.
    unfinished += "." + std::to_string(::getpid());
    unfinished += UnfinishedEnd;
    if (!WriteThrough(unfinished, bytes, access) || ::rename(unfinished.c_str(), file.c_str()) != 0) {
        LogFailure("write", file);
        ::unlink(unfinished.c_str());
        return false;
    }
    OpenFile folder(file.has_parent_path() ? file.parent_path() : Path("."), O_RDONLY | O_DIRECTORY);
    // The rename changes the folder, so the folder is synced as well to bring the new name to the
    // disk.
    if (folder) ::fsync(folder.Handle());
    return true;
}

void RemoveUnfinished(const Path& file) {
    std::string start = file.filename().string() + ".";
    for (const Path& path : ListFolder(file.parent_path())) {
        std::string name = path.filename().string();
        // For save.json this takes save.json.4711.new but leaves save.json.unreadable-1, which has
        // another ending.
        if (name.starts_with(start) && name.ends_with(UnfinishedEnd)) Remove(path);
    }
}

std::optional<std::string> ReadTextFile(const Path& file) {
    auto bytes = ReadFile(file);
    if (!bytes) return std::nullopt;
    return DecodeText(*bytes);
}

bool WriteUtf16File(const Path& file, std::string_view utf8) { return WriteFile(file, EncodeUtf16(utf8)); }

bool CreateFolder(const Path& folder, FileAccess access) {
    std::error_code error;
    // An empty path is the parent of a bare file name and means the current folder, which needs no
    // creating. It also ends the recursion.
    if (folder.empty() || fs::is_directory(folder, error)) return true;
    // Missing parents get the ordinary mode; `access` applies to the last folder.
    if (!CreateFolder(folder.parent_path())) return false;
    // Another process may create the folder between the check and this call, so EEXIST is no
    // failure.
    if (::mkdir(folder.c_str(), access == FileAccess::OwnerOnly ? 0700 : 0777) == 0 || errno == EEXIST) return true;
    LogFailure("create folder", folder);
    return false;
}

std::vector<Path> ListFolder(const Path& folder) {
    std::vector<Path> entries;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        entries.push_back(entry->path());
    if (error && error != std::errc::no_such_file_or_directory) LogFailure("list", folder, error.value());
    std::sort(entries.begin(), entries.end());
    return entries;
}

bool Remove(const Path& path) {
    std::error_code error;
    // A path that doesn't exist gives no error, so removing it succeeds.
    fs::remove_all(path, error);
    if (error) LogFailure("remove", path, error.value());
    return !error;
}

} // namespace engine
