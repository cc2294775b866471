/*
 * Lets the player choose a pen for one tamed animal. OnStarted marks the animal and points arrows
 * at the pens, and OnEntitySelected then sorts each tap: another tamed animal, a pen, or something
 * else. A pen goes on to MoveInto, which checks it, ends the mode and runs the command that moves
 * the animal. The selection effect lives as long as the mode and goes in OnEnded.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>A tamed animal is selected and waits to be shown its pen.</summary>
public class AnimalTameAssignmentInputMode(AnimalDataProvider animal, IMessageBus bus, ISoundManager soundManager) : PickTargetInputMode(bus)
{
    private static readonly string[] _sounds = ["ok_01", "ok_02", "ok_03"];

    /// <summary>
    /// Stays null when the animal has no picture at the start, so removing it must allow for that.
    /// </summary>
    private ParticleVisualEffect? _selection;

    protected override HintConfig? Hint =>
        new("animal_pen", Loca.Get("hint_animal_pen"), TameModule.PenIcon, false, HintPriority.Normal, 0, HintManager.RenderTypes.Arbitrarily, false);

    public override void OnClicked(Cell cell) => PlaySound();

    public override void OnEntitySelected(GameEntity entity)
    {
        if (entity.GetModule<TameModule>() is { } other)
        {
            if (!other.IsSelectable())
            {
                Decline();
                return;
            }
            // This mode has to end first, because EntityClicked starts a new one for the other
            // animal. A tap on the same animal only ends the mode.
            Stop(InputModeStop.Cancel);
            if (other.Animal != animal)
                other.EntityClicked(true);
        }
        // Who taps an animal that lives in a pen means the pen.
        else if ((entity.GetModule<AnimalDataProvider>()?.Data.Enclosure ?? entity.GetModule<IHostsEntities>()) is { } host)
        {
            MoveInto(host);
        }
        else if (EmployeeDataProvider.CurrentSelected is { IsAssigned: false })
        {
            // His card is still open.
            Stop(InputModeStop.Cancel);
            // Sent again only after the mode has stopped, so that the tap doesn't come back to
            // this method.
            ServiceLocator.Get<IInputManager>().InjectEntitySelected(entity);
        }
        else
        {
            Decline();
        }
    }

    public void HideSelectEffect() => _selection?.Remove();

    protected override void OnStarted()
    {
        if (animal.Owner.Picture() is { } picture)
        {
            _selection = new ParticleVisualEffect(picture.Position, Vector3.Zero, "DudeSelectionHighlight", picture);
            Bus.Publish(new EffectMessage(this, _selection));
        }
        var (guest, hosts) = (animal.Owner, IHostsEntities.In(ServiceLocator.Get<IInstanceManager>().Current));
        // The arrows come in three groups: pens that can take the animal now, pens that could but
        // have no space, and pens that suit its kind but can't host it and ask for a red arrow.
        // Only the first group leads the view.
        var free = Those(host => host.CanHost(guest) && host.HasActualSpaceFor(guest));
        Bus.Publish(new ShowEntityHighlightArrowsMessage(
            this,
            free,
            Those(host => host.CanHost(guest) && !host.HasActualSpaceFor(guest)),
            Those(host => !host.CanHost(guest) && host.CanHostType(guest) && host.ShowRedArrowFor(guest)),
            false,
            0));
        ViewLead.ToNearest(free, this);

        // Copied into an array at once, so the message keeps what was true when the mode started.
        GameEntity[] Those(Func<IHostsEntities, bool> fits) => [.. hosts.Where(fits).Select(host => host.Owner)];
    }

    protected override void OnEnded(InputModeStop how) => HideSelectEffect();

    private void MoveInto(IHostsEntities host)
    {
        if (!host.CanHost(animal.Owner))
        {
            Logger.Log("Cannot host animal", LogLevel.Trace);
            Decline();
            return;
        }
        PlaySound();
        var ground = host.Owner.Spatial.OccupiedCells;
        // Half the pen's size, measured from its middle: a pen of 4 by 6 cells gives (2, 0.5, 3).
        Bus.Publish(new EffectMessage(this, new ParticleVisualEffect(ground.MiddleAt(0), new Vector3(ground.Bounds.Width, 1, ground.Bounds.Height) / 2, "ObjectHighlightEffect", null)));
        Stop(InputModeStop.Commit);
        if (host.HasActualSpaceFor(animal.Owner))
            new AnimalEnterEnclosureCommand(animal, host.Owner.GetModule<EnclosureDataProvider>()!).Execute();
    }

    private void PlaySound() => soundManager.PlaySound(_sounds[World.Current.Random.Next(_sounds.Length)]);
}
