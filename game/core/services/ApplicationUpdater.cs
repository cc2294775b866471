namespace Tuppets.Core;

/// <summary>Steps its participants once a frame, in the order in which they were added.</summary>
public class ApplicationUpdater : IUpdater
{
    private readonly List<IUpdatable> _updatetables = [];

    public void AddUpdatable(IUpdatable updatable) => _updatetables.Add(updatable);

    public void RemoveUpdatable(IUpdatable updatable) => _updatetables.Remove(updatable);

    /// <summary>Whoever is added during the walk is stepped in the same walk.</summary>
    public void Update(float dtime)
    {
        var index = 0;
        while (index < _updatetables.Count)
        {
            var updatable = _updatetables[index];
            if (updatable.TimedUpdate(dtime))
                index++;
            else if (index < _updatetables.Count && ReferenceEquals(_updatetables[index], updatable))
                _updatetables.RemoveAt(index);
        }
    }
}
