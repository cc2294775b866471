using Engine;
using Tuppets.Progress;

namespace Tuppets.Buildings;

/// <summary>The picture of the plan that builds an object.</summary>
public class BuildTaskIconProvider(string objectId) : ITaskIconProvider
{
    private const string Plan = "construction";

    private readonly string _planId = objectId.Contains(Plan, StringComparison.Ordinal) ? objectId : objectId.Replace(objectId.Split('_')[0], Plan);

    public virtual Sprite? GetIcon() => VOConstructionPlan.GetIcon(_planId, true);
}
