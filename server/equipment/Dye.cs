using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

public static class Dye
{
    private static readonly string[] Colors = ["None", "Red", "Green", "Blue", "Yellow", "Orange", "Violet", "Turquoise", "Black", "r_exclusive_red"];

    /// <summary>The number under which a dye's colour travels.</summary>
    public static int Color(Call call, string dye) =>
        Array.IndexOf(Colors, (string?)call.Tables.Product(dye)["dyeing"]?["color"]) is > 0 and var number ? number : throw new Refusal(dye + " is no dye");
}
