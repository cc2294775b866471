namespace Tuppets.View;

/// <summary>A module that knows states in which its entity looks different.</summary>
public interface IVisualStateProvider
{
    bool HasVisualState(string flag);
}
