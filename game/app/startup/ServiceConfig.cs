using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.App;

/// <summary>The composition of the game: its built-in settings, its services and who reads which element of a content manifest.</summary>
public class ServiceConfig : IServiceLocatorConfig, IConfig
{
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
            locator.GetOrCreateEntry(row.Service, null).FactoryMethod = Factory(row.Implementation, row.Kind);
    }

    /// <summary>These look-ups build their services, so they have a say in the order of the start.</summary>
    public void RegisterManifestLoaders(ServiceManager locator)
    {
        var manifest = locator.GetService<IManifestLoader>();
        foreach (var (element, service) in ManifestLoaders)
        {
            var loader = locator.GetInstance(service, null);
            manifest.AddLoader(element, (loader as IProvidesGraphLoader)?.GraphLoader ?? (IGraphLoader)loader!);
        }
    }

    // "gameobjects" are read by the own park's manager, which the instance manager holds.
    private static readonly (string Element, Type Service)[] ManifestLoaders =
    [
        ("resources", typeof(IResourceManager)),
        ("gameobjects", typeof(IInstanceManager)),
        ("gamecomponents", typeof(GameComponentRepository)),
        ("tutorial", typeof(TutorialFactory)),
        ("tutorials", typeof(TutorialFactory)),
        ("tutorialPresets", typeof(TutorialFactory)),
        ("bodyparts", typeof(IEmployeeManager)),
        ("extensions", typeof(IExtensionManager)),
        ("avatars", typeof(ISettingsManager)),
        ("animations", typeof(AnimationRepository)),
    ];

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

    private void Append(string name, string text) => _configData!.CreateChildNode(name).Text = text;
}
