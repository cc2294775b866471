using Engine;

namespace Tuppets.Developer;

/// <summary>Holds the settings of a trial scene and does nothing with them.</summary>
public class FPSController : Component
{
    public Animator? CamAnimator;
    public Animator? WeaponAnimator;
    public float moveSpeed;
}
