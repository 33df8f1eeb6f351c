// A speech balloon, as large as its text. Pinned to a speaker it follows that one, and stays inside the screen.
#pragma once
#include "engine/scene/Node.h"
#include "story/StoryEnums.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZQ {

class Fukidashi : public Component {
  public:
    static constexpr float PADDING_WIDTH = 60;

    // Where a point of the world is seen, in the units of that part's canvas and from the middle of the screen.
    static engine::Vec2 OnCanvas(engine::Vec3 worldPos, const Node& part);

    // For a text of that size.
    void SetSize(engine::Vec2 size);
    // Of which only the first letters are seen, unless all are.
    void SetText(const std::string& line, int letters = -1);
    void SetStyle(EFukidashiStyle style);
    void PinToCharacter(Ref<Node> character);

    // Springs to its size; a small one has further to go.
    void PopIn();
    // Shows a letter more in each interval. However it ends, the whole text is seen then.
    Task<> Type(double interval, std::function<bool()> isHurried = nullptr);

    void OnLateUpdate() override { Follow(); }

    float LargestDimension = 0;
    DESCRIBED

  private:
    void Follow();
    engine::Vec2 OutsideScreen() const;

    Ref<engine::Label> text;
    Ref<engine::Image> image;  // the whole balloon, or the tail of a drawn body
    Ref<Node> body;
    Ref<Node> speaker;
    engine::Vec2 fromSpeaker;  // canvas units, where no edge of the screen is in the way
};

}  // namespace ZQ
