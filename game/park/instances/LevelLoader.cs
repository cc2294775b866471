using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Keeps the scenes of all loaded levels below one object.</summary>
public class LevelLoader : Component, ILevelLoader
{
    /// <summary>None: an object of its own.</summary>
    public SceneObject? LevelRoot;

    private readonly List<Scene> _levels = [];

    private SceneObject Root => LevelRoot.Alive() ?? (LevelRoot = new SceneObject("levels", Object));

    public void Clear()
    {
        // They are there until the frame ends, and nobody may take them for the levels that come now.
        foreach (var thing in Root.Children.Concat(_levels.SelectMany(level => level.Roots)).ToArray())
        {
            thing.SetActive(false);
            thing.Destroy();
        }
        _levels.ForEach(World.Scenes.Remove);
        _levels.Clear();
    }

    public IEnumerator Load(string level)
    {
        Logger.Log("[LvlLdr] loading: " + level);
        try
        {
            _levels.Add(World.Scenes.Add(level));
        }
        catch (Exception fault)
        {
            Logger.Log($"[LvlLdr] {level} can't be loaded: {fault.Message}", LogLevel.Error);
        }
        Logger.Log("[LvlLdr] done: " + level);
        yield return Wait.EndOfFrame;
        World.Scenes.FindObject(level)?.SetParent(Root);
    }
}
