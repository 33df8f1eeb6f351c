/*
 * Keeps one table row for each type of model, with its character id, its build and the names of
 * its own motions. The lookups share one range check and answer with a neutral value outside the
 * table. The list of names is put together from texts with spaces between the names, in an order
 * that the lists of clips have to match.
 */
#include "debug/scenes/display/DisplayAnimationNameService.h"

#include <sstream>

namespace Display {

DESCRIBE_ENUM(EDisplayModel, NELIA, LUSANE, KESTIN, VAUN, DORVIK, PUMO, LIRENE, SELVIO, MIVEL, ODARI, BRELLON,
              VELDRADORVIK, FENOLA, HALVERN, QUILLAN, MAX)

namespace {

// clang-format off
constexpr const char* Default =
    "立ち_喜び01 立ち_怒り01 立ち_怒り02 つままれ01 つままれ02 スマホ両手持ち 首をかしげる 床に座る 正座中 床から立ち上がり "
    "イスに座る イス座り中 イス座り左向き イス座り右向き イス座りうなずく スマホ耳あて 見回す 引く うなずく 食べる 渡す "
    "手を叩く 右手を振る 床座り_左向き 床座り_右向き 床_うなずく 床_食べる 床_指立て ";
// The space at the end matters: this text is written straight before Default, and without it two
// names would run together.
constexpr const char* Man = "立ち(男) 歩き(男) 走る(男) 跳ぶ(男) 立ち_悲しみ(男) ";
constexpr const char* Woman =
    "立ち(女) 歩き(女) 走る(女) 跳ぶ(女) 着せ替え完了1 着せ替え完了2 着せ替えタップ1 着せ替えタップ2 立ち(女)2 "
    "立ち_悲しみ(女) ";

// The enumerator is the index of the row, so the rows must stand in the order of EDisplayModel.
// PUMO is 5 and finds the sixth row, with id 2. The assertion below checks only the number of
// rows, not their order.
constexpr struct {
    int characterId;
    Build build;
    const char* ownNames = "";
} types[] = {
    {1, Build::Woman, "特別01 特別02 ソルヴァ01 ソルヴァ02 ソルヴァ03 ソルヴァ04 変化_1 変化_2 ソルヴァ05 ソルヴァ06 "
                      "ソルヴァ07 使用前 ソルヴァ08 ソルヴァ09 ソルヴァ10"},
    {3, Build::Woman, "カメラ撮影前後 カメラ撮影中"},
    {4, Build::Man, "剣を出して振る 剣を構える"},
    {10, Build::Other, "ヴァウン浮き ヴァウン移動 ヴァウン_つままれ"},
    {8, Build::Man, "執事立ち 執事のお辞儀"},
    {2, Build::Other, "ガチャ確変01 ガチャ確変02 ガチャ確変03 プモ浮き_通常 プモ浮き_喜び プモ浮き_怒り プモ浮き_歩く "
                      "つままれ スマホ両手持ち 腕を立てる 腕組み 見回す 引く 跳ぶ うなずく 食べる 渡す 手を叩く 右手を振る "
                      "プモ立ち_立つ プモ立ち プモ立ち_浮く プモ座り_座る プモ座り プモ座り_浮く プモ寝_寝る プモ寝 "
                      "プモ座り_浮く"},
    {11, Build::Woman},
    {9, Build::Man},
    {5, Build::Woman},
    {6, Build::Woman},
    {7, Build::Man, "指を立てる"},
    {12, Build::Man},
    {13, Build::Woman},
    {14, Build::Man},
    {15, Build::Man},
};
// clang-format on
static_assert(std::size(types) == std::size_t(EDisplayModel::MAX));

// A negative value becomes a huge one in the cast, so this one comparison turns it away along with
// MAX.
bool IsType(EDisplayModel type) { return std::size_t(type) < std::size(types); }

}  // namespace

Build BuildOf(EDisplayModel type) { return IsType(type) ? types[int(type)].build : Build::Other; }

// GetModelTypeList takes 0 for no type, so no row may use 0 as its id.
int CharacterIdOf(EDisplayModel type) { return IsType(type) ? types[int(type)].characterId : 0; }

std::vector<std::string> DisplayAnimationNameService::GetModelTypeNameList(EDisplayModel type) {
    if (!IsType(type)) return {};
    std::stringstream text;
    if (const Build build = BuildOf(type); build != Build::Other)
        text << (build == Build::Man ? Man : Woman) << Default;
    // Own names come last. KESTIN has 5 names for men, 28 shared ones and 2 of its own, which
    // therefore stand at 33 and 34.
    text << types[int(type)].ownNames;
    std::vector<std::string> names;
    // Splits at white space, so a name cannot contain a space. A name that is listed twice stays
    // twice, since its position selects the clip.
    for (std::string name; text >> name;) names.push_back(name);
    return names;
}

}  // namespace Display
