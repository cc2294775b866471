/*
 * Moves a liquid smoothly towards the fill level of an altar's bowl and writes the exact numbers
 * beside it. Initialize has to supply the building first, and until then Update does nothing.
 * Afterwards Update reads the building anew each time, so a changed amount needs no message.
 */
using System.Numerics;
using Engine;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>How full an altar's bowl is.</summary>
public class SacrificeFillbar : Component
{
    // Of the whole bowl, in a second.
    private const float RisingSpeed = 0.9f;

    public SceneObject FillbarLiquid = null!;
    public SceneObject TopPosition = null!;
    public Label TxtAmount = null!;

    private VOBuilding? _altar;
    private Vector3? _empty;
    private float _shown;

    /// <summary>
    /// A share from 0 to 1: 30 of 120 gives 0.25. A bowl without space counts as empty, which
    /// avoids a division by zero.
    /// </summary>
    private float Fill => _altar is { sacrifice_space: > 0 } ? Math.Clamp(_altar.sacrifice_current / (float)_altar.sacrifice_space, 0, 1) : 0;

    public void Initialize(VOBuilding buildingData)
    {
        _altar = buildingData;
        // Begins at the present level, so the liquid does not rise from empty at first.
        _shown = Fill;
    }

    protected override void Update()
    {
        if (_altar is null)
            return;
        // Remembered once, because the liquid is moved below and its own position would no longer
        // be the empty one.
        var empty = _empty ??= FillbarLiquid.LocalPosition;
        var step = RisingSpeed * World.Time.Delta;
        // Limited both ways so that it never overshoots. With 0.1 seconds per update a step is
        // 0.09, so going from 0.2 to 0.5 takes four updates.
        _shown += Math.Clamp(Fill - _shown, -step, step);
        TxtAmount.Text = $"{_altar.sacrifice_current}/{_altar.sacrifice_space}";
        FillbarLiquid.LocalPosition = FillbarLiquid.LocalPosition with { Y = empty.Y + (_shown * Vector3.Distance(empty, TopPosition.LocalPosition) * 0.5f) };
    }
}

/// <summary>Takes what is dragged from the basket to the bowl.</summary>
public class SacrificeDropHandler : DropProductHandler;
