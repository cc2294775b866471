/*
 * Carries out the steps of a tour, one word at a time, on a running game. Do cuts a word into step
 * and value and offers them to UseHand, PassTime and Look in turn; each returns false for what it
 * doesn't know, and a word that nobody takes becomes a PlayFailure. Places are read by TargetOf
 * and Pixel, numbers and times by Numbers and Time. The tour keeps no state between steps, so each
 * step finds the game as the one before left it.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>What a <see cref="PlayedGame"/> can do, as words of a command line.</summary>
public sealed class Tour(PlayedGame game)
{
    public const string Help = """
        start                       waits for the start button and taps it, unless that is done
        tap:WHAT  double:WHAT  hold:WHAT
                                    WHAT is a control (name, row#2/buy, =Label), an object (berrybush, berrybush#2), villager#1, cell@X,Y,
                                    or X,Y in points from the upper left corner
        drag:WHAT:WHAT[:SECONDS]    SECONDS before the hand moves; grab:WHAT move:WHAT release do it in stretches
        swipe:WHAT:RIGHT,DOWN       wheel:X,Y,NOTCHES   type:TEXT   key:Escape   close (all popups)
        wait:SECONDS                until:CONTROL
        skip:TIME                   while the game runs: 90s, 20m, 3h, 2d
        away:TIME                   the window is without the focus
        comeback:TIME               closes the game and starts it so much later
        visit[:look]  home          goes to the park of a second player, to help or only to look, and back
        agree                       compares game and server
        list                        prints the controls that can be tapped
        focus:X,Y                   camera:X,Y,Z,TILT,TURN,DEGREES   hide (the interface)   stage:N   state:NAME (of all buildings)
        picture:FILE
        -                           at the end: reads more steps from standard input, a line at a time
        """;

    // A picture after a wait shows movements as a player sees them.
    private const float CalmSeconds = 0.5f;
    private const float WaitingFrameSeconds = 0.05f;
    private const int FramesBeforePicture = 4;

    private Interface Canvas => game.World.System<Interface>();

    // "comeback" has pressed the start button already.
    private bool IsInPark => game.World.Scenes.Find<LoadingScreen>() is null && game.World.Scenes.Find<WarehouseWidget>(inactiveToo: true) is not null;

    /// <summary>
    /// Only the first colon splits, so "type:a:b" types "a:b", and a step without a colon gets an
    /// empty value. A step whose value doesn't fit its pattern, such as "wheel:1,2", is refused
    /// like an unknown one.
    /// </summary>
    public void Do(string word)
    {
        var (step, value) = word.Split(':', 2) is [var first, var rest] ? (first, rest) : (word, "");
        try
        {
            if (UseHand(step, value) || PassTime(step, value) || Look(step, value))
                return;
        }
        // A time or number that is none, and a villager too many.
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
        {
            // As a PlayFailure the fault ends only the current line when steps come from standard
            // input, and the game stays open.
            throw new PlayFailure($"\"{word}\" can't be done: {fault.Message}");
        }
        throw new PlayFailure($"\"{word}\" is no step. These are:\n{Help}");
    }

    /// <summary>
    /// An empty or unreadable part throws a FormatException, also from within the case guards
    /// below; Do turns it into a PlayFailure.
    /// </summary>
    private static float[] Numbers(string text) => [.. text.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];

    /// <summary>
    /// A last character that is no digit is the unit: "3h" is 3 * 3600 = 10800 seconds. A unit
    /// other than d, h or m counts as seconds, as does a bare number, and empty text is no time at
    /// all.
    /// </summary>
    private static TimeSpan Time(string text) => text is [.. var number, var unit] && !char.IsDigit(unit)
        ? TimeSpan.FromSeconds(Numbers(number)[0] * unit switch { 'd' => 86400, 'h' => 3600, 'm' => 60, _ => 1 })
        : TimeSpan.FromSeconds(text.Length == 0 ? 0 : Numbers(text)[0]);

    private bool UseHand(string step, string value)
    {
        switch (step, value.Split(':'))
        {
            case ("tap", _):
                game.Tap(TargetOf(value));
                break;
            case ("double", _):
                game.DoubleTap(TargetOf(value));
                break;
            case ("hold", _):
                game.Hold(TargetOf(value));
                break;
            case ("grab", _):
                game.Grab(TargetOf(value));
                break;
            case ("move", _):
                game.MoveTo(TargetOf(value));
                break;
            case ("release", _):
                game.Release();
                break;
            // "drag:a:b:2" holds for two seconds before moving; without the third part the hand
            // moves at once.
            case ("drag", [var from, var to, .. var seconds]):
                game.Drag(TargetOf(from), TargetOf(to), seconds is [var hold] ? Numbers(hold)[0] : 0);
                break;
            // Only a value without a colon gets here: "drag:10,20,300,20" goes from 10,20 to
            // 300,20, in points.
            case ("drag", _) when Numbers(value) is [var x, var y, var toX, var toY]:
                game.Drag(Pixel(x, y), Pixel(toX, toY));
                break;
            case ("swipe", [var from, var way]):
                // The second number may be left out: "swipe:WHAT:200" moves to the right only.
                game.Swipe(TargetOf(from), Numbers(way)[0], Numbers(way).ElementAtOrDefault(1));
                break;
            case ("wheel", _) when Numbers(value) is [var x, var y, var notches]:
                game.Input.MoveMouse(Pixel(x, y));
                // This frame lets the game see the mouse in its new place before the wheel turns.
                game.Step();
                game.Input.TurnWheel(notches);
                break;
            case ("type", _):
                game.Input.Type(value);
                break;
            case ("key", _) when Enum.TryParse<Key>(value, out var key):
                game.Press(key);
                // Press ends with a wait of its own, so the one below the switch is left out.
                return true;
            case ("close", _):
                game.ClosePopups();
                return true;
            default:
                return false;
        }
        // Gives the game half a second to react before the next step looks for its target.
        game.Wait(0.5f);
        return true;
    }

    private bool PassTime(string step, string value)
    {
        switch (step)
        {
            case "start":
                if (!IsInPark)
                    game.Enter();
                game.Wait(1);
                break;
            case "wait":
                var seconds = Time(value).TotalSeconds;
                // "wait:10" hurries through 9.5 seconds in frames of 0.05 and plays the last 0.5
                // in normal, shorter ones. A wait below CalmSeconds is played wholly by the second
                // call.
                game.Hurry(seconds - CalmSeconds, WaitingFrameSeconds);
                game.Wait((float)Math.Min(seconds, CalmSeconds));
                break;
            case "until":
                game.Until(value + " is shown", () => game.Controls(value).Length > 0);
                game.Wait(0.5f);
                break;
            case "skip":
                game.Skip(Time(value));
                break;
            case "visit":
                // AddNeighbour is called anew for each visit. Any value but "look" means a visit
                // to help.
                game.Visit(game.AddNeighbour(), viewOnly: value == "look");
                break;
            case "home":
                game.GoHome();
                break;
            case "away":
                game.LookAway(Time(value));
                game.Wait(1);
                break;
            case "comeback":
                game.ComeBack(Time(value));
                game.Wait(1);
                break;
            default:
                return false;
        }
        return true;
    }

    private bool Look(string step, string value)
    {
        switch (step)
        {
            case "agree":
                game.AssertBothSidesAgree();
                break;
            case "list":
                // Controls without a rectangle or out of reach of a tap are left out, so the list
                // holds what a tap step can use now.
                foreach (var control in game.World.Scenes.FindAll<IPointerClick>().OfType<Component>().Where(control => control.Object.Rect != null && game.CanTap(control)))
                    Console.WriteLine(new Target(control.Object));
                break;
            case "focus" when Numbers(value) is [var x, var y]:
                game.LookAt((int)x, (int)y);
                break;
            case "camera" when Numbers(value) is [var x, var y, var z, var tilt, var turn, var degrees]:
                var camera = game.World.System<Cameras>().Main!;
                // The other components of the camera's object could move it away again in the next
                // frame. No step turns them back on, so the camera stays under the control of this
                // step.
                foreach (var mover in camera.Object.Components.Where(component => component != camera))
                    mover.Enabled = false;
                (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView) = (new Vector3(x, y, z), Angles.FromEuler(tilt, turn, 0), degrees);
                break;
            case "hide":
                // No step shows the canvases again, so steps that need controls belong before this
                // one.
                foreach (var canvas in game.World.Scenes.FindAll<Canvas>())
                    canvas.Object.SetActive(false);
                break;
            case "stage" or "state":
                BuildingLooks.Show(game, step, value);
                break;
            case "picture":
                SavePicture(value);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>
    /// Needs a game with a window, which TourCommand asks for. The game is watched just for the
    /// picture and gets its former setting back one frame later, so an unwatched tour goes on
    /// unwatched.
    /// </summary>
    private void SavePicture(string path)
    {
        var isWatched = game.IsWatched;
        game.IsWatched = true;
        // Portraits and new land take some frames.
        if (!isWatched)
            game.Step(FramesBeforePicture);
        game.Window!.SavePicture(path);
        game.Step();
        game.IsWatched = isWatched;
    }

    /// <summary>
    /// "villager#1" is the first villager, at index 0. Text such as "row#2/buy" or "berrybush#2" is
    /// split too but fits neither of the first two patterns, so it goes whole to the conversion at
    /// the end. The digit and the comma are checked before Numbers is called, since that would
    /// throw on a name.
    /// </summary>
    private Target TargetOf(string text) => text.Split('#', '@') switch
    {
        ["villager", var number] => game.Villagers[(int)Numbers(number)[0] - 1],
        ["cell", var place] when Numbers(place) is [var x, var y] => Cell.GetCell((int)x, (int)y, 0),
        _ when text is [>= '0' and <= '9', ..] && text.Contains(',') && Numbers(text) is [var x, var y] => Pixel(x, y),
        _ => (Target)text,
    };

    /// <summary>
    /// Points count down from the top, pixels up from the bottom. With a canvas 720 high and a
    /// scale of 2, the point 10,20 becomes the pixel 20,1400.
    /// </summary>
    private Vector2 Pixel(float x, float y) => new Vector2(x, Canvas.Size.Y - y) * Canvas.Scale;
}
