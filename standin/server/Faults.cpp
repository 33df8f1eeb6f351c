/*
 * Keeps the planned faults and the random ones, and picks at most one for each request. Add and
 * AtRandom parse their text before they lock, so a malformed text throws and leaves the earlier
 * plans and rate as they were. One mutex guards everything that Take reads and changes.
 */
#include "standin/server/Faults.h"

#include <map>
#include <sstream>
#include <stdexcept>

namespace standin {

static const std::map<std::string, Fault> kindsByName = {
    {"error", {Fault::Error, 99, false}}, {"status", {Fault::Status, 500, false}},
    {"late", {Fault::Late, 1, true}},     {"broken", {Fault::Broken, 0, true}},
    {"drop", {Fault::Drop, 0, true}},     {"silent", {Fault::Silent, 0, true}}};

static Fault Kind(const std::string& name) {
    const auto kind = kindsByName.find(name);
    if (kind == kindsByName.end()) throw std::invalid_argument("no such fault: " + name);
    return kind->second;
}

void Faults::Add(const std::string& text) {
    std::istringstream words(text);
    std::string word;
    words >> word;
    Planned plan;
    // A first word that names no fault is a path. With nothing after it the word stays as it was,
    // and Kind refuses it.
    if (!kindsByName.contains(word)) {
        plan.path = word;
        words >> word;
    }
    plan.fault = Kind(word);
    while (words >> word) {
        if (word == "done" || word == "undone")
            plan.fault.done = word == "done";
        else
            plan.fault.number = std::stod(word);
    }
    std::lock_guard lock(mutex);
    planned.push_back(plan);
}

void Faults::AtRandom(const std::string& text) {
    std::istringstream words(text);
    double often = 0;
    std::uint64_t seed = 0;
    if (!(words >> often)) throw std::invalid_argument("expected a rate from 0 to 1");
    words >> seed;
    std::vector<Fault> wanted;
    for (std::string name; words >> name;) wanted.push_back(Kind(name));
    if (wanted.empty())
        for (const char* name : {"error", "status", "broken", "drop"}) wanted.push_back(Kind(name));
    std::lock_guard lock(mutex);
    rate = often;
    kinds = wanted;
    random.Seed(seed);
}

void Faults::Clear() {
    std::lock_guard lock(mutex);
    planned.clear();
    rate = 0;
}

Fault Faults::Take(const std::string& path) {
    std::lock_guard lock(mutex);
    for (auto plan = planned.begin(); plan != planned.end(); ++plan) {
        if (!plan->path.empty() && plan->path != path) continue;
        // Copied first, because erasing destroys the plan.
        const Fault fault = plan->fault;
        planned.erase(plan);
        return fault;
    }
    if (rate <= 0 || random.Unit() >= rate) return {};
    // A rate above 0 comes only from AtRandom, which also leaves at least one kind here.
    Fault fault = kinds[std::size_t(random.Range(0, int(kinds.size())))];
    if (random.Unit() < 0.5) fault.done = !fault.done;
    // An error is answered by a refusal in place of the game's answer, so the toss above must not
    // mark it as done.
    if (fault.kind == Fault::Error) fault.done = false;
    return fault;
}

}  // namespace standin
