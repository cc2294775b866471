/*
 * Fills a table of texts at start-up and answers look-ups from it. InitializeSelf subscribes to
 * the replies and asks for the first chunk; OnTablePart merges each reply and asks for the next
 * one until a chunk comes back short. Then the waiting callbacks get their texts and the service
 * counts itself as initialized. After that a missing key is asked for singly, and OnText adds it
 * to the table. Subclasses change where chunks come from by overriding LoadTablePart and GetData.
 */
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Loads all texts of the player's language in chunks, and single ones that were missing later.</summary>
public class Localization(UtilService utilService, IMessageBus bus) : InitializableService(bus), ILocalization
{
    public const int LOCA_CHUNK_SIZE = 1000;

    private const string CountKey = "empty_count";

    protected readonly UtilService _utilService = utilService;

    /// <summary>
    /// Callbacks from GetStringLazyInit that came before the texts were complete; OnTablePart
    /// serves and empties it.
    /// </summary>
    private readonly List<(Action<string> Property, string Key, IReadOnlyDictionary<string, string>? Tokens)> _translationStack = [];
    private Dictionary<string, string>? _locaTable;
    /// <summary>
    /// Texts merged so far, without the CountKey entry; it becomes the offset of the next chunk.
    /// </summary>
    private int _entries;

    public override int PriorityNum => 0;

    public override InitPriority Priority => InitPriority.PreInit;

    /// <summary>Two letters.</summary>
    public string DeviceLanguage { get; private set; } = "";

    /// <summary>How many texts lie before the next chunk.</summary>
    protected int NextChunk { get; private set; }

    public virtual string GetString(string key)
    {
        if (_locaTable == null || string.IsNullOrEmpty(key))
            return key;
        if (_locaTable.TryGetValue(key, out var text))
            return text;
        // While chunks are still coming, a missing key may lie in a later one, so no single
        // request is sent. The caller gets the key in either case; the text is found by a later
        // call, once OnText has stored it.
        if (IsInitialized)
        {
            Logger.Log($"[Loca]Loca-key '{key}' not cached, yet. Trying to receive it from server.");
            _utilService.GetLocalization(key, DeviceLanguage);
        }
        return key;
    }

    public virtual string GetString(string key, IReadOnlyDictionary<string, string>? tokens)
    {
        var text = GetString(key);
        foreach (var (name, value) in tokens ?? new Dictionary<string, string>())
            text = Replace(text, name, value);
        return text;
    }

    public virtual string GetString(string key, string[]? parameterTuples)
    {
        var text = GetString(key);
        if (parameterTuples == null)
            return text;
        // Names and values must come in pairs; with an odd number the text is returned with its
        // placeholders.
        if (parameterTuples.Length % 2 != 0)
        {
            Logger.Log("[Localization]Warning! Uneven number of parameters given! Skipped parameter replacement...", LogLevel.Warning);
            return text;
        }
        for (var i = 0; i < parameterTuples.Length; i += 2)
            text = Replace(text, parameterTuples[i], parameterTuples[i + 1]);
        return text;
    }

    public virtual void GetStringLazyInit(Action<string> property, string key, IReadOnlyDictionary<string, string>? tokens)
    {
        if (IsInitialized)
            property(GetString(key, tokens));
        else
            _translationStack.Add((property, key, tokens));
    }

    public virtual bool HasKey(string key) => _locaTable?.ContainsKey(key) == true;

    /// <summary>Asks for the next chunk.</summary>
    public virtual void LoadTablePart(string language) => _utilService.GetLocalizationPart(LOCA_CHUNK_SIZE, NextChunk, language, null);

    /// <summary>The texts that a reply stands for; none when they have to be asked for again.</summary>
    public virtual AnnoyingIosHashtable? GetData(GetLocalizationTableResponse response) => response.Loca ?? [];

    protected override void InitializeSelf()
    {
        if (IsInitialized)
            return;
        _utilService.getLocalizationPart.OnComplete += OnTablePart;
        _utilService.getLocalizationPart.OnError += Logger.Log;
        _utilService.getLocalization.OnComplete += OnText;
        _utilService.getLocalization.OnError += Logger.Log;
        // The table must exist before the first request, because Merge writes to it without a null
        // check.
        _locaTable = [];
        DeviceLanguage = StartUp.Language;
        LoadTablePart(DeviceLanguage);
    }

    protected override void DeInitializeSelf()
    {
        _utilService.getLocalizationPart.OnComplete -= OnTablePart;
        _utilService.getLocalizationPart.OnError -= Logger.Log;
        _utilService.getLocalization.OnComplete -= OnText;
        _utilService.getLocalization.OnError -= Logger.Log;
        // Back to offset 0, so that another initialization loads from the first chunk.
        _entries = NextChunk = 0;
        _locaTable = null;
    }

    /// <summary>
    /// With name "count" and value "3", "$count of [count]" becomes "3 of 3". Tokens are applied
    /// one after another, so a later one also works on values put in earlier.
    /// </summary>
    private static string Replace(string text, string name, string value) => text.Replace("$" + name, value).Replace("[" + name + "]", value);

    private void OnTablePart(GetLocalizationTableResponse response)
    {
        // Null means that GetData has already asked for the same chunk again; the offset must stay
        // as it is for that reply.
        if (GetData(response) is not { } chunk)
            return;
        var count = Merge(chunk);
        // Moved only after GetData, which may use the old offset to name the chunk, and before
        // LoadTablePart, which sends the new one.
        NextChunk = _entries;
        // A full chunk means there may be more. With 2300 texts the chunks hold 1000, 1000 and
        // 300, and the third ends the loading; with exactly 2000 a third, empty one does.
        if (count >= LOCA_CHUNK_SIZE)
        {
            LoadTablePart(DeviceLanguage);
            return;
        }
        // Showing one text may bring up a label that waits for another.
        for (var i = 0; i < _translationStack.Count; i++)
            _translationStack[i].Property(GetString(_translationStack[i].Key, _translationStack[i].Tokens));
        _translationStack.Clear();
        IsInitializedSelf = true;
        _bus.Publish(new ShowIntroMessage(this));
    }

    private int Merge(AnnoyingIosHashtable chunk)
    {
        var count = 0;
        foreach (var (key, text) in chunk)
        {
            // Not a text: counting it would shift the offset of the next chunk.
            if (key == CountKey)
                continue;
            // Turns a backslash followed by n into a real line break.
            _locaTable![key] = text.Replace("\\n", "\n");
            count++;
        }
        _entries += count;
        return count;
    }

    private void OnText(GetLocalizationResponse response)
    {
        // A reply may arrive after DeInitializeSelf has dropped the table.
        if (_locaTable != null)
            _locaTable[response.hash] = response.value;
        Logger.Log($"[Loca]Loca-key received from server: {response.hash}, {response.value}");
    }
}
