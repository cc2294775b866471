using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>An animal, wild or in an enclosure. The player never places or removes one by hand.</summary>
public sealed class AnimalDataProvider : ParkObjectDataProvider<VOAnimalTemplate, VOAnimal>, ISimulationListener, IEntityClickedModule, IDisposable
{
    public const string Dead = "death";

    /// <summary>Where the waits for its return and for its next product begin.</summary>
    public const float Full = Renewal.LongestAnimalWait;

    private const string Gone = "empty";

    private readonly IMessageBus _bus;
    private readonly AnimalHighlight _highlight;
    private string? _foodIcon;

    public AnimalDataProvider(GameEntity owner, VOAnimalTemplate template, VOAnimal data, IMessageBus bus)
        : base(owner, template, data, GameEntityTypeDrask.ANIMALS)
    {
        _bus = bus;
        _highlight = new AnimalHighlight(this, bus);
    }

    public bool Alive
    {
        get => Data.Alive;
        set
        {
            Data.Alive = value;
            CheckState();
        }
    }

    /// <summary>A villager comes to tame it or to collect from it.</summary>
    public bool WorkerOnTheWay { get; set; }

    /// <summary>A hunter has raised the weapon.</summary>
    public bool IsAimedAt { get; set; }

    /// <summary>It begins no walk.</summary>
    public bool IsBusy => Data.CurrentJob is AnimalJob.Collect or AnimalJob.Tame || WorkerOnTheWay || IsAimedAt || IsAskedAbout;

    /// <summary>Where the animal may stand.</summary>
    public PathNetwork.PathGroups UsablePathGroups => Data.InEnclosure ? PathNetwork.PathGroups.Enclosure : PathNetwork.PathGroups.UnassignedDudes;

    public VOHuntInfo? HuntInfo => Template.HuntInfo;

    public string Name => Loca.Get($"animal_{Data.TemplateId}_name");

    public string Icon => "animals/" + Data.TemplateId;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    /// <summary>Its panel is open and stands still: if it walked on, that would soon point at bare ground.</summary>
    private bool IsAskedAbout => IngameInfoManager.Instance?.IsIngameInfoVisible(typeof(WildAnimalIngameInfo), Owner) == true;

    public void CheckState()
    {
        if (!Alive)
            HideHighlighting();
        if (Alive || Data.Loot != null)
            SetActivity(Alive ? Creature.Roams : Dead);
        else
            SetRenderState(Gone);
    }

    public void SetActivity(string activity) => Owner.ShowActivity(activity, "AnimationModule missing!");

    public void SetRenderState(string? state) => Owner.ShowState(state);

    public void AdvanceSimulation(ParkState state)
    {
        if (!Alive && Data.Loot == null)
        {
            Data.ChargeValue = Renewal.AnimalWait(Data.ChargeValue, Data.ChargeDecay, state.AnimalReviveDecay);
            if (Data.ChargeValue == 0)
                Revive();
        }
        else if (Alive && Data.InEnclosure)
        {
            Data.HungerValue = Renewal.AnimalWait(Data.HungerValue, Data.HungerDecay, state.AnimalHungerDecay);
        }
    }

    public void UpdateSimulation() => CheckState();

    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark || Data is not { Alive: true, InEnclosure: false, Tamed: false, CompletionTime: null })
            return false;
        _bus.Publish(new ShowIngameInfoMessage(this, typeof(WildAnimalIngameInfo), Owner, true, null));
        return true;
    }

    public void ShowHighlighting() => _highlight.Show();

    public void HideHighlighting() => _highlight.Hide();

    /// <summary>None when no product is to its taste.</summary>
    public string? GetFoodIcon() => _foodIcon ??=
        ServiceLocator.Get<IAnimalFoodManager>().GetTemplatesForFoodTypes(Template.FeedInfo?.FoodTypes ?? []).FirstOrDefault()?.ProductTemplate.Skin;

    public void Dispose() => _highlight.Dispose();

    private void Revive()
    {
        Data.ChargeValue = Full;
        // Something may have been built where it fell.
        Owner.FindRoom(ServiceLocator.Get<IInstanceManager>().Own.PathNetwork);
        Alive = true;
        Owner.PopUp();
    }
}
