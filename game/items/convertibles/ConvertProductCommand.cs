using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>Turns as many whole batches as there are into what they make.</summary>
public class ConvertProductCommand(IUserProduct product) : AbstractCommand
{
    private const string ConvertedSound = "gems";

    private int _input;

    public override string CommandName => "convertProduct";

    private ConvertibleProductExtension Recipe => product.ProductTemplate.GetExtensionData<ConvertibleProductExtension>()!;

    // Nothing is given away for a product that doesn't exist, and the server refuses less than a batch.
    protected override void ValidateExecution()
    {
        if (Recipe.GetResult() != null && product.Count >= Recipe.RequiredAmount)
            ExecutionValidated();
    }

    protected override void ExecuteCommand()
    {
        var products = ServiceLocator.Get<IProductManager>();
        (_input, var output) = Recipe.Convert(product.Count);
        products.RemoveProduct(product.ProductTemplate, _input);
        products.AddProduct(Recipe.GetResult(), output);
        ServiceLocator.Get<ISoundManager>().PlaySound(ConvertedSound, null, true);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("product_id", product.ProductId);
        data.Add("input", _input);
    }
}
