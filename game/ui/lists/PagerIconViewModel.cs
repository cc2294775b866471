using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The dot of a page.</summary>
public class PagerIconViewModel : Component, IViewModel
{
    /// <summary>Shown while its page is the current one.</summary>
    public SceneObject? PaagerIconActive { get; set; }

    public SceneObject? PaagerIconInActive { get; set; }

    [NotCopied]
    public bool IsActive
    {
        set => PaagerIconActive?.SetActive(value);
    }

    public void OnSetActive(bool active) => IsActive = active;

    /// <summary>Centres the page of the list that the dot stands in.</summary>
    public void JumpToPage() => Object.Parent?.SendUp("JumpToPage", this);
}
