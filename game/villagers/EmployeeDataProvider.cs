using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Ties a villager of the park to its record: who it is, where it works, and whether the player has selected it.</summary>
public partial class EmployeeDataProvider : IGameEntityModule, IEntityClickedModule, ITemplateNameProviderModule, IGameEntityDataProvider, IDisposable,
    IPinActionHandler, IEntityDropHandler, IEntityHoldDownModule, IWorkingEffect
{
    private const string SelectionPin = "employee_selected";

    private readonly PinConfig _selectedEmpoyeeMalePinConfig = CreateSelectionPin("mann");
    private readonly PinConfig _selectedEmpoyeeFemalePinConfig = CreateSelectionPin("frau");
    private readonly IMessageBus _messageBus;
    private readonly IEquipmentManager _equipmentManager;
    private readonly MessageSubscriptionToken _token;
    private bool _selected;
    private bool _disposed;

    public EmployeeDataProvider(GameEntity owner, IMessageBus messageBus, IEmployee employee, IEquipmentManager equipmentManager)
    {
        Owner = owner;
        Employee = employee;
        _messageBus = messageBus;
        _equipmentManager = equipmentManager;
        _token = messageBus.Subscribe<EntityMovedMessage>(OnEntityMoved);
    }

    /// <summary>The villager whom the player has selected. There is never more than one.</summary>
    [field: ThreadStatic]
    public static EmployeeDataProvider? CurrentSelected { get; set; }

    public virtual GameEntity Owner { get; set; }

    public IEmployee Employee { get; }

    public IEmployee Data => Employee;

    public virtual string Id => Employee.Id;

    public virtual string TemplateName => GameEntityType.TypeString;

    public virtual GameEntityType GameEntityType => GameEntityTypeDrask.EMPLOYEES;

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => throw new NotImplementedException();

    /// <summary>Where it meets the others while it has nothing to do.</summary>
    public GatheringPlaceModule? CurrentGatheringPlace { get; set; }

    /// <summary>On the way to a job, but not yet at work.</summary>
    public bool WalkingToAssignment => WalksTo != null;

    /// <summary>The job or home at the end of its way.</summary>
    public IWorkerAssignmentModule? WalksTo { get; set; }

    /// <summary>How the player wants the next job done.</summary>
    public IWorkingOption? SelectedOption { get; set; }

    /// <summary>What the job asked for that it last turned down for want of a tool.</summary>
    public IEnumerable<ActivityType>? LackedActivities { get; set; }

    public bool Selected
    {
        get => _selected;
        set
        {
            if (CurrentSelected is { } other && other != this)
            {
                other._selected = false;
                other.Deselect(this);
            }
            if (value == _selected)
                return;
            _selected = value;
            if (value)
                Select();
            else
                Deselect(this);
        }
    }

    private PinConfig PinOfSelection => Employee.Gender == Gender.Male ? _selectedEmpoyeeMalePinConfig : _selectedEmpoyeeFemalePinConfig;

    /// <summary>Selects the villager, or lets it go. Whoever works answers for the place where it works.</summary>
    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        if (CurrentAssignment is { } assignment)
        {
            foreach (var module in assignment.Owner.GetModules<IEntityClickedModule>().ToArray())
                module.EntityClicked(true);
        }
        else
        {
            Selected = !Selected;
        }
        return true;
    }

    public virtual bool EntityHeldDown() => true;

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        if (pinConfig is { ShowOffSceen: true, ShowOnScreen: false } || pinConfig.PinType == SelectionPin)
            _messageBus.Publish(new FocusMessage(Owner.Spatial.Cell, this, true));
        else if (pinConfig.PinType == WorkingPlaceAssignmentModule.PIN_TOOL_MISSING)
            MissingToolNotification.Ask(this, LackedActivities);
        else if (pinConfig.StandsForEntity && WalkingToAssignment)
            _messageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("employee_on_the_way"), Color.White, Owner));
    }

    /// <summary>Turns to the player and is glad.</summary>
    public void PlayHappy()
    {
        if (World.Current.System<Cameras>().Main is { } camera)
            Owner.GetModule<AgentModule>()?.Cheer(new SpecialAnimationJob("happy", false, camera));
    }

    public void Teleport(Cell cell)
    {
        var agent = Owner.GetModule<AgentModule>();
        agent?.CancelCurrentJob();
        agent?.Controller?.SetActivity("default");
        agent?.Controller?.ForcePosition(new Vector3(cell.X, 0, -cell.Y));
        Owner.Spatial.MoveTo(Cell.GetCell(cell.X, cell.Y, 0));
    }

    // Villagers come, change and go by commands of their own.
    public virtual void CommitEntityCreation() => throw new NotImplementedException();

    public virtual void CommitEntityRemoval() => throw new NotImplementedException();

    public virtual void CommitUpdate(bool premiumMove) => throw new NotImplementedException();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool explicitCall)
    {
        if (_disposed)
            return;
        _disposed = true;
        _token.Dispose();
        if (CurrentSelected == this)
            CurrentSelected = null;
    }

    private static PinConfig CreateSelectionPin(string icon) => new(SelectionPin, PinBaseType.Bubble, float.PositiveInfinity)
    {
        Depth = 1,
        ShowOnScreen = false,
        ShowOffSceen = true,
        RemoveOnClick = false,
        IconName = icon,
    };

    private void Select()
    {
        PinOfSelection.ShowOnScreen = false;
        Owner.GetModule<PinModule>()?.ShowPin(PinOfSelection);
        _messageBus.Publish(new EmployeeSelectedMessage(this, true));
        foreach (var handler in Owner.GetModules<IEmployeeSelectedHandler>())
            handler.EmployeeSelected(this);
        AgentRenderComponent.OnEmployeeSelected(Owner);
        CurrentSelected = this;
    }

    /// <param name="cause">This villager, or the one that takes its place.</param>
    private void Deselect(EmployeeDataProvider cause)
    {
        Owner.GetModule<PinModule>()?.HidePin(PinOfSelection);
        _messageBus.Publish(new EmployeeDeselectedMessage(cause));
        foreach (var handler in Owner.GetModules<IEmployeeSelectedHandler>())
            handler.EmployeeDeselected(this);
        AgentRenderComponent.OnEmployeeDeselected(Owner);
        CurrentSelected = null;
    }

    /// <summary>Steps aside when a building is put where it stands. Whoever is on the way to work leaves that place anyway.</summary>
    private void OnEntityMoved(EntityMovedMessage message)
    {
        if (CurrentAssignment != null || WalkingToAssignment || !message.Entity.HasModule<BuildingDataProvider>() || Owner?.Spatial is not { } spatial
            || !message.Entity.Spatial.Occupies(spatial.Cell))
            return;
        Logger.Log("Tuppet is overbuild! Start moving to another point...");
        var aside = message.Entity.Spatial.OccupiedCells.GetBorderCells().GetBottomRightCell();
        Owner.GetModule<AgentModule>()?.GetBehaviour<EmployeeBehaviour>()?.MoveTo(spatial.Cell, aside, PathNetwork.PathGroups.UnassignedDudes, null, null);
    }
}
