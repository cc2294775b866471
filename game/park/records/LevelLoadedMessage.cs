using Engine;
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class LevelLoadedMessage(object sender, SceneObject? level) : MessageBase(sender)
{
    /// <summary>The scene's root; none if it isn't named like the level.</summary>
    public SceneObject? Level { get; } = level;
}
