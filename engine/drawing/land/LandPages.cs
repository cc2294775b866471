using System.Diagnostics;
using System.Numerics;

namespace Engine;

/// <summary>Decides which pages of the land are worked out, lit and shown, and when; the work itself is the builder's.</summary>
internal sealed class LandPages(World world, ILandBuilder builder)
{
    // Changes wait until what made them has come to rest.
    public const double RestTime = 0.4;

    private readonly Dictionary<LandPage, ShownPage> _pages = [];
    private readonly Dictionary<(int, int), ShownPage> _slots = [];
    private readonly List<ShownPage> _visible = [];
    private readonly List<ShownPage> _inPicture = [];
    private Fog? _fog;
    private Fog? _earlierFog;

    /// <summary>Those in the picture that the mist doesn't hide.</summary>
    public IReadOnlyList<ShownPage> Visible => _visible;

    /// <summary>Those too that lie deep in the mist.</summary>
    public IReadOnlyList<ShownPage> InPicture => _inPicture;

    /// <summary>Nothing has been seen yet.</summary>
    public bool IsBare => !_pages.Values.Any(static page => page.HasGround);

    private double Now => world.Time.RealNow;

    public void Clear()
    {
        foreach (var page in _pages.Values)
        {
            page.Building?.Wait();
            page.Release();
        }
        _pages.Clear();
        _slots.Clear();
        _visible.Clear();
        _inPicture.Clear();
        (_fog, _earlierFog) = (null, null);
    }

    /// <summary>Whether a place can be looked at: its page is painted, and as the mist lies now.</summary>
    public bool IsReady(Vector2 at) => Get(LandPage.At(at.X, at.Y)) is { IsHidden: true } or { HasGround: true, IsFogOld: false };

    /// <summary>The mist lies elsewhere now.</summary>
    public void Cover(Fog fog)
    {
        // What changes behind a cover has to be ready when that is lifted.
        var mayWait = !IsBare && !world.System<Screen>().IsCovered;
        var earlier = _fog;
        (_fog, _earlierFog) = (fog, mayWait ? earlier : null);
        foreach (var page in _pages.Values)
        {
            var wasHidden = page.IsHidden;
            page.IsHidden = fog.Hides(page.Page);
            page.MayWait = mayWait && (page.MayWait || (wasHidden && !page.IsHidden));
            if (page is { IsBuilt: false, Building: null } || earlier?.IsLike(fog, page.Page) == true)
                continue;
            page.IsFogOld = true;
            // First the clouds close over the place.
            page.DueAt ??= Now + RestTime;
        }
    }

    /// <summary>Has the pages around a spot worked out anew.</summary>
    public void Disturb(GroundSpot spot)
    {
        var reach = spot.Half + new Vector2(spot.Radius + 1.5f);
        foreach (var page in _pages.Values)
        {
            // A page that is being worked out for the first time doesn't know of the spot either.
            if (page is { IsBuilt: false, Building: null } || !page.Page.Touches(spot.Middle - reach, spot.Middle + reach))
                continue;
            page.Changed = page.Changed.With(new Bounds(new Vector3(spot.Middle.X - reach.X, 0, -spot.Middle.Y - reach.Y), new Vector3(spot.Middle.X + reach.X, 0, -spot.Middle.Y + reach.Y)));
            page.DueAt = Now + RestTime;
        }
        // A patch across the border of two pages would lose one half before the other, with a straight edge between.
        foreach (var page in _pages.Values)
        {
            if (page.DueAt != null && !page.Changed.IsEmpty)
                page.DueAt = Now + RestTime;
        }
    }

    /// <summary>Something that stands still may become part of its page.</summary>
    public void Invite(MeshDrawable thing)
    {
        if (_pages.GetValueOrDefault(LandPage.Of(thing.Object.Position)) is { IsBuilt: true } page)
            page.DueAt ??= Now + (RestTime / 4);
    }

    /// <summary>Something that was merged is gone or moves again.</summary>
    public void Release(MeshDrawable thing)
    {
        if (thing.Still.Page is not { } page)
            return;
        page.Hide(thing);
        page.DueAt = Now + RestTime;
        thing.Still.Page = null;
    }

    /// <summary>Whether the ground still shows the shadow of something that was merged a moment ago, and stands where it stood.</summary>
    public bool HasShadowOf(MeshDrawable thing) =>
        _pages.TryGetValue(LandPage.Of(thing.Object.Position), out var page) && page.Lit.TryGetValue(thing, out var lit) && lit.Place.Translation == thing.Object.Position;

