/*
 * Wraps one GPU program that is compiled at its first Use, so creating the object needs no
 * compiling yet. Set and Texture write to whichever program is switched on, so they belong between
 * Use and Done. Texture notes the slots it fills, and Done empties just those.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A pair of small programs that run on the GPU, with its values filled in by name.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly string _vertex;
    private readonly string _pixel;
    private readonly Dictionary<string, int> _places = [];
    /// <summary>
    /// One bit for each texture slot in use: slots 0 and 2 give 1 + 4 = 5.
    /// </summary>
    private int _slots;
    private uint _id;

    public ShaderProgram(string vertex, string pixel)
    {
        (_vertex, _pixel) = (vertex, pixel);
        // Registering lets ShaderPrograms compile this one ahead of its first drawing.
        World.Current.System<ShaderPrograms>().Add(this);
    }

    /// <summary>Switches it on. What is set afterwards belongs to it, until <see cref="Done"/>.</summary>
    public ShaderProgram Use()
    {
        if (_id == 0)
        {
            _id = Raylib.LoadShaderFromMemory(_vertex, _pixel).Id;
            // Raylib answers a failed compilation with its default shader instead of an error, so
            // that id is the sign of failure.
            if (_id == Rlgl.GetShaderIdDefault())
                throw new InvalidOperationException("The GPU refuses a shader: " + _pixel[..Math.Min(200, _pixel.Length)]);
        }
        Rlgl.EnableShader(_id);
        return this;
    }

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Axes.ForGpu(value));

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (void* data = values)
            Rlgl.SetUniform(Place(name), data, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    public void Texture(string name, uint texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(Place(name), &slot, (int)ShaderUniformDataType.Int, 1);
        _slots |= 1 << slot;
    }

    public void Done()
    {
        // Shifting the bits out ends the loop after the highest used slot and leaves the field at
        // 0 for the next use. From 5, slots 0 and 2 are emptied and 1 is skipped.
        for (var slot = 0; _slots != 0; slot++, _slots >>= 1)
        {
            if ((_slots & 1) == 0)
                continue;
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        if (_id != 0)
            Rlgl.UnloadShaderProgram(_id);
        _id = 0;
    }

    private int Place(string name)
    {
        if (_places.TryGetValue(name, out var place))
            return place;
        // A name that the program lacks gives -1, which is remembered as well; OpenGL ignores
        // values set there.
        return _places[name] = Raylib.GetShaderLocation(new Shader { Id = _id }, name);
    }
}
