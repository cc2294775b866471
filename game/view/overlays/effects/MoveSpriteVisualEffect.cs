/*
 * Builds an object from a template, puts the picture on it and sends it to the target with
 * RandomMoveTo, which reports back through OnDone. Subclasses can call BuildObject with an amount
 * and start the move in their own way.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Lets a picture fly over the interface.</summary>
public class MoveSpriteVisualEffect(Sprite? sprite, Vector3 from, Vector3 to, string effectPrefab) : AbstractPrefabVisualEffect
{
    protected SceneObject? go;

    protected Vector3 From => from;

    protected Vector3 To => to;

    public override void Start()
    {
        // Without a template there is no mover, so nothing flies and OnDone is not called.
        if (BuildObject() is { } mover)
            mover.StartMove(to, false, OnDone, false, true);
    }

    /// <summary>The flying object at its start, with the picture and no text.</summary>
    protected RandomMoveTo? BuildObject(int? amount = null)
    {
        go = Instantiate(effectPrefab, Parent);
        if (go == null)
            return null;
        go.Position = from;
        if (go.GetBelow<Picture>(true) is { } picture && sprite != null)
            picture.Sprite = sprite;
        go.GetBelow<Label>(true)?.Text = amount?.ToString(CultureInfo.InvariantCulture) ?? "";
        return go.Get<RandomMoveTo>() ?? go.Add<RandomMoveTo>();
    }
}
