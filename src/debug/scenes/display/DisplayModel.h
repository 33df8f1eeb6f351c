// The character on display: it plays any of its clips, and steps through its faces.
#pragma once
#include "debug/scenes/display/DisplayAnimationNameService.h"
#include "townsfolk/unit/UnitCore.h"

namespace Display {

// The clips of the scene, each list in the order of its names.
class ModelAnimationClipDisplay : public Component {
  public:
    using Clips = std::vector<std::string>;
    // Of its build, of all, and its own.
    Clips GetAnimationList(EDisplayModel type) const;
    DESCRIBED

  private:
    Clips defaultAnimationList, manAnimationList, womanAnimationList;
    Clips neliaAnimationList, lusaneAnimationList, kestinAnimationList, vaunAnimationList, dorvikAnimationList,
        pumoAnimationClipList, brellonAnimationList;
};

// The models of each type: the character in its own clothes, and then in each of its costumes.
struct DisplayModelService {
    static std::vector<std::string> GetModelTypeList(EDisplayModel type);
};

class DisplayModel : public Component {
  public:
    static constexpr int Faces[] = {1, 2, 4, 5, 7, 8, 9, 10, 11};

    static Ref<DisplayModel> Create(EDisplayModel type, int idx);
    // Again and again, whatever its controller would do.
    void PlayClip(const std::string& clip);
    void ChangeFace(std::size_t idx);

    Ref<ZQ::UnitCore> unit;
    DESCRIBED
};

}  // namespace Display
