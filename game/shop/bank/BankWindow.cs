/*
 * Fetches the payment manager once on waking and, at each Init, hands its current packages to the
 * selection view, which updates its list of cards.
 */
using Tuppets.Payment;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Crystals for money.</summary>
public class BankWindow : BaseWindow
{
    public PaymentItemSelectionView SelectionView = null!;

    private PaymentManager _paymentManager = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _paymentManager = _serviceLocator.GetService<PaymentManager>();
    }

    protected override void Init()
    {
        base.Init();
        SelectionView.Refresh(_paymentManager.GetPaymentViewData());
    }
}
