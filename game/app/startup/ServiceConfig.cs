using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The composition of the game: its built-in settings, its services and who reads which element of a content manifest.</summary>
public class ServiceConfig : IServiceLocatorConfig, IConfig
{
    private static readonly ILookup<string, Type> Types = typeof(ServiceConfig).Assembly.GetTypes().ToLookup(type => type.Name);

    private IGraphSerializer? _configData;

    /// <summary>Reads the settings. What they leave out has a default, which stands behind them.</summary>
    public void LoadConfig(string data)
    {
        _configData = new XmlGraphSerializerFactory().CreateSerializer("config", data);
        Append("maxRetries", "3");
        Append("timeout", "20");
        Append("maxTimeout", "30");
    }

    public string? GetValue(string path)
    {
        if (_configData is null)
        {
            Logger.Log("_configData not loaded, yet! Trying to get Value: " + path);
            return null;
        }
        var element = _configData.GetChildNode(path);
        if (element is null)
            Logger.Log("Tried to get unknown config value: " + path, LogLevel.Error);
        return element?.Text;
    }

    public void SetValue(string value, string key)
    {
        if (_configData is null)
        {
            Logger.Log("_configData not loaded, yet!");
            return;
        }
        if (_configData.GetChildNode(key) is { } element)
            element.Text = value;
    }

    public void ConfigureServiceLocator(ServiceManager locator)
    {
        foreach (var row in ServiceRows.All)
        {
            if (Find(row.Service) is not { } service || Find(row.Implementation) is not { } implementation)
                continue;
            locator.GetOrCreateEntry(service, null).FactoryMethod = Factory(implementation, row.Kind);
        }
    }

    /// <summary>These look-ups build their services, so they have a say in the order of the start.</summary>
    public void RegisterManifestLoaders(ServiceManager locator)
    {
        var manifest = locator.GetService<IManifestLoader>();
        foreach (var (element, service) in ManifestLoaders)
        {
            if (GetLoader(locator, service) is { } loader)
                manifest.AddLoader(element, loader);
        }
    }

    // "gameobjects" are read by the own park's manager, which the instance manager holds.
    private static readonly (string Element, string Service)[] ManifestLoaders =
    [
        ("resources", "IResourceManager"),
        ("gameobjects", "IInstanceManager"),
        ("gamecomponents", "GameComponentRepository"),
        ("tutorial", "TutorialFactory"),
        ("tutorials", "TutorialFactory"),
        ("tutorialPresets", "TutorialFactory"),
        ("bodyparts", "IEmployeeManager"),
        ("extensions", "IExtensionManager"),
        ("avatars", "ISettingsManager"),
        ("animations", "AnimationRepository"),
    ];

    private static IGraphLoader? GetLoader(ServiceManager locator, string service)
    {
        return (Find(service) is { } type ? locator.GetInstance(type, null) : null) switch
        {
            null => null,
            IProvidesGraphLoader provider => provider.GraphLoader,
            var found => (IGraphLoader)found,
        };
    }

    private static Func<ServiceManager, object?> Factory(Type implementation, ServiceKind kind)
    {
        object? built = null;
        return kind switch
        {
            ServiceKind.Alias => manager => manager.GetInstance(implementation, null),
            ServiceKind.PerRequest => manager => manager.BuildInstance(implementation),
            _ => manager => built ??= manager.BuildInstance(implementation),
        };
    }

    private static Type? Find(string name)
    {
        var found = Types[name[(name.LastIndexOf('.') + 1)..]].Where(type => !name.Contains('.') || type.FullName == name).ToArray();
        return found.Length <= 1
            ? found.FirstOrDefault()
            : throw new InvalidOperationException($"{found.Length} classes are called {name}: its row has to name the namespace.");
    }

    private void Append(string name, string text) => _configData!.CreateChildNode(name).Text = text;
}
