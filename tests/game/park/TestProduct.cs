/*
 * A product template that carries just the id and price it is given and answers all other
 * questions with empty, zero or absent, so no extension data is found.
 */
using Tuppets.Items;

namespace Tuppets.Park.Tests;

internal sealed class TestProduct(string id, float price) : IProductTemplate
{
    public List<ProductCategory> Categories => [];

    public MongoId Id => id;

    public string Skin => "";

    public float Price => price;

    public int EvoLevel => 0;

    public string Translation => "";

    public string DescriptionTranslation => "";

    public int SacrificeValue => 0;

    public bool HasExtensionData<T>()
        where T : class, IExtensionData => false;

    public T? GetExtensionData<T>()
        where T : class, IExtensionData => null;
}
