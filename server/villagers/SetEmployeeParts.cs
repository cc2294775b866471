using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class SetEmployeeParts : Command
{
    public required string employee_id;
    public required string[] parts;

    public override object? Run()
    {
        Player.Object("employees", employee_id)["parts"] = new JArray(parts);
        return null;
    }
}
