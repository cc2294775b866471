/*
 * Builds one button for each entry of the menu's Config, as copies of ButtonPrefab placed in
 * ButtonGroup. Derived menus adjust the finished Buttons after calling this Init.
 */
using Engine;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A menu that is one row of like buttons.</summary>
public abstract class ButtonRowMenu : ContextMenuBase
{
    public SceneObject ButtonGroup = null!;

    /// <summary>Pattern of a button.</summary>
    public SceneObject ButtonPrefab = null!;

    protected List<ContextMenuButton> Buttons { get; } = [];

    public override void Init()
    {
        base.Init();
        // Init may run again, and the row would otherwise grow each time.
        Buttons.ForEach(button => button.Object.Destroy());
        Buttons.Clear();
        foreach (var config in Config?.Buttons ?? [])
        {
            var button = Things.Copy(ButtonPrefab, ButtonGroup).Get<ContextMenuButton>()!;
            button.Config = config;
            Buttons.Add(button);
        }
    }
}
