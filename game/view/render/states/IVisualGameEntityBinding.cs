namespace Tuppets.View;

/// <summary>Tells the parts of a picture what state their entity is in.</summary>
public interface IVisualGameEntityBinding
{
    bool HasStateFlag(string flag);
}
