/*
 * Finds the villager once, in the entity above, then compares the mark with the villager's
 * Selected at each update and switches it only when the two differ.
 */
using Engine;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Shows which villager waits for the player's word.</summary>
public class SelectionMark : Component
{
    private EmployeeDataProvider? _villager;

    public SceneObject? Mark { get; set; }

    protected override void Start() => _villager = Object.GetAbove<GameEntityComponent>()?.GameEntity?.GetModule<EmployeeDataProvider>();

    protected override void Update()
    {
        if (Mark.Alive() is { } mark && _villager is { } villager && mark.ActiveSelf != villager.Selected)
            mark.SetActive(villager.Selected);
    }
}
