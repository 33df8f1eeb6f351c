// What goes wrong on purpose: with the next request, with the next to one path, or at random.
#pragma once
#include <list>
#include <mutex>
#include <string>
#include <vector>

#include "engine/core/Random.h"

namespace standin {

struct Fault {
    enum Kind { None, Error, Status, Late, Broken, Drop, Silent };
    Kind kind = None;
    double number = 0;  // the error code, the status, or the seconds
    bool done = false;  // the request is carried out all the same
};

class Faults {
  public:
    // "error 100", "status 500", "late 12", "broken", "drop", "silent". Of an error and a status nothing is carried
    // out, of the others the request is; "undone" or "done" after it turns that round. Takes "[PATH] FAULT", for one
    // request.
    void Add(const std::string& text);
    // "RATE SEED [KINDS]": any request fails with that probability; "0" ends it.
    void AtRandom(const std::string& text);
    void Clear();
    // The fault for this request, if any; it is used up.
    Fault Take(const std::string& path);

  private:
    struct Planned {
        std::string path;
        Fault fault;
    };
    std::mutex mutex;
    std::list<Planned> planned;
    double rate = 0;
    std::vector<Fault> kinds;
    engine::Random random;
};

}  // namespace standin
