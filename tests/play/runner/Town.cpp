// The orders for the town.
#include "Script.h"
#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "protocol/GameModel.h"
#include "standin/server/Server.h"

using namespace engine;

void Script::Sweep(const Words& words) {
    std::vector<Vec2> way;
    // The whole way is fixed before the press, so a camera or node that moves during the drag does
    // not bend it.
    for (auto& node : Seen::Find(words[1])) way.push_back(Camera::Main()->ToScreen(node->Position()));
    if (way.empty()) throw ScriptError(words[1] + " is not there");
    auto& input = The<Input>();
    input.Press(way.front());
    for (Vec2 pixel : way) {
        // Frames pass between the moves, so that the game meets the finger at one place after
        // another.
        client->Frames(2);
        input.Move(pixel);
    }
    client->Frames(2);
    input.Release(way.back());
    client->Frames(2);
}

void Script::Call(const Words& words) {
    std::vector<int> ids;
    // Starts after the order's own word; with no further words the list is empty.
    for (std::size_t i = 1; i < words.size(); ++i) ids.push_back(std::stoi(words[i]));
    ZQ::PersistentSelectedCharacters::SetSelectedCharactersDataList(ids);
}

void Script::Owns(const Words& words) {
    int count = 0;
    // Entries of one material add up: 3 and 4 make 7. One that is missing counts as 0.
    for (auto& material : ZQ::API::ZQGameModel::GetInstance()->UpdateInfo->PlayerMaterialBox)
        if (material->MId == std::stoi(words[2])) count += material->Count;
    if (count != std::stoi(words[1])) throw ScriptError("the box holds " + std::to_string(count));
}
