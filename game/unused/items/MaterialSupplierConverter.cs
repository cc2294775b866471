using System.Globalization;
using Newtonsoft.Json;

namespace Tuppets.Items;

/// <summary>Reads from a stream only what it takes to show a supplier. Such a record has no id and can't be harvested.</summary>
public class MaterialSupplierConverter : JsonConverter<VOMaterialSupplier>
{
    public override bool CanWrite => false;

    public override VOMaterialSupplier ReadJson(JsonReader reader, Type objectType, VOMaterialSupplier? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var supplier = new VOMaterialSupplier();
        var depth = reader.Depth;
        var key = "";
        while (reader.Read() && (reader.TokenType != JsonToken.EndObject || reader.Depth > depth))
        {
            if (reader.TokenType == JsonToken.PropertyName)
                key = (string)reader.Value!;
            else if (reader.Value is { } value && reader.Depth == depth + 1)
                Store(supplier, key, reader.TokenType, Convert.ToString(value, CultureInfo.InvariantCulture)!);
        }

        return supplier;
    }

    public override void WriteJson(JsonWriter writer, VOMaterialSupplier? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static void Store(VOMaterialSupplier supplier, string key, JsonToken kind, string text)
    {
        switch (kind, key)
        {
            case (JsonToken.Integer, "cell_x"):
                supplier.cell_x = Whole();
                break;
            case (JsonToken.Integer, "cell_y"):
                supplier.cell_y = Whole();
                break;
            case (JsonToken.Integer, "quarries_left"):
                supplier.quarries_left = Whole();
                break;
            case (JsonToken.Integer, "move_price"):
                supplier.move_price = Whole();
                Core.Logger.Log("Move price set");
                break;
            case (JsonToken.Float, "scale"):
                supplier.Scale = Number();
                break;
            case (JsonToken.Float, "rotation"):
                supplier.Rotation = Number();
                break;
            case (JsonToken.Float, "work_bonus"):
                supplier.WorkBonus = Number();
                break;
            case (JsonToken.String, "material_supplier_id"):
                supplier.material_supplier_id = text;
                break;
            case (JsonToken.Boolean, "flipped"):
                supplier.flipped = bool.Parse(text);
                break;
        }

        int Whole() => int.Parse(text, CultureInfo.InvariantCulture);

        float Number() => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
