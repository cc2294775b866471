using Engine;
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>A picture comes out of the pool in the middle of what another creature did.</summary>
public class CreaturePicture : Component, IEntityPicture
{
    public void Show(GameEntity entity)
    {
        Get<SimpleMecanimAnimationPlayer>()?.Cut();
        if (entity.GetModule<AnimalDataProvider>() is not { Alive: false } || Get<AutoAnimationController>() is not { } graph)
            return;
        // It has been lying there for a while.
        graph.SetVisualState(AnimalDataProvider.Dead, null, null, false);
        graph.SetActivity(AnimalDataProvider.Dead, null, null);
    }
}
