// Makes the characters of room and town: a copy of the common template, with the character's model in it, or that of
// the costume which it wears. Each operation gives none where there is no model to be had.
#pragma once
#include <memory>

#include "engine/media/Picture.h"
#include "townsfolk/config/Placements.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

struct Company;

class UnitSpawnService {
  public:
    static constexpr const char* COMMON_UNIT_PREFAB_NAME = "Character/live_character.prefab";

    explicit UnitSpawnService(std::shared_ptr<Company> c = nullptr) : company(std::move(c)) {}

    // Shown, and with a life of their own.
    Ref<Node> CreateRoomCharacter(int charaId, const Config::TransformEntity& transform);
    Ref<Node> CreateTownUnit(int charaId, const Config::TransformEntity& transform);
    // Shown, and living by its room state machine instead.
    static Ref<Node> CreateRoomCharacter(int charaId);
    // Switched off, and with nothing that chooses for it: for whoever poses it by hand.
    static Ref<Node> CreateCharacter(int charaId, const Config::TransformEntity& transform = {.scale = 1});
    // The main character in any model, switched off too.
    static Ref<Node> CreateCharacter(const std::string& prefabPath);

    // The unit keeps its model when there is none at that path.
    static void SetModel(int charaId, const std::string& prefabPath, UnitCore& unitCore);
    // The model of what its character wears now.
    static void Dress(UnitCore& unitCore);
    static engine::PicturePtr LoadFace(int charaId, int faceId);
    // Of its everyday clothes.
    static std::string GetCharaPrefabPath(int charaId);
    // Everybody has the state machines of the main character.
    static int GetRoomFSMId(int charaId);
    static int GetTownFSMId(int charaId);

  private:
    template <class Chooser, class Target>
    Ref<UnitCore> CreateLiving(int charaId, const Config::TransformEntity& transform);

    std::shared_ptr<Company> company;
};

}  // namespace ZQ
