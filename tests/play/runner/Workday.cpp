// A player who taps about in the workshops, the facilities and the box, while the server refuses at random. All that
// the server does is held against what that player has confirmed.
#include <cstdio>
#include <nlohmann/json.hpp>
#include <sstream>

#include "Script.h"
#include "content/PlayerState.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Pointer.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "master/Localized.h"
#include "production/Screens.h"
#include "production/manufacture/ManufacturePanel.h"
#include "standin/Server.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogBase.h"
#include "ui/panels/PanelController.h"

using namespace engine;
using Nuvo::UI::BaseViewPanel;

namespace {

// The requests that cost something or give something, by what they come to.
const std::map<std::string, std::string> kinds{{"game/production/cooking", "start"},
                                               {"game/production/building", "start"},
                                               {"game/production/clothing", "start"},
                                               {"game/production/material", "start"},
                                               {"game/production/fastFinishProduct", "hurry"},
                                               {"game/production/getGoods", "collect"},
                                               {"game/production/getMaterial", "collect"},
                                               {"game/production/cancelProduct", "cancel"},
                                               {"game/production/expandSlot", "slot"},
                                               {"game/materialBag/sell", "sale"},
                                               {"game/materialBag/buyCap", "room"}};

std::string KindOf(const std::string& path) {
    const auto found = kinds.find(path);
    return found != kinds.end() ? found->second : "";
}

class Audit {
  public:
    // One opening of a dialog is one confirmation, however often its button is hit; so is one drag or one tap on a
    // slot.
    void Confirm(int opening, std::string button) {
        if (opening && opening == open.opening && button == open.button) return;
        Close();
        open = {opening, std::move(button)};
    }
    // The game has begun anew, whatever it was at.
    void Forget() { open = {}; }
    // The player has been told why nothing is sent.
    void Explain() { open.isExplained = true; }

    // A press on a finished slot that is no click becomes a sweep when a dialog opens over the finger.
    void PressSlot() { open.done.erase("collect"); }

    // Lines of the server's book.
    void Read(const std::string& book) {
        std::istringstream lines(book);
        for (std::string path, outcome; lines >> path >> outcome;) {
            const std::string kind = KindOf(path);
            if (kind.empty()) continue;
            if (!Allows(kind)) throw ScriptError(path + " was sent for a tap on " + open.button);
            open.asked.insert(kind);
            if (outcome == "0" && !open.done.insert(kind).second)
                throw ScriptError(path + " was done twice for " + open.button);
            // No free slot, not ready, no such production: the screen has shown what is not so.
            // The plain list leaves it to the server to refuse a drop on a full row.
            const int code = std::atoi(outcome.c_str());
            const bool isPlainDrop = code == 319 && open.button == "drag" && Seen::HasPanel("ManufacturePanel");
            if (!isPlainDrop && ((code >= 318 && code <= 323) || code == 326 || code == 327))
                throw ScriptError(path + " was refused with " + outcome);
            ++totals[outcome == "0" ? kind : "refused"];
        }
    }

    void Close() const {
        const bool isQuestion = open.button == "Accept";
        if ((isQuestion || open.button == "Start") && open.asked.empty() && !open.isExplained)
            throw ScriptError("nothing came of a tap on " + open.button);
        if (!isQuestion || !open.done.contains("start")) return;
        if (!open.asked.contains(open.done.contains("hurry") ? "collect" : "hurry"))
            throw ScriptError("a quick start stopped half way");
    }

    std::map<std::string, int> totals;

