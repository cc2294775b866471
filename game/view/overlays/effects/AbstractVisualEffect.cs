/*
 * Keeps the parent and the done callback for its subclasses, which write Start and call OnDone
 * themselves; without a callback, OnDone does nothing.
 */
using Engine;

namespace Tuppets.View;

public abstract class AbstractVisualEffect : IVisualEffect
{
    private OnEffectDone? _onDone;

    public virtual bool ShowImmediately { get; set; }

    protected SceneObject? Parent { get; private set; }

    public virtual void SetParent(SceneObject parent) => Parent = parent;

    public abstract void Start();

    public virtual void SetOnDoneCallback(OnEffectDone onDone) => _onDone = onDone;

    protected void OnDone() => _onDone?.Invoke();
}
