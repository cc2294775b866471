using Engine;

namespace Tuppets.Items;

/// <summary>A place on the basket's shelf. The one that was tapped last shows its bin.</summary>
public class StockTile : UserProductViewModel
{
    /// <summary>All that is seen only with a product.</summary>
    public SceneObject Face { get; set; } = null!;

    public SceneObject ChosenMark { get; set; } = null!;

    [NotCopied]
    public bool IsChosen
    {
        get => ChosenMark.ActiveSelf;
        set => ChosenMark.SetActive(value);
    }

    public void OnClicked() => GetAbove<WarehouseWidget>()?.OnClickedProduct(Object);

    public void OnRemove()
    {
        if (UserProduct is { } product)
            GetAbove<WarehouseWidget>()?.OnRemoveProduct(product);
    }

    public override void Refresh()
    {
        base.Refresh();
        Face.SetActive(UserProduct != null);
    }
}
