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
#include "production/manufacture/NewProductionSlot.h"
#include "protocol/UserService.h"
#include "standin/server/Server.h"
#include "tests/support/LongRun.h"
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

constexpr int Glass = 900000;  // for the whole day, and far above any other number on a dialog

struct Purse {
    int coins = 0, glass = 0;
    bool operator==(const Purse&) const = default;
};

Purse PurseAt(standin::Server& server) {
    const auto player = nlohmann::json::parse(server.Command("show Player"));
    return {player.at("Coin"), player.at("Diamond").get<int>() + player.at("FreeDiamond").get<int>()};
}

// What the player agrees to with one tap or drag.
struct Consent {
    std::string button;
    std::set<std::string> kinds;  // of the requests that it allows
    int opening = 0;              // of the dialog that asked; 0 for a slot, a bubble or a drag
    Purse before;
    std::set<int> shown;  // the numbers on that dialog, among them what will be left
};

std::set<int> NumbersOn(Node& dialog) {
    std::set<int> numbers;
    for (auto& label : dialog.GetAllInChildren<Label>()) {
        std::string text = label->text;
        std::erase(text, ',');
        if (label->IsActive() && !text.empty() && text.size() < 10 && text.find_first_not_of("0123456789") == text.npos)
            numbers.insert(std::stoi(text));
    }
    return numbers;
}

// The kind of request that this button of a dialog's row says yes to; empty for all others.
std::string Confirms(const Node& node) {
    static constexpr struct {
        const char *content, *key, *kind;
    } buttons[] = {{"MaterialSellDialog", "MaterialBoxSellDlgOK", "sale"},
                   {"UseDiaDialog", "MaterialBoxPanelAddCapacityDlgOK", "room"},
                   {"ProductionQuitConfirmSimpleDialog", "ProductionCheckDialogCancel", "cancel"},
                   {"ProductionQuitConfirmSimpleDialog", "CostumeProductionStatusDialogCancel", "cancel"}};
    if (!node.Get<ZQ::DialogButton>()) return "";
    for (auto& button : buttons)
        if (node.Get<LabelButton>()->text() == Localized(button.key) && Seen::HasPanel(button.content))
            return button.kind;
    return "";
}

// Before the tap, while its dialog still stands.
Consent ConsentOf(const Node& node, standin::Server& server) {
    const auto panel = node.GetInParents<BaseViewPanel>();
    const auto asked = [&](std::string button, std::set<std::string> allowed) {
        return Consent{button, allowed, panel->Record(), PurseAt(server), NumbersOn(*panel->node)};
    };
    if (node.name == "Accept") return asked(node.name, {"start", "hurry", "collect", "slot"});
    if (node.name == "Start") return asked(node.name, {"start"});
    if (const std::string kind = Confirms(node); !kind.empty()) return asked("yes to " + kind, {kind});
    if (node.name.starts_with("Slot") || node.name.starts_with("Bubble")) return {node.name, {"collect"}};
    return {node.name};
}

// The plain list sends a drop on a full row all the same, and leaves it to the server to refuse.
bool IsPlainListFull() {
    const ZQ::SlotLine line{ZQ::ManufacturePanelDC::Instance().Category, true};
    return Seen::HasPanel("ManufacturePanel") && !line.HasFreeSlot();
}

class Audit {
  public:
    explicit Audit(standin::Server& played) : server(played) {}

    // One opening of a dialog is one confirmation, however often its button is hit; so is one drag or one tap on a
    // slot.
    void Confirm(Consent consent) {
        Note(consent.button + "#" + std::to_string(consent.opening));
        if (consent.opening && consent.opening == open.opening && consent.button == open.button) return;
        Close();
        open = {std::move(consent)};
    }
    // The game has begun anew, whatever it was at.
    void Forget() {
        open = {};
        doneByOpenings.clear();
    }
    // The player has been told why nothing is sent.
    void Explain() { open.isExplained = true; }

    // A press on a finished slot that is no click becomes a sweep when a dialog opens over the finger.
    void PressFinishedSlot() { open.maySweep = true; }

    // What the server has entered in its book since.
    void Read() {
        std::istringstream lines(server.Command("book"));
        for (std::string path, outcome; lines >> path >> outcome;) {
            const std::string kind = KindOf(path);
            if (kind.empty()) continue;
            Note("[" + kind + " " + outcome + "]");
            const bool isDone = outcome == "0";
            ++totals[isDone ? kind : "refused"];
            if (ShowsWhatIsNotSo(std::atoi(outcome.c_str()))) Fail(path + " was refused with " + outcome);
            const bool isAllowed = open.kinds.contains(kind), isSecond = open.done.contains(kind);
            if (kind == "collect" && open.maySweep && (!isAllowed || isSecond)) {
                open.maySweep = !isDone;
                continue;
            }
            if (!isAllowed) Fail(path + " was sent for a tap on " + open.button);
            open.asked.insert(kind);
            if (!isDone) continue;
            open.done.insert(kind);
            if (isSecond || (open.opening && !doneByOpenings.emplace(open.opening, kind).second))
                Fail(path + " was done twice for " + open.button);
            CheckPayment(kind);
        }
    }

