using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>
/// Shows a model, or one of several, for an entity. Where nature made it no two neighbours are turned and sized alike; the
/// same object always looks the same.
/// </summary>
public class ParkModel : Component, IEntityPicture
{
    public ModelView? View;

    public Model[] Models = [];

    public Color Tint = Color.White;

    public float Scale = 1;

    /// <summary>How far it is turned at most, to either side.</summary>
    public float Turn;

    /// <summary>How much larger or smaller it is at most.</summary>
    public float Spread;

    /// <summary>The right model is still to be made.</summary>
    public bool IsStandIn;

    public void Show(GameEntity entity)
    {
        if (View is not { } view || Models.Length == 0)
            return;
        // Something new has no id before it has found its place.
        var chance = ChanceOf(entity.GetModule<ParkObjectDataProvider>()?.Data.id?.Value ?? "");
        var model = Models[(int)(Noise.Value(chance, 0) * Models.Length)];
        if (view.Model != model)
            view.Model = model;
        view.Tint = Tint;
        view.Object.Turn = Turn * ((Noise.Value(chance, 1) * 2) - 1);
        view.Object.LocalScale = new Vector3(Scale * (1 + (Spread * ((Noise.Value(chance, 2) * 2) - 1))));
        if (IsStandIn)
            World.System<MissingModels>().Tell(Object.Name);
    }

    private static int ChanceOf(string id) => id.Aggregate(17, (sum, letter) => unchecked((sum * 31) + letter));
}
