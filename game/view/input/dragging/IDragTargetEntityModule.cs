using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Tells whether its entity has use for something. Those that have are marked while it is dragged.</summary>
public interface IDragTargetEntityModule : IGameEntityModule
{
    bool MayDrop(object draggedObject);
}
