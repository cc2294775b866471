using Engine;

namespace Tuppets.Ui;

/// <summary>Hides its object where the window that it leads to doesn't exist.</summary>
public class NeedsWindow : Component
{
    public string Window { get; set; } = "";

    protected override void Awake()
    {
        if (World.Assets.Types.Find<BaseWindow>(Window) is null || !World.Assets.Has<Template>(Navigator.WindowPath + Window))
            Object.SetActive(false);
    }
}
