using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The sound of a control; one that is switched off has another.</summary>
public class PlayUISound : Component
{
    private const string RefusalSound = "click_fail";

    public string Sound { get; set; } = "";

    public void PlaySound() =>
        ServiceLocator.Get<ISoundManager>().PlaySound(Get<Selectable>() is { IsInteractable: false } ? RefusalSound : Sound);
}
