using System.Numerics;
using Engine;
using Tuppets.View;

namespace Tuppets.Buildings;

// What is seen of the work: the model grows in steps, its parts "level1" and up.
public partial class ConstructionDataProvider : IVisualStateProvider
{
    public const string DustEffect = "DustEffect";

    /// <summary>The step of a site that waits for its last tap.</summary>
    public const int FullGrowth = 7;

    private const string Level = "level";

    /// <summary>0: marked out; 1: the materials lie there; from 2 on by the share of the work that is done.</summary>
    public int Growth
    {
        get
        {
            if (Data.CompletionTime is not { } end)
                return Data.IsDelivered ? 1 : 0;
            if (end.GetRemainingSeconds() is not (> 0 and var seconds))
                return FullGrowth;
            var done = 1 - (seconds * Data.WorkBonus / Math.Max(1, Template.ConstructionTime));
            return Math.Clamp(2 + (int)(done * (FullGrowth - 2)), 2, FullGrowth - 1);
        }
    }

    public virtual bool HasVisualState(string flag) => flag.Length == Level.Length + 1 && flag.StartsWith(Level, StringComparison.Ordinal) && flag[^1] - '0' <= Growth;

    public override void PlayStateEffect()
    {
        if (Owner.Renderer is not MeshRenderModule look || look.GetStateInfo(look.State)?.Effect is not { Length: > 0 } effect)
            return;
        var shown = look.PrefabInstance;
        var size = shown?.GetBelow<MeshDrawable>()?.Bounds is { IsEmpty: false } bounds ? (bounds.Max - bounds.Min) / 2 : Vector3.Zero;
        Bus.Publish(new EffectMessage(this, new ParticleVisualEffect(shown != null ? Owner.Spatial.OccupiedCells.MiddleAt(0) : Vector3.Zero, size, effect, null)));
    }

    public void PlayEffect(string effectName) =>
        Bus.Publish(new EffectMessage(this, new ParticleVisualEffect(Owner.Spatial.OccupiedCells.MiddleAt(-0.5f), Vector3.One, effectName, null)));
}
