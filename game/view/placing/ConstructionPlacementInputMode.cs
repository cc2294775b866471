using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Places something new that costs nothing: a reward, or what the player takes out of the cave.</summary>
/// <param name="constructionManager">Makes the object.</param>
/// <param name="templateId">The plan of what is made.</param>
/// <param name="drag">The finger is still down.</param>
/// <param name="startInstantly">Don't say at once what is wrong with the first place.</param>
public sealed class ConstructionPlacementInputMode(IConstructionManager constructionManager, string templateId, bool drag, bool startInstantly)
    : NewEntityInputMode(constructionManager.CreateConstructionForFree(templateId, Cell.Empty), drag, startInstantly), IFreePlacementMode
{
    /// <summary>It can go back there.</summary>
    public bool IsFromCave { get; init; }

    public override bool CanMoveEntityToCave() => IsFromCave;

    protected override void CommitInternal()
    {
        base.CommitInternal();
        Bus.Publish(new GameEntityBuiltMessage(this, Entity));
        OnSubmit?.Invoke(Entity);
    }
}
