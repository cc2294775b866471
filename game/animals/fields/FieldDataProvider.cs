using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

public class FieldDataProvider : ParkObjectDataProvider<VOFieldTemplate, VOField>, IRemovable
{
    public FieldDataProvider(GameEntity owner, VOFieldTemplate template, VOField data)
        : base(owner, template, data, GameEntityTypeDrask.FIELD)
    {
        CreateAction = "createField";
        UpdateAction = "updateField";
        RemovalAction = "removeField";
    }

    public virtual RemovableResult Removable() =>
        Data.CompletionTime != null || !string.IsNullOrEmpty(Data.CurrentSeed) ? RemovableResult.HarvestRunning : RemovableResult.Removable;
}
