using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>A pet. It is given to the player and stays where it walks.</summary>
public class PetsDataProvider : ParkObjectDataProvider<VOPetsTemplate, VOPets>
{
    public PetsDataProvider(GameEntity owner, VOPetsTemplate template, VOPets data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.Pets)
    {
        MessageBus = messageBus;
        CreateAction = "createPets";
    }

    protected IMessageBus MessageBus { get; }

    public override AbstractCommand CreateEntityCommand() => CreateEntityCommand("CreatePetsCommand");
}
