/*
 * Shows an animal's products and the time until they can be collected. Init finds the collecting
 * module and fills the panel through Refresh, and each tick renews only the time. Setting the
 * animal free takes two steps: SetAnimalFree asks, and OnFreeAnimalSubmit acts on a yes.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Animals;

/// <summary>The panel over an animal in a pen: what it gives and when, and the way to set it free.</summary>
public class AnimalFeedIngameInfo : IngameInfoWithTimer
{
    /// <summary>
    /// HungerDecay is what the hunger value loses in this many seconds.
    /// </summary>
    private const int SecondsOfStep = 60;

    public Picture Icon = null!;
    public new Label Name = null!;
    public ListConfig ListConfig = null!;

    private ListProvider<ProductCount, ProductQuantity>? _results;
    private AnimalCollectModule _collect = null!;

    public override bool IgnoreAlwaysShow => true;

    private AnimalDataProvider Animal => _collect.Animal;

    public override void Init()
    {
        base.Init();
        _doScale = false;
        // Kept if Init runs again, while the animal and its rows are read anew.
        _results ??= AnimalGoods.ListIn(ListConfig);
        _collect = Entity.GetModule<AnimalCollectModule>()!;
        Refresh();
    }

    public void Refresh()
    {
        RefreshTime();
        _results!.UpdateData(AnimalGoods.Products(Animal.Template));
        Name.Text = Animal.Name;
        Icon.Sprite = IconUtils.GetIcon(Animal.Icon);
    }

    public void RefreshTime()
    {
        var (hunger, decay) = (Animal.Data.HungerValue, Animal.Data.HungerDecay);
        var now = World.Time.DeviceUtc - ServiceLocator.Get<IUserManager>().ClientServerTimeDiff;
        // Hunger 30 with decay 2 lasts 30 * 60 / 2 = 900 seconds; if the last simulation was 100
        // seconds ago, 800 are left. Without a last update nothing is taken off, and without decay
        // the result is 0, which avoids a division by zero.
        var left = decay > 0 ? (long)(hunger * SecondsOfStep / decay) - (long)(now - (_collect.LastSimUpdate ?? now)).TotalSeconds : 0;
        // While hunger remains but no time can be counted, the label is blank; only at zero hunger
        // does it say that collecting is possible.
        if (hunger > 0 && left > 0)
            ShowTime(left);
        else
            TimeLabel?.Text = hunger > 0 ? "" : Loca.Get("label_now_possible");
    }

    public void SetAnimalFree() => MessageBus.Publish<ShowPopupMessage>(
        new ShowTextMessageYesNo(this, Loca.Get("popup_free_animal_description"), Loca.Get("popup_free_animal_title"), Animal.Icon, _ => OnFreeAnimalSubmit()));

    public void OnFreeAnimalSubmit()
    {
        // Two taps are two questions about the same animal.
        if (Animal is { Owner: not null, Data.Enclosure: not null })
            new SetAnimalFreeCommand(Animal).Execute();
    }

    protected override void OnTick() => RefreshTime();
}
