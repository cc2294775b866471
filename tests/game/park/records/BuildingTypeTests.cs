/*
 * Pins down how building types travel through JSON and compare with each other and with texts, and
 * that entity types convert from their texts to the shared instances.
 */
using Newtonsoft.Json;
using Tuppets.Core;

namespace Tuppets.Park.Tests;

public class BuildingTypeTests
{
    private static readonly BuildingTypeConverter _converter = new();

    [Fact]
    public void Travels_as_text()
    {
        // A number or null becomes null, whereas an unknown text throws, and case counts: "Cave"
        // is not "cave".
        var types = JsonConvert.DeserializeObject<BuildingType[]>("[\"cave\",3,null]", _converter)!;
        Assert.Same(BuildingType.CAVE, types[0]);
        Assert.True(types[1] is null && types[2] is null);
        Assert.Equal("[\"cave\",null,null]", JsonConvert.SerializeObject(types, _converter));
        Assert.Equal("Cannot cast Cave to BuildingType: no type found for Cave",
            Assert.Throws<InvalidCastException>(() => JsonConvert.DeserializeObject<BuildingType>("\"Cave\"", _converter)).Message);
    }

    [Fact]
    public void Absent_types_equal_nothing()
    {
        BuildingType? none = null;
        BuildingType? other = null;
        // Two absent types are unequal even to each other, so absence has to be tested with "is
        // null", not with "==".
        Assert.False(none == other);
        Assert.True(none != other && none != BuildingType.CAVE);
        Assert.True(BuildingType.PRODUCTION == "production" && BuildingType.PRODUCTION != "house");
        // The text is converted to a type before comparing, so an unknown one throws instead of
        // giving false.
        Assert.Throws<InvalidCastException>(() => BuildingType.PRODUCTION == "factory");
    }

    [Fact]
    public void Entity_types_are_found_by_their_texts()
    {
        var type = GameEntityTypeDrask.MATERIAL_SUPPLIER;
        Assert.Same(type, (GameEntityType)"materialSupplier");
        Assert.Same(GameEntityTypeDrask.Pets, (GameEntityType)"Pets");
    }
}
