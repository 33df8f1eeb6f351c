// What the dialogs share that a caller fills by chaining setters: texts, sprites and actions by id. Any command closes
// such a dialog, and runs the action that is kept for it.
#pragma once
#include "layoutui/items/OrvelUI_Dialog.h"

namespace ZQ {

using OrvelUI::Reactive;
using OrvelUI::Uint;

// Shows one text after another, such as a countdown.
using TextStream = std::function<Task<>(std::function<void(const std::string&)> show)>;

class BuilderDialog : public OrvelUI::OrvelUI_Dialog {
  public:
    Reactive<std::string> STRING(Uint id, Uint param) override { return Find(strings, "string", KeyOf(id, param)); }
    Reactive<engine::SpritePtr> SPRITE(Uint id, Uint param) override {
        return Find(sprites, "sprite", KeyOf(id, param));
    }
    void Cleanup() override;

  protected:
    template <class T>
    using Values = std::map<Uint, Reactive<T>>;

    virtual Uint KeyOf(Uint id, Uint param) const { return id; }
    virtual void Trace(const OrvelUI::IOrvelUICommand& cmd) const = 0;
    void AfterInit() override;
    // A text that follows the stream until the dialog closes.
    Reactive<std::string> Following(const TextStream& stream);
    // What is missing is logged, and is empty.
    template <class T>
    static Reactive<T> Find(const Values<T>& values, const char* kind, Uint key) {
        if (const auto found = values.find(key); found != values.end()) return found->second;
        ReportMissing(kind, key);
        return OrvelUI::MakeReactive<T>();
    }

    Values<std::string> strings;
    Values<engine::SpritePtr> sprites;
    std::map<Uint, std::function<void()>> actions;

  private:
    static void ReportMissing(const char* kind, Uint key);
    void handleCommand(const OrvelUI::IOrvelUICommand& cmd);
};

}  // namespace ZQ