  private:
    bool Allows(const std::string& kind) const {
        if (open.button == "Accept") return kind == "start" || kind == "hurry" || kind == "collect" || kind == "slot";
        if (open.button == "Start") return kind == "start";
        if (open.button == "drag") return kind == "start" || kind == "collect";
        if (open.button == "DialogButton") return kind == "cancel" || kind == "sale" || kind == "room";
        return kind == "collect";
    }
    struct {
        int opening = 0;
        std::string button;
        std::set<std::string> asked, done;
        bool isExplained = false;
    } open;
};

// It stays on the screens of production, and tries again where that is offered.
bool IsWanted(const Node& node) {
    static const std::set<std::string> screens{"CookingPanel",
                                               "CraftProductionPanel",
                                               "CostumeProductionPanel",
                                               "CommonProductionStart",
                                               "CostumeProductionStartDialog",
                                               "CostumeProductionStatusDialog",
                                               "ProductionCheckDialog",
                                               "ManufactureNewPanel",
                                               "ManufacturePanel",
                                               "ManufactureDetailPanel",
                                               "ManufactureItemListPanel",
                                               "MaterialBoxPanel",
                                               "SimpleDialog",
                                               "DefaultDialog",
                                               "UseDiamondDialog",
                                               "AutoDialog"};
    const auto panel = node.GetInParents<BaseViewPanel>();
    if (!panel || !screens.contains(panel->Type().name) || node.name == "DeckButton" || node.name == "Shop")
        return false;
    const auto button = node.Get<LabelButton>();
    if (button && button->text() == Localized("ReStart")) return !Seen::HasText(Localized("Retry"));
    return !button || button->text() != Localized("CostumeProductionGoToDressup");
}

// Half of the time one that leads on, where there is such.
Seen::Target Choose(Random& random) {
    auto nodes = Seen::Tappable();
    std::erase_if(nodes, [](auto& node) { return !IsWanted(*node); });
    for (std::size_t i = nodes.size(); i > 1; --i) std::swap(nodes[i - 1], nodes[std::size_t(random.Range(0, int(i)))]);
    if (random.Range(0, 2))
        std::ranges::stable_partition(nodes, [](auto& node) {
            static const std::set<std::string> leading{"Start",      "Quick", "Accept", "quickFinishButton",
                                                       "plusButton", "0",     "1"};
            return leading.contains(node->name) || node->name.starts_with("Slot");
        });
    for (auto& node : nodes)
        if (const auto target = Seen::Reach(node); target.node) return target;
    return {};
}

void OpenSomething(Random& random) {
    const InScope in(The<Scenes>().scope);
    const auto category = ZQ::EProductionCategory(random.Range(1, 4));
    const int screen = random.Range(0, 8);
    ZQ::ManufacturePanelDC::Instance().Category = category;
    if (screen < 4) Go(ZQ::ShowWorkshop(category));
    if (screen == 4 || screen == 5) Go(ZQ::ShowManufacture(category));
    if (screen == 6) PanelController::Show<ZQ::ManufacturePanel>();
    if (screen == 7) ZQ::ShowMaterialBox(category);
}

void LeaveOtherScreen(Client& client) {
    for (const char* name : {"とじる", "Close"})
        if (const auto target = Seen::Reach(name); target.node) return client.Tap(target.pixel);
    client.Tap(The<Screen>().Size() * 0.5f);
    The<Input>().Strike(Key::Back);
}

// For some of those requests: a refusal, one that offers to try again, or an answer that is lost after the deed is
// done.
void OrderFaults(standin::Server& server, Random& random) {
    server.Command("calm");
    for (auto& [path, kind] : kinds)
        if (const int fault = random.Range(0, 100); fault < 25)
            server.Command("next " + path + (fault == 0 ? " drop" : fault < 12 ? " error 99" : " error 102"));
}

void Resupply(standin::Server& server) {
    server.Command("set FreeDiamond 5000");
    server.Command("clock +200");
    for (const char* gift : {"32 5101 1", "32 5102 1", "32 5202 1", "32 5310 1", "31 1001 3", "31 1002 2", "31 1004 1",
                             "31 2001 4", "31 2002 2", "31 3001 3", "31 3002 2", "31 3003 1"}) {
        try {
            server.Command(std::string("give ") + gift);
        } catch (const std::invalid_argument&) {  // the box is full
        }
    }
}

void ExpectSameProductions(standin::Server& server) {
    std::set<int> there, here;
    for (auto& production : nlohmann::json::parse(server.Command("show PlayerProductionInfo")))
        there.insert(production.at("ID").get<int>());
    for (auto& production : ZQ::PlayerState().PlayerProductionInfo) here.insert(production->ID);
    if (here != there) throw ScriptError("the game and the server list different productions");
    for (auto& slot : The<World>().Root().GetAllInChildren<ZQ::SlotWidget>())
        if (slot->ProductionInfo() && slot->node->GetInParents<BaseViewPanel>()->IsShow() &&
            !there.contains(slot->ProductionInfo()->ID))
            throw ScriptError(slot->node->name + " shows a production that is gone");
}

bool IsCalm() {
    return !PanelController::IsGuard() && !PanelController::IsSendApi() && !PanelController::StackActionCount();
}

}  // namespace

