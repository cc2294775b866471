using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Tutorial;

namespace Tuppets.Ui;

/// <summary>Tells what a counter counts.</summary>
public class CounterToolTip : BaseToolTipTrigger
{
    /// <summary>Its text may name "now" and "most".</summary>
    public string TextKey { get; set; } = "";

    public Sprite? Icon { get; set; }

    /// <summary>None: the text names no numbers.</summary>
    public HudCounter? Counter { get; set; }

    public override IToolTipConfig? CreateToolTipConfig()
    {
        var (now, most) = Counter?.Shown ?? default;
        return new ToolTipConfig(Loca.Get(Counter?.TipKey ?? TextKey, "now", Text(now), "most", Text(most)), this, Icon);

        static string Text(float number) => number.ToString("0", CultureInfo.InvariantCulture);
    }
}
