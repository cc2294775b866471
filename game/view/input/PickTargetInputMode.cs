using System.Numerics;
using Tuppets.Core;
using Tuppets.Tutorial;

namespace Tuppets.View;

/// <summary>The player holds something, a spell or a potion, and is to tap what it is for. Hint and arrows go when it ends; the way back ends it.</summary>
public abstract class PickTargetInputMode(IMessageBus bus) : IInputMode
{
    private HintConfig? _hint;

    public bool IsRunning { get; private set; }

    /// <summary>Arrows tell what may be tapped, and nothing else counts.</summary>
    public bool HasTargets => EntityHighlightRenderComponent.HasTargets(this);

    public bool ShouldScrollAtBorder => false;

    public bool EndsOnBack => true;

    protected IMessageBus Bus => bus;

    /// <summary>What the advisor says meanwhile.</summary>
    protected virtual HintConfig? Hint => null;

    public void Start()
    {
        IsRunning = true;
        _hint = Hint;
        if (_hint != null)
            bus.Publish(new ShowHintMessage(this, _hint));
        OnStarted();
    }

    public void Commit() => End(InputModeStop.Commit);

    public void Cancel() => End(InputModeStop.Cancel);

    public abstract void OnEntitySelected(GameEntity entity);

    /// <summary>A tap on the bare ground.</summary>
    public virtual void OnClicked(Cell cell)
    {
    }

    public virtual void OnEntityHeldDown(GameEntity entity)
    {
    }

    public void SetCurrentCell(Cell? cell)
    {
    }

    public void SetDown(bool down, Cell cell)
    {
    }

    public bool IsHotZone(Cell cell) => false;

    /// <summary>Hands the park back to the usual mode.</summary>
    public void Stop(InputModeStop how)
    {
        if (IsRunning)
            ServiceLocator.Get<IInputManager>().StopInputMode(how);
    }

    protected virtual void OnStarted()
    {
    }

    /// <summary>Called once, when hint and arrows are gone.</summary>
    protected virtual void OnEnded(InputModeStop how)
    {
    }

    /// <summary>Something else was tapped: the hint, which tells what is wanted, shakes its head.</summary>
    protected void Decline() => bus.Publish(new AnimateHintMessage(this));

    /// <summary>Puts arrows over the targets, in place of those before.</summary>
    /// <param name="targets">What may be tapped.</param>
    /// <param name="height">The arrows' offset, as the message takes it.</param>
    /// <param name="moving">The targets walk about.</param>
    /// <param name="focus">The view goes to the first of them.</param>
    protected void PointAt(IReadOnlyList<GameEntity> targets, float height, bool moving, bool focus)
    {
        bus.Publish(new ShowEntityHighlightArrowsMessage(this, targets, [], [], new Vector3(0, height, 0), moving, 0));
        if (focus && targets.Count > 0)
            bus.Publish(new FocusMessage(targets[0].Spatial.CenterCell, this, true));
    }

    private void End(InputModeStop how)
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        bus.Publish(new ShowEntityHighlightArrowsMessage(this));
        if (_hint != null)
            bus.Publish(new HideHintMessage(this, _hint.HintType, false));
        OnEnded(how);
    }
}
