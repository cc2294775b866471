using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>A seed in the list of a field. One that the tribe doesn't know yet tells its level and stays where it is.</summary>
public class SeedViewModel : Component, IDragObjectDataProvider
{
    public CanvasGroup CanvasGroup = null!;
    public ProductImage ProductImage = null!;
    public Label CountLabel = null!;
    public Label TimeLabel = null!;
    public SceneObject Overlay = null!;
    public Label LevelText = null!;

    /// <summary>None hides it.</summary>
    [NotCopied]
    public ISeedInfo? SeedInfo
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public Sprite? Sprite => SeedInfo != null ? ProductUtils.GetSprite(SeedInfo.ProductTemplate) : null;

    public object? DragSource => SeedInfo;

    public SceneObject? DragObjectPosition => Object;

    public DragDropControle? DragControle => SeedInfo != null ? new(SeedInfo) { ShouldScrollAtBorder = false } : null;

    public void Refresh()
    {
        Object.SetActive(SeedInfo != null);
        if (SeedInfo?.ProductTemplate is not { } product)
            return;
        var isLocked = ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level < product.EvoLevel;
        ProductImage.Product = product;
        CountLabel.Text = $"{ServiceLocator.Get<IProductManager>().GetProductCount(product.Id)}x";
        CountLabel.Object.SetActive(!isLocked);
        TimeLabel.Text = DateUtils.timeSpanString(SeedInfo.GrowthDuration, false);
        LevelText.Text = $"{product.EvoLevel}";
        CanvasGroup.BlocksPointer = !isLocked;
        Overlay.SetActive(isLocked);
    }
}
