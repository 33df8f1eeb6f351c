// Any texts, sprites and actions, under the ids that its layout uses. For each id the first one stays.
#pragma once
#include "frame/log/GDebug.h"
#include "layoutui/dialogs/BuilderDialog.h"

namespace ZQ {

// Lets the caller fill a layout by chaining setters, each of which returns the dialog. Plain
// values are wrapped in a reactive one and streams are followed, so both end in the same Keep as a
// ready reactive value. Strings, sprites and callbacks have separate maps, so id 1 can be used
// once in each. A second value for a taken id is dropped with an error in the log.
class ZQDialog_Freestyle : public BuilderDialog {
  public:
    using Self = ZQDialog_Freestyle;
    Self& SetString(Reactive<std::string> text, Uint id) { return Keep(strings, "string", text, id); }
    Self& SetString(std::string text, Uint id) { return SetString(OrvelUI::MakeReactive(std::move(text)), id); }
    Self& SetString(const TextStream& texts, Uint id) { return SetString(Following(texts), id); }
    Self& SetSprite(Reactive<engine::SpritePtr> sprite, Uint id) { return Keep(sprites, "sprite", sprite, id); }
    Self& SetSprite(engine::SpritePtr sprite, Uint id) { return SetSprite(OrvelUI::MakeReactive(sprite), id); }
    Self& SetCallback(std::function<void()> action, Uint id) { return Keep(actions, "callback", action, id); }

    std::string Name() const override { return "FREESTYLE"; }

  private:
    template <class T>
    Self& Keep(std::map<Uint, T>& values, const char* kind, const T& value, Uint id) {
        if (!values.emplace(id, value).second) GDebug::Error.LogFormat("Already have a {0} for id {1}", kind, id);
        return *this;
    }
    void Trace(const OrvelUI::IOrvelUICommand& cmd) const override {
        GDebug::Trace.LogFormat("ZQDialog_Freestyle.handleCommand: {0}", cmd.Id);
    }
};

}  // namespace ZQ
