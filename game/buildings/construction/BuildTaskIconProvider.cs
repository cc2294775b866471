using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The picture of the plan that builds an object.</summary>
public class BuildTaskIconProvider(string objectId) : ITaskIconProvider
{
    public virtual Sprite? GetIcon() => IconUtils.GetIcon("constructions/" + ServiceLocator.Get<IFactoryManager>().GetPlanIdForTemplateId(objectId));
}
