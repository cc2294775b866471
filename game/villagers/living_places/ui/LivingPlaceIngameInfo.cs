using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Floats over a home for as long as a baby grows in it. It gives way to the home's menu, and to the arrow of a time skip.</summary>
public class LivingPlaceIngameInfo : IngameInfoWithTimer
{
    private VOFamilyInfo _familyInfo = null!;

    public override bool IsLasting => true;

    public override void Init()
    {
        base.Init();
        _familyInfo = Entity.GetModule<BuildingDataProvider>()!.Data.FamilyInfo!;
        ForceShow = true;
        ShowTime(_familyInfo.BabyCompletionTime?.GetRemainingSeconds() ?? 0);
        AddSubscribtionForCleanup(MessageBus.Subscribe<ShowContextMenuMessage>(message => GiveWay(message.Entity == Entity)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<TimeSkipInputModeStartedMessage>(_ => GiveWay(true)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<TimeSkipInputModeEndedMessage>(_ => GiveWay(false)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<HideContextMenuMessage>(_ => ForceShow = true));
        // These close a menu without a word.
        AddSubscribtionForCleanup(MessageBus.Subscribe<PopupOpenedMessage>(_ => ForceShow = true));
        AddSubscribtionForCleanup(MessageBus.Subscribe<WindowOpenedMessage>(_ => ForceShow = true));
    }

    public void OnGrowWonder()
    {
        var price = ServiceLocator.Get<IPaymentManager>().GetBuyOption(FinishBabyBirthRequest.BUY_OPTION);
        new FinishBabyBirthRequest(price, _familyInfo, new BirthBabyCommand(_familyInfo, Entity.Spatial.Cell, Entity)).Confirm("popup_accelerate_baby_content");
    }

    // Once the baby is grown there is nothing left to buy, and the pin takes over.
    protected override void OnTick()
    {
        if (_familyInfo.BabyCompletionTime?.GetRemainingSeconds() is long seconds and > 0)
            ShowTime(seconds);
        else
            HideAndDestroy();
    }

    private void GiveWay(bool isInTheWay)
    {
        ForceShow = !isInTheWay;
        Hide(false);
    }
}
