/*
 * Two sources behind one interface: a file read through its descriptor and a string held in
 * memory. Neither keeps a reading position, so each Read stands alone.
 */
#include "content/assets/ByteSource.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Nuvo {

namespace {

struct FileSource final : ByteSource {
    explicit FileSource(int f) : file(f) {}
    // The source owns the descriptor from its construction on.
    ~FileSource() override { close(file); }
    std::uint64_t Length() const override {
        struct stat about;
        return fstat(file, &about) == 0 ? std::uint64_t(about.st_size) : 0;
    }
    bool Read(std::uint64_t position, char* to, std::size_t count) override {
        while (count > 0) {
            // pread may deliver less than was asked, so the loop goes on behind what came. An
            // interrupted call is repeated; an error or the end of the file gives false, with the
            // buffer perhaps partly filled.
            const ssize_t n = pread(file, to, count, off_t(position));
            if (n < 0 && errno == EINTR) continue;
            if (n <= 0) return false;
            to += n;
            position += std::uint64_t(n);
            count -= std::size_t(n);
        }
        return true;
    }
    const int file;
};

struct TextSource final : ByteSource {
    explicit TextSource(std::string t) : text(std::move(t)) {}
    std::uint64_t Length() const override { return text.size(); }
    bool Read(std::uint64_t position, char* to, std::size_t count) override {
        // Subtracting avoids an overflow of position + count: of 10 bytes, 3 from position 8 fail,
        // as 3 > 2.
        if (position > text.size() || count > text.size() - position) return false;
        if (count) std::memcpy(to, text.data() + position, count);
        return true;
    }
    const std::string text;
};

}  // namespace

std::unique_ptr<ByteSource> OpenFile(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    return file < 0 ? nullptr : std::make_unique<FileSource>(file);
}

std::unique_ptr<ByteSource> OpenText(std::string text) { return std::make_unique<TextSource>(std::move(text)); }

}  // namespace Nuvo
