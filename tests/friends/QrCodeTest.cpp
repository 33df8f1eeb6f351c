// Codes, and the camera that sees them.
#include "engine/media/QrCode.h"
#include "engine/scene/World.h"
#include "friends/search/QRCodeRead.h"
#include "support/TestApp.h"

using namespace engine;

// As a camera would see it: grey, smaller than the picture, and on its side.
static PicturePtr Scene(const Picture& code) {
    auto scene = std::make_shared<Picture>(640, 480, 0xFF909090);
    // Row y becomes column 500 - y and column x becomes row 100 + x, a quarter turn. A code of 256
    // pixels thus fills columns 245 to 500 and rows 100 to 355, which fits the scene. The lowest
    // bit tells white from black.
    for (int y = 0; y < code.Height(); ++y)
        for (int x = 0; x < code.Width(); ++x)
            scene->Row(100 + x)[500 - y] = code.Row(y)[x] & 1 ? 0xFFC8C0C0 : 0xFF404048;
    return scene;
}

TEST(QrCode, IsReadBackFromAnywhereInAPicture) {
    TestApp app;
    for (const char* text : {"123456789", "ともだち <b>"}) {
        const auto code = EncodeQrCode(text, 256, 256);
        EXPECT_EQ(code->Size(), (Vec2{256, 256}));
        EXPECT_EQ(DecodeQrCode(*Scene(*code)), text);
    }
    // A picture without a code gives an empty text. No code is made for an empty text, nor for
    // 9000 bytes, which is more than a QR code can hold.
    EXPECT_EQ(DecodeQrCode(Picture(64, 64, 0xFFFFFFFF)), "");
    EXPECT_FALSE(EncodeQrCode("", 256, 256));
    EXPECT_FALSE(EncodeQrCode(std::string(9000, 'x'), 256, 256));
}

TEST(QrCode, AReaderWritesWhatTheCameraSees) {
    TestApp app;
    // The second picture is blank; the reader shows -1 for it.
    for (const auto& [picture, text] :
         {std::pair{Scene(*EncodeQrCode("42", 200, 200)), "42"}, {std::make_shared<Picture>(64, 64), "-1"}}) {
        Webcam::Install(std::make_unique<PictureWebcam>(picture));
        Node& node = The<World>().Root().AddChild("Reader");
        const auto reader = node.Add<ZQ::QRReader>();
        // No layout fills these fields here, so they are set by hand before the first frame runs.
        reader->qrCodeImage = node.AddChild("Picture").Add<RawImage>();
        reader->resultText = node.AddChild("Text").Add<Label>();
        app.Frames(2);
        EXPECT_EQ(reader->resultText->text, text);
    }
}
