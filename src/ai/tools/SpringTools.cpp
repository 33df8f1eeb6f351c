/*
 * Saves the spring bones and colliders below a node as lines of text, restores them from such a
 * file, and separately gives a whole hierarchy common spring values. Both directions of the file
 * share the SettingsOf tables, which pair a name with a pointer to the field, so an entry added
 * there is both written and read. Text and Read are chosen by the pointer's type. Loading and
 * setting up both end by handing the list of bones to a SpringManager.
 */
#include "ai/tools/SpringTools.h"

#include <sstream>

#include "ai/fsm/FileManager.h"
#include "frame/log/GDebug.h"

using engine::SpringBone;
using engine::SpringCollider;
using engine::Vec3;
namespace FileManager = Graywick::AI::FSM::FileManager;

DESCRIBE_LAYOUT(springReaderWritter, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(springAssing, Component, FIELDS(manager, radius, stiffines, SpineCollides), ACTIONS(setUpSpringBone))

// ---- the file ----

namespace {

using Value = std::variant<float*, bool*, Vec3*>;
using Settings = std::vector<std::pair<std::string, Value>>;
using Entries = std::map<std::string, std::string>;

// The names are keys in saved files: after renaming one, older files no longer supply its value.
// The pointers reach into the bone, so the table must not outlive it.
Settings SettingsOf(SpringBone& b) {
    return {{"boneAxis", &b.boneAxis},    {"radius", &b.radius},
            {"useEach", &b.hasOwnForces}, {"stiffness", &b.stiffnessForce},
            {"drag", &b.dragForce},       {"force", &b.springForce},
            {"debug", &b.debug},          {"thres", &b.threshold}};
}

Settings SettingsOf(SpringCollider& c) {
    return {{"radius", &c.radius},          {"flat", &c.isFlat},
            {"shift", &c.pivotShift},       {"cylinderLen", &c.cylinderLength},
            {"useCylinder", &c.isCylinder}, {"cylinderVec", &c.cylinderVector}};
}

std::string Text(float* number) { return engine::WriteText(engine::typeOf<float>, number); }
std::string Text(bool* flag) { return *flag ? "1" : "0"; }
std::string Text(Vec3* v) { return Text(&v->x) + ',' + Text(&v->y) + ',' + Text(&v->z); }

bool Read(const std::string& text, float* number) { return engine::ReadText(engine::typeOf<float>, number, text); }

bool Read(const std::string& text, bool* flag) {
    // Only 1 means true; another whole number is read as false but still succeeds, because the
    // comma expression ends in true.
    int number = 0;
    return engine::ReadText(engine::typeOf<int>, &number, text) && (*flag = number == 1, true);
}

bool Read(const std::string& text, Vec3* vector) {
    std::istringstream parts(text);
    // Filled aside first, so that a text such as "1,2" fails without changing the target. Anything
    // after the third part is ignored.
    Vec3 read;
    for (float* number : {&read.x, &read.y, &read.z})
        if (std::string part; !std::getline(parts, part, ',') || !Read(part, number)) return false;
    return *vector = read, true;
}

Entries ReadEntries(const std::string& path) {
    Entries entries;
    std::istringstream lines(FileManager::ReadString(path));
    for (std::string line; std::getline(lines, line);) {
        if (line.ends_with('\r')) line.pop_back();
        if (line.empty()) continue;
        // The first closing bracket ends the key: "[Hip/radius]0.05" gives "Hip/radius" and
        // "0.05". A name that itself contains one would be cut short.
        const auto end = line.find(']', 1);
        if (end == line.npos) throw std::runtime_error(path + " has a line that is no entry: " + line);
        // A repeated key keeps its first value, so bones of the same name all load the settings of
        // the one saved first.
        entries.emplace(line.substr(1, end - 1), line.substr(end + 1));
    }
    return entries;
}

// A missing value is logged and its field keeps what it had; the remaining settings are still
// filled.
void Fill(const Settings& settings, const Entries& entries, const std::string& owner) {
    for (const auto& [name, value] : settings) {
        const auto entry = entries.find(owner + '/' + name);
        if (entry == entries.end() || !std::visit([&](auto* place) { return Read(entry->second, place); }, value))
            GDebug::Error.LogFormat("no value for {0}/{1}", owner, name);
    }
}

// Each before its children.
void EachJoint(Node& joint, const std::function<void(Node&)>& call) {
    call(joint);
    for (auto& child : joint.Children()) EachJoint(*child, call);
}

}  // namespace

// A bone is keyed by its name alone, a collider by name and number, so a joint "Hip" can carry
// both as "Hip" and "Hip/0".
void springReaderWritter::saveSpringBones(const std::string& path) const {
    std::string file;
    const auto put = [&](const std::string& key, const std::string& value) { file += '[' + key + ']' + value + '\n'; };
    const auto putAll = [&](const std::string& owner, const Settings& settings) {
        for (const auto& [name, value] : settings)
            put(owner + '/' + name, std::visit([](auto* place) { return Text(place); }, value));
    };
    for (const auto& bone : node->GetAllInChildren<SpringBone>()) {
        const std::string& name = bone->node->name;
        put(name, "bone");
        put(name + "/child", bone->child ? bone->child->name : "");
        // The number grows only for colliders that exist: from none, A, B come 0 for A and 1 for
        // B. Loading stops at the first number it does not find, so there must be no gap.
        for (int i = 0; const auto& collider : bone->colliders)
            if (collider) put(engine::Format("{0}/collider/{1}", name, i++), collider->node->name);
        putAll(name, SettingsOf(*bone));
    }
    std::map<std::string, int> namesakes;
    for (const auto& collider : node->GetAllInChildren<SpringCollider>()) {
        const std::string key = engine::Format("{0}/{1}", collider->node->name, namesakes[collider->node->name]++);
        put(key, "collider");
        putAll(key, SettingsOf(*collider));
    }
    FileManager::WriteString(path, file);
}

void springReaderWritter::loadSpringBones(const std::string& path) {
    // Parsed completely before any joint is touched, so a malformed line throws while the
    // hierarchy is still unchanged.
    const Entries entries = ReadEntries(path);
    const auto says = [&](const std::string& key) { return entries.contains(key) ? entries.at(key) : ""; };

    // Joints of one name take its colliders in turn, and those left over the last one again: the file does not tell
    // which of them had none. A bone that names it gets the first.
    std::map<std::string, std::vector<Ref<SpringCollider>>> colliders;
    // Colliders need a pass of their own before the bones, since a bone may name one on a joint
    // that comes later.
    EachJoint(*node, [&](Node& joint) {
        auto& namesakes = colliders[joint.name];
        // With "Arm/0" and "Arm/1" in the file, three joints "Arm" start at 0, 1 and 2; the third
        // finds no "Arm/2" and steps down to "Arm/1".
        for (int k = int(namesakes.size()); k >= 0; --k)
            if (const std::string key = engine::Format("{0}/{1}", joint.name, k); says(key) == "collider")
                return Fill(SettingsOf(*namesakes.emplace_back(joint.GetOrAdd<SpringCollider>())), entries, key);
    });
    EachJoint(*node, [&](Node& joint) {
        if (says(joint.name) != "bone") return;
        // A bone already there is reused, so loading again overwrites it and does not add a
        // second.
        SpringBone& bone = *joint.GetOrAdd<SpringBone>();
        Fill(SettingsOf(bone), entries, joint.name);
        const std::string child = says(joint.name + "/child");
        bone.child = child.empty() ? nullptr : joint.FindDeep(child);
        bone.colliders.clear();
        // The size of the list is the next number to look up. Each round must therefore add an
        // entry, even a null one, or the loop would not end.
        for (std::string key;
             entries.contains(key = engine::Format("{0}/collider/{1}", joint.name, bone.colliders.size()));) {
            const auto& named = colliders[entries.at(key)];
            if (named.empty()) GDebug::Log("may external obj.SpringCollider contains object not found ");
            bone.colliders.push_back(named.empty() ? nullptr : named.front());
        }
    });
    // Collected last, to include the bones just added; bones that the file does not mention are in
    // the list too.
    node->GetOrAdd<engine::SpringManager>()->springBones = node->GetAllInChildren<SpringBone>();
}

// ---- setting up ----

void springAssing::Apply(SpringBone& bone) const {
    bone.radius = radius, bone.stiffnessForce = stiffines;
    // An empty list leaves each bone the colliders it has.
    if (!SpineCollides.empty()) bone.colliders = SpineCollides;
}

void springAssing::setUpSpringBone() {
    if (!manager) return;
    for (const auto& bone : node->GetAllInChildren<SpringBone>(engine::Inactive::Include)) {
        // The list is kept between calls, so a bone already in it is not added again.
        if (!std::ranges::count(springbones, bone)) springbones.push_back(bone);
        Apply(*bone);
        // With several children there is no single one to follow, so the chain is not started from
        // here.
        if (bone->node->Children().size() == 1) travers(*bone, *bone->node->Children().front());
    }
    manager->springBones = springbones;
}

// Follows the first child down to the end. In a chain A, B, C started at A, B becomes A's child
// and gets a bone, and C becomes B's child; C has no children, so it is only a target and gets no
// bone here.
void springAssing::travers(SpringBone& parent, Node& trans) {
    parent.child = trans;
    if (trans.Children().empty()) return;
    SpringBone& bone = *trans.GetOrAdd<SpringBone>();
    Apply(bone);
    travers(bone, *trans.Children().front());
}
