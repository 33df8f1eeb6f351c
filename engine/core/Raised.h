// A flag that is true for as long as this lives, whichever way out is taken. The flag must outlive it.
#pragma once

namespace engine {

class Raised {
  public:
    explicit Raised(bool& flag) : flag(flag) { flag = true; }
    Raised(const Raised&) = delete;
    Raised& operator=(const Raised&) = delete;
    ~Raised() { flag = false; }

  private:
    bool& flag;
};

}  // namespace engine
