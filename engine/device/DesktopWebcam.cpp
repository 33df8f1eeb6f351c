// A camera by Video4Linux, in the format that every USB camera has: YUYV, in buffers shared with the driver.
#include <algorithm>
#include <cerrno>
#include <fcntl.h>
#include <linux/videodev2.h>
#include <span>
#include <sys/ioctl.h>
#include <sys/mman.h>
#include <unistd.h>

#include "engine/device/Webcam.h"

namespace engine {
namespace {

Picture::Pixel ToPixel(int y, int u, int v) {
    const auto channel = [light = 298 * (y - 16) + 128](int tint) {
        return Picture::Pixel(std::clamp((light + tint) / 256, 0, 255));
    };
    u -= 128, v -= 128;
    return channel(409 * v) | channel(-100 * u - 208 * v) << 8 | channel(516 * u) << 16 | 0xFF000000;
}

class Feed : public WebcamFeed {
  public:
    explicit Feed(const std::string& device) : file(open(device.c_str(), O_RDWR | O_NONBLOCK | O_CLOEXEC)) {}
    Feed(const Feed&) = delete;
    ~Feed() override {
        for (auto& buffer : buffers) munmap(buffer.data(), buffer.size());
        if (file >= 0) close(file);  // which also ends the stream
    }

    bool Start(int width, int height, int framesPerSecond) {
        v4l2_format wanted{.type = Capture};
        wanted.fmt.pix = {.width = unsigned(width), .height = unsigned(height), .pixelformat = V4L2_PIX_FMT_YUYV};
        if (!Ask(VIDIOC_S_FMT, wanted) || wanted.fmt.pix.pixelformat != V4L2_PIX_FMT_YUYV) return false;
        format = wanted.fmt.pix;
        format.bytesperline = std::max(format.bytesperline, format.width * 2);
        v4l2_streamparm pace{.type = Capture};
        pace.parm.capture.timeperframe = {1, unsigned(framesPerSecond)};
        Ask(VIDIOC_S_PARM, pace);  // a camera that cannot keeps its own
        int type = Capture;
        return MapBuffers() && Ask(VIDIOC_STREAMON, type);
    }

    PicturePtr Next() override {
        v4l2_buffer buffer{.type = Capture, .memory = V4L2_MEMORY_MMAP};
        if (!Ask(VIDIOC_DQBUF, buffer)) return nullptr;
        const PicturePtr picture = Convert(buffers.at(buffer.index));
        Ask(VIDIOC_QBUF, buffer);
        return picture;
    }

  private:
    static constexpr unsigned Capture = V4L2_BUF_TYPE_VIDEO_CAPTURE;

    template <class T>
    bool Ask(unsigned long request, T& argument) const {
        return file >= 0 && TEMP_FAILURE_RETRY(ioctl(file, request, &argument)) == 0;
    }

    bool MapBuffers() {
        v4l2_requestbuffers request{.count = 2, .type = Capture, .memory = V4L2_MEMORY_MMAP};
        if (!Ask(VIDIOC_REQBUFS, request)) return false;
        for (unsigned index = 0; index < request.count; ++index) {
            v4l2_buffer buffer{.index = index, .type = Capture, .memory = V4L2_MEMORY_MMAP};
            if (!Ask(VIDIOC_QUERYBUF, buffer)) return false;
            void* bytes = mmap(nullptr, buffer.length, PROT_READ, MAP_SHARED, file, buffer.m.offset);
            if (bytes == MAP_FAILED) return false;
            buffers.emplace_back(static_cast<std::uint8_t*>(bytes), buffer.length);
            if (buffer.length < std::size_t(format.bytesperline) * format.height || !Ask(VIDIOC_QBUF, buffer))
                return false;
        }
        return true;
    }

    // Two pixels share four bytes: the light of each, and one tint.
    PicturePtr Convert(std::span<const std::uint8_t> bytes) const {
        auto picture = std::make_shared<Picture>(int(format.width), int(format.height));
        for (int y = 0; y < picture->Height(); ++y) {
            const std::uint8_t* pair = bytes.data() + std::size_t(y) * format.bytesperline;
            for (int x = 0; x + 1 < picture->Width(); x += 2, pair += 4) {
                picture->Row(y)[x] = ToPixel(pair[0], pair[1], pair[3]);
                picture->Row(y)[x + 1] = ToPixel(pair[2], pair[1], pair[3]);
            }
        }
        return picture;
    }

    int file;
    v4l2_pix_format format{};
    std::vector<std::span<std::uint8_t>> buffers;
};

// The first that gives colour pictures. Before it may stand infrared cameras, those that another program uses, and what
// belongs to a camera but films nothing; and one that is plugged in again may get a new number.
class DesktopWebcam : public Webcam {
  public:
    explicit DesktopWebcam(std::string devices) : devices(std::move(devices)) {}
    // The rights of the devices' files decide, and nobody can be asked.
    bool IsAllowed() const override {
        bool isForbidden = false;
        for (int i = 0; i < Most; ++i) {
            if (access(Name(i).c_str(), R_OK | W_OK) == 0) return true;
            isForbidden |= errno == EACCES;
        }
        return !isForbidden;
    }
    void AskForPermission() override {}
    std::unique_ptr<WebcamFeed> Open(int width, int height, int framesPerSecond) override {
        for (int i = 0; i < Most; ++i)
            if (auto feed = std::make_unique<Feed>(Name(i)); feed->Start(width, height, framesPerSecond)) return feed;
        return nullptr;
    }

  private:
    static constexpr int Most = 256;  // Linux has no more
    std::string Name(int number) const { return devices + std::to_string(number); }
    std::string devices;
};

}  // namespace

std::unique_ptr<Webcam> MakeDesktopWebcam(std::string devices) {
    return std::make_unique<DesktopWebcam>(std::move(devices));
}

}  // namespace engine
