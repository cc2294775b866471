namespace Tuppets.Core;

public interface IWorldPositionProvider
{
    /// <summary>The cell at the centre of the view.</summary>
    Cell GetCurrentWorldViewCell();
}
