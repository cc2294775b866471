using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Whoever shows pins over an entity.</summary>
public interface IPinProvider
{
    void PinClicked(PinConfig config);

    GameEntity Entity { get; }

    void HidePin(PinConfig config);
}
