using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

public class EnclosureDataProvider : ParkObjectDataProvider<VOEnclosureTemplate, VOEnclosure>, IRemovable
{
    public EnclosureDataProvider(GameEntity owner, VOEnclosureTemplate template, VOEnclosure data)
        : base(owner, template, data, GameEntityTypeDrask.ENCLOSURES)
    {
        CreateAction = "createEnclosure";
        UpdateAction = "updateEnclosure";
        RemovalAction = "removeEnclosure";
    }

    public override AbstractCommand CreateEntityCommand() => CreateEntityCommand("CreateEnclosureCommand");

    public virtual RemovableResult Removable() => Data.Animals.Count > 0 ? RemovableResult.EnclosureNotEmpty : RemovableResult.Removable;
}
