namespace Engine;

/// <summary>Whatever lives in a scene and can be destroyed. Read kept references through <see cref="Things.Alive"/>.</summary>
public abstract class Thing
{
    private protected Thing(World world)
    {
        World = world;
        Id = world.NextId();
    }

    public int Id { get; }

    public World World { get; }

    public virtual string Name { get; set; } = "";

    /// <summary>True once it has been destroyed, at the end of a frame.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>True as soon as its end is decided; it lives on until the end of the frame.</summary>
    public bool IsBeingDestroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Things
{
    /// <summary>The thing itself, or null once it is destroyed.</summary>
    public static T? Alive<T>(this T? thing)
        where T : class => thing is Thing { IsDestroyed: true } ? null : thing;

    /// <summary>Copies a living object, or the object of a component, with children, public fields and inner references.</summary>
    public static T Copy<T>(T thing, SceneObject? parent = null)
        where T : Thing => Copier.Copy(thing, parent);
}
