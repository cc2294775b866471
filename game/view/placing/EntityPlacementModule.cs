/*
 * Answers a long press on an object by starting the mode that moves it. EntityHeldDown first
 * refuses with a popup if somebody works there, then cancels the running mode and chooses the new
 * one: suppliers get a mode that takes payment, other things one with or without turning. It
 * returns true only if a mode was started.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>Lets the player pick an object of the own park up with a long press, unless somebody works there.</summary>
/// <param name="manager">Gets the mode in which the object is moved.</param>
/// <param name="rotatable">The object can be turned as well.</param>
/// <param name="bus">Carries the refusal.</param>
/// <param name="paymentManager">Only for material suppliers, whose move costs something.</param>
public sealed class EntityPlacementModule(IInputManager manager, bool rotatable, IMessageBus bus, IPaymentManager? paymentManager)
    : IGameEntityModule, IEntityHoldDownModule
{
    /// <summary>
    /// Suppliers can be moved from this level on: a player at level 1 is refused, one at level 2 is
    /// not.
    /// </summary>
    private const int LeastSupplierLevel = 2;

    public EntityPlacementModule(IInputManager manager, bool rotatable, IMessageBus bus)
        : this(manager, rotatable, bus, null)
    {
    }

    public GameEntity Owner { get; set; } = null!;

    public bool EntityHeldDown()
    {
        if (IsWorkedAt())
        {
            bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("move_forbidden_popup_content"), Loca.Get("move_forbidden_popup_title"), "error"));
            return false;
        }
        // Comes after the check for workers, so a press refused there leaves the running mode
        // alone. A supplier that can't be moved still ends it.
        manager.StopInputMode(InputModeStop.Cancel);
        if (Owner.GetModule<MaterialSupplierDataProvider>() is { } supplier)
        {
            if (paymentManager == null || !IsMovable(supplier))
                return false;
            manager.StartInputMode(new MoveMaterialSupplierInputMode(Owner, true, paymentManager));
            return true;
        }
        manager.StartInputMode(rotatable ? new RotateAndPlaceInputMode(Owner, true) : new MoveEntityInputMode(Owner, true, false));
        // Set only after the former mode was cancelled, because
        // ConstructionPlacableModule.PlacementCanceled clears this flag.
        foreach (var animal in FindAnimals())
        {
            animal.isBeingMovedInEnclosure = true;
            if (animal.Owner.GetModule<IPinProvider>() is { } pins)
                bus.Publish(new HideAllPinsMessage(this, pins));
        }
        return true;
    }

    private IEnumerable<AnimalCollectModule> FindAnimals() => Owner.GetModule<EnclosureContainerModule>()?.GetContainedModules<AnimalCollectModule>() ?? [];

    /// <summary>
    /// For an enclosure the animals inside count too. Only null means no work, so a completion time
    /// that has already passed still blocks the move.
    /// </summary>
    private bool IsWorkedAt() =>
        FindAnimals().Any(animal => animal.IsWorkerWalking || animal.CompletionTime != null)
        || Owner.GetModules<IWorkingPlace>().Any(place => place.IsWorkerWalking || place.WorkingPlaceData?.CompletionTime != null);

    private static bool IsMovable(MaterialSupplierDataProvider supplier)
    {
        // Only this one cell has to be unlocked, even if the supplier spans more. A supplier
        // without a help module counts as not in use.
        var cell = supplier.Owner.Spatial.Cell;
        return ServiceLocator.Get<IExtensionManager>().IsPositionUnlocked(cell.X, cell.Y)
            && supplier.Template.Movable
            && supplier.Owner.GetModule<IPlayerHelpModule>()?.InUse() != true
            && ServiceLocator.Get<IUserManager>().User.EvoLevel >= LeastSupplierLevel;
    }
}
