using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Work that is planned, but not started.</summary>
public static class PlannedWork
{
    private static readonly Color _red = new(240, 72, 56);

    /// <summary>Tells the player why nobody can be sent there: its panel may have been open all along.</summary>
    public static void TellWhatItAwaits(GameEntity place, IEnumerable<ProductCount> needs, IMessageBus bus) =>
        TellWhatItAwaits(place, ServiceLocator.Get<IProductManager>().GetMissingProducts(needs).Any(), bus);

    public static void TellWhatItAwaits(GameEntity place, bool isMissingProducts, IMessageBus bus)
    {
        var text = isMissingProducts ? Loca.Get("construction_missing_resources_scrolling_message") : Loca.Get("construction_not_started_scrolling_message");
        bus.Publish(new ShowScrollingMessageMessage(place, text, _red, place));
    }
}
