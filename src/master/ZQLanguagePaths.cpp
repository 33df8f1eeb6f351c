/*
 * Fills the catalogue of text tables, pairing each row type with its CSV file.
 */
#include "master/ZQLanguagePaths.h"

#include "master/LanguageRows.h"

namespace ZQ {

void ZQLanguagePaths::LoadCsvs() {
    // ReadTableFile knows this table by its file name and appends the texts of the features to it.
    // Under another name here they would no longer be joined.
    AddCsv<MLanguage>("m_zq_language.csv");
    AddCsv<MLocalLanguage>("m_zq_local_language.csv");
    AddCsv<MMasterLanguage>("m_zq_master_language.csv");
}

}  // namespace ZQ
