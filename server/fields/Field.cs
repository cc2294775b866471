using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Fields;

public static class Field
{
    public static void Clear(JObject field)
    {
        field["current_seed"] = null;
        field["completion_time"] = null;
        field["work_bonus"] = 0.0;
        field["working_option"] = null;
        field["dropbonus"] = 1.0;
    }
}
