using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Copies cameras and figures, so that a window can show them alive.</summary>
public static class EntityCloner
{
    private const string PreviewLayer = "UI3D";

    /// <summary>A camera that is switched off and draws into a picture of its own.</summary>
    public static Camera Clone(string name, Camera org, Vector3 pos, Quaternion rot)
    {
        var copy = Things.Copy(org);
        copy.Enabled = false;
        copy.Name = name;
        Place(copy.Object, pos, rot);
        if (org.Target != null)
        {
            copy.Target = org.Target.Twin();
            copy.Target.Name = name;
        }
        return copy;
    }

#pragma warning disable IDE0060 // All three are called alike.
    public static SceneObject Clone(string name, SceneObject org, Vector3 pos, Quaternion rot)
#pragma warning restore IDE0060
    {
        var copy = Things.Copy(org);
        Place(copy, pos, rot);
        foreach (var figure in copy.AllBelow<IMindsBeingCloned>(inactiveToo: true).ToArray())
            figure.OnCloned(org);
        copy.SetLayer(PreviewLayer);
        return copy;
    }

    /// <summary>A copy of what the park shows of the entity; none while it shows nothing.</summary>
    public static SceneObject? Clone(string name, GameEntity? entity, Vector3 pos, Quaternion rot)
        => entity?.Renderer is IHasPrefabInstance { PrefabInstance: { } shown } ? Clone(name, shown, pos, rot) : null;

    /// <summary>Switches a camera on once the frame is drawn.</summary>
    public static IEnumerator EnableCameraDelayed(Camera camera)
    {
        yield return Wait.EndOfFrame;
        if (camera.Alive() is { } alive)
            alive.Enabled = true;
    }

    private static void Place(SceneObject copy, Vector3 pos, Quaternion rot)
    {
        copy.Position = pos;
        copy.Rotation = rot;
    }
}
