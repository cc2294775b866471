/*
 * Answers with the employees table as it stands, taking no arguments.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Employees;

public sealed class GetPrototypeInfos : Method
{
    public JToken Answer() => Tables["employees"];
}
