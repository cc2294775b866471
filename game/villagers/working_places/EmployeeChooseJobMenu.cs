using Engine;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Asks which of several jobs a villager shall take.</summary>
public class EmployeeChooseJobMenu : ContextMenuBase
{
    public SceneObject ButtonGroup = null!;

    /// <summary>Pattern of a button.</summary>
    public SceneObject ButtonPrefab = null!;

    private readonly List<ContextMenuButton> _buttons = [];

    public override void Init()
    {
        base.Init();
        _buttons.ForEach(button => button.Object.Destroy());
        _buttons.Clear();
        foreach (var config in Config?.Buttons ?? [])
        {
            var button = Things.Copy(ButtonPrefab, ButtonGroup).Get<ContextMenuButton>()!;
            button.Config = config;
            _buttons.Add(button);
        }
    }
}
