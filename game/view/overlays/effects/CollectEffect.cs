using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Collected products drop to the ground and fly to where they are counted.</summary>
public class CollectEffect(Sprite? sprite, Vector3 from, Vector3 to, int amount) : MoveSpriteVisualEffect(sprite, from, to, "DroppedResourceEffect")
{
    /// <summary>It waits until one like it has gone ahead: prizes that fly from one place to one counter would cover each other.</summary>
    public bool IsInTurn { get; init; }

    public override void Start()
    {
        // From a source of its own: what was tapped often has a sound, too.
        ServiceLocator.Get<ISoundManager>().PlaySound("resource_plop", Parent?.Get<SoundSource>());
        BuildObject(amount)?.StartMove(To, true, OnDone, true, true);
    }
}
