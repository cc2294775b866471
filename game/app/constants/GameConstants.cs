/*
 * Fetches the table of constants from the server and answers lookups by key. InitializeSelf only
 * asks for it; the service counts itself as initialized once OnTable has stored the reply. Until
 * then GetNumber throws and HasNumber returns false.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.App;

public class GameConstants(IMessageBus bus, UtilService utilService) : InitializableService(bus), IGameConstants
{
    private Dictionary<string, float>? _gameConstants;

    public override int PriorityNum => 1;

    public override InitPriority Priority => InitPriority.PreInit;

    public virtual float GetNumber(string key)
        => _gameConstants != null && _gameConstants.TryGetValue(key, out var number)
            ? number
            : throw new KeyNotFoundException($"Game Constant '{key}' not found");

    public virtual bool HasNumber(string key) => _gameConstants != null && _gameConstants.ContainsKey(key);

    protected override void InitializeSelf()
    {
        // Going on would subscribe OnTable a second time and request the table again.
        if (IsInitialized)
            return;
        utilService.getGameConstantsTable.OnComplete += OnTable;
        utilService.getGameConstantsTable.OnError += Logger.Log;
        utilService.GetGameConstantsTable();
    }

    protected override void DeInitializeSelf()
    {
        utilService.getGameConstantsTable.OnComplete -= OnTable;
        utilService.getGameConstantsTable.OnError -= Logger.Log;
        _gameConstants = null;
    }

    /// <summary>
    /// The invariant culture makes "0.5" a half whatever the device's language. Null and booleans
    /// become 0, while text that is no number throws and leaves the service uninitialized.
    /// </summary>
    private static float ToNumber(JToken? value) => value?.Type switch
    {
        JTokenType.Integer or JTokenType.Float => (float)value,
        JTokenType.String => float.Parse((string)value!, CultureInfo.InvariantCulture),
        _ => 0,
    };

    private void OnTable(GetGameConstantsTableResponse response)
    {
        _gameConstants = response.ToDictionary(constant => constant.Key, constant => ToNumber(constant.Value));
        IsInitializedSelf = true;
    }
}
