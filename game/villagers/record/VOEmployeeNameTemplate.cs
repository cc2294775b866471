/*
 * Pairs a name's id and gender with its text, which is looked up on first reading and kept from
 * then on.
 */
using Tuppets.App;
using Tuppets.Park;

namespace Tuppets.Villagers;

public class VOEmployeeNameTemplate : IEmployeeName
{
    private string? _translation;

    public MongoId _id { get; set; }

    public virtual Gender Gender { get; set; }

    public virtual string Id => _id;

    public virtual string Translation => _translation ??= Loca.Get($"employee_name_{Id}_name");

    public override string ToString() => Translation;
}
