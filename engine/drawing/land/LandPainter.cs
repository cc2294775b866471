using System.Diagnostics;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the land page by page and keeps near pages worked out and lit.</summary>
internal sealed class LandPainter : WorldSystem
{
    // Changes wait until what made them has come to rest.
    private const double RestTime = 0.4;

    // Each flush has all the renderer's threads wait for each other: one for every page costs a fifth more on a busy machine.
    private const int PagesPerFlush = 4;

    private readonly Dictionary<LandPage, ShownPage> _pages = [];
    private readonly List<GroundMark> _marks = [];
    private readonly Dictionary<GroundMark, GroundSpot> _spots = [];
    private readonly Dictionary<(int, int), ShownPage> _sunSlots = [];
    private readonly Dictionary<(int, int), ShownPage> _groundSlots = [];
    private readonly List<ShownPage> _visible = [];
    private readonly LandLight _light = new();
    private readonly ShaderProgram _scenery = new(LandShaders.SceneryVertex, LandShaders.SceneryPixel);
    private readonly ShaderProgram _ground = new(LandShaders.GroundVertex, LandShaders.GroundPixel);
    private readonly ShaderProgram _water = new(LandShaders.GroundVertex, LandShaders.WaterPixel);
    private readonly ShaderProgram _falls = new(LandShaders.FallVertex, LandShaders.FallPixel);
    private WorldPainter _things = null!;
    private Land? _land;
    private LandPlan? _plan;
    private Fog? _fog;
    private int _fogVersion;
    private Dictionary<string, Model> _models = [];
    private Clouds? _clouds;

    /// <summary>The sun's picture of the land, when there is one.</summary>
    public uint? Sun => _plan is null ? null : _light.Sun;

    public override void Begin()
    {
        _things = World.System<WorldPainter>();
        var cameras = World.System<Cameras>();
        cameras.Covered += PrepareBehindCover;
        cameras.AddPainter(PaintRound.Ground, PaintGround);
        cameras.AddPainter(PaintRound.World, PaintScenery);
        cameras.AddPainter(PaintRound.Effects, PaintFallsAndClouds);
    }

    public override void Dispose()
    {
        Clear();
        _light.Dispose();
        _scenery.Dispose();
        _ground.Dispose();
        _water.Dispose();
        _falls.Dispose();
        base.Dispose();
    }

    internal void Show(Land land)
    {
        Clear();
        _land = land;
        World.System<Screen>().ExpectPreparing();
    }

    internal void Hide(Land land)
    {
        if (_land == land)
            Clear();
    }

    internal void Add(GroundMark mark)
    {
        _marks.Add(mark);
        _spots[mark] = mark.Spot;
        Disturb(mark.Spot);
    }

    internal void Remove(GroundMark mark)
    {
        _marks.Remove(mark);
        if (_spots.Remove(mark, out var known))
            Disturb(known);
    }

    /// <summary>Something that was merged is gone or moves again.</summary>
    internal void Release(MeshDrawable thing)
    {
        if (thing.Still.Page is not { } page)
            return;
        page.Hide(thing);
        page.DueAt = World.Time.RealNow + RestTime;
        thing.Still.Page = null;
    }

    private void Clear()
    {
        foreach (var page in _pages.Values)
        {
            page.Building?.Wait();
            page.Release();
        }
        foreach (var thing in _things.All)
            thing.Still.Page = null;
        _pages.Clear();
        _sunSlots.Clear();
        _groundSlots.Clear();
        _visible.Clear();
        _clouds?.Dispose();
        (_land, _plan, _fog, _clouds) = (null, null, null, null);
        World.System<Screen>().IsPreparing = false;
    }

