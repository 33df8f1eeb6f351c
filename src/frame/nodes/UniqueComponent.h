// Tells a late answer from the one that is still wanted: a picture that finished loading after another was asked for
// finds another Hash than the one that it began with.
#pragma once
#include <string>

#include "engine/scene/Component.h"

namespace Nuvo {

class UniqueComponent : public Component {
  public:
    // A new mark, different for each key and each object.
    const std::string& Reset(const std::string& key);
    const std::string& Reset();  // different each time
    const std::string& Hash() const { return hash; }

  private:
    std::string hash;
    DESCRIBED
};

}  // namespace Nuvo
