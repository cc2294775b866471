using Engine;

namespace Tuppets.Agents;

/// <summary>Moves a figure by its animator.</summary>
public interface IMecaWrapper
{
    /// <summary>How sharply it turns while it walks.</summary>
    float SteerRatio { get; set; }

    void Update(IMecaDriver driver);

    float GetCurrentActiveStateNormalizedTime();

    /// <param name="nt">1 is the end.</param>
    /// <param name="fadeTime">Seconds.</param>
    void SetCurrentActiveStateNormalizedTime(float nt, float fadeTime);

    MotionState MotionState { get; set; }

    AnimatorMachine? Controller { get; set; }
}
