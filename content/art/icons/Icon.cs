namespace Tuppets.Content.Art;

/// <summary>A small clay model that fits into a ball of radius one, under the name by which the game asks for it.</summary>
public sealed record Icon(string Name, Model Model, float Yaw = 0.25f, float Pitch = 0.15f, int Size = Icon.Small)
{
    public const int Small = 64, Large = 128;

    public Exposure Bake() => new Oven { Yaw = Yaw, Pitch = Pitch, Outline = Size > Small ? 2.6f : 2 }.Bake(Model, Size, Size);
}

/// <summary>Gives icons to the atlas; every class of this kind is found by itself.</summary>
public interface IIcons
{
    IEnumerable<Icon> All { get; }

    /// <summary>Further names of icons, in the order name, icon.</summary>
    IEnumerable<(string Name, string Of)> Aliases => [];
}