    public void FindVisible(CameraView view)
    {
        _visible.Clear();
        _inPicture.Clear();
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var ray = view.RayThrough(new Vector2(i & 1, i >> 1));
            var distance = MathF.Min(ray.DistanceToLevel() ?? float.MaxValue, view.Focus * 3);
            var at = ray.At(distance);
            low = Vector2.Min(low, new Vector2(at.X, -at.Z));
            high = Vector2.Max(high, new Vector2(at.X, -at.Z));
        }
        LandPage first = LandPage.At(low.X - 4, low.Y - 2), last = LandPage.At(high.X + 4, high.Y + 8);
        for (var y = last.Y; y >= first.Y; y--)
        {
            for (var x = first.X; x <= last.X; x++)
            {
                var page = Get(new LandPage(x, y));
                if (!view.Sees(page.Bounds.With(page.Page.Bounds with { Max = page.Page.Bounds.Max with { Y = 6 } })))
                    continue;
                _inPicture.Add(page);
                if (!page.IsHidden)
                    _visible.Add(page);
            }
        }
    }

    /// <summary>Works out and lights what is in view now, and with the time that is left what will be next.</summary>
    public void Prepare()
    {
        var hurried = FindHurried();
        if (hurried.Length > 0)
        {
            var needed = Around(hurried, 1).Where(page => !page.IsBuilt).ToArray();
            foreach (var page in needed)
                StartBuilding(page);
            foreach (var page in hurried.Where(page => page.IsBuilt))
                _ = page.PrepareControls();
            foreach (var page in needed)
                FinishBuilding(page);
            foreach (var page in hurried)
                BakeGround(page, page.Page.Area);
            return;
        }
        // Where frames are few, each does more.
        var steps = Math.Clamp((int)(world.Time.RealDelta * 20), 1, 4);
        while (steps-- > 0 && (Renew() || LookAhead()))
            continue;
    }

    /// <summary>Does as much for what will be seen as fits into a frame that nobody will notice.</summary>
    public void PrepareBehindCover()
    {
        var screen = world.System<Screen>();
        var hurried = FindHurried();
        var start = Stopwatch.GetTimestamp();
        if (hurried.Length == 0)
        {
            // Else the ground would still show the village that stood there before.
            screen.IsPreparing = _visible.Exists(static page => page is { WasSeen: true, IsChanging: true });
            if (!screen.IsPreparing && screen.IsTidy)
                Prepare();
            while (screen is { IsPreparing: true, IsFilling: false } && Stopwatch.GetElapsedTime(start) < Screen.CoveredTime && Renew())
                continue;
            return;
        }
        screen.IsPreparing = true;
        // Pages that were worked out before all things stand would have to be done again.
        if (screen.IsFilling)
            return;
        while (hurried.Length > 0 && Stopwatch.GetElapsedTime(start) < Screen.CoveredTime && PrepareCalmly(hurried))
            hurried = Array.FindAll(hurried, page => !page.HasGround);
    }

    private static Area AreaAround(Bounds changed)
    {
        const float closeness = 2;
        var fall = new Vector2(Light.ShadowSlope.X, -Light.ShadowSlope.Y) * MathF.Max(0, changed.Max.Y);
        var low = new Vector2(changed.Min.X, -changed.Max.Z) + Vector2.Min(Vector2.Zero, fall) - new Vector2(closeness);
        var high = new Vector2(changed.Max.X, -changed.Min.Z) + Vector2.Max(Vector2.Zero, fall) + new Vector2(closeness);
        return new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Whether a page can be lit without taking the place of one of these; else the two would push each other out for ever.</summary>
    private bool IsFree(ShownPage page, IReadOnlyCollection<ShownPage> kept) =>
        !_slots.TryGetValue(LandLight.SlotOf(page.Page), out var owner) || owner == page || !kept.Contains(owner);

    private ShownPage Get(LandPage page)
    {
        if (_pages.TryGetValue(page, out var shown))
            return shown;
        var isHidden = _fog!.Hides(page);
        return _pages[page] = new ShownPage(page) { IsHidden = isHidden, MayWait = !isHidden && _earlierFog?.Hides(page) == true };
    }

    private ShownPage[] Around(IEnumerable<ShownPage> pages, int rings) =>
        [.. pages.SelectMany(page => page.Page.Around(rings)).Distinct().Select(Get).Where(page => !page.IsHidden)];

    private ShownPage[] FindHurried() => [.. _visible.Where(static page => page is { HasGround: false, MayWait: false })];

    /// <summary>One step for the pages on which something has changed; false while there is nothing but to wait.</summary>
    private bool Renew()
    {
        // This is asked in every frame, and nearly always nothing is ready.
        if (_pages.Values.Any(static page => page.Building is { IsCompleted: true }) && FinishReady())
            return true;
        foreach (var page in _pages.Values)
        {
            if (page is { IsHidden: false, Building: null } && page.DueAt <= Now)
                StartBuilding(page);
        }
        return false;
    }

    /// <summary>One step towards what will be seen when the cover is lifted; false while there is nothing but to wait.</summary>
    private bool PrepareCalmly(ShownPage[] hurried)
    {
        var needed = Around(hurried, 1).Where(page => !page.IsBuilt).ToArray();
        foreach (var page in needed)
            StartBuilding(page);
        if (Array.Find(needed, page => page.Building is { IsCompleted: true }) is { } ready)
            FinishBuilding(ready);
        else if (Array.Exists(Around([hurried[0]], 1), page => !page.IsBuilt))
            return false;
        else
            BakeGround(hurried[0], hurried[0].Page.Area);
        return true;
    }

    /// <summary>One step for what the mist has just left, or else for the pages just outside the picture, so that moving on finds them ready. False while there is nothing but to wait.</summary>
    private bool LookAhead()
    {
        var near = Around(_visible, 1);
        var next = _visible.Find(page => !page.HasGround && IsFree(page, _visible)) ?? Array.Find(near, page => !page.HasGround && IsFree(page, near));
        if (next is null)
            return false;
        if (next.IsBuilt)
            _ = next.PrepareControls();
        var missing = Around([next], 1).Where(page => !page.IsBuilt).ToArray();
        if (missing.Length > 0)
        {
            foreach (var page in missing.Where(page => page.Building is null).Take(2))
                StartBuilding(page);
            return false;
        }
        if (!next.PrepareControls())
            return false;
        BakeGround(next, next.Page.Area);
        return true;
    }

    /// <summary>What has changed may lie on several pages, and they show it together; all others follow one by one.</summary>
    private bool FinishReady()
    {
        var built = _pages.Values.Where(static page => page.Building != null).ToLookup(static page => !page.Changed.IsEmpty);
        var ready = built[true].All(static page => page.Building!.IsCompleted) ? built[true].ToArray() : [];
        if (ready.Length == 0)
            ready = [.. built[false].Where(static page => page.Building!.IsCompleted).Take(1)];
        foreach (var page in ready)
            FinishBuilding(page);
        return ready.Length > 0;
    }

    private void StartBuilding(ShownPage page)
    {
        if (page.Building != null)
            return;
        page.DueAt = null;
        page.Building = builder.Build(page, page.HasGround || _visible.Contains(page));
    }

    private void FinishBuilding(ShownPage page)
    {
        if (page.Building is null)
            return;
        var shape = Ask(page, page.Building.GetAwaiter().GetResult) ?? PageShape.Bare(page.Page);
        page.Building = null;
        page.IsBuilt = true;
        var changed = page.Changed;
        // What changed while it was worked out is still to be lit the next time.
        if (page.DueAt is null)
            page.Changed = Bounds.Empty;
        var (moved, isStale) = builder.Take(page, shape);
        if (isStale)
            page.DueAt ??= Now + RestTime;
        if (page is { IsFogOld: true, HasGround: true })
            BakeGround(page, page.Page.Area);
        page.IsFogOld &= page.DueAt != null;
        changed = changed.With(moved);
        if (!changed.IsEmpty)
            Relight(AreaAround(changed));
    }

    /// <summary>Renews the ground and its shadows where something has changed.</summary>
    private void Relight(Area part)
    {
        foreach (var page in _pages.Values.Where(page => page.HasGround && !page.Page.Area.Cut(part).IsEmpty).ToArray())
            BakeGround(page, part);
    }

    private void BakeGround(ShownPage page, Area part)
    {
        var slot = LandLight.SlotOf(page.Page);
        if (_slots.TryGetValue(slot, out var old))
            old.HasGround = false;
        _slots[slot] = page;
        (page.HasGround, page.MayWait) = (true, false);
        if (Ask(page, () => page.Controls.Value) is null)
            _ = builder.Take(page, PageShape.Bare(page.Page));
        builder.BakeGround(page, part, Around([page], 1).Where(other => other.IsBuilt));
    }

    /// <summary>What other threads have worked out for a page. Where they failed it stays bare, and the rest of the land is shown all the same.</summary>
    private T? Ask<T>(ShownPage page, Func<T> answer)
        where T : class
    {
        try
        {
            return answer();
        }
        catch (Exception fault)
        {
            world.Log.Error($"The land from {page.Page.Low} to {page.Page.High} stays bare: {fault}");
            return null;
        }
    }
}
