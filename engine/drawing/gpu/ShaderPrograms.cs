namespace Engine;

/// <summary>Knows the shaders of a world, each of which is compiled only when something is first drawn with it.</summary>
internal sealed class ShaderPrograms : WorldSystem
{
    private readonly List<WeakReference<ShaderProgram>> _all = [];

    public void Add(ShaderProgram shader)
    {
        _all.RemoveAll(known => !known.TryGetTarget(out _));
        _all.Add(new WeakReference<ShaderProgram>(shader));
    }

    public void CompileAll()
    {
        foreach (var known in _all)
        {
            if (known.TryGetTarget(out var shader))
                shader.Use().Done();
        }
    }
}
