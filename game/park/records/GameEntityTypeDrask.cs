/*
 * Lists the entity types as fixed instances, each passing its text to the base class. The class is
 * sealed and its constructor private, so these fields are the whole list. The texts follow no
 * single pattern and must be matched as they stand: "Pets" has a capital, "decoration" is
 * singular, and "eventBuilding" is spelt unlike the "eventbuilding" of BuildingType.
 */
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>What can stand in a park. Content names these by their texts.</summary>
public sealed class GameEntityTypeDrask : GameEntityType
{
    public static readonly GameEntityTypeDrask ANIMALS = new("animals");
    public static readonly GameEntityTypeDrask BUILDINGS = new("buildings");
    public static readonly GameEntityTypeDrask DECORATIONS = new("decoration");
    public static readonly GameEntityTypeDrask Pets = new("Pets");
    public static readonly GameEntityTypeDrask ENCLOSURES = new("enclosures");
    public static readonly GameEntityTypeDrask MATERIAL_SUPPLIER = new("materialSupplier");
    public static readonly GameEntityTypeDrask CONSTRUCTIONS = new("constructions");
    public static readonly GameEntityTypeDrask EMPLOYEES = new("employees");
    public static readonly GameEntityTypeDrask FIELD = new("field");
    public static readonly GameEntityTypeDrask EVENTBUILDING = new("eventBuilding");
    public static readonly GameEntityTypeDrask CONTAINER = new("container");

    private GameEntityTypeDrask(string typeString) : base(typeString)
    {
    }
}
