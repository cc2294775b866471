/*
 * Sorts an object's components by type once, so that walking the tree in every frame needs no
 * search. UiTree calls Of for each node that has a rectangle and then reads the properties, which
 * stay valid until the object's ComponentsVersion changes.
 */
namespace Engine;

/// <summary>The components of an interface object by what they do for it; found anew only when components come or go.</summary>
internal sealed class UiParts
{
    private static readonly Graphic[] NoGraphics = [];

    private int _version = -1;

    public Graphic[] Graphics { get; private set; } = NoGraphics;

    public IHitArea[] HitAreas { get; private set; } = [];

    public Canvas? Canvas { get; private set; }

    public CanvasGroup? Group { get; private set; }

    public Mask? Mask { get; private set; }

    public Opaque? Opaque { get; private set; }

    public IPaintEffect[] Effects { get; private set; } = [];

    public LayoutGroup? Layout { get; private set; }

    public FitSize? Fit { get; private set; }

    public LayoutItem? Item { get; private set; }

    public Component[] RectListeners { get; private set; } = [];

    public UiParts Of(SceneObject place)
    {
        // Only the version is compared, not the object, so an instance must stay with one object.
        if (_version == place.ComponentsVersion)
            return this;
        _version = place.ComponentsVersion;
        var all = place.Components.Where(component => !component.IsDestroyed).ToArray();
        // Disabled components are kept, since switching one off need not change the version;
        // readers such as UiTree check Enabled themselves. One component may stand in several
        // lists.
        Graphics = [.. all.OfType<Graphic>()];
        HitAreas = [.. all.OfType<IHitArea>()];
        Effects = [.. all.OfType<IPaintEffect>()];
        RectListeners = [.. all.Where(component => component.Kind.HasOnRectChanged)];
        Canvas = place.Get<Canvas>();
        Group = place.Get<CanvasGroup>();
        Mask = place.Get<Mask>();
        Opaque = place.Get<Opaque>();
        Layout = place.Get<LayoutGroup>();
        Fit = place.Get<FitSize>();
        Item = place.Get<LayoutItem>();
        return this;
    }
}
