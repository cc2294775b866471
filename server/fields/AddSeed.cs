/*
 * Puts a seed into an empty field and takes its price from the stock. It sets no end time; that
 * comes only with the work on the field.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Fields;

/// <summary>Sows. It begins to grow when somebody looks after it.</summary>
public sealed class AddSeed : Command
{
    public required string instance_id;
    public required string product_id;

    public override object? Run()
    {
        var field = new Field(Player.Object("fields", instance_id));
        if (field.CurrentSeed != null)
            throw new Refusal("something grows there already");
        if (Tables.Product(product_id)["seed_info"] == null)
            throw new Refusal(product_id + " is no seed");
        // The type of the field decides how many seeds are needed, whichever product is sown.
        Player.Stock.Take(product_id, (int)Tables.Row("prototypes.fields", field.FieldId)["needed_seed_amount"]!);
        field.CurrentSeed = product_id;
        return null;
    }
}
