/*
 * Turns a text into bytes that sort as the text does in the player's language, using an ICU
 * collator for that language.
 */
#include "master/SortKey.h"

#include <unicode/coll.h>
#include <unicode/sortkey.h>

#include "master/Localized.h"

namespace ZQ {

// Keys compare only with keys made in the same language, so a kept key is stale once the language
// changes. The bytes are for sorting, not for display.
std::string SortKey(std::string_view text) {
    const EZQLanguage language = ZQLanguageManager::Language();
    const char* locale = language == EZQLanguage::EN ? "en" : language == EZQLanguage::CN ? "zh" : "ja";
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::Collator> order(icu::Collator::createInstance(locale, status));
    // Without a collator the text is its own key, so sorting still works but goes by the plain
    // UTF-8 bytes.
    if (U_FAILURE(status)) return std::string(text);
    icu::CollationKey key;
    order->getCollationKey(icu::UnicodeString::fromUTF8({text.data(), int(text.size())}), key, status);
    int size = 0;
    // getByteArray also sets size, so it has to run before the range is built. The length is
    // passed on because the key is binary. std::string compares its chars as unsigned bytes, which
    // is the order that collation keys need.
    const auto* bytes = reinterpret_cast<const char*>(key.getByteArray(size));
    return {bytes, bytes + size};
}

}  // namespace ZQ
