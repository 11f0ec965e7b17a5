#include "engine/base/Culture.h"

#include <boost/algorithm/string/replace.hpp>

#include <utility>

#include "engine/base/Characters.h"

namespace Engine {
namespace {

constexpr std::string_view NoBreakSpace = "\u00A0";

const Culture Cultures[] = {
    {.Language = "en",
     .EnglishName = "English",
     .OwnName = "English",
     .Region = "US",
     .GeneralPattern = "M/d/yyyy h:mm:ss tt"},
    {.Language = "fr",
     .EnglishName = "French",
     .OwnName = "français",
     .Region = "FR",
     .DecimalPoint = ",",
     .GroupSeparator = NoBreakSpace,
     .Months = "janvier février mars avril mai juin juillet août septembre octobre novembre "
               "décembre",
     .ShortMonths = "janv. févr. mars avr. mai juin juil. août sept. oct. nov. déc.",
     .Days = "dimanche lundi mardi mercredi jeudi vendredi samedi",
     .ShortDays = "dim. lun. mar. mer. jeu. ven. sam.",
     .GeneralPattern = "dd/MM/yyyy HH:mm:ss"},
    {.Language = "es",
     .EnglishName = "Spanish",
     .OwnName = "español",
     .Region = "ES",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "enero febrero marzo abril mayo junio julio agosto septiembre octubre noviembre "
               "diciembre",
     .ShortMonths = "ene feb mar abr may jun jul ago sept oct nov dic",
     .Days = "domingo lunes martes miércoles jueves viernes sábado",
     .ShortDays = "dom lun mar mié jue vie sáb",
     .GeneralPattern = "d/M/yyyy H:mm:ss"},
    {.Language = "de",
     .EnglishName = "German",
     .OwnName = "Deutsch",
     .Region = "DE",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "Januar Februar März April Mai Juni Juli August September Oktober November "
               "Dezember",
     .ShortMonths = "Jan Feb Mär Apr Mai Jun Jul Aug Sep Okt Nov Dez",
     .Days = "Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag",
     .ShortDays = "So Mo Di Mi Do Fr Sa",
     .GeneralPattern = "dd.MM.yyyy HH:mm:ss",
     .DatePattern = "dd.MM.yy",
     .DayPattern = "d. MMMM",
     .ShortDayPattern = "d. MMM"},
    {.Language = "it",
     .EnglishName = "Italian",
     .OwnName = "italiano",
     .Region = "IT",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "gennaio febbraio marzo aprile maggio giugno luglio agosto settembre ottobre "
               "novembre dicembre",
     .ShortMonths = "gen feb mar apr mag giu lug ago set ott nov dic",
     .Days = "domenica lunedì martedì mercoledì giovedì venerdì sabato",
     .ShortDays = "dom lun mar mer gio ven sab",
     .GeneralPattern = "dd/MM/yyyy HH:mm:ss"},
    {.Language = "pt",
     .EnglishName = "Portuguese",
     .OwnName = "português",
     .Region = "BR",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "janeiro fevereiro março abril maio junho julho agosto setembro outubro novembro "
               "dezembro",
     .ShortMonths = "jan fev mar abr mai jun jul ago set out nov dez",
     .Days = "domingo segunda-feira terça-feira quarta-feira quinta-feira sexta-feira sábado",
     .ShortDays = "dom seg ter qua qui sex sáb",
     .GeneralPattern = "dd/MM/yyyy HH:mm:ss"},
    {.Language = "id",
     .EnglishName = "Indonesian",
     .OwnName = "Bahasa Indonesia",
     .Region = "ID",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "Januari Februari Maret April Mei Juni Juli Agustus September Oktober November "
               "Desember",
     .ShortMonths = "Jan Feb Mar Apr Mei Jun Jul Agu Sep Okt Nov Des",
     .Days = "Minggu Senin Selasa Rabu Kamis Jumat Sabtu",
     .ShortDays = "Min Sen Sel Rab Kam Jum Sab",
     .GeneralPattern = "dd/MM/yyyy HH:mm:ss"},
    {.Language = "tr",
     .EnglishName = "Turkish",
     .OwnName = "Türkçe",
     .Region = "TR",
     .DecimalPoint = ",",
     .GroupSeparator = ".",
     .Months = "Ocak Şubat Mart Nisan Mayıs Haziran Temmuz Ağustos Eylül Ekim Kasım Aralık",
     .ShortMonths = "Oca Şub Mar Nis May Haz Tem Ağu Eyl Eki Kas Ara",
     .Days = "Pazar Pazartesi Salı Çarşamba Perşembe Cuma Cumartesi",
     .ShortDays = "Paz Pzt Sal Çar Per Cum Cmt",
     .GeneralPattern = "d.MM.yyyy HH:mm:ss",
     .DatePattern = "dd.MM.yy"},
    {.Language = "ja",
     .EnglishName = "Japanese",
     .OwnName = "日本語",
     .Region = "JP",
     .Months = "1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月",
     .ShortMonths = "1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月",
     .Days = "日曜日 月曜日 火曜日 水曜日 木曜日 金曜日 土曜日",
     .ShortDays = "日 月 火 水 木 金 土",
     .GeneralPattern = "yyyy/MM/dd H:mm:ss",
     .DatePattern = "yyyy/MM/dd",
     .DayPattern = "M月d日",
     .ShortDayPattern = "M月d日"},
    {.Language = "ko",
     .EnglishName = "Korean",
     .OwnName = "한국어",
     .Region = "KR",
     .Months = "1월 2월 3월 4월 5월 6월 7월 8월 9월 10월 11월 12월",
     .ShortMonths = "1월 2월 3월 4월 5월 6월 7월 8월 9월 10월 11월 12월",
     .Days = "일요일 월요일 화요일 수요일 목요일 금요일 토요일",
     .ShortDays = "일 월 화 수 목 금 토",
     .GeneralPattern = "yyyy-MM-dd HH:mm:ss",
     .DatePattern = "yyyy.MM.dd",
     .DayPattern = "M월 d일",
     .ShortDayPattern = "M월 d일"},
    {.Language = "ar",
     .EnglishName = "Arabic",
     .OwnName = "العربية",
     .Region = "EG",
     .Months = "يناير فبراير مارس أبريل مايو يونيو يوليو أغسطس سبتمبر أكتوبر نوفمبر ديسمبر",
     .ShortMonths = "يناير فبراير مارس أبريل مايو يونيو يوليو أغسطس سبتمبر أكتوبر نوفمبر ديسمبر",
     .Days = "الأحد الاثنين الثلاثاء الأربعاء الخميس الجمعة السبت",
     .ShortDays = "الأحد الاثنين الثلاثاء الأربعاء الخميس الجمعة السبت",
     .GeneralPattern = "dd/MM/yyyy HH:mm:ss"},
    {.Language = "ru",
     .EnglishName = "Russian",
     .OwnName = "русский",
     .Region = "RU",
     .DecimalPoint = ",",
     .GroupSeparator = NoBreakSpace,
     .Months = "января февраля марта апреля мая июня июля августа сентября октября ноября "
               "декабря",
     .ShortMonths = "янв. февр. мар. апр. мая июн. июл. авг. сент. окт. нояб. дек.",
     .Days = "воскресенье понедельник вторник среда четверг пятница суббота",
     .ShortDays = "вс пн вт ср чт пт сб",
     .GeneralPattern = "dd.MM.yyyy HH:mm:ss",
     .DatePattern = "dd.MM.yy"},
};

// The main regions of the languages above, and where else many speak them.
constexpr std::pair<std::string_view, std::string_view> Regions[] = {
    {"AR", "Argentina"}, {"AT", "Austria"},        {"AU", "Australia"},   {"BE", "Belgium"},
    {"BR", "Brazil"},    {"CA", "Canada"},         {"CH", "Switzerland"}, {"CL", "Chile"},
    {"CO", "Colombia"},  {"DE", "Germany"},        {"EG", "Egypt"},       {"ES", "Spain"},
    {"FR", "France"},    {"GB", "United Kingdom"}, {"ID", "Indonesia"},   {"IE", "Ireland"},
    {"IN", "India"},     {"IT", "Italy"},          {"JP", "Japan"},       {"KR", "South Korea"},
    {"MX", "Mexico"},    {"NZ", "New Zealand"},    {"PE", "Peru"},        {"PT", "Portugal"},
    {"RU", "Russia"},    {"SA", "Saudi Arabia"},   {"TR", "Turkey"},      {"US", "United States"},
    {"VE", "Venezuela"}, {"ZA", "South Africa"},
};

}  // namespace

Culture Culture::Of(std::string_view code) {
    const std::string language = ToLower(code.substr(0, 2));
    const bool isWholeName = code.size() == 2 || (code.size() > 2 && !IsLetter(code[2]));
    for (const Culture& known : Cultures) {
        if (!isWholeName || known.Language != language) continue;
        Culture culture = known;
        // The region comes last: "zh-Hans-CN".
        const std::string_view last = code.substr(code.find_last_of("-_") + 1);
        if (code.size() > 2 && last.size() == 2) culture.Region = ToUpper(last);
        return culture;
    }
    return {};
}

std::string Culture::RegionName() const {
    for (const auto& [code, name] : Regions)
        if (code == Region) return std::string(name);
    return Region;
}

std::string Culture::Capitals(std::string text) const {
    if (Language == "tr") boost::algorithm::replace_all(text, "i", "İ");
    return ToUpper(text);
}

}  // namespace Engine
