/*
 * Turns one LoadedObject into a row for a memory list: what kind of thing it is, its name, runtime
 * type, id and size in bytes. Of builds the row and asks KindOf for the kind. Order wraps
 * CompareTo for callers that sort, since the record itself implements no comparison interface.
 */
using Engine;

namespace Tuppets.Developer;

public enum MemoryDataType
{
    Mesh,
    RenderTexture,
    Audio,
    AudioManager,
    Animation,
    Texture,
    Materials,
    Shader,
    AssetBundle,
    Script,
    GameObject,
    Components,
    ScriptableObject,
    Other,
}

/// <summary>One loaded object. The large ones come first.</summary>
public sealed record MemoryDataSet(MemoryDataType Type, string Name, string TypeName, int Id, int Size)
{
    /// <summary>
    /// Rows equal in size and name compare as 0 even when their ids differ, so a sorted set with
    /// this comparer would keep just one of them.
    /// </summary>
    public static IComparer<MemoryDataSet> Order { get; } = Comparer<MemoryDataSet>.Create((one, other) => one.CompareTo(other));

    public static MemoryDataSet Of(LoadedObject loaded) => new(KindOf(loaded), loaded.Name, loaded.Object.GetType().FullName!, loaded.Id, loaded.Bytes);

    /// <summary>
    /// The operands are swapped to sort downwards: sizes 300 and 100 put 300 first. With equal
    /// sizes the names run backwards too, "b" before "a".
    /// </summary>
    public int CompareTo(MemoryDataSet other) => Size != other.Size ? other.Size.CompareTo(Size) : string.CompareOrdinal(other.Name, Name);

    /// <summary>
    /// The first matching arm wins. The name check stands above the type checks, so an object named
    /// "AudioManager" gets that kind whatever its type, and the arm for components from another
    /// assembly must stay above the plain Component arm, which would take them too.
    /// </summary>
    private static MemoryDataType KindOf(LoadedObject loaded) => loaded.Object switch
    {
        _ when loaded.Name == "AudioManager" => MemoryDataType.AudioManager,
        Mesh => MemoryDataType.Mesh,
        RenderPicture => MemoryDataType.RenderTexture,
        Texture => MemoryDataType.Texture,
        Recording => MemoryDataType.Audio,
        Clip => MemoryDataType.Animation,
        Material => MemoryDataType.Materials,
        Component script when script.GetType().Assembly != typeof(Component).Assembly => MemoryDataType.Script,
        SceneObject => MemoryDataType.GameObject,
        ParticleRecipe or AnimatorMachine => MemoryDataType.ScriptableObject,
        Component => MemoryDataType.Components,
        _ => MemoryDataType.Other,
    };
}
