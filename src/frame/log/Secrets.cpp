/*
 * Masks values in one pass: a ':' or '=' may end a name, the word before it is checked against the
 * list, and the value behind it is replaced. The quote that opens the value decides how its end is
 * found. Text up to copied is done with, so what lies between two secrets is carried over
 * unchanged.
 */
#include "frame/log/Secrets.h"

#include <algorithm>
#include <cctype>

// A name that ends in one of these holds a secret: Uuid, OneTimeToken, migrationPw, receiptData ...
static constexpr std::string_view names[] = {"uuid",    "token",       "password",      "migrationpw",
                                             "receipt", "receiptdata", "advertisingid", "android_id"};

static bool IsWord(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

// The listed words must be in lower case, since only the letters of the name are lowered.
static bool IsSecretName(std::string_view name) {
    return std::any_of(std::begin(names), std::end(names), [name](std::string_view secret) {
        return name.size() >= secret.size() &&
               std::equal(secret.begin(), secret.end(), name.end() - std::ptrdiff_t(secret.size()),
                          [](char a, char b) { return a == std::tolower(static_cast<unsigned char>(b)); });
    });
}

// What opens a quoted value or closes a quoted name: none, `"`, or the `\"` of JSON within JSON.
static std::string_view QuoteAt(std::string_view text, std::size_t at) {
    std::size_t end = at;
    while (end < text.size() && text[end] == '\\') ++end;
    return end < text.size() && (text[end] == '"' || text[end] == '\'') ? text.substr(at, end + 1 - at)
                                                                        : std::string_view();
}

static std::size_t ValueEnd(std::string_view text, std::size_t at, std::string_view quote) {
    if (quote.empty()) return std::min(text.find_first_of(" \t\r\n&,;}])\"'\\", at), text.size());
    for (; at < text.size(); ++at) {
        if (text.substr(at, quote.size()) == quote) return at;
        // With the quote \" the text \\\" is stepped over by three, from its first backslash to
        // the bare quote mark, so an inner quote does not end the value.
        if (text[at] == '\\') at += quote.size();  // an escaped character, or an escaped escape one level down
    }
    // A value whose quote never closes, as in a text that was cut off, is masked to the end.
    return text.size();
}

std::string MaskSecrets(std::string_view text) {
    std::string masked;
    std::size_t copied = 0;
    for (std::size_t at = text.find_first_of(":="); at != text.npos; at = text.find_first_of(":=", at + 1)) {
        // In token=a:b the value is a:b, and its colon must not start a search of its own.
        if (at < copied) continue;
        std::size_t nameEnd = at;
        while (nameEnd > 0 && !IsWord(text[nameEnd - 1]) && at - nameEnd < 4) --nameEnd;  // ` \" `
        std::size_t name = nameEnd;
        while (name > 0 && IsWord(text[name - 1])) --name;
        if (!IsSecretName(text.substr(name, nameEnd - name))) continue;

        std::size_t value = std::min(text.find_first_not_of(" \t", at + 1), text.size());
        const auto quote = QuoteAt(text, value);
        value += quote.size();
        const std::size_t end = ValueEnd(text, value, quote);
        if (end == value) continue;
        masked.append(text, copied, value - copied).append("***");
        copied = end;
    }
    return masked.append(text, copied);
}