    void Close() const {
        // Once a question has started its production, Accept only closes it.
        const bool isSpent = doneByOpenings.contains({open.opening, "start"});
        if (open.opening && open.asked.empty() && !isSpent && !(open.isExplained && open.kinds.contains("start")))
            Fail("nothing came of a tap on " + open.button);
        if (open.button != "Accept" || !open.done.contains("start") || open.isExplained) return;
        if (!open.asked.contains(open.done.contains("hurry") ? "collect" : "hurry"))
            Fail("a quick start stopped half way");
    }

    // For the message when something is wrong.
    void Note(const std::string& event) {
        trail += " " + event;
        if (trail.size() > 400) trail.erase(0, trail.find(' ', 100));
    }

    std::map<std::string, int> totals;

  private:
    [[noreturn]] void Fail(const std::string& what) const { throw ScriptError(what + ", after" + trail); }

    // No free slot, not ready, no such production, not so many to sell.
    bool ShowsWhatIsNotSo(int code) const {
        const bool isRowFull = code >= 318 && code <= 323;
        if (isRowFull && open.button == "drag" && IsPlainListFull()) return false;
        return isRowFull || code == 324 || code == 326 || code == 327 || code == 333;
    }

    // The purse holds what the question had said it would. Hurrying may have become cheaper meanwhile.
    void CheckPayment(const std::string& kind) const {
        const Purse now = PurseAt(server);
        bool isRight = true;
        if (kind == "sale") isRight = now.coins > open.before.coins && open.shown.contains(now.coins);
        if (kind == "slot" || kind == "room") isRight = now.glass < open.before.glass && open.shown.contains(now.glass);
        if (kind == "hurry")
            isRight = std::ranges::any_of(open.shown, [&](int left) { return left > Glass / 2 && left <= now.glass; });
        if (!isRight) Fail("the purse after a " + kind + " is not what its question showed");
    }

