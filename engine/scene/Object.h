// What can be referred to and owns waiting work: nodes and components.
#pragma once
#include "engine/core/Ref.h"
#include "engine/core/Scope.h"

namespace engine {

class Object {
  public:
    Object();
    Object(const Object&) = delete;
    virtual ~Object();

    // The same for an object's whole life, never given twice.
    int InstanceId() const { return id; }
    // Takes effect at the end of the frame. From now on look-ups skip the object.
    virtual void Destroy() = 0;
    bool IsDying() const { return dying; }

    Life* const life = new Life;
    Scope scope;

  protected:
    friend class World;
    bool dying = false;

  private:
    int id;
};

}  // namespace engine