    private void PaintGround(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        Open();
        Watch();
        FindVisible(view);
        World.System<Screen>().IsPreparing = false;
        Prepare();
        Rlgl.Viewport(0, 0, view.TargetWidth, view.TargetHeight);
        Rlgl.EnableFramebuffer(view.Target);
        Rlgl.EnableDepthTest();

        Rlgl.DisableColorBlend();
        Start(_ground, view);
        foreach (var page in _visible.Where(static page => page.HasGround))
        {
            page.WasSeen |= !World.System<Screen>().IsCovered;
            SetPage(_ground, page.Page);
            page.DrawSurface();
        }
        _ground.Done();
        if (_visible.Exists(static page => page is { HasWater: true, HasGround: true }))
        {
            Start(_water, view);
            _water.Set("time", (float)(World.Time.Now % 1000));
            _water.Texture("grain", _light.Grain, 1);
            foreach (var page in _visible.Where(static page => page is { HasWater: true, HasGround: true }))
            {
                SetPage(_water, page.Page);
                page.DrawWater();
            }
            _water.Done();
        }
        view.Flush();
        Rlgl.EnableColorBlend();
    }

    private static void Start(ShaderProgram shader, CameraView view)
    {
        shader.Use();
        shader.Set("camera", view.Matrix);
        shader.Set("haze", Palette.Mist);
        shader.Set("hazeFrom", view.Focus + 6);
    }

    private void SetPage(ShaderProgram shader, LandPage page)
    {
        shader.Set("page", new Vector3(page.Low, LandPage.Size));
        shader.Texture("ground", _light.GroundOf(page), 0);
    }

    private void PaintScenery(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        Rlgl.DisableColorBlend();
        _scenery.Use();
        _scenery.Set("camera", view.Matrix);
        _scenery.Set("sunPlace", LandLight.Place);
        _scenery.Set("haze", Palette.Mist);
        _scenery.Set("hazeFrom", view.Focus + 6);
        _scenery.Set("time", (float)(World.Time.Now % 1000));
        _scenery.Texture("sunMap", _light.Sun, 1);
        var drawn = 0;
        foreach (var page in _visible.Where(static page => page.HasGround))
        {
            page.DrawScenery(view);
            if (++drawn % PagesPerFlush == 0)
                view.Flush();
        }
        view.Flush();
        _scenery.Done();
        Rlgl.EnableColorBlend();
    }

    private void PaintFallsAndClouds(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        if (_visible.Exists(static page => page is { HasFalls: true, HasGround: true }))
        {
            _falls.Use();
            _falls.Set("camera", view.Matrix);
            _falls.Set("mist", Palette.Mist);
            _falls.Set("time", (float)(World.Time.Now % 1000));
            _falls.Texture("grain", _light.Grain, 0);
            foreach (var page in _visible.Where(static page => page.HasGround))
                page.DrawFalls();
            _falls.Done();
        }
        if (view.IsOnScreen)
            _clouds!.Paint(_fog!, view, _visible, World.Time);
    }

    /// <summary>Reads the land files once, and the mist whenever it has changed.</summary>
    private void Open()
    {
        if (_plan is null)
        {
            _plan = new LandPlan([.. World.Assets.LoadAll<LandFile>(_land!.Folder)]);
            _models = _plan.Growths.SelectMany(growth => growth.Models).Concat(_plan.Things.Select(thing => thing.Model)).Distinct()
                .ToDictionary(name => name, name => World.Assets.Load<Model>(name)!);
        }
        var version = _land!.Fog?.Stamp ?? -1;
        if (_fog != null && version == _fogVersion)
            return;
        var before = _fog;
        (_fog, _fogVersion) = (new Fog(_plan, _land.Fog), version);
        if (before is null)
        {
            _clouds = new Clouds(_plan, [.. _plan.Clouds.Select(name => World.Assets.Load<Texture>(name)!)]);
            return;
        }
        // Where nothing has been seen yet, a whole land comes out of the mist.
        var isFirst = !_pages.Values.Any(page => page.HasGround);
        _clouds!.Lift(before, _fog, _pages.Keys, isFirst ? 0.5f : 1.7f);
        foreach (var page in _pages.Values)
        {
            var wasHidden = page.IsHidden;
            page.IsHidden = IsHidden(page.Page);
            page.MayWait |= wasHidden && !page.IsHidden && !isFirst;
            page.IsFogOld = page.IsBuilt || page.Building != null;
            // First the clouds close over the place.
            if (page.IsFogOld)
                page.DueAt ??= World.Time.RealNow + RestTime;
        }
    }

