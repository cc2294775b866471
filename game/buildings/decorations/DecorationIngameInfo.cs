/*
 * Shows a charging decoration's name, icon and remaining wait, and offers to finish the wait, move
 * the decoration or remove it. Moving and removing ask first, and their handlers act only if the
 * decoration is still there when the answer comes. Finishing runs as a coroutine that lets an
 * awaited answer arrive before it works out the price and asks for confirmation.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Progress;
using Tuppets.Shop;

namespace Tuppets.Buildings;

/// <summary>The panel over a decoration that charges: finish the wait, carry it into the cave, throw it away.</summary>
public class DecorationIngameInfo : ChargingRewardIngameInfo
{
    private const string Cave = "container_cave";

    public SceneObject FinishButton = null!;
    public Button BtnMoveCave = null!;

    private DecorationDataProvider _decoration = null!;
    private bool _isAsking;

    protected override IChargingReward Reward => _decoration.Data;

    protected override IEnumerable<VOReward> PossibleRewards => _decoration.Template.PossibleRewards;

    public override void Init()
    {
        // Set before base.Init, because Reward and PossibleRewards read it and would fail if the
        // base asked for them earlier.
        _decoration = Entity.GetModule<DecorationDataProvider>()!;
        base.Init();
    }

    public override void Refresh()
    {
        base.Refresh();
        var planId = _decoration.Template.construction_plan_id;
        Name.Text = VOConstructionPlan.GetName(planId);
        Icon.Sprite = VOConstructionPlan.GetIcon(planId, true);
        BtnMoveCave.Interactable = ServiceLocator.Get<IContainerManager>().ContainerUsable(Cave);
        BtnMoveCave.Get<CanvasGroup>()?.Alpha = BtnMoveCave.Interactable ? 1 : 0.45f;
    }

    public override void RefreshTime()
    {
        base.RefreshTime();
        // The template must allow it and time must be left, so the button goes when the wait
        // reaches 0.
        FinishButton.SetActive(_decoration.Template.MayAccelerate && RemainingSeconds > 0);
    }

    public void FinishReward()
    {
        // The flag is set while the save is awaited, so further taps don't start a second
        // coroutine.
        if (!_isAsking)
            ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(AskToFinish());
    }

    public void MoveDecoToCave() => Ask(Loca.Get("move_decoration_cave_popup_content"), Loca.Get("move_decoration_cave_popup_title"), OnMoveCaveConfirmed);

    public void RemoveDeco() => Ask(Loca.Get("remove_decoration_popup_content"), Loca.Get("remove_decoration_popup_title"), OnRemoveConfirmed);

    private IEnumerator AskToFinish()
    {
        // An answer that came after the payment would start the wait anew, and the price follows from its time.
        _isAsking = true;
        if (AwaitsAnswer)
            yield return Bootstrap.Instance.SaveFirst();
        _isAsking = false;
        // During the wait for the save the decoration may have gone or finished charging, and then
        // there is nothing left to buy.
        if (_decoration.IsGone || RemainingSeconds == 0)
            yield break;
        var price = _decoration.Data.GetAcceleratePrice(ServiceLocator.Get<IPaymentManager>().GetBuyOption("finish_deco_reward_base"));
        new FinishDecoRewardRequest(price, _decoration).Confirm("finish_deco_reward_popup_content");
    }

    private void OnMoveCaveConfirmed()
    {
        if (!_decoration.IsGone)
            ServiceLocator.Get<IContainerManager>().MoveDecoToCave(_decoration);
    }

    private void OnRemoveConfirmed() => _decoration.CommitEntityRemoval();
}
