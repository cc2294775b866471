using Hollbek.Animations.Config;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>Lets an animal roam on its ground, unless somebody has to do with it.</summary>
public class AnimalAnimationFilter(AnimalDataProvider animal, PathNetwork pathNetwork) : AnimationFilter(pathNetwork)
{
    private const string Walk = "walk";

    protected override GameEntity? Owner => animal.Owner;

    protected override PathNetwork.PathGroups UsableGround => animal.UsablePathGroups;

    protected override string Id => animal.Data.TemplateId;

    protected override string LogTag => "AniAniFil";

    // It lies where it fell.
    protected override bool KeepsToCells => animal.Alive;

    protected override bool IsCandidate(AutoAnimationAnimConfig animation, (int X, int Y) forward) =>
        animal.IsBusy || !animal.Alive ? animation.TargetSate != Walk : base.IsCandidate(animation, forward);

    protected override bool MayEnter(Cell cell) => animal.Data.Enclosure?.IsInside(cell) != false && base.MayEnter(cell);
}
