// Places its children beside or below each other.
#pragma once
#include "engine/canvas/Layout.h"

namespace engine {

class LinearGroup : public LayoutGroup {
  public:
    float spacing = 0;
    // Whether it sets the size of its children or takes it as it is; whether all of them share the room that is left.
    bool childControlWidth = false, childControlHeight = false;
    bool childForceExpandWidth = false, childForceExpandHeight = false;
    void Measure(Places& all, int me, int axis) override;
    void Apply(Places& all, int me, int axis) override;
    DESCRIBED

  protected:
    virtual int Along() const = 0;

  private:
    bool Controls(int axis) const { return axis ? childControlHeight : childControlWidth; }
    bool Expands(int axis) const { return axis ? childForceExpandHeight : childForceExpandWidth; }
    float Wish(const Placed& child, int axis) const;
    void Share(const Places& all, const std::vector<int>& children, int axis, float room,
               std::vector<float>& sizes) const;
};

class HorizontalGroup : public LinearGroup {
    int Along() const override { return 0; }
    DESCRIBED
};

class VerticalGroup : public LinearGroup {
    int Along() const override { return 1; }
    DESCRIBED
};

}  // namespace engine
