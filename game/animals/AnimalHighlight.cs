/*
 * Shows a particle effect on one animal, driven by four bus messages: selecting a villager checks
 * what he carries, deselecting hides the mark, and putting on or taking off equipment checks
 * again. The effect field doubles as the state, null meaning unmarked. Dispose ends both the
 * effect and the subscriptions.
 */
using System.Numerics;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Marks an animal while the selected villager carries something to hunt or tame it with.</summary>
public sealed class AnimalHighlight : IDisposable
{
    private readonly AnimalDataProvider _animal;
    private readonly IMessageBus _bus;
    private readonly MessageSubscriptionToken[] _tokens;
    private ParticleVisualEffect? _effect;

    public AnimalHighlight(AnimalDataProvider animal, IMessageBus bus)
    {
        (_animal, _bus) = (animal, bus);
        _tokens =
        [
            bus.Subscribe<EmployeeSelectedMessage>(message => Check(message.Employee.Employee.GetEquipment())),
            bus.Subscribe<EmployeeDeselectedMessage>(_ => Hide()),
            bus.Subscribe<EquipmentEquippedMessage>(message => CheckAgain(message.Employee, null)),
            bus.Subscribe<EquipmentUnEquippedMessage>(message => CheckAgain(message.Employee, message.Equipment)),
        ];
    }

    public void Show()
    {
        // A second effect would overwrite the first in the field, and the first could then no
        // longer be removed. Without a picture there is nothing to attach it to.
        if (_effect != null || _animal.Owner.Picture() is not { } picture)
            return;
        _effect = new ParticleVisualEffect(Vector3.Zero, new Vector3(1, 0, 1), "AnimalHighlighting", picture);
        _bus.Publish(new EffectMessage(this, _effect));
    }

    public void Hide()
    {
        _effect?.Remove();
        _effect = null;
    }

    public void Dispose()
    {
        Hide();
        Array.ForEach(_tokens, token => token.Dispose());
    }

    // Things also break in the hands of those who aren't selected, and nothing would end their mark.
    private void CheckAgain(IEmployee villager, IEquipment? without)
    {
        // The piece just taken off is left out by hand, so the result holds even if the villager's
        // equipment still lists it. After equipping, null filters nothing.
        if (EmployeeDataProvider.CurrentSelected?.Employee == villager)
            Check(villager.GetEquipment().Where(piece => piece != without));
    }

    private void Check(IEnumerable<IEquipment> carried)
    {
        // Pieces without a template or activity types offer nothing. A carcass stays unmarked
        // whatever is carried.
        var offered = carried.SelectMany(piece => piece.Template?.ActivityTypes ?? []).ToArray();
        if (_animal.Alive && (offered.Contains(_animal.HuntInfo?.ActivityTypes) || offered.Contains(_animal.Template.TameInfo?.ActivityTypes)))
            Show();
        else
            Hide();
    }
}
