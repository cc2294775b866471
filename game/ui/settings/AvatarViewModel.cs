/*
 * Shows one avatar or an empty place and marks it when it is the one that the player has. Avatar
 * and CurrentAvatarId can be set in either order, since both setters end in ShowSelection, which
 * compares the two.
 */
using Engine;

namespace Tuppets.Ui;

/// <summary>One face of the picker.</summary>
public class AvatarViewModel : ViewModelBehavior
{
    private string _avatar = "";
    private string _currentAvatarId = "";

    public SceneObject? StateActive { get; set; }

    public SceneObject? StateEmpty { get; set; }

    public Picture? AvatarImage { get; set; }

    public Picture? Selection { get; set; }

    /// <summary>The face that it shows; empty for a place without one.</summary>
    [NotCopied]
    public string Avatar
    {
        get => _avatar;
        set
        {
            _avatar = value ?? "";
            var isThere = _avatar.Length > 0;
            StateActive?.SetActive(isThere);
            StateEmpty?.SetActive(!isThere);
            if (isThere && AvatarImage != null)
                AvatarImage.Sprite = IconUtils.GetIcon("avatars/" + _avatar);
            ShowSelection();
        }
    }

    /// <summary>The face that the player has.</summary>
    [NotCopied]
    public string CurrentAvatarId
    {
        get => _currentAvatarId;
        set
        {
            _currentAvatarId = value ?? "";
            ShowSelection();
        }
    }

    /// <summary>
    /// The length is checked because two empty ids are equal too, and a place without a face must
    /// not be marked.
    /// </summary>
    private void ShowSelection() => Selection?.Object.SetActive(_avatar.Length > 0 && _currentAvatarId == _avatar);
}
