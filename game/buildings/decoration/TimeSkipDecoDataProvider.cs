using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>A decoration that lets other work end sooner.</summary>
public class TimeSkipDecoDataProvider(GameEntity owner, VODecorationTemplate template, VODecoration data, IMessageBus messageBus)
    : DecorationDataProvider(owner, template, data, messageBus), IVisualStateProvider
{
    public override bool Collectable => false;

    public override bool EntityClicked(bool ownPark) => false;

    /// <summary>It shows how often it still helps.</summary>
    public virtual bool HasVisualState(string flag) => flag == $"skips_left_{Template.MaxSkips - Data.times_used}";
}
