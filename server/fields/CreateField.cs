/*
 * Creates a field from its template and brings the new record into the same empty state that a
 * harvest or a cancelled seed leaves behind.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;

namespace Tuppets.Server.Fields;

public sealed class CreateField : CreateObject
{
    protected override string List => "fields";
    protected override string Templates => "fields";
    protected override string TemplateKey => "field_id";

    protected override object? Equip(JObject record)
    {
        new Field(record).Clear();
        return null;
    }
}
