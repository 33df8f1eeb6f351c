// What the motions of each kind of character are called in the display scene.
#pragma once
#include "engine/core/Describe.h"

namespace Display {

// clang-format off
enum class EDisplayModel {
    NELIA, LUSANE, KESTIN, VAUN, DORVIK, PUMO, LIRENE, SELVIO, MIVEL, ODARI, BRELLON, VELDRADORVIK, FENOLA, HALVERN,
    QUILLAN, MAX
};
// clang-format on
DESCRIBED_ENUM(EDisplayModel)

// Women and men share their motions, and some of their own kind; the others have only their own.
enum class Build { Woman, Man, Other };
Build BuildOf(EDisplayModel type);
// Its row among the characters, which is also the number in the names of its faces.
int CharacterIdOf(EDisplayModel type);

struct DisplayAnimationNameService {
    // Those of its build, those that all share, and its own. None for what is no type.
    static std::vector<std::string> GetModelTypeNameList(EDisplayModel type);
};

}  // namespace Display
