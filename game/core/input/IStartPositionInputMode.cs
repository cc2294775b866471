namespace Tuppets.Core;

/// <summary>An input mode that wants to know where the view was when it started.</summary>
public interface IStartPositionInputMode
{
    Cell StartPosition { set; }
}
