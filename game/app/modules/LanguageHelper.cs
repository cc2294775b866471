/*
 * Turns names of languages into two-letter codes by searching one of two fixed tables. The device
 * and Steam spell names differently, as in "Korean" and "koreana", so each has its own table. Both
 * searches go through Find, which answers EN for a name it doesn't know. GetDefaultCultureInfo
 * uses neither table: it searches the platform's cultures by their English names.
 */
using System.Globalization;
using Engine;

namespace Tuppets.App;

/// <summary>Languages by the names that devices give them, with the codes of the server.</summary>
public static class LanguageHelper
{
    private const string DefaultCode = "EN";

    // The codes are the server's; for some languages others are usual today.
    private static readonly (string Language, string Code)[] Languages =
    [
        ("Afrikaans", "AF"), ("Arabic", "AR"), ("Basque", "EU"), ("Belarusian", "BY"), ("Bulgarian", "BG"), ("Catalan", "CA"), ("Chinese", "ZH"),
        ("Czech", "CS"), ("Danish", "DA"), ("Dutch", "NL"), ("English", "EN"), ("Estonian", "ET"), ("Faroese", "FO"), ("Finnish", "FI"), ("French", "FR"),
        ("German", "DE"), ("Greek", "EL"), ("Hebrew", "IW"), ("Hungarian", "HU"), ("Icelandic", "IS"), ("Indonesian", "IN"), ("Italian", "IT"),
        ("Japanese", "JA"), ("Korean", "KO"), ("Latvian", "LV"), ("Lithuanian", "LT"), ("Norwegian", "NO"), ("Polish", "PL"), ("Portuguese", "PT"),
        ("Romanian", "RO"), ("Russian", "RU"), ("SerboCroatian", "HR"), ("Slovak", "SK"), ("Slovenian", "SL"), ("Spanish", "ES"), ("Swedish", "SV"),
        ("Thai", "TH"), ("Turkish", "TR"), ("Ukrainian", "UK"), ("Unknown", "EN"), ("Vietnamese", "VI"), ("ChineseSimplified", "ZH"), ("ChineseTraditional", "ZH"),
    ];

    /// <summary>
    /// These names are in lower case and must match exactly: "german" gives DE, but "German" finds
    /// nothing here and ends as EN.
    /// </summary>
    private static readonly (string Language, string Code)[] SteamLanguages =
    [
        ("arabic", "AR"), ("bulgarian", "BG"), ("schinese", "ZH"), ("tchinese", "ZH"), ("czech", "CS"), ("danish", "DA"), ("dutch", "NL"), ("english", "EN"),
        ("finnish", "FI"), ("french", "FR"), ("german", "DE"), ("greek", "EL"), ("hungarian", "HU"), ("italian", "IT"), ("japanese", "JA"), ("koreana", "KO"),
        ("norwegian", "NO"), ("polish", "PL"), ("portuguese", "PT"), ("romanian", "RO"), ("russian", "RU"), ("spanish", "ES"), ("swedish", "SV"), ("thai", "TH"),
        ("turkish", "TR"), ("ukrainian", "UK"),
    ];

    /// <summary>
    /// Set by the first search that finds something, whatever language later calls name: after
    /// "German", a call with "French" gets the same culture. A search without a result leaves null,
    /// so the next call searches again.
    /// </summary>
    private static CultureInfo? defaultCultureInfo;

    /// <summary>Of the device's language.</summary>
    public static string GetLanguageCode() => GetLanguageCode(World.Current.System<Device>().Language);

    public static string GetLanguageCode(string language) => Find(Languages, language);

    public static string GetSteamLanguageCode(string steamLanguage) => Find(SteamLanguages, steamLanguage);

    public static IEnumerable<string> GetAvailableLanguages() => Languages.Select(entry => entry.Language);

    /// <summary>
    /// Codes repeat, as several names share one: EN stands for English and Unknown, ZH for three
    /// kinds of Chinese. A caller that needs each code once must remove the doubles.
    /// </summary>
    public static IEnumerable<string> GetAvailableLanguageCodes() => Languages.Select(entry => entry.Code);

    /// <summary>A country's culture of that language. The first answer stays for the whole run.</summary>
    public static CultureInfo? GetDefaultCultureInfo(string language)
        => defaultCultureInfo ??= CultureInfo.GetCultures(CultureTypes.SpecificCultures).FirstOrDefault(culture => culture.EnglishName.Contains(language));

    private static string Find((string Language, string Code)[] table, string language)
    {
        var found = Array.Find(table, entry => entry.Language == language);
        // When nothing matches, Array.Find returns a default tuple, whose Code is null in spite of
        // its type; that is what the fallback catches.
        return found.Code ?? DefaultCode;
    }
}
