using Tuppets.Core;

namespace Tuppets.Tools;

/// <summary>Something lies before a thing of the park, and the player has to think of something else for now.</summary>
internal sealed class OutOfReach(GameEntity thing) : Exception
{
    public GameEntity Thing => thing;
}
