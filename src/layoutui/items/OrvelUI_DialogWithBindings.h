// A dialog that answers from tables of functions, by id. A subclass fills them in BeforeInit, and calls
// ListenToCommands in AfterInit.
#pragma once
#include "layoutui/items/OrvelUI_Dialog.h"

namespace OrvelUI {

class OrvelUI_DialogWithBindings : public OrvelUI_Dialog {
  public:
    Reactive<std::string> STRING(Uint id, Uint param) override;
    Reactive<SpritePtr> SPRITE(Uint id, Uint param) override;
    Reactive<bool> BOOL(Uint id, Uint param) override;
    void HandleCommand(const IOrvelUICommand& cmd);

  protected:
    template <class T>
    using Binding = std::function<Reactive<T>(Uint param)>;

    // The same value whatever the parameter.
    template <class T>
    static Binding<T> Always(Reactive<T> value) {
        return [value](Uint) { return value; };
    }
    // A member of the row that the parameter counts to, from 1. The rows are the dialog's own.
    template <class Rows, class Row, class T>
    static Binding<T> PerRow(const Rows& rows, Reactive<T> Row::*member) {
        return [&rows, member](Uint n) { return n >= 1 && n <= rows.size() ? rows[n - 1].*member : MakeReactive<T>(); };
    }
    void ListenToCommands();

    std::map<Uint, Binding<bool>> BoolMap;
    std::map<Uint, Binding<SpritePtr>> SpriteMap;
    std::map<Uint, Binding<std::string>> StringMap;
    std::map<Uint, std::function<void(const IOrvelUICommand&)>> CommandMap;
};

}  // namespace OrvelUI
