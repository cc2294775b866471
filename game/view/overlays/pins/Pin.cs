using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View;

#pragma warning disable CA1036 // Pins are sorted; nobody compares them with operators.

/// <summary>A pin as it is seen. The same one shows other configs of its provider later.</summary>
public class Pin : Component, IComparable<Pin>, IPointerClick
{
    private static int _instances;

    public Picture? BaseImage;

    public Picture? IconImage;

    private float _offset;

    public float LifeTime { get; set; }

    public bool RemoveOnClick { get; set; }

    public Func<Pin, bool>? Clicked { get; set; }

    public string PinType { get; set; } = "";

    public PinConfig? Config { get; set; }

    /// <summary>Farther from the camera first; of two at the same place the older one lies on top.</summary>
    internal float SortKey
    {
        get
        {
            if ((Config?.PinProvider?.Entity?.Renderer as MeshRenderModule)?.PrefabInstance is not { } shown
                || World.System<Cameras>().Main is not { } camera)
                return float.PositiveInfinity;
            var apart = shown.Position - camera.Object.Position;
            return new Vector2(apart.X, apart.Z).LengthSquared() + _offset;
        }
    }

    public void Hide() => Object.SetActive(false);

    public void Show() => Object.SetActive(true);

    public void OnClick()
    {
        if (Config is { } config)
        {
            // From the layer's source: the pin goes with its click, and the usual source is for what the click brings.
            ServiceLocator.Get<ISoundManager>().PlaySound(config.ClickSound, Object.GetAbove<SoundSource>(), true);
        }
        Clicked?.Invoke(this);
    }

    /// <summary>The first tap chooses the idle villager who stands behind the pin, the next one sends whoever is chosen.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (FindIdleBehind(pointer.Position) is { } villager)
            ServiceLocator.Get<IInputManager>().InjectEntitySelected(villager);
        else
            OnClick();
    }

    public int CompareTo(Pin? other) => other == null ? 1 : other.SortKey.CompareTo(SortKey);

    protected override void Awake() => _offset = ++_instances * 0.01f;

    private GameEntity? FindIdleBehind(Vector2 pixel)
    {
        if (Config?.EmployeesOverridePin != true || !ServiceLocator.Get<IInputManager>().IsDefaultInputMode())
            return null;
        return ParkInputComponent.Instance?.Picker.EntitiesAt(pixel).Find(entity => entity.GetModule<EmployeeDataProvider>() is { IsAssigned: false, WalkingToAssignment: false });
    }
}
