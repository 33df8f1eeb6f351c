// For an effect that is driven by its time: at the right moment it lets the detail screen show the next picture.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ::IllustCardAlbum {

class IllustCardDetailPanel;

class IllustCardImgChange : public Component {
  public:
    void SetTime(double time);
    void OnControlTimeStart() { Arm(); }
    void OnControlTimeStop() { Arm(); }
    DESCRIBED

  private:
    void Arm();
    Ref<Node> effect;
    bool isChanged = false;
};

}  // namespace ZQ::IllustCardAlbum
