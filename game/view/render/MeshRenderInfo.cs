namespace Tuppets.View;

/// <summary>What an entity shows and does in one render state.</summary>
public class MeshRenderInfo
{
    /// <summary>None: whenever no other entry fits.</summary>
    public string? RenderState;

    public string? VisualState;

    public string? Animation;

    /// <summary>The render state that follows when the animation has ended.</summary>
    public string? NextState;

    public string? Effect;

    /// <summary>What villagers do who work here.</summary>
    public string? WorkerActivity;

    public bool Interruptable;
}
