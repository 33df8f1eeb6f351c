// Tools for whoever prepares a character's model: they set up its spring bones, and carry their settings from one model
// to another.
#pragma once
#include "engine/world/SpringBone.h"

// On a model's root. The file has an entry a line, "[Hair/radius]0.05", and knows joints by their names. How far a bone
// swings at most has no place in it.
class springReaderWritter : public Component {
  public:
    // Both throw what the file system refuses.
    void saveSpringBones(const std::string& path) const;
    // Adds what is missing. A line that is no entry is thrown before anything changes; a setting that is missing or
    // cannot be read is logged and stays as it is.
    void loadSpringBones(const std::string& path);
    DESCRIBED
};

// Gives all spring bones below it the same settings, and carries a chain on to its tip.
class springAssing : public Component {
  public:
    Ref<engine::SpringManager> manager;  // without one it does nothing
    float radius = 0.01f, stiffines = 0.01f;
    std::vector<Ref<engine::SpringCollider>> SpineCollides;  // none: each bone keeps its own

    void setUpSpringBone();
    // Down the first children. The bones that it adds join the manager only with the next set-up.
    void travers(engine::SpringBone& parent, Node& trans);
    DESCRIBED

  private:
    void Apply(engine::SpringBone& bone) const;
    std::vector<Ref<engine::SpringBone>> springbones;
};
