using System.Numerics;

namespace Engine;

/// <summary>
/// The one place where the game's axes (x right, y up, z to the top of the picture) meet those of the graphics
/// library and of model files, in which z comes towards the viewer. Everywhere else there are only the game's.
/// </summary>
public static class Axes
{
    /// <summary>From the world into the space of a camera that looks along its forward direction.</summary>
    public static Matrix4x4 View(Vector3 position, Quaternion rotation) =>
        Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation)) * Matrix4x4.CreateScale(1, 1, -1);

    /// <param name="fieldOfView">From the lower to the upper edge, in degrees.</param>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var steep = 1 / MathF.Tan(fieldOfView * Angles.ToRadians / 2);
        return new Matrix4x4(steep / aspect, 0, 0, 0, 0, steep, 0, 0, 0, 0, -(far + near) / (far - near), -1, 0, 0, -2 * far * near / (far - near), 0);
    }

    /// <param name="size">Half the height of what is seen, in units of the world.</param>
    public static Matrix4x4 Parallel(float size, float aspect, float near, float far) =>
        new(1 / (size * aspect), 0, 0, 0, 0, 1 / size, 0, 0, 0, 0, -2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    /// <summary>A place or direction from a model file. Negating x alone turns the file's axes into the game's without mirroring anything.</summary>
    public static Vector3 FromFile(Vector3 inFile) => new(-inFile.X, inFile.Y, inFile.Z);

    public static Quaternion FromFile(Quaternion inFile) => new(inFile.X, -inFile.Y, -inFile.Z, inFile.W);

    public static Matrix4x4 FromFile(Matrix4x4 inFile)
    {
        var mirror = Matrix4x4.CreateScale(-1, 1, 1);
        return mirror * inFile * mirror;
    }

    /// <summary>Raylib keeps its matrices the other way round.</summary>
    public static Matrix4x4 ForGpu(Matrix4x4 own) => Matrix4x4.Transpose(own);
}