    standin::Server& server;
    std::string trail;
    struct Open : Consent {
        std::set<std::string> asked, done;
        bool isExplained = false, maySweep = false;
    } open;
    std::set<std::pair<int, std::string>> doneByOpenings;  // also when other buttons were hit in between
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

// Two times in three one that leads on, where there is such.
Seen::Target Choose(Random& random) {
    auto nodes = Seen::Tappable();
    std::erase_if(nodes, [](auto& node) { return !IsWanted(*node); });
    for (std::size_t i = nodes.size(); i > 1; --i) std::swap(nodes[i - 1], nodes[std::size_t(random.Range(0, int(i)))]);
    if (random.Range(0, 3))
        std::ranges::stable_partition(nodes, [](auto& node) {
            static const std::set<std::string> leading{
                "Start",      "Quick", "Accept", "quickFinishButton", "cancelButton", "SellMode", "addSlotBtn",
                "plusButton", "0",     "1"};
            const auto button = node->template Get<LabelButton>();
            return leading.contains(node->name) || node->name.starts_with("Slot") || !Confirms(*node).empty() ||
                   (button && button->text() == Localized("MaterialBoxSellDlgOK"));
        });
    for (auto& node : nodes)
        if (const auto target = Seen::Reach(node); target.node) return target;
    return {};
}

// In turn, so that a short day sees them all.
void OpenNext(int visit, Random& random) {
    const InScope in(The<Scenes>().scope);
    const auto category = ZQ::EProductionCategory(random.Range(1, 4));
    enum Place { Workshop, Facility, PlainList, Box };
    constexpr Place round[] = {Workshop, Facility, Box, Workshop, PlainList, Box, Workshop, Facility};
    const Place place = round[std::size_t(visit) % std::size(round)];
    ZQ::ManufacturePanelDC::Instance().Category = category;
    if (place == Workshop) Go(ZQ::ShowWorkshop(category));
    if (place == Facility) Go(ZQ::ShowManufacture(category));
    if (place == PlainList) PanelController::Show<ZQ::ManufacturePanel>();
    if (place == Box) ZQ::ShowMaterialBox(category);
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
    server.Command("clock +200");
    for (const char* gift : {"32 5101 1", "32 5102 1", "32 5202 1", "32 5310 1", "31 1001 3", "31 1002 2", "31 1004 1",
                             "31 2001 4", "31 2002 2", "31 3001 3", "31 3002 2", "31 3003 1"}) {
        try {
            server.Command(std::string("give ") + gift);
        } catch (const std::invalid_argument&) {  // the box is full
        }
    }
}

void ExpectSameState(standin::Server& server) {
    if (PurseAt(server) != Purse{ZQ::PlayerProfile().Coin, ZQ::UserService::Instance().TotalCurrencyAmount()})
        throw ScriptError("the game and the server hold different purses");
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
    const int count = std::stoi(words[IsLongRun() ? 5 : 1]);
    engine::Random random;
    random.Seed(std::stoul(words[3]));

    server->Command("set FreeDiamond " + std::to_string(Glass));
    Restart();
    GoHome();

    const std::string home = The<Scenes>().ActiveName();
    Audit audit(*server);
    Ref<Node> pressed;  // what the last tap has set off
    Scope listening;
    The<Pointers>().clicked.Connect(listening, [&](const PointerEvent& click) {
        if (!Nuvo::UI::ButtonController::Instance().CanBtnDelayOver(0.001)) pressed = click.pressed;
    });
    const auto look = [&] {
        audit.Read();
        if (PanelController::OpenDialogs() > Seen::HasPanel("UseDiamondDialog")) audit.Explain();
        if (client->reports.find("no cost for finishing") != std::string::npos) audit.Explain();
        if (const auto fault = client->TakeFault(); !fault.empty()) throw ScriptError("a fault: " + fault);
        client->reports.clear();
        if (The<Scenes>().ActiveName() != home || !PanelController::IsActive()) {
            GoHome();
            audit.Forget();
            ++audit.totals["restart"];
        }
        // While the game asks what to do about a lost answer, it cannot know what the server has done.
        if (IsCalm() && !PanelController::HasQuestion()) ExpectSameState(*server);
    };
    const auto tap = [&](const Seen::Target& target) {
        const bool isQuestion = PanelController::HasQuestion();
        const Consent consent = ConsentOf(*target.node, *server);
        const auto slot = target.node->Get<ZQ::NewProductionSlot>();
        const bool isFinished = slot && slot->State() == ZQ::ProductionSlotState::Finished;
        pressed = nullptr;
        client->Tap(target.pixel);
        if (isFinished && !pressed) audit.PressFinishedSlot();
        if (pressed && !isQuestion) audit.Confirm(pressed == target.node ? consent : ConsentOf(*pressed, *server));
        look();
    };

    server->Command("book");
    constexpr int TapsOfAVisit = 35;
    for (int i = 0, idle = 0, visits = 0, visitEnd = 0; i < count;) {
        if (i >= visitEnd && IsCalm() && !PanelController::HasQuestion() && ++idle < 40) {
            if (PanelController::TransitionPanelCount() > 1) {
                audit.Note("back");
                The<Input>().Strike(Key::Back);
            } else {
                OpenNext(visits++, random);
                visitEnd = i + TapsOfAVisit;
            }
            client->Frames(20);
            look();
            continue;
        }
        const auto target = Choose(random);
        if (!target.node) {
            if (++idle > 600) throw ScriptError("for a minute nothing could be tapped");
            if (IsCalm() && idle % 4 == 3)  // at the hub, or on a screen that has opened by itself
                PanelController::TransitionPanelCount() <= 1 ? OpenNext(visits++, random) : LeaveOtherScreen(*client);
            client->Frames(6);
            look();
            continue;
        }
        idle = 0;
        if (++i % 40 == 0) Resupply(*server);
        if (IsCalm() && random.Range(0, 12) == 0) OrderFaults(*server, random);

        const int deed = random.Range(0, 16);
        if (deed == 0 && PanelController::TransitionPanelCount() > 1) {
            audit.Note("back");
            The<Input>().Strike(Key::Back);
        } else if (deed <= 2 && IsCalm() && PanelController::OpenDialogs() == 0 && !PanelController::HasQuestion()) {
            audit.Confirm({"drag", {"start", "collect"}});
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
    for (int frames = 0; frames < 600 && !IsCalm() && !PanelController::HasQuestion(); frames += 6) client->Frames(6);
    look();
    audit.Close();
    std::printf("%s: %d random taps;", path.c_str(), count);
    for (auto& [kind, total] : audit.totals) std::printf(" %s %d", kind.c_str(), total);
    std::printf("\n");
    for (auto& [request, kind] : kinds)
        if (count >= 2000 && !audit.totals[kind]) throw ScriptError("a day so long, and not one " + kind);
}
