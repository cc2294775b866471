namespace Tuppets.Core;

public interface IGameEntityModule
{
    /// <summary>Set when the module is added to its entity; none after the entity's disposal.</summary>
    GameEntity Owner { get; set; }
}
