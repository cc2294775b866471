using Engine;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Shows the text whose key stands in the label beside it.</summary>
public class LocalizedLabel : Component
{
    private string _key = "";
    private string _shown = "";

    public List<LocaParameter> Parameters { get; set; } = [];

    public void RefreshTranslation()
    {
        if (Get<Label>() is not { } label)
            return;
        // A label that shows its text keeps its key; another text in it is a new key.
        if (label.Text != _shown || _key.Length == 0)
            _key = label.Text;
        var tokens = Parameters.Count > 0 ? Parameters.ToDictionary(parameter => parameter.key, parameter => parameter.defaultValue) : null;
        ServiceLocator.Get<ILocalization>().GetStringLazyInit(text => label.Text = _shown = text, _key, tokens);
    }

    protected override void Awake() => RefreshTranslation();
}
