using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>Keeps the player's settings. Whether the name has been chosen is for the server to say.</summary>
public sealed class SaveSettings : Command
{
    public required JObject settings;

    public override object? Run()
    {
        var kept = (JObject)Player.User["settings"]!;
        foreach (var setting in kept.Properties().Where(setting => setting.Name != "username_validated").ToList())
        {
            var sent = settings.GetValue(setting.Name, StringComparison.OrdinalIgnoreCase);
            if (sent == null || sent.Type == JTokenType.Null)
                continue;
            if (sent.Type != setting.Value.Type)
                throw new Refusal($"{setting.Name} can't be {sent}");
            setting.Value = sent.DeepClone();
        }
        return null;
    }
}
