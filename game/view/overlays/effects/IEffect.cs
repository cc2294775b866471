using Engine;
using Tuppets.Core;

namespace Tuppets.View;

public delegate void OnEffectDone();

/// <summary>Something short to see. It runs by itself once it is started.</summary>
public interface IEffect
{
    void Start();

    void SetOnDoneCallback(OnEffectDone onDone);
}

public interface IVisualEffect : IEffect
{
    /// <param name="parent">Where its interface objects go.</param>
    void SetParent(SceneObject parent);

    /// <summary>Whether it starts even while effects wait for a popup to close.</summary>
    bool ShowImmediately { get; set; }
}

/// <summary>Asks for an effect.</summary>
public class EffectMessage(object sender, IEffect effect) : MessageBase(sender)
{
    public IEffect Effect { get; } = effect;
}
