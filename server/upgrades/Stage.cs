using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Upgrades;

/// <summary>Records of a building's stages.</summary>
public static class Stage
{
    public static JObject Planned(string id) => new()
    {
        ["upgrade_id"] = id,
        ["completion_time"] = null,
        ["work_bonus"] = 0.0,
        ["dropbonus"] = 0.0,
        ["working_option"] = null,
        ["finished"] = false,
        ["planned"] = true,
        ["started"] = false,
    };

    public static JObject Finished(string id)
    {
        var stage = Planned(id);
        stage["planned"] = false;
        stage["finished"] = true;
        return stage;
    }
}
