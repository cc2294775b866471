using Engine;

namespace Tuppets.View;

/// <summary>Tells once of each object that is shown by a stand-in.</summary>
internal sealed class MissingModels : WorldSystem
{
    private readonly HashSet<string> _told = [];

    public void Tell(string name)
    {
        if (_told.Add(name))
            World.Log.Warn($"{name} has no model yet, something else stands in for it.");
    }
}
