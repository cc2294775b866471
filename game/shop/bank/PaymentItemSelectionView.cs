/*
 * Feeds the packages to a swipe list of cards. The provider is built on the first Refresh and
 * kept, so later calls only replace its rows. A card that is reset is switched off until SetData
 * switches it on.
 */
using Tuppets.Ui;

namespace Tuppets.Shop;

public class PaymentItemSelectionView : ViewModelBehavior
{
    public SwipeListConfig SwipeListConfig = null!;

    private SwipeListContentProvider<PaymentStoreItemViewModel, PaymentItemViewData>? _pageContentProvider;

    public void Refresh(IEnumerable<PaymentItemViewData> rows)
    {
        _pageContentProvider ??= new(SwipeListConfig)
        {
            UpdateDelegate = static (row, data, _) => row.SetData(data),
            ResetDelegate = static (row, _) => row.Object.SetActive(false),
        };
        _pageContentProvider.UpdateData(rows);
        SwipeListConfig.UpdateDataProvider(_pageContentProvider);
    }
}