    private bool IsHidden(LandPage page) => _fog!.Outside(page.Middle) > 27;

    /// <summary>Looks for things and marks that have moved since the last frame.</summary>
    private void Watch()
    {
        foreach (var thing in _things.All)
        {
            if (!thing.Still.Watch(thing))
                Release(thing);
            else if (thing.Still is { Page: null, IsStill: true } && CanMerge(thing) && _pages.GetValueOrDefault(LandPage.Of(thing.Object.Position)) is { IsBuilt: true } page)
                page.DueAt ??= World.Time.RealNow + RestTime / 4;
        }
        foreach (var mark in _marks)
        {
            var (before, now) = (_spots[mark], mark.Spot);
            if (before == now)
                continue;
            _spots[mark] = now;
            Disturb(before);
            Disturb(now);
        }
    }

    /// <summary>Has the pages around a spot worked out anew.</summary>
    private void Disturb(GroundSpot spot)
    {
        var reach = spot.Half + new Vector2(spot.Radius + 1.5f);
        foreach (var page in _pages.Values)
        {
            // A page that is being worked out for the first time doesn't know of the spot either.
            if (page is { IsBuilt: false, Building: null } || !Touches(page.Page, spot.Middle - reach, spot.Middle + reach))
                continue;
            page.Changed = page.Changed.With(new Bounds(new Vector3(spot.Middle.X - reach.X, 0, -spot.Middle.Y - reach.Y), new Vector3(spot.Middle.X + reach.X, 0, -spot.Middle.Y + reach.Y)));
            page.DueAt = World.Time.RealNow + RestTime;
        }
    }

    private static bool Touches(LandPage page, Vector2 low, Vector2 high) =>
        low.X < page.High.X && high.X > page.Low.X && low.Y < page.High.Y && high.Y > page.Low.Y;

    private static bool CanMerge(MeshDrawable thing)
    {
        if (!thing.CastsShadow || thing.Tint.A < 255 || thing.Cover.A > 0 || thing.Outline.A > 0 || thing.Object.Layer != "Default")
            return false;
        foreach (var piece in thing.Pieces)
        {
            if (piece.Picture != null || piece.Material is { Look: not MaterialLook.Painted } or { Picture: not null })
                return false;
        }
        return thing.Pieces.Length > 0;
    }