void Script::Workday(const Words& words) {
    if (words[2] != "seed" || words[4] != "long") throw ScriptError("expected: workday COUNT seed NUMBER long COUNT");
    const char* isLong = std::getenv("HOUSE_LONG");
    const int count = std::stoi(words[isLong && *isLong ? 5 : 1]);
    engine::Random random;
    random.Seed(std::stoul(words[3]));

    const std::string home = The<Scenes>().ActiveName();
    Audit audit;
    Ref<Node> pressed;  // what the last tap has set off
    Scope listening;
    The<Pointers>().clicked.Connect(listening, [&](const PointerEvent& click) {
        if (!Nuvo::UI::ButtonController::Instance().CanBtnDelayOver(0.001)) pressed = click.pressed;
    });
    const auto look = [&] {
        audit.Read(server->Command("book"));
        if (PanelController::OpenDialogs() > 0 && !Seen::HasPanel("UseDiamondDialog")) audit.Explain();
        if (client->reports.find("no cost for finishing") != std::string::npos) audit.Explain();
        if (const auto fault = client->TakeFault(); !fault.empty()) throw ScriptError("a fault: " + fault);
        client->reports.clear();
        if (The<Scenes>().ActiveName() != home || !PanelController::IsActive()) {
            GoHome();
            audit.Forget();
            ++audit.totals["restart"];
        }
        if (IsCalm()) ExpectSameProductions(*server);
    };
    const auto tap = [&](const Seen::Target& target) {
        const bool isQuestion = PanelController::HasQuestion();
        const auto panel = target.node->GetInParents<BaseViewPanel>();
        const int opening = panel->Record();
        const bool isSlot =
            panel->Type().name == std::string("ManufactureNewPanel") && target.node->name.starts_with("Slot");
        client->Tap(target.pixel);
        if (isSlot && !pressed) audit.PressSlot();
        if (const auto button = std::exchange(pressed, nullptr); button && !isQuestion) {
            const std::string name = button->Get<ZQ::DialogButton>() ? "DialogButton" : button->name;
            audit.Confirm(name == "Accept" || name == "Start" || name == "DialogButton" ? opening : 0, name);
        }
        look();
    };

    server->Command("book");
    for (int i = 0, idle = 0; i < count;) {
        const auto target = Choose(random);
        if (!target.node) {
            if (++idle > 600) throw ScriptError("for a minute nothing could be tapped");
            if (IsCalm() && idle % 4 == 3)  // at the hub, or on a screen that has opened by itself
                PanelController::TransitionPanelCount() <= 1 ? OpenSomething(random) : LeaveOtherScreen(*client);
            client->Frames(6);
            look();
            continue;
        }
        idle = 0;
        if (++i % 40 == 0) Resupply(*server);
        if (IsCalm() && random.Range(0, 12) == 0) OrderFaults(*server, random);

        const int deed = random.Range(0, 16);
        if (deed == 0 && PanelController::TransitionPanelCount() > 1) {
            The<Input>().Strike(Key::Back);
        } else if (deed <= 2 && IsCalm() && PanelController::OpenDialogs() == 0 && !PanelController::HasQuestion()) {
            audit.Confirm(0, "drag");
            client->Drag(target.pixel, deed == 1 ? Vec2{random.Range(300.0f, 1300.0f), 40} : Vec2{0, 330}, 12, false);
        } else {
            tap(target);
            if (deed < 8 && target.node) {  // an impatient finger hits the same place again
                client->Frames(random.Range(0, 24));
                look();
                if (const auto again = Seen::Reach(target.node); again.node && IsWanted(*again.node)) tap(again);
            }
        }
        client->Frames(random.Range(1, 20));
        look();
    }
    server->Command("calm");
    audit.Read(server->Command("book"));
    std::printf("%s: %d random taps;", path.c_str(), count);
    for (auto& [kind, total] : audit.totals) std::printf(" %s %d", kind.c_str(), total);
    std::printf("\n");
}
