/*
 * Answers with the whole products table, the same for each player.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Products;

public sealed class GetProducts : Method
{
    public JToken Answer() => Tables["products"];
}
