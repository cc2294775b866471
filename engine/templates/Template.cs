using System.Xml.Linq;

namespace Engine;

/// <summary>A scene object described in a file. It is read once into a pattern; each build is a copy of that.</summary>
public sealed class Template : Asset
{
    private readonly AssetFile? _file;
    private readonly World _world;
    private List<TemplateFault>? _faults;
    private SceneObject? _prototype;

    internal Template(AssetFile? file, World world)
    {
        _file = file;
        _world = world;
    }

    /// <summary>The pattern: an object that never wakes, to be copied.</summary>
    public SceneObject Prototype
    {
        get
        {
            if (_prototype is null)
                ReadFile();
            return _prototype!;
        }
    }

    /// <summary>What is wrong with the file.</summary>
    public IReadOnlyList<TemplateFault> Faults
    {
        get
        {
            if (_faults is null)
                ReadFile();
            return _faults!;
        }
    }

    public SceneObject Build(SceneObject? parent = null) => Things.Copy(Prototype, parent);

    /// <summary>Builds it switched off: nobody in it wakes before it is activated for the first time.</summary>
    public SceneObject BuildAsleep(SceneObject? parent = null) => Copier.Copy(Prototype, parent, wakes: false);

    private void ReadFile()
    {
        _faults = [];
        if (_file is null)
        {
            _prototype = new SceneObject(_world, Path, null, isPrototype: true);
            return;
        }
        XElement? root = null;
        try
        {
            root = XDocument.Parse(_file.Text, LoadOptions.SetLineInfo).Root;
        }
        catch (System.Xml.XmlException fault)
        {
            _faults.Add(new TemplateFault(_file.Place, fault.LineNumber, fault.LinePosition, fault.Message));
        }
        var reader = new TemplateReader(_world, _file.Place, _faults);
        // Known before its children are read, so that a list can name its own template as a row.
        reader.Read(root ?? new XElement("object"), Name, prototype => _prototype = prototype);
        foreach (var fault in _faults)
            _world.Log.Error(fault.ToString());
    }
}

internal sealed class TemplateAssetReader : IAssetReader<Template>
{
    public IReadOnlyList<string> Endings { get; } = [".xml"];

    public Template Read(AssetFile file, World world) => new(file, world);

    public Template StandIn(string path, World world) => new(null, world) { Path = path, Name = path };
}
