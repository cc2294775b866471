using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Binds a picture to the entity that it shows now.</summary>
public class VisualGameEntityBinding : Component, IVisualGameEntityBinding
{
    private readonly HashSet<string> _namedFlags = [];
    private GameEntity? _entity;
    private IVisualStateProvider[] _visualStateModules = [];

    public GameEntity? Entity
    {
        get => _entity;
        set
        {
            if (_entity != null)
                throw new InvalidOperationException("VisualGameEntityBinding is not reusable");
            _entity = value;
            BindEntity();
        }
    }

    public void BindEntity() => _visualStateModules = _entity == null ? [] : [.. _entity.GetModules<IVisualStateProvider>()];

    public void ClearEntity()
    {
        _entity = null;
        _visualStateModules = [];
    }

    /// <summary>Sets a state by hand, for example from an event of a clip.</summary>
    public void SetNamedFlag(string flag) => _namedFlags.Add(flag);

    public void UnsetNamedFlag(string flag) => _namedFlags.Remove(flag);

    // Asked for every part of every picture in each frame, so without a closure.
    public bool HasStateFlag(string flag)
    {
        if (_namedFlags.Contains(flag))
            return true;
        foreach (var module in _visualStateModules)
        {
            if (module.HasVisualState(flag))
                return true;
        }
        return false;
    }
}
