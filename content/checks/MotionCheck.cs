/*
 * Hands each file with one of three endings to the engine's own reader and turns its complaints
 * into faults. Nothing that is read gets used afterwards; the one world lives for a single check.
 */
using System.IO;
using Engine;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>The engine reads every machine, clip and particle recipe that is written by hand.</summary>
public sealed class MotionCheck : IContentCheck
{
    public IEnumerable<Fault> Check(ContentTree tree)
    {
        using var world = new World();
        // Faults are gathered in a list, since C# allows no yield return in a try block with a
        // catch.
        var faults = new List<Fault>();
        foreach (var path in tree.Paths)
        {
            Read<AnimatorMachine>(path, ".machine.xml");
            Read<Clip>(path, ".clip.xml");
            Read<ParticleRecipe>(path, ".particles.xml");
        }
        return faults;

        void Read<T>(string path, string ending)
            where T : Asset
        {
            if (!path.EndsWith(ending, StringComparison.Ordinal))
                return;
            try
            {
                // Only InvalidDataException becomes a fault; any other exception ends the check.
                world.Assets.Read<T>(new AssetFile(path, path, () => File.ReadAllBytes(tree.FullSourceOf(path))));
            }
            catch (InvalidDataException fault)
            {
                faults.Add(tree.FaultIn(path, fault.Message));
            }
        }
    }
}
