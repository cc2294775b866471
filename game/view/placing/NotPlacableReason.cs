namespace Tuppets.View;

/// <summary>Why something can't stand where it is. There are just these; they are compared as objects.</summary>
public sealed class NotPlacableReason
{
    public static readonly NotPlacableReason NotAnAnimal = new("not_an_animal");
    public static readonly NotPlacableReason NotEnoughPlace = new("not_enough_room");
    public static readonly NotPlacableReason WrongSpecies = new("wrong_species");
    public static readonly NotPlacableReason PlaceOccupied = new("place_occupied");
    public static readonly NotPlacableReason TooManyRoomMates = new("too_many_animals");

    private NotPlacableReason(string reason) => Display = "not_placable_reason_scrollingmessage_" + reason;

    /// <summary>The text that tells the player.</summary>
    public string Display { get; }

    public override string ToString() => nameof(NotPlacableReason) + ": " + Display;
}
