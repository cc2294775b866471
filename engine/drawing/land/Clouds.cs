using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Banks of clouds along the border of the unknown. Where land is opened they close over it and then drift apart.</summary>
internal sealed class Clouds(LandPlan plan, LandPages land, IReadOnlyList<Texture> pictures) : IDisposable
{
    private const float Gap = 4.8f;

    // A cover has no hole where its clouds stand more evenly than those of a bank.
    private const float CoverGap = 4.2f;
    private const float CoverScatter = 0.5f;

    // From the border of the open land to the rim of the nearest cloud, and to the middle of the last one.
    private const float First = 4.6f;
    private const float Last = 23;
    private const float TreeTops = 2.6f;

    // So much nearer than it looks is a cloud to the ground around it, by its size. Those that cover new land hide its hills and towering trees, too.
    private const float Near = 0.9f;
    private const float CoverNear = 13;

    // Seconds.
    private const float FirstLeave = 1.7f;

    // Better land with a hole than none.
    private const float LongestCover = 30;

    private readonly Dictionary<LandPage, List<Cloud>> _banks = [];
    private readonly List<Cloud> _loose = [];
    private readonly List<(Texture Picture, Vector4 Place, Vector4 Look)> _shown = [];
    private readonly ShaderProgram _shader = new(LandShaders.CloudVertex, LandShaders.CloudPixel);
    private Geometry? _square;
    private Fog? _before;
    private double? _liftedAt;
    private float _lifted;

    /// <summary>In the picture is land that the player hasn't seen yet, since clouds lie over it.</summary>
    public bool AreLeaving { get; private set; }

    /// <summary>Covers what has just become known; the clouds leave from the old border on outwards, but not before their land is ready.</summary>
    /// <param name="before">None if nobody has seen it: then there is nothing to leave.</param>
    public void Lift(Fog? before, Fog now)
    {
        if (before is null)
        {
            _loose.Clear();
            _banks.Clear();
        }
        // Those of an earlier lifting go on from where they are.
        for (var i = 0; i < _loose.Count; i++)
            _loose[i] = _loose[i] with { Leaves = _loose[i].Leaves - _lifted, Latest = _loose[i].Latest - _lifted, Grown = 1 };
        foreach (var bank in _banks.Values)
            _loose.AddRange(bank.Where(cloud => !IsBorder(now, cloud)).Select(cloud => cloud with { Leaves = FirstLeave, Latest = LongestCover, Grown = 1 }));
        _banks.Clear();
        (_before, _liftedAt, _lifted) = (before, null, 0);
    }

    /// <summary>Moves all clouds on and draws those in the picture, the far ones first.</summary>
    public void Paint(Fog fog, CameraView view, Clock time)
    {
        _shown.Clear();
        AreLeaving = false;
        if (pictures.Count == 0)
            return;
        // By the clock: frames that nobody sees are not painted.
        var (earlier, lifted) = (_lifted, (float)(time.RealNow - (_liftedAt ??= time.RealNow)));
        _lifted = lifted;
        foreach (var page in land.InPicture)
        {
            if (!_banks.TryGetValue(page.Page, out var bank))
            {
                _banks[page.Page] = bank = [.. Strew(page.Page, Gap, 1).Where(cloud => IsBorder(fog, cloud))];
                _loose.AddRange(Cover(page, fog));
            }
            foreach (var cloud in bank)
                Show(view, cloud, fog, time, 1);
        }
        var banked = _shown.Count;
        for (var i = _loose.Count - 1; i >= 0; i--)
        {
            var cloud = _loose[i];
            // One that has left doesn't turn back.
            if (cloud.Leaves >= earlier && lifted < cloud.Latest && !IsReady(cloud))
                _loose[i] = cloud = cloud with { Leaves = MathF.Max(cloud.Leaves, lifted + (cloud.Size * 0.1f)) };
            var gone = Math.Clamp((lifted - cloud.Leaves) / 1.5f, 0, 1);
            if (gone >= 1)
                _loose.RemoveAt(i);
            else
                Show(view, cloud with { Lift = cloud.Lift + (gone * gone * 5) }, fog, time, Math.Clamp((lifted * 3) + cloud.Grown, 0, 1) * (1 - (gone * gone)));
        }
        AreLeaving = _shown.Count > banked;
        if (_shown.Count > 0)
            Draw(view);
    }

    public void Dispose()
    {
        _shader.Dispose();
        _square?.Dispose();
    }

    private static bool IsBorder(Fog fog, Cloud cloud) => fog.Outside(cloud.At) is var outside && outside > First + cloud.Size && outside < Last && !fog.IsInSight(cloud.At, cloud.Size);

    private bool IsReady(in Cloud cloud)
    {
        var side = new Vector2(cloud.Size, 0);
        return land.IsReady(cloud.At - side) && land.IsReady(cloud.At + side) && land.IsReady(cloud.At - new Vector2(0, cloud.Size)) && land.IsReady(cloud.At);
    }

