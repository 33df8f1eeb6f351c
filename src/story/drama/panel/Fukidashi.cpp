/*
 * Sizes, styles, types out and places a speech balloon. SetSize has to come before PopIn, which
 * reads LargestDimension. PinToCharacter stores the distance from the speaker; Follow, run at each
 * late update, adds it to where the speaker is now seen and pushes the balloon back by what
 * OutsideScreen measures.
 */
#include "story/drama/panel/Fukidashi.h"

#include "content/Res.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/world/Camera.h"
#include "story/drama/Operation.h"
#include "ui/widgets/Display.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(Fukidashi, Component, FIELDS(text, image, body), ACTIONS())

void Fukidashi::SetSize(Vec2 size) {
    // The height has a floor: a text of 200 by 40 gives 260 by 146, as 1.5 * 40 is less than 96.
    const Vec2 whole{size.x + PADDING_WIDTH, std::max(1.5f * size.y, 96.f) + 50};
    node->GetRect()->SetSize(whole);
    LargestDimension = std::max(whole.x, whole.y);
}

void Fukidashi::SetText(const std::string& line, int letters) {
    text->text = line;
    text->maxVisible = letters;
}

void Fukidashi::SetStyle(EFukidashiStyle style) {
    using enum EFukidashiStyle;
    const std::string path = Story::EnumExtensions::ResourcePath(style);
    image->SetPicture(path.empty() ? nullptr : Nuvo::Res::Load<Sprite>(path + ".png"));
    image->node->SetActive(bool(image->Shown()));

    const bool isLeft = style == LEFT_CHON || style == SCREEN_BOTTOM_LEFT_ORIGIN;
    const bool isRight = style == RIGHT_CHON || style == SCREEN_BOTTOM_RIGHT_ORIGIN;
    // The body is drawn behind a tail, and also for a style without a picture, which would
    // otherwise show no balloon at all.
    body->SetActive(isLeft || isRight || !image->Shown());
    if (!isLeft && !isRight) return;
    // The tail hangs where the panel has put the speaker.
    Rect& tail = *image->node->GetRect();
    const Vec2 corner{isLeft ? 0.f : 1.f, 0};
    tail.SetAnchors(corner, corner);
    tail.SetSizeDelta({48, 48});
    tail.SetAnchoredPosition({isLeft ? PADDING_WIDTH + 12 : -PADDING_WIDTH - 12, -17});
}

void Fukidashi::PopIn() {
    // A largest side of 150 starts at 0.875 of the size, and 300 or more at 0.95.
    const float s = Mix(0.8f, 0.95f, std::clamp(LargestDimension / 300, 0.f, 1.f));
    const Vec3 from{s, s, 1}, own = node->LocalScale();
    node->SetLocalScale(from);
    Tween::Of<Component, Vec3>(*this, 0.9, from, own, [this](Vec3 scale) {
        node->SetLocalScale(scale);
    }).SetEase(Ease::OutElastic);
}

Task<> Fukidashi::Type(double interval, std::function<bool()> isHurried) {
    const int total = text->LetterCount();
    const double start = The<Clock>().Scaled();
    for (text->maxVisible = 0; text->maxVisible < total && !(isHurried && isHurried());) {
        co_await Frames{1};
        // Counts by elapsed time, not by frames: 0.35 seconds at 0.1 a letter show 3, and a slow
        // frame may add several. The small addend keeps a quotient just short of a whole number
        // from losing a letter.
        text->maxVisible = int((The<Clock>().Scaled() - start) / interval + 1e-4);
    }
    text->maxVisible = -1;
}

// ---- following ----

Vec2 Fukidashi::OnCanvas(Vec3 worldPos, const Node& part) {
    const auto camera = Camera::Main();
    if (!camera) return {};
    const auto canvas = Canvas::Of(part);
    const Vec2 canvasSize = canvas ? canvas->FromScreen(The<Screen>().Size()) : Nuvo::Display::BaseSize;
    // A viewport runs from 0 to 1, so a point at 0.75 on a canvas 1920 wide lies 480 to the right
    // of the middle.
    return (camera->ToViewport(worldPos) - Vec2{0.5f, 0.5f}) * canvasSize;
}

void Fukidashi::PinToCharacter(Ref<Node> character) {
    speaker = character;
    // Taken before Follow corrects for the edges, so that a correction does not become part of the
    // distance.
    fromSpeaker = node->GetRect()->AnchoredPosition() - OnCanvas(speaker->Position(), *node);
    Follow();
}

void Fukidashi::Follow() {
    const auto camera = speaker ? Camera::Main() : nullptr;
    if (!camera) return;
    const auto canvas = Canvas::Of(*node);
    const float unitsToAPixel = canvas ? 1 / canvas->Scale() : 1080 / camera->PixelSize().y;
    const Vec2 place = OnCanvas(speaker->Position(), *node) + fromSpeaker;
    node->GetRect()->SetAnchoredPosition(place);
    // OutsideScreen measures the balloon where it lies, so the wanted place must be set first.
    // Starting from that place each time also lets the balloon return once there is room.
    node->GetRect()->SetAnchoredPosition(place - OutsideScreen() * unitsToAPixel);
}

// In pixels, of what is drawn: that is larger than the place of the text.
Vec2 Fukidashi::OutsideScreen() const {
    const Vec2 screen = Camera::Main()->PixelSize();
    Vec2 below, beyond;
    for (const Ref<Node>& part : {body, Ref<Node>(image->node)}) {
        if (!part->IsActiveSelf()) continue;
        const Placing where = Canvas::Where(*part);
        const Box own = part->GetRect()->Local();
        const Vec2 min = where(own.min), over = where(own.Max()) - screen;
        below = {std::min(below.x, min.x), std::min(below.y, min.y)};
        beyond = {std::max(beyond.x, over.x), std::max(beyond.y, over.y)};
    }
    // One part is zero or less, the other zero or more: 20 pixels over the left edge give -20, and
    // subtracting that moves the balloon right.
    return below + beyond;
}

}  // namespace ZQ
