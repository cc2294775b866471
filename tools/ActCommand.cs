/*
 * Plays small scenes with villagers and saves them as numbered pictures. Run reads the words, sets
 * up world, window and camera and makes a Role from each description. Then it goes through time in
 * fixed steps: the roles act, a picture is saved if one is due, and the window moves on by the
 * same step. A Role works through its queue of orders and waits for the figure's callbacks, while
 * ClipFolder supplies the clips that the figure's animations ask for.
 */
using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;
using Hollbek.Animations;
using Hollbek.Animations.Config;
using Tuppets.Agents;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>Lets villagers act and saves what is seen, frame by frame, for those who want to look at how they move.</summary>
public sealed class ActCommand : IToolCommand
{
    /// <summary>
    /// Time goes by this step and not by the clock, so the same words give the same moments however
    /// long a picture takes to save.
    /// </summary>
    private const float FrameSeconds = 1 / 30f;

    public string Name => "act";

    public string Help => "saves frames of acting villagers: \"FIGURE@X,Z: walk X,Z X,Z; look X,Z; do ACTIVITY; play ANIMATION; "
        + "wait SECONDS\"... --pictures FOLDER [--from 0] [--to 6] [--every 0.1] [--size 640x400] [--zoom 2]";

    public int Run(IReadOnlyList<string> words)
    {
        // The descriptions have to come before the first option, since reading stops at the first
        // word with two dashes.
        var roles = words.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal)).ToArray();
        // Takes the word after the option's first mention. If the option is missing or is the last
        // word, the default holds.
        string Option(string name, string otherwise) => words.SkipWhile(word => word != "--" + name).ElementAtOrDefault(1) ?? otherwise;
        var size = Option("size", "640x400").Split('x').Select(int.Parse).ToArray();
        var folder = Directory.CreateDirectory(Option("pictures", "act")).FullName;
        using var world = new World(new WorldSettings { Resources = [Folders.Resources], Assemblies = [typeof(HumanActorController).Assembly], ScreenWidth = size[0], ScreenHeight = size[1] });
        world.Log.Written += (text, stack, kind) => Console.WriteLine($"{kind}: {text}{stack}");
        using var window = new Window(world, new WindowSettings { Title = Name });
        AddCamera(Number(Option("zoom", "2")));
        // ToArray makes the villagers once. Without it each frame would build them anew.
        var actors = roles.Select(role => new Role(world, role)).ToArray();
        var (from, to, every) = (Number(Option("from", "0")), Number(Option("to", "6")), Number(Option("every", "0.1")));
        var (next, picture) = (from, 0);
        for (var time = 0f; time < to; time += FrameSeconds)
        {
            foreach (var actor in actors)
                actor.Act(FrameSeconds);
            // At most one picture is saved per frame, so an interval shorter than a frame gives no
            // more than one picture for each. With the defaults it comes to about 60.
            if (time >= next)
            {
                next += every;
                window.SavePicture($"{folder}/{picture++:000}.png");
            }
            window.Step(FrameSeconds);
        }
        window.Step(0);
        return 0;
    }

    /// <summary>
    /// Reads the point as the decimal sign whatever the system's language is.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static void AddCamera(float height)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Orthographic = true;
        camera.OrthographicSize = height;
        camera.Background = new Color(143, 178, 76);
        camera.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 42 * Angles.ToRadians);
        // Steps back 60 from a point just above the ground, against the direction of view, so that
        // this point stays in the middle. It needs the rotation set on the line before.
        camera.Object.LocalPosition = new Vector3(0, 0.5f, 0) - (camera.Object.Forward * 60);
    }

    /// <summary>A villager with his part: one order after the other, each when the one before has been carried out.</summary>
    private sealed class Role
    {
        private readonly Queue<string> _orders;
        private readonly HumanActorController _figure;
        /// <summary>
        /// Seconds until the next order may begin. It goes on falling below 0 while nobody waits,
        /// which does no harm, as a new wait sets it and doesn't add to it.
        /// </summary>
        private float _wait;
        /// <summary>
        /// True from the start of a walk or an animation until the figure calls back.
        /// </summary>
        private bool _isBusy;

        public Role(World world, string text)
        {
            // The form is "FIGURE@X,Z: orders". The text after the first colon is taken up to the
            // next one, so an order can't contain a colon.
            var (who, orders) = (text.Split(':')[0].Split('@'), text.Split(':')[1]);
            _orders = new Queue<string>(orders.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
            var place = world.Assets.Build("Prefabs/Agents/" + who[0]);
            place.Position = Point(who[1]);
            place.Turn = 180;
            _figure = place.Get<HumanActorController>()!;
            _figure.GetAutoAnimationController().Initialize(
                _figure.GetAutoAnimationPlayer(), new ClipFolder(world, AnimationRepository.GetAssetName(who[0] + "_anim")), new SimpleAutoAnimationFilter());
        }

        public void Act(float seconds)
        {
            _wait -= seconds;
            // Takes at most one order per frame. Looking and doing don't hold up the queue, so the
            // next order follows a frame later.
            if (_isBusy || _wait > 0 || !_orders.TryDequeue(out var order))
                return;
            var words = order.Split(' ');
            switch (words[0])
            {
                case "walk":
                    // Set before the call, so that a callback coming at once isn't overwritten.
                    _isBusy = true;
                    // The path begins where the figure stands now, and the places from the order
                    // follow.
                    _figure.MoveOnPath(Tuppets.Agents.Path.Create([_figure.GetPosition(), .. words.Skip(1).Select(Point)]), 0, _ => _isBusy = false);
                    break;
                case "look":
                    _figure.SetLookAtPosition(Point(words[1]), 0);
                    break;
                case "do":
                    _figure.SetActivity(words[1]);
                    break;
                case "play":
                    _isBusy = true;
                    _figure.PlayAnimation(words[1], _ => _isBusy = false, 0.2f);
                    break;
                case "wait":
                    _wait = Number(words[1]);
                    break;
                default:
                    throw new ArgumentException($"Nobody can \"{words[0]}\".");
            }
        }

        /// <summary>
        /// Needs exactly two numbers, for X and Z; the height is 0. "1,2" becomes (1, 0, 2), and
        /// "1" or "1,2,3" throws.
        /// </summary>
        private static Vector3 Point(string text) => text.Split(',') is [var x, var z] ? new Vector3(Number(x), 0, Number(z)) : throw new FormatException($"\"{text}\" is no place.");
    }

    private sealed class ClipFolder(World world, string set) : IAnimationResourceProvider
    {
        /// <summary>
        /// Says yes without looking, so a clip that is missing shows itself only when it is loaded.
        /// </summary>
        public bool HasAnimation(AutoAnimationAnimConfig animation) => true;

        public Clip? GetAnimation(AutoAnimationAnimConfig animation) => world.Assets.Load<Clip>($"Animations/{set}/{animation.Name}");

        /// <summary>
        /// Loads at once and calls back before returning, so that no frame passes without its clip.
        /// </summary>
        public void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete) => onComplete(GetAnimation(animation));
    }
}