    /// <summary>The clouds over what the last lifting has made known on a page. They wait for a player who comes late only where the land isn't ready.</summary>
    private IEnumerable<Cloud> Cover(ShownPage page, Fog now)
    {
        if (_before is null)
            yield break;
        var earliest = land.IsReady(page.Page.Middle) ? 0 : _lifted;
        foreach (var cloud in Strew(page.Page, CoverGap, CoverScatter))
        {
            var left = now.Thickness(cloud.At.X, cloud.At.Y);
            if (left > 0.6f || (!page.MayWait && _before.Thickness(cloud.At.X, cloud.At.Y) < left + 0.3f))
                continue;
            yield return cloud with
            {
                Leaves = MathF.Max(earliest, FirstLeave + (Math.Clamp(_before.Outside(cloud.At), 0, 40) * 0.05f)),
                Latest = _lifted + LongestCover,
                Size = MathF.Max(6.5f, cloud.Size * 1.25f),
                // All at one height: a step in the ground would leave a gap.
                Lift = TreeTops,
                Near = CoverNear,
                Upright = 0,
            };
        }
    }

    private IEnumerable<Cloud> Strew(LandPage page, float gap, float scatter)
    {
        var (low, high) = (page.Low / gap, page.High / gap);
        for (var y = (int)MathF.Floor(low.Y); y <= high.Y; y++)
        {
            for (var x = (int)MathF.Floor(low.X); x <= high.X; x++)
            {
                float Dice(int number) => Noise.Value(x, y, number, 90);
                var at = new Vector2(x + (Dice(1) * scatter), y + (Dice(2) * scatter)) * gap;
                if (LandPage.At(at.X, at.Y) == page)
                {
                    var size = 3.4f + (Dice(4) * Dice(4) * 5);
                    yield return new Cloud(pictures[(int)(Dice(3) * pictures.Count)], at, size, GroundBelow(at, size) + (Dice(6) * 0.7f), Near * size, 1, 0, 0, 0);
                }
            }
        }
    }

    /// <summary>What a cloud lies on. Plateaus beside and before it would cut off its foot, so it rises above them.</summary>
    private float GroundBelow(Vector2 at, float size) =>
        MathF.Max(0, Enumerable.Range(0, 15).Max(i => plan.Height(at.X + (size * ((i % 5 * 0.5f) - 1)), at.Y + (i / 5 * 3))));

    private void Show(CameraView view, in Cloud cloud, Fog fog, Clock time, float share)
    {
        var sway = (float)(time.Now * 0.35) + (cloud.At.X * 0.7f) + (cloud.At.Y * 0.4f);
        var place = new Vector3(cloud.At.X + (MathF.Sin(sway) * 0.35f), cloud.Lift + (MathF.Sin(sway * 1.3f) * 0.12f), -cloud.At.Y);
        var size = cloud.Size * (0.7f + (0.3f * share));
        if (share < 0.02f || !view.Sees(new Bounds(place - new Vector3(size, 0, 0), place + new Vector3(size, size, size))))
            return;
        // The outer ones melt into the mist.
        var veil = Math.Clamp((fog.Outside(cloud.At) - (Last / 2)) / (Last / 2), 0, 1) * 0.65f;
        _shown.Add((cloud.Picture, new Vector4(place, size), new Vector4((float)cloud.Picture.Height / cloud.Picture.Width, share * (1 - veil), cloud.Near, cloud.Upright)));
    }

    private void Draw(CameraView view)
    {
        static LitVertex Vertex(float x, float y) => new(new Vector3(x, y, 0), default, default);
        _square ??= Geometry.Of([Vertex(0, 0), Vertex(1, 0), Vertex(1, 1), Vertex(0, 1)], [0, 1, 2, 0, 2, 3], 6);
        _shown.Sort(static (a, b) => b.Place.Z.CompareTo(a.Place.Z));
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        _shader.Use();
        _shader.Set("camera", view.Matrix);
        _shader.Set("up", Vector3.Transform(Vector3.UnitY, view.Rotation));
        _shader.Set("eye", view.Position);
        foreach (var (picture, place, look) in _shown)
        {
            _shader.Texture("picture", picture.OnGpu, 0);
            _shader.Set("place", place);
            _shader.Set("look", look);
            _square.Draw();
        }
        _shader.Done();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <param name="Size">Half of its width.</param>
    /// <param name="Upright">1 for one that hides as if it stood upright, 0 for one that faces the viewer in this, too.</param>
    /// <param name="Leaves">Seconds after which it drifts away.</param>
    /// <param name="Latest">Seconds after which it waits for nothing any more.</param>
    /// <param name="Grown">1 for one that was there already.</param>
    private readonly record struct Cloud(Texture Picture, Vector2 At, float Size, float Lift, float Near, float Upright, float Leaves, float Latest, float Grown);
}
