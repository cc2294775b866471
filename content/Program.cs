using System.Globalization;
using Tuppets.Content.Builder;

namespace Tuppets.Content;

/// <summary>Bakes what changed, lays out the trees below artifacts/ and checks them. Runs by itself whenever this project is built.</summary>
public static class Program
{
    /// <param name="names">Results to bake again although their sources are the same: whole names or beginnings.</param>
    public static int Main(string[] names)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (names is ["--help" or "-h"])
        {
            Console.WriteLine("Bakes the content that changed, and checks all of it. What is named, as by the beginning \"goat\", is baked again in any case.");
            return 0;
        }
        try
        {
            var faults = new ContentBuild(ContentFolders.Find()).Run(names);
            foreach (var fault in faults)
                Console.WriteLine(fault);
            return faults.Count == 0 ? 0 : 1;
        }
        catch (Exception e)
        {
            Console.WriteLine(new Fault("content", 0, 0, e.ToString().ReplaceLineEndings(" | ")));
            return 1;
        }
    }
}