    private void FindVisible(CameraView view)
    {
        _visible.Clear();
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
                if (!page.IsHidden && view.Sees(page.Bounds.With(page.Page.Bounds with { Max = page.Page.Bounds.Max with { Y = 6 } })))
                    _visible.Add(page);
            }
        }
    }

    private ShownPage Get(LandPage page)
    {
        if (!_pages.TryGetValue(page, out var shown))
            _pages[page] = shown = new ShownPage(page) { IsHidden = IsHidden(page) };
        return shown;
    }

    private ShownPage[] Around(IEnumerable<ShownPage> pages, int rings) =>
        [.. pages.SelectMany(page => page.Page.Around(rings)).Distinct().Select(Get).Where(page => !page.IsHidden)];

    private ShownPage[] FindHurried() => [.. _visible.Where(static page => page is { HasGround: false, MayWait: false })];

    /// <summary>Does as much for what will be seen as fits into a frame that nobody will notice.</summary>
    private void PrepareBehindCover(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        var screen = World.System<Screen>();
        Open();
        Watch();
        FindVisible(view);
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
        Gl.Flush();
    }

    /// <summary>Works out and lights what is in view now, and with the time that is left what will be next.</summary>
    private void Prepare()
    {
        var hurried = FindHurried();
        if (hurried.Length > 0)
        {
            var needed = Around(hurried, 2).Where(page => !page.IsBuilt).ToArray();
            foreach (var page in needed)
                StartBuilding(page);
            foreach (var page in hurried.Where(page => page.IsBuilt))
                _ = page.PrepareControls();
            foreach (var page in needed)
                FinishBuilding(page);
            foreach (var page in Around(hurried, 1).Where(page => !page.HasShadows))
                CastShadows(page, page.Page.Area);
            foreach (var page in hurried)
                BakeGround(page, page.Page.Area);
            return;
        }
        if (!Renew())
            LookAhead();
    }

    /// <summary>One step for the pages on which something has changed; false while there is nothing but to wait.</summary>
    private bool Renew()
    {
        if (_pages.Values.FirstOrDefault(page => page.Building is { IsCompleted: true }) is { } ready)
        {
            FinishBuilding(ready);
            return true;
        }
        var now = World.Time.RealNow;
        foreach (var page in _pages.Values)
        {
            if (page is { IsHidden: false, Building: null } && page.DueAt <= now)
                StartBuilding(page);
        }
        return false;
    }

    /// <summary>One step towards what will be seen when the cover is lifted; false while there is nothing but to wait.</summary>
    private bool PrepareCalmly(ShownPage[] hurried)
    {
        var needed = Around(hurried, 2).Where(page => !page.IsBuilt).ToArray();
        foreach (var page in needed)
            StartBuilding(page);
        if (Array.Find(needed, page => page.Building is { IsCompleted: true }) is { } ready)
            FinishBuilding(ready);
        else if (Array.Exists(Around([hurried[0]], 2), page => !page.IsBuilt))
            return false;
        // One page after the other: the shadows around all of them may not fit at once, and would push each other out for ever.
        else if (Array.Find(Around([hurried[0]], 1), page => !page.HasShadows) is { } dark)
            CastShadows(dark, dark.Page.Area);
        else
            BakeGround(hurried[0], hurried[0].Page.Area);
        return true;
    }

    /// <summary>One step for what the mist has just left, or else for the pages just outside the picture, so that moving on finds them ready.</summary>
    private void LookAhead()
    {
        if (_visible.Find(page => page is { HasGround: true, HasShadows: false } && IsFree(_sunSlots, page, _visible)) is { } returned)
        {
            CastShadows(returned, returned.Page.Area);
            return;
        }
        var near = Around(_visible, 1);
        var next = _visible.Find(page => !page.HasGround && IsFree(_groundSlots, page, _visible)) ?? Array.Find(near, page => !page.HasGround && IsFree(_groundSlots, page, near));
        if (next is null)
            return;
        if (next.IsBuilt)
            _ = next.PrepareControls();
        var missing = Around([next], 2).Where(page => !page.IsBuilt).ToArray();
        if (missing.Length > 0)
        {
            foreach (var page in missing.Where(page => page.Building is null).Take(2))
                StartBuilding(page);
        }
        else if (Array.Find(Around([next], 1), page => !page.HasShadows && IsFree(_sunSlots, page, _visible)) is { } dark)
        {
            CastShadows(dark, dark.Page.Area);
        }
        else if (next.PrepareControls())
        {
            BakeGround(next, next.Page.Area);
        }
    }

    /// <summary>Whether a page can be lit without taking the place of one of these; else the two would push each other out for ever.</summary>
    private static bool IsFree(Dictionary<(int, int), ShownPage> slots, ShownPage page, IReadOnlyCollection<ShownPage> kept) =>
        !slots.TryGetValue(LandLight.SlotOf(page.Page), out var owner) || owner == page || !kept.Contains(owner);

    private void StartBuilding(ShownPage page)
    {
        if (page.Building != null)
            return;
        page.DueAt = null;
        page.BuildingThings = [.. _things.All
            .Where(thing => thing.Still.IsStill && LandPage.Of(thing.Object.Position) == page.Page && CanMerge(thing))
            .Select(thing => new StillThing(thing, thing.Object.WorldMatrix, new Vector3(thing.Tint.R, thing.Tint.G, thing.Tint.B) / 255, thing.Pieces.ToArray(), thing.LookVersion))];
        var reach = new Vector2(GroundControls.Margin + 1);
        var spots = _spots.Values
            .Where(spot => Touches(page.Page, spot.Middle - spot.Half - new Vector2(spot.Radius) - reach, spot.Middle + spot.Half + new Vector2(spot.Radius) + reach)).ToArray();
        var source = new PageSource(_plan!, _fog!, _models, spots, page.BuildingThings);
        // Most pages only cast shadows on others, and their ground is never painted.
        var isPainted = page.HasGround || _visible.Contains(page);
        page.Building = Task.Run(() => new PageBuilder(source, page.Page).Build(isPainted));
    }

    private void FinishBuilding(ShownPage page)
    {
        if (page.Building is null)
            return;
        var shape = page.Building.GetAwaiter().GetResult();
        page.Building = null;
        page.Take(shape);
        var changed = page.Changed;
        // What changed while it was worked out is still to be lit the next time.
        if (page.DueAt is null)
            page.Changed = Bounds.Empty;
        var gone = page.Lit.Keys.ToHashSet();
        foreach (var thing in page.BuildingThings)
        {
            gone.Remove(thing.Owner);
            // Whatever moved while the page was worked out is drawn alone and comes along the next time.
            if (thing.Owner.IsActiveAndEnabled && thing.Owner.Object.WorldMatrix == thing.Place && thing.Owner.LookVersion == thing.Look)
            {
                thing.Owner.Still.Page = page;
            }
            else
            {
                page.Hide(thing.Owner);
                page.DueAt ??= World.Time.RealNow + RestTime;
            }
            if (page.Lit.TryGetValue(thing.Owner, out var before))
            {
                if (before.Place == thing.Place)
                    continue;
                changed = changed.With(before.Bounds);
            }
            var bounds = thing.Owner.LocalBounds.Moved(thing.Place);
            page.Lit[thing.Owner] = (thing.Place, bounds);
            changed = changed.With(bounds);
        }
        foreach (var thing in gone)
        {
            changed = changed.With(page.Lit[thing].Bounds);
            page.Lit.Remove(thing);
        }
        page.BuildingThings = [];
        if (page.IsFogOld && page.HasGround)
            BakeGround(page, page.Page.Area);
        page.IsFogOld &= page.DueAt != null;
        if (!changed.IsEmpty)
            Relight(changed);
    }

    /// <summary>Renews shadows and ground around a box in which something has changed.</summary>
    private void Relight(Bounds changed)
    {
        const float closeness = 2;
        var fall = new Vector2(Light.ShadowSlope.X, -Light.ShadowSlope.Y) * MathF.Max(0, changed.Max.Y);
        var low = new Vector2(changed.Min.X, -changed.Max.Z) + Vector2.Min(Vector2.Zero, fall) - new Vector2(closeness);
        var high = new Vector2(changed.Max.X, -changed.Min.Z) + Vector2.Max(Vector2.Zero, fall) + new Vector2(closeness);
        var part = new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        var near = _pages.Values.Where(page => page.HasShadows && !page.Page.Area.Cut(part).IsEmpty).ToArray();
        foreach (var page in near)
            CastShadows(page, part);
        foreach (var page in near.Where(page => page.HasGround))
            BakeGround(page, part);
    }

    private void CastShadows(ShownPage page, Area part)
    {
        Own(_sunSlots, page, old => old.HasShadows = false);
        page.HasShadows = true;
        _light.CastShadows(page.Page, part, Around([page], 1).Where(other => other.IsBuilt));
    }

    private void BakeGround(ShownPage page, Area part)
    {
        Own(_groundSlots, page, old => old.HasGround = false);
        page.HasGround = true;
        _light.BakeGround(page, part, Around([page], 1).Where(other => other.IsBuilt));
    }

    private static void Own(Dictionary<(int, int), ShownPage> slots, ShownPage page, Action<ShownPage> lose)
    {
        var slot = LandLight.SlotOf(page.Page);
        if (slots.TryGetValue(slot, out var old) && old != page)
            lose(old);
        slots[slot] = page;
    }
}
