/*
 * Ties the columns of the text tables to their fields and has them indexed by the text key.
 */
#include "master/LanguageRows.h"

namespace Lumeria::IMaster::Language {

DESCRIBE_MORE(ILData, IMData, key)

std::string ILData::keyString() const { return key; }

}  // namespace Lumeria::IMaster::Language

namespace ZQ {

// The last two add no columns; as types of their own they still get separate tables.
DESCRIBE_MORE(MLanguage, Lumeria::IMaster::Language::ILData, japanese, english, chinese)
DESCRIBE_MORE(MLocalLanguage, MLanguage)
DESCRIBE_MORE(MMasterLanguage, MLanguage)

}  // namespace ZQ
