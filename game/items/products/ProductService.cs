/*
 * Requests the catalogue; the answer comes through getProducts, whose handlers have to be attached
 * before GetProducts is called.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Items;

public class ProductService : BaseService
{
    public ProductService(IRemoteServices remoteServices) : base(remoteServices, "products")
    {
        getProducts = new DunmarJsonCall<GetProductsResponse>(this, "getProducts");
    }

    public DunmarJsonCall<GetProductsResponse> getProducts { get; }

    public void GetProducts() => Send(getProducts);
}
