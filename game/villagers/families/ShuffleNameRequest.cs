using Tuppets.Shop;

namespace Tuppets.Villagers;

/// <summary>Pays for another name. Which one it is, the server hears in a command of its own.</summary>
public class ShuffleNameRequest(IBasePrice price) : BasePaymentRequest<ShuffleNameRequest>(price, 1)
{
    public const string BUY_OPTION = "buy_name";

    public override string CommandName => "buyShuffleName";

    /// <summary>Not called when the crystals are short.</summary>
    public Action? OnPaid { get; init; }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        OnPaid?.Invoke();
    }
}
