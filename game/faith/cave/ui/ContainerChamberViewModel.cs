/*
 * Draws one door of the cave window from its ContainerChamberViewData, again each time Data is
 * set. Without data only the locked overlay is shown. A closed chamber has its name and the locked
 * sign, an open one its name, a torch and a preview picture.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <param name="IsUnlocked">The cave has this chamber.</param>
public record ContainerChamberViewData(string ChamberId, bool ActionRequired, bool IsUnlocked, bool Unlockable = false, int MinEvolevel = 0);

/// <summary>The way into one chamber; bare rock where there is none.</summary>
public class ContainerChamberViewModel : ViewModelBehavior
{
    public SceneObject GOTitleSign = null!;
    public Label TxtRoomName = null!;
    public Picture ImgRoomPreview = null!;
    public SceneObject ActionRequired = null!;
    public SceneObject GOLockedOverlay = null!;
    public SceneObject GOLockedSign = null!;
    public SceneObject GOTorch = null!;

    [NotCopied]
    public ContainerChamberViewData? Data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        var isOpen = Data?.IsUnlocked == true;
        GOTitleSign.SetActive(Data != null);
        GOLockedOverlay.SetActive(Data == null);
        // Compared with false and not negated, because without data the value is null and the sign
        // has to stay off.
        GOLockedSign.SetActive(Data?.IsUnlocked == false);
        GOTorch.SetActive(isOpen);
        ImgRoomPreview.Object.SetActive(isOpen);
        ActionRequired.SetActive(Data?.ActionRequired == true);
        if (Data is null)
            return;

        TxtRoomName.Text = Loca.Get(Data.ChamberId + "_name");
        // Only an open chamber needs its preview, as the picture is hidden for the others.
        if (isOpen)
            ImgRoomPreview.Sprite = IconUtils.GetIcon($"containers/icon_{Data.ChamberId}_preview");
    }
}
