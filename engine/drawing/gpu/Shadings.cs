namespace Engine;

/// <summary>Knows the shaders of a world, each of which is compiled only when something is first drawn with it.</summary>
internal sealed class Shadings : WorldSystem
{
    private readonly List<WeakReference<Shading>> _all = [];

    public void Add(Shading shading)
    {
        _all.RemoveAll(known => !known.TryGetTarget(out _));
        _all.Add(new WeakReference<Shading>(shading));
    }

    public void CompileAll()
    {
        foreach (var known in _all)
        {
            if (known.TryGetTarget(out var shading))
                shading.Use().Done();
        }
    }
}
