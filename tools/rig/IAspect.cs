namespace Tuppets.Tools;

/// <summary>
/// Some state that game and server both keep. Every class with this interface is found and asked by
/// <see cref="PlayedGame.AssertBothSidesAgree"/>, so a feature adds a file to <c>aspects/</c> and edits no list.
/// </summary>
public interface IAspect
{
    void Compare(Sides sides);
}
