// The computer's cameras, played by files: one begins with the name of the only format that its camera has, and the
// picture is its second page.
#include <cstdarg>
#include <filesystem>
#include <linux/videodev2.h>
#include <sys/ioctl.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include "engine/core/Files.h"
#include "engine/device/Webcam.h"
#include "support/TestApp.h"

// Takes the system's place in the whole program, and passes on what is not meant for such a file.
extern "C" int ioctl(int file, unsigned long request, ...) noexcept {
    va_list rest;
    va_start(rest, request);
    void* const argument = va_arg(rest, void*);
    va_end(rest);
    struct stat about {};
    if (_IOC_TYPE(request) != 'V' || fstat(file, &about) != 0 || !S_ISREG(about.st_mode))
        return int(syscall(SYS_ioctl, file, request, argument));
    if (request == VIDIOC_S_FMT) {
        auto& format = static_cast<v4l2_format*>(argument)->fmt.pix;
        format = {.width = 2, .height = 1};
        return pread(file, &format.pixelformat, 4, 0) == 4 ? 0 : -1;
    }
    if (request == VIDIOC_REQBUFS) static_cast<v4l2_requestbuffers*>(argument)->count = 1;
    if (request == VIDIOC_QUERYBUF) {
        auto& buffer = *static_cast<v4l2_buffer*>(argument);
        buffer.length = 4;
        buffer.m.offset = 4096;
    }
    return 0;
}

using namespace engine;

TEST(Webcam, TheFirstWithColoursIsTheOne) {
    TestApp app;
    char folder[] = "/tmp/webcam-XXXXXX";
    ASSERT_TRUE(mkdtemp(folder));
    const std::string devices = std::string(folder) + "/video";
    const auto plugIn = [&](int number, std::string format, std::string_view picture) {
        format.resize(4096);
        WriteFile(devices + std::to_string(number), format.append(picture));
    };
    const auto webcam = MakeDesktopWebcam(devices);
    EXPECT_TRUE(webcam->IsAllowed());
    EXPECT_FALSE(webcam->Open(640, 480, 30));

    std::filesystem::create_symlink("/dev/null", devices + "0");
    EXPECT_TRUE(webcam->IsAllowed());
    EXPECT_FALSE(webcam->Open(640, 480, 30));
    plugIn(1, "GREY", "\x50\x50\x50\x50");
    EXPECT_FALSE(webcam->Open(640, 480, 30));

    plugIn(12, "YUYV", "\x51\x5a\x51\xf0");
    const auto feed = webcam->Open(640, 480, 30);
    ASSERT_TRUE(feed);
    EXPECT_EQ(*feed->Next()->Row(0), 0xFF0000FFu) << "red";
    DeleteFolder(folder);
}
