namespace Engine;

/// <summary>An area of the engine that hangs into the frame: input, tweens, figures, layout, drawing.</summary>
public abstract class WorldSystem : IDisposable
{
    public World World { get; internal set; } = null!;

    /// <summary>Place among the systems within each phase.</summary>
    public virtual int Order => 0;

    /// <summary>Called once, when the world is known.</summary>
    public virtual void Begin()
    {
    }

    public virtual void ReadInput()
    {
    }

    public virtual void Tween()
    {
    }

    public virtual void Animate()
    {
    }

    public virtual void Arrange()
    {
    }

    public virtual void Paint()
    {
    }

    /// <summary>The end of the frame, before what is to go is destroyed.</summary>
    public virtual void Finish()
    {
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
