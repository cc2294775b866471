/*
 * Stands between the features of an entity and PinUIRenderManager. ShowPin and HidePin enter this
 * module as the provider of the config, ask the manager what it already has, and publish a message
 * if that answer calls for one. Taps come back through PinClicked, where the action handlers of
 * the entity act before the pin is hidden. A config with SpawnPinsForAssignedEmployees also gets a
 * bubble, kept by the PinModule of a worker.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>Shows the pins of its entity. Showing one that is there already does nothing, so features just ask again and again.</summary>
public class PinModule(IMessageBus messageBus, IInstanceManager instanceManager) : IPinProvider, IGameEntityModule, IDisposable
{
    private GameEntity _owner = null!;

    public virtual GameEntity Owner
    {
        get => _owner;
        set
        {
            _owner = value;
            if (value == null)
                HideAllPins();
        }
    }

    public virtual GameEntity Entity => _owner;

    private IReadOnlyCollection<IWorkingPlaceAssignment> WorkingPlaces => _owner == null ? [] : [.. _owner.GetModules<IWorkingPlaceAssignment>()];

    public void ShowPin(PinConfig config)
    {
        if (!instanceManager.IsOwn && !config.ShowInForeignPark)
        {
            HidePin(config);
            return;
        }
        // The manager looks pins up by their provider, so this must be set before it is asked.
        config.PinProvider = this;
        // A pin that waits behind a deeper one isn't visible, so it is asked for again; the
        // manager drops that, as it is in Wanted already.
        if (PinUIRenderManager.Instance?.IsPinVisible(config) != true)
            messageBus.Publish(new ShowPinMessage(this, config));
        if (config.SpawnPinsForAssignedEmployees && FindWorker() is { } worker)
        {
            var bubble = BubbleOf(config);
            bubble.RemoveOnClick = false;
            worker.ShowPin(bubble);
        }
    }

    public virtual void HidePin(PinConfig config)
    {
        config.PinProvider = this;
        // Asks for wanted instead of visible, so that a waiting pin is taken back too.
        if (PinUIRenderManager.Instance?.IsPinWanted(config) == true)
            messageBus.Publish(new HidePinMessage(this, config));
        if (config.SpawnPinsForAssignedEmployees)
            FindWorker()?.HidePin(BubbleOf(config));
    }

    public virtual void HideAllPins() => messageBus.Publish(new HideAllPinsMessage(this, this));

    public virtual void PinClicked(PinConfig config)
    {
        if (config.SpawnPinsForAssignedEmployees)
            PinsOf(WorkingPlaces.FirstOrDefault())?.HidePin(BubbleOf(config));
        // They may take the entity apart.
        foreach (var handler in _owner?.GetModules<IPinActionHandler>().ToArray() ?? [])
            handler.CommitPinAction(config);
        if (config.RemoveOnClick)
            HidePin(config);
        // The owner is read anew, since a handler may have cleared it.
        if (config.StandsForEntity && _owner?.Spatial.CenterCell is { } cell)
            AnswerForEntity(cell);
    }

    public virtual void Dispose()
    {
        // The manager only notes this and destroys the displays in its next Update.
        messageBus.Publish(new PinProviderRemovedMessage(this));
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Makes a new copy each time, yet finds the earlier bubble, because IsSameAs compares only
    /// base type, pin type and icon name. The worker's module enters itself as provider in the
    /// copy, so the entity's config keeps its own.
    /// </summary>
    private static PinConfig BubbleOf(PinConfig config)
    {
        var bubble = config.GetCopy();
        bubble.PinBaseType = PinBaseType.Bubble;
        bubble.ShowOnScreen = false;
        bubble.ShowOffSceen = true;
        bubble.Depth = 1;
        // Otherwise the worker's module would look for a worker in its turn.
        bubble.SpawnPinsForAssignedEmployees = false;
        return bubble;
    }

    private void AnswerForEntity(Cell cell)
    {
        if (!WorldGUIUtils.IsInSight(cell))
            messageBus.Publish(new FocusMessage(cell, this, true));
        // A tap on whoever walks would stop him.
        else if (!_owner.HasModule<EmployeeDataProvider>())
            ServiceLocator.Get<IInputManager>().InjectEntitySelected(_owner);
    }

    private static PinModule? PinsOf(IWorkingPlaceAssignment? place) => place?.CurrentAssignedEmployees.FirstOrDefault()?.Owner?.GetModule<PinModule>();

    private PinModule? FindWorker() => PinsOf(WorkingPlaces.FirstOrDefault(place => place.CurrentAssignedEmployees.Length > 0));
}
