/*
 * Translates between English language names and locale codes, and finds the language of the
 * device. GetSystemLanguage takes the engine's answer first and turns to the UI culture, by way of
 * GetLanguageByCode, only if the engine has none. Both lookups search the one Table from the top
 * and fall back to English, so callers never get null. Nothing is cached; each call searches
 * again.
 */
using System.Globalization;
using Engine;

namespace Tuppets.App;

/// <summary>Languages by the names of their locales.</summary>
public class OrvaneLanguageTool : Component
{
    /// <summary>
    /// Must go together with the "EN" that GetCodeByLanguage falls back to.
    /// </summary>
    private const string DefaultLanguage = "English";

    // The order counts: the first locale that fits wins.
    private static readonly (string Language, string Locales)[] Table =
    [
        ("Afrikaans", "af-za"),
        ("Albanian", "sq-al"),
        ("Arabic", "ar-dz ar-bh ar-eg ar-iq ar-jo ar-kw ar-lb ar-ly ar-ma ar-om ar-qa ar-sa ar-sy ar-tn ar-ae ar-ye"),
        ("Armenian", "hy-am"),
        ("Azeri", "cy-az-az lt-az-az"),
        ("Basque", "eu-es"),
        ("Belarusian", "be-by"),
        ("Bulgarian", "bg-bg"),
        ("Catalan", "ca-es"),
        ("Chinese", "zh-cn zh-hk zh-mo zh-sg zh-tw zh-chs zh-cht"),
        ("Croatian", "hr-hr"),
        ("Czech", "cs-cz"),
        ("Danish", "da-dk"),
        ("Dhivehi", "div-mv"),
        ("Dutch", "nl-be nl-nl"),
        ("English", "en-au en-bz en-ca en-cb en-ie en-jm en-nz en-ph en-za en-tt en-gb en-us en-zw"),
        ("Estonian", "et-ee"),
        ("Faroese", "fo-fo"),
        ("Farsi", "fa-ir"),
        ("Finnish", "fi-fi"),
        ("French", "fr-be fr-ca fr-fr fr-lu fr-mc fr-ch"),
        ("Galician", "gl-es"),
        ("Georgian", "ka-ge"),
        ("German", "de-at de-de de-li de-lu de-ch"),
        ("Greek", "el-gr"),
        ("Gujarati", "gu-in"),
        ("Hebrew", "he-il"),
        ("Hindi", "hi-in"),
        ("Hungarian", "hu-hu"),
        ("Icelandic", "is-is"),
        ("Indonesian", "id-id"),
        ("Italian", "it-it it-ch"),
        ("Japanese", "ja-jp"),
        ("Kannada", "kn-in"),
        ("Kazakh", "kk-kz"),
        ("Korean", "ko-kr"),
        ("Kyrgyz", "ky-kz"),
        ("Latvian", "lv-lv"),
        ("Lithuanian", "lt-lt"),
        ("Macedonian", "mk-mk"),
        ("Malay", "ms-bn ms-my"),
        ("Marathi", "mr-in"),
        ("Mongolian", "mn-mn"),
        ("Norwegian", "nb-no nn-no"),
        ("Polish", "pl-pl"),
        ("Portuguese", "pt-br pt-pt"),
        ("Punjabi", "pa-in"),
        ("Romanian", "ro-ro"),
        ("Russian", "ru-ru"),
        ("Sanskrit", "sa-in"),
        ("Serbian", "cy-sr-sp lt-sr-sp"),
        ("Slovak", "sk-sk"),
        ("Slovenian", "sl-si"),
        ("Spanish", "es-ar es-bo es-cl es-co es-cr es-do es-ec es-sv es-gt es-hn es-mx es-ni es-pa es-py es-pe es-pr es-es es-uy es-ve"),
        ("Swahili", "sw-ke"),
        ("Swedish", "sv-fi sv-se"),
        ("Syriac", "syr-sy"),
        ("Tamil", "ta-in"),
        ("Tatar", "tt-ru"),
        ("Telugu", "te-in"),
        ("Thai", "th-th"),
        ("Turkish", "tr-tr"),
        ("Ukrainian", "uk-ua"),
        ("Urdu", "ur-pk"),
        ("Uzbek", "cy-uz-uz lt-uz-uz"),
        ("Vietnamese", "vi-vn"),
    ];

    public static string systemLanguage => GetSystemLanguage();

    /// <summary>The device's language as an English word.</summary>
    public static string GetSystemLanguage()
    {
        var language = World.Current.System<Device>().Language;
        // Only the first word is kept, as the names in Table are single words: "Chinese
        // Simplified" becomes "Chinese". This name isn't checked against Table, so it can be one
        // that Table lacks.
        return language is "" or "Unknown" ? GetLanguageByCode(CultureInfo.CurrentUICulture.Name) : language.Split(' ')[0];
    }

    /// <summary>Only the first two letters of the code count.</summary>
    public static string GetLanguageByCode(string code)
    {
        // Guards the slice below, which would throw on a shorter text. The invariant culture has
        // an empty name and so ends up here as English.
        if (code.Length < 2)
            return DefaultLanguage;
        // "de-AT" is cut to "de", and the first entry with a locale beginning that way is German.
        // The region plays no part, so "pt-BR" and "pt-PT" both give Portuguese. Case is ignored,
        // since culture names write the region in capitals and Table doesn't.
        var found = Array.Find(Table, entry => entry.Locales.Split(' ').Any(locale => locale.StartsWith(code[..2], StringComparison.OrdinalIgnoreCase)));
        // Without a match Array.Find returns a default tuple, whose Language is null despite its
        // declared type.
        return found.Language ?? DefaultLanguage;
    }

    /// <summary>
    /// Accepts the name in any case but otherwise needs all of it to match.
    /// </summary>
    public static string GetCodeByLanguage(string language)
    {
        var found = Array.Find(Table, entry => entry.Language.Equals(language, StringComparison.OrdinalIgnoreCase));
        // Takes the first two letters of the entry's first locale: "Danish" has "da-dk" and gives
        // "DA", "Norwegian" has "nb-no" and gives "NB". For an unknown name Locales is null, and
        // the ?. skips both the slice and the upper-casing.
        return found.Locales?[..2].ToUpperInvariant() ?? "EN";
    }
}
