using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tools;

// What there is in the park and on the screen.
public sealed partial class PlayedGame
{
    public IInstanceManager Parks => Get<IInstanceManager>();

    /// <summary>Everything in the park on screen, villagers too.</summary>
    public GameEntity[] Entities => [.. Parks.Current.EntityManager.GetEntities()];

    /// <summary>The player's villagers, those who came first at the beginning.</summary>
    public EmployeeDataProvider[] Villagers => [.. Parks.Own.EntityManager.GetEntities().Select(entity => entity.GetModule<EmployeeDataProvider>()).OfType<EmployeeDataProvider>()];

    /// <summary>A life ends on the server with its next look at the ages, and here when the farewell has been read.</summary>
    public bool HasFarewell => Villagers.Any(villager => !villager.IsWorking && villager.Employee.Age >= villager.Employee.LifeSpan);

    /// <summary>What the popup on top says; null while there is none.</summary>
    public INotificationData? Popup => HasPopup ? PopupManager.Instance!.GetCurrentNotification()?.GetData() : null;

    public bool HasPopup => World.Scenes.Find<PopupManager>()?.HasOpenPopup() == true;

    /// <summary>How much of a product the game says that the player has.</summary>
    public int Stock(string product) => Get<IProductManager>().GetProductCount(product);

    /// <summary>The objects with that id or of that kind, such as "berrybush", in the order in which they came into the park; "berrybush#2" is the second.</summary>
    public GameEntity[] Things(string id) => id.Split('#') is [var kind, var place] && int.TryParse(place, out var number)
        ? [.. Things(kind).Skip(number - 1).Take(1)]
        : [.. Entities.Where(entity => entity.GetModule<ParkObjectDataProvider>() is { } thing && (thing.Id == id || thing.Data.TemplateId == id))];

    public GameEntity Thing(string id) => Things(id).FirstOrDefault() ?? throw Failure($"The park has no {id}.");

    /// <summary>
    /// The active objects of the interface with that name. "row/buy" is a "buy" anywhere below a "row", "row#2" the second row,
    /// "=Yes" a label that says so.
    /// </summary>
    public SceneObject[] Controls(string path)
    {
        IEnumerable<SceneObject> found = [.. World.Scenes.Roots];
        foreach (var step in path.Split('/'))
        {
            var (name, number) = step.Split('#') is [var first, var second] && int.TryParse(second, out var place) ? (first, place) : (step, 0);
            found = found.SelectMany(Active).Where(thing => thing.Rect != null && (name is ['=', .. var text] ? thing.Get<Label>()?.Text == text : thing.Name == name)).Distinct();
            if (number > 0)
                found = found.Skip(number - 1).Take(1);
        }
        return [.. found];

        static IEnumerable<SceneObject> Active(SceneObject place) => place.ActiveSelf ? place.Children.SelectMany(Active).Prepend(place) : [];
    }

    /// <summary>Plays on until a window, popup or panel of that class is shown.</summary>
    public T UntilShown<T>(float seconds = 20)
        where T : Component
    {
        Until($"a {typeof(T).Name} is shown", () => World.Scenes.Find<T>() != null, seconds);
        return World.Scenes.Find<T>()!;
    }

    /// <summary>Plays on until a popup is open and has come to rest.</summary>
    public INotificationData? UntilPopup()
    {
        Until("a popup is open", () => HasPopup);
        Step(20);
        return Popup;
    }
}
