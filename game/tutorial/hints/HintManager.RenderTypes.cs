namespace Tuppets.Tutorial;

public partial class HintManager
{
    /// <summary>Where the advisor stands.</summary>
    public enum RenderTypes
    {
        Bottom,
        Top,
        Arbitrarily,
    }
}
