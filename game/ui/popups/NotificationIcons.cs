/*
 * Keeps icon names as constants; DEFAULT and SUCCESS hold the same name, as do DIAMOND and MONEY,
 * but changing one leaves its twin as it was.
 */
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>Icons that popups share.</summary>
public static class NotificationIcons
{
    public const string DEFAULT = "icon_finish";
    public const string SUCCESS = "icon_finish";
    public const string ERROR = "error";
    public const string DIAMOND = "icon_currency_premium";
    public const string TRASH = "icon_trash";
    public const string MONEY = "icon_currency_premium";

    /// <summary>All currencies look the same.</summary>
    public static string GetIconForCurrency(Currency currency) => DIAMOND;
}
