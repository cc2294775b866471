namespace Tuppets.View;

/// <summary>Gets everything that is dropped on its entity, wanted or not.</summary>
public interface IEntityDropHandler
{
    void HandleDrop(object droppedObject);
}
