namespace Tuppets.View;

/// <summary>A module that does something when a pin of its entity is tapped.</summary>
public interface IPinActionHandler
{
    void CommitPinAction(PinConfig pinConfig);
}
