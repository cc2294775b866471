/*
 * Blends the curves of the playing clips into one value per animated property and writes it to
 * objects at or below a root. Pose first binds the tracks it has not met yet, then lets each bound
 * target start from its rest value, mix in the layers in list order and write the result. Bindings
 * are kept as long as the player, so a property whose clip no longer plays goes back to rest at
 * the next Pose. Rest values and base positions are taken at binding.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Writes what the tracks of the playing clips say into the scene below an object.</summary>
internal sealed class TrackPlayer(SceneObject root, Action<string> complain)
{
    /// <summary>
    /// A null marks a pair that was not found, so the search and the complaint happen once per pair
    /// and not in every Pose.
    /// </summary>
    private readonly Dictionary<(string, string), Target?> _targets = [];
    private readonly List<Target> _bound = [];

    public void Pose(IReadOnlyList<StatePlay> layers)
    {
        foreach (var layer in layers)
        {
            foreach (var track in layer.Clip?.Tracks ?? [])
                Bind(track);
        }
        foreach (var target in _bound)
        {
            var value = target.Rest;
            // Each layer covers the ones before it by its smooth weight: from rest 1, a layer
            // saying 3 at weight 1 gives 3, and a next one saying 5 at 0.5 gives 4.
            foreach (var layer in layers)
                value += (target.In(layer) - value) * layer.SmoothWeight;
            target.Write(value);
        }
    }

    private void Bind(ClipTrack track)
    {
        if (_targets.ContainsKey((track.On, track.Change)))
            return;
        var place = track.On.Length == 0 ? root : root.Find(track.On) ?? root.FindBelow(track.On);
        var target = place is null ? null : Target.Find(place, track);
        _targets[(track.On, track.Change)] = target;
        if (target is null)
            complain($"{root.Name} has no {track.On}.{track.Change} to animate.");
        else
            _bound.Add(target);
    }

    private sealed class Target(SceneObject place, string on, string change, float rest, Action<float> write)
    {
        /// <summary>
        /// NaN equals nothing, so the first value counts as a change whatever it is.
        /// </summary>
        private float _last = float.NaN;

        public float Rest { get; } = rest;

        public static Target? Find(SceneObject place, ClipTrack track)
        {
            // A copy may have been made of something that was just opening; nothing rests at no size.
            static float Size(float scale) => MathF.Abs(scale) < 0.01f ? 1 : scale;
            // Read once, so position tracks are offsets from where the object stood at binding:
            // with at.X 10, a value of 2 gives 12. The other axes are read afresh at each write,
            // which keeps the x and y tracks from undoing one another.
            var (scale, at) = (place.LocalScale, PlaceOf(place));
            (float AtRest, Action<float> Write)? found = track.Change switch
            {
                "scale" => (Size(scale.X), value => place.LocalScale = new Vector3(value)),
                "scale.x" => (Size(scale.X), value => place.LocalScale = place.LocalScale with { X = value }),
                "scale.y" => (Size(scale.Y), value => place.LocalScale = place.LocalScale with { Y = value }),
                "x" => (0, value => SetPlace(place, PlaceOf(place) with { X = at.X + value })),
                "y" => (0, value => SetPlace(place, PlaceOf(place) with { Y = at.Y + value })),
                "z" => (0, value => SetPlace(place, PlaceOf(place) with { Z = at.Z + value })),
                "turn" when place.Rect != null => (0, value => place.LocalRotation = Angles.FromEuler(0, 0, value)),
                "turn" => (0, value => place.LocalRotation = Angles.Turned(value)),
                "alpha" => (1, value => SceneTweens.SetAlpha(place, value)),
                "active" => (1, value => place.SetActive(value > 0.5f)),
                _ => FindMember(place, track.Change),
            };
            return found is { } target ? new Target(place, track.On, track.Change, target.AtRest, target.Write) : null;
        }

        public float In(StatePlay layer)
        {
            foreach (var track in layer.Clip?.Tracks ?? [])
            {
                if (track.On == on && track.Change == change)
                    return track.Curve.At(layer.Share * layer.Clip!.Length);
            }
            // A layer without this track pulls the value back to rest, and at full weight hides
            // what the layers before it say.
            return Rest;
        }

        /// <summary>Writes changes only, so that a tween can have what the clip leaves alone.</summary>
        public void Write(float value)
        {
            if (value == _last || place.IsDestroyed)
                return;
            _last = value;
            write(value);
        }

        private static (float, Action<float>)? FindMember(SceneObject place, string change)
        {
            // Takes exactly two parts, a component's type name and a member. Null makes Bind
            // complain.
            if (change.Split('.') is not [var type, var name]
                || place.Components.FirstOrDefault(component => component.GetType().Name == type) is not { } component
                || Members.Find(component.GetType(), name) is not { } member
                || !typeof(IConvertible).IsAssignableFrom(member.Type))
                return null;
            return (Convert.ToSingle(member.Get(component), CultureInfo.InvariantCulture),
                value => member.Set(component, Convert.ChangeType(value, member.Type, CultureInfo.InvariantCulture)));
        }

        private static Vector3 PlaceOf(SceneObject place) =>
            place.Rect is { } rect ? new Vector3(rect.AnchoredPosition, place.LocalPosition.Z) : place.LocalPosition;

        private static void SetPlace(SceneObject place, Vector3 to)
        {
            if (place.Rect is { } rect)
                rect.AnchoredPosition = new Vector2(to.X, to.Y);
            else
                place.LocalPosition = to;
        }
    }
}
