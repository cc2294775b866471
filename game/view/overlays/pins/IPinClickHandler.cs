using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Takes taps on pins before their entity gets them.</summary>
public interface IPinClickHandler
{
    bool HandlesPinClick(PinConfig pin);

    void HandlePinClick(PinConfig pin, GameEntity entity);
}
