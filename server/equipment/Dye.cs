using Tuppets.Rules;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

public static class Dye
{
    /// <summary>The number under which a dye's colour travels.</summary>
    public static int Color(Call call, string dye) =>
        Enum.TryParse<DyeColor>((string?)call.Tables.Product(dye)["dyeing"]?["color"], out var color) && color != DyeColor.None ? (int)color : throw new Refusal(dye + " is no dye");
}
