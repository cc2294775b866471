using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>Takes what is dragged out of the warehouse.</summary>
public abstract class DropProductHandler : DropHandler<IUserProduct>
{
    protected override void Refuse(IUserProduct unfitObject)
    {
        if (unfitObject.ProductTemplate?.GetExtensionData<IDyeTemplate>() is { } dye)
            ServiceLocator.Get<IDyeManager>().ShowWhatTakesColour(dye);
    }
}
