using Engine;

namespace Tuppets.App;

/// <summary>Sets how fast the game's time runs.</summary>
public class TimeScaler : Component
{
    public float TimeScale = 1;

    protected override void Update() => World.Time.Scale = TimeScale;
}
