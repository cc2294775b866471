namespace Tuppets.App;

/// <summary>The codes of the publisher's pages, some of them those of countries.</summary>
public static class OrvaneLanguageHelper
{
    public static string GetLanguageCode(string language) => language switch
    {
        "Czech" => "CZ",
        "Danish" => "DK",
        "Greek" => "GR",
        "Portuguese" => "BR",
        "Swedish" => "SE",
        "Vietnamese" => "VN",
        _ => LanguageHelper.GetLanguageCode(language),
    };
}
