namespace Engine;

/// <summary>Shows a tip after the mouse or a finger has rested here for a moment, until it leaves.</summary>
public class TipTrigger : Component, IPointerEnter, IPointerExit
{
    private const float Delay = 0.4f;

    private float _left;

    public SceneObject? Tip { get; set; }

    public void OnPointerEnter(PointerEvent pointer) => _left = Delay;

    public void OnPointerExit(PointerEvent pointer) => Hide();

    protected override void OnDisable() => Hide();

    protected override void Update()
    {
        if (_left > 0 && (_left -= World.Time.RealDelta) <= 0)
            Tip.Alive()?.SetActive(true);
    }

    private void Hide()
    {
        _left = 0;
        Tip.Alive()?.SetActive(false);
    }
}
