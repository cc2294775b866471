namespace Tuppets.View;

/// <summary>A part of a picture that shows in some states only.</summary>
public interface IVisualStateComponent
{
    void UpdateVisualState();
}
