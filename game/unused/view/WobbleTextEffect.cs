namespace Tuppets.View;

/// <summary>Keeps its place among the effects and shows nothing.</summary>
public class WobbleTextEffect : AbstractVisualEffect
{
    public override void Start()
    {
    }
}
