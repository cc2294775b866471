namespace Tuppets.Tests.Play;

/// <summary>A test of the program that is handed out. Only ./check publishes it.</summary>
public sealed class PublishedFactAttribute : FactAttribute
{
    public static readonly string Program = Environment.GetEnvironmentVariable("TUPPETS_PUBLISHED") ?? "";

    public PublishedFactAttribute() => Skip = Program.Length > 0 ? null : "There is no published program: ./check makes one and names it in TUPPETS_PUBLISHED.";
}
