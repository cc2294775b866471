/*
 * Turns a waiting reward into something in the park once the player agrees. GrantPendingReward
 * asks, the yes button calls Start, and Start branches by type: decorations, buildings and
 * construction sites go through a placement mode, while pets and villagers are added at once. A
 * path that succeeds ends in Submit, which publishes the message about the reward and clears
 * _pendingRewardGrant.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Progress;

// Rewards for which the player finds a place in the park.
public partial class RewardManager
{
    private PendingRewardGrant? _pendingRewardGrant;

    private static IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    private static IFactoryManager Factories => ServiceLocator.Get<IFactoryManager>();

    /// <summary>
    /// Asking twice about one reward gives both popups the same grant, so a yes in one makes the
    /// other harmless. A started grant is not reused: a reward whose placement was given up can be
    /// asked for again with a new one.
    /// </summary>
    public virtual void GrantPendingReward(VOReward reward)
    {
        // Two taps on one button are two questions about the same reward.
        var grant = _pendingRewardGrant is { IsStarted: false } asked && asked.Reward == reward ? asked : new PendingRewardGrant(reward);
        _pendingRewardGrant = grant;
        _bus.Publish(new ShowPopupMessage(
            this,
            typeof(StandardNotification),
            [new NotificationButton(Loca.Get("alert_button_no"), null), new NotificationButton(Loca.Get("alert_button_yes"), _ => Start(grant))],
            new StandardNotificationData { Title = Loca.Get("popup_pending_reward_title"), Content = Loca.Get("popup_pending_reward_description"), Icon = "menu/gift" }));
    }

    private void Start(PendingRewardGrant grant)
    {
        if (grant.IsStarted)
            return;
        // Set before any work, because placement goes on after this method has returned and a
        // second yes may come meanwhile.
        grant.IsStarted = true;
        var reward = grant.Reward;
        switch (reward.Type)
        {
            case RewardType.Decoration:
                // The reward names the finished decoration, but placement needs its plan: an id
                // like "deco_7" becomes "construction_7".
                Place(grant, reward.Param("decoration_id").Replace("deco", "construction"), entity => Create(entity, provider => new GrantPendingRewardCommand("", provider, null)));
                break;
            case RewardType.Building:
                Place(grant, reward.Param("building_id").Replace("building", "construction"), entity => Create(entity, provider => new GrantBuildingRewardCommand("", provider, null)));
                break;
            case RewardType.Construction:
                Place(grant, reward.Param("construction_id"), entity => PlaceConstructionSite(entity, reward));
                break;
            case RewardType.Pets:
                AddPet(grant);
                break;
            case RewardType.ExtraEmployee:
                AddVillager(grant);
                break;
        }
    }

    /// <summary>Lets the player choose the place. The reward stays when the player gives up.</summary>
    private void Place(PendingRewardGrant grant, string planId, Action<GameEntity> create)
    {
        var placement = new ConstructionPlacementInputMode(ServiceLocator.Get<IConstructionManager>(), planId, true, false);
        ServiceLocator.Get<IInputManager>().StartInputMode(placement);
        placement.OnSubmit = entity =>
        {
            // The object is created first; only then is the reward reported as submitted.
            create(entity);
            Submit(grant);
        };
        placement.OnDecline = () => Forget(grant);
    }

    /// <summary>Tells the server of the object under the id that it has here.</summary>
    private static void Create(GameEntity entity, Func<ParkObjectDataProvider, CreateEntityCommand> makeCommand)
    {
        var provider = entity.GetModule<ParkObjectDataProvider>()!;
        // Done before the command is made, so that the command finds the chosen position in the
        // provider.
        provider.UpdatePosition();
        var command = makeCommand(provider);
        command.NewId = provider.Data.id;
        command.Execute();
    }

    /// <summary>
    /// The site takes the place of the object the player put down, so the command is made for the
    /// owner of the site and not for the placed entity. The plan must exist for the id.
    /// </summary>
    private static void PlaceConstructionSite(GameEntity placed, VOReward reward) => ConstructionFactory.ReplaceBySite(
        Factories,
        placed,
        ServiceLocator.Get<IConstructionManager>().GetPlan(reward.Param("construction_id"))!,
        site => Create(site.Owner, provider => new GrantConstructionPendingRewardCommand("", provider, null)));

    private void AddPet(PendingRewardGrant grant)
    {
        // Without a pet nothing is submitted. The started grant stays in the field, but the next
        // request does not reuse it.
        if (Factories.CreateNewPetFromTemplateId(grant.Reward.Param("pets_id")) is not { } pet)
            return;
        Parks.Own.EntityManager.AddEntity(pet);
        Create(pet, provider => new CreatePetsCommand("createRewardPets", (PetsDataProvider)provider));
        Submit(grant);
        _bus.Publish(new FocusMessage(pet.Spatial.Cell, this, true));
    }

    /// <summary>
    /// Nothing is placed here: the villager is left to the command, which carries the skill points
    /// of the reward.
    /// </summary>
    private void AddVillager(PendingRewardGrant grant)
    {
        var command = new GrantExtraEmployeeCommand(LifePhase.ADULT, WorkerType.External, null, grant.Reward.Number("skill_points"));
        Parks.Own.ParkManager.ParkData!.MaySpawnExternalTuppetsCounter++;
        command.Execute();
        Submit(grant);
    }

    private void Submit(PendingRewardGrant grant)
    {
        _bus.Publish(new OnSubmitPendingRewardMessage(this, grant.Reward));
        Forget(grant);
    }

    // Another one may have been asked for meanwhile.
    private void Forget(PendingRewardGrant grant)
    {
        // If the player is asked about reward B while A is being placed, the field holds B's
        // grant. Clearing it when A ends would let a second tap on B make a separate grant, and
        // two yeses would then place B twice.
        if (_pendingRewardGrant == grant)
            _pendingRewardGrant = null;
    }
}
