using System.Globalization;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Cells as a text of numbers between commas, x and y in turn.</summary>
public static class CellList
{
    /// <summary>A pair that is no cell of the park costs a warning.</summary>
    /// <param name="name">Of the list, for that warning.</param>
    public static IEnumerable<Cell> Read(string text, string name, Func<int, int, bool> isOnGrid)
    {
        var numbers = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < numbers.Length; i += 2)
        {
            if (i + 1 < numbers.Length && TryRead(numbers[i], out var x) && TryRead(numbers[i + 1], out var y) && isOnGrid(x, y))
                yield return Cell.GetCell(x, y, 0);
            else
                Logger.Log($"{name}: no cell of the park at number {i + 1}", LogLevel.Warning);
        }
    }

    public static string Write(IEnumerable<Cell> cells) => string.Join("," + Environment.NewLine, cells.Select(cell => $"{cell.X},{cell.Y}"));

    private static bool TryRead(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
}
