/*
 * Turns the row of buttons into a choice of one, by putting their toggles into a shared group, and
 * then announces that it is shown.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>Asks for how long a villager shall work.</summary>
public class ChooseWorkingOptionMenu : ButtonRowMenu
{
    public ToggleGroup ToggleGroup = null!;

    public override void Init()
    {
        base.Init();
        // The base must have filled Buttons by now.
        foreach (var (index, button) in Buttons.Cast<WorkingOptionButton>().Index())
        {
            button.Toggle.Group = ToggleGroup;
            button.Id = $"option_{index + 1}";
        }
        ServiceLocator.Get<IMessageBus>().Publish(new WorkingOptionShownMessage(this));
    }
}
