using System.Numerics;

namespace Engine;

/// <summary>Banks of clouds along the border of the unknown. Where land is opened they close over it and then drift apart.</summary>
internal sealed class Clouds(IReadOnlyList<Model> models)
{
    private const float Gap = 3.7f;
    private const float First = 7.5f;
    private const float Last = 15.5f;
    private const float TreeTops = 2.6f;

    private readonly Dictionary<LandPage, List<Cloud>> _banks = [];
    private readonly List<Cloud> _loose = [];
    private readonly List<LooseModel> _shown = [];
    private float _lifted;

    /// <summary>Covers what has just become known; the clouds leave from the old border on outwards.</summary>
    /// <param name="after">Seconds until the first ones leave.</param>
    public void Lift(Fog before, Fog now, IEnumerable<LandPage> pages, float after)
    {
        if (models.Count == 0)
            return;
        foreach (var bank in _banks.Values)
            _loose.AddRange(bank.Where(cloud => IsBorder(now, cloud.At) is false).Select(cloud => cloud with { Leaves = after, Grown = 1 }));
        _banks.Clear();
        _lifted = 0;
        foreach (var page in pages)
        {
            foreach (var cloud in Strew(page, 2.7f))
            {
                if (before.Thickness(cloud.At.X, cloud.At.Y) > 0.35f && now.Thickness(cloud.At.X, cloud.At.Y) < 0.4f)
                    _loose.Add(cloud with { Leaves = after + (Math.Clamp(before.Outside(cloud.At), 0, 40) * 0.05f), Size = cloud.Size * 1.4f, Lift = cloud.Lift + TreeTops });
            }
        }
    }

    /// <summary>Moves all clouds on and gives those in the picture.</summary>
    public List<LooseModel> Drift(Fog fog, Shot shot, IEnumerable<ShownPage> pages, Clock time)
    {
        _shown.Clear();
        if (models.Count == 0)
            return _shown;
        _lifted += time.RealDelta;
        foreach (var page in pages)
        {
            if (!_banks.TryGetValue(page.Page, out var bank))
                _banks[page.Page] = bank = [.. Strew(page.Page, Gap).Where(cloud => IsBorder(fog, cloud.At))];
            foreach (var cloud in bank)
                Show(shot, cloud, fog, time, 1);
        }
        for (var i = _loose.Count - 1; i >= 0; i--)
        {
            var cloud = _loose[i];
            var gone = Math.Clamp((_lifted - cloud.Leaves) / 1.5f, 0, 1);
            if (gone >= 1)
                _loose.RemoveAt(i);
            else
                Show(shot, cloud with { Lift = cloud.Lift + (gone * gone * 5) }, fog, time, Math.Clamp((_lifted * 3) + cloud.Grown, 0, 1) * (1 - (gone * gone)));
        }
        return _shown;
    }

    private static bool IsBorder(Fog fog, Vector2 at) => fog.Outside(at) is > First and < Last;

    private IEnumerable<Cloud> Strew(LandPage page, float gap)
    {
        var (low, high) = (page.Low / gap, page.High / gap);
        for (var y = (int)MathF.Floor(low.Y); y <= high.Y; y++)
        {
            for (var x = (int)MathF.Floor(low.X); x <= high.X; x++)
            {
                float Dice(int number) => Noise.Value(x, y, number, 90);
                var at = new Vector2(x + Dice(1), y + Dice(2)) * gap;
                if (LandPage.At(at.X, at.Y) == page)
                    yield return new Cloud(models[(int)(Dice(3) * models.Count)], at, 1.1f + (Dice(4) * 0.8f), Dice(5) * 360, -0.4f + (Dice(6) * 1.6f), 0, 0);
            }
        }
    }

    private void Show(Shot shot, in Cloud cloud, Fog fog, Clock time, float share)
    {
        var sway = (float)(time.Now * 0.35) + (cloud.At.X * 0.7f) + (cloud.At.Y * 0.4f);
        var place = new Vector3(cloud.At.X + (MathF.Sin(sway) * 0.35f), cloud.Lift + (MathF.Sin(sway * 1.3f) * 0.12f), -cloud.At.Y);
        var size = cloud.Size * share;
        if (size < 0.02f || !shot.Sees(new Bounds(place - new Vector3(2.6f * size), place + new Vector3(2.6f * size))))
            return;
        var veil = Math.Clamp((fog.Outside(cloud.At) - First) / (Last - First), 0, 1) * 0.75f;
        _shown.Add(new LooseModel(
            cloud.Model, Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Angles.Turned(cloud.Turn)) * Matrix4x4.CreateTranslation(place),
            new Vector4(Palette.Mist, veil)));
    }

    /// <param name="Leaves">Seconds after which it drifts away.</param>
    /// <param name="Grown">1 for one that was there already.</param>
    private readonly record struct Cloud(Model Model, Vector2 At, float Size, float Turn, float Lift, float Leaves, float Grown);
}
