using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Tools;

// Every tap on a thing and every drop has to change something or to be answered.
public sealed partial class Wanderer
{
    private const int LongestAnswerFrames = 20;

    // Nobody is told the same twice in a breath.
    private const float BreathSeconds = 4;

    private readonly SortedDictionary<string, List<Cell>> _unanswered = [];

    /// <summary>What was tapped or dropped without an answer, and where.</summary>
    public IReadOnlyDictionary<string, List<Cell>> Unanswered => _unanswered;

    private void TapAndListen(Vector2 pixel)
    {
        if (Touched(pixel) is not var (what, thing))
        {
            game.Tap(pixel);
            return;
        }
        if (IsAnswered(thing, () => game.Tap(pixel)))
            return;
        game.Wait(BreathSeconds);
        if (game.IsRunning && game.Entities.Contains(thing) && Touched(pixel) is var (_, again) && again == thing && !IsAnswered(thing, () => game.Tap(pixel)))
            Miss("a tap on " + what, thing.Spatial.Cell);
    }

    private void DropAndListen()
    {
        var pixel = game.Input.Mouse;
        if (!game.IsRunning || DragDropManager.ItemBeingDragged?.DragSource is not { } dragged)
        {
            game.Release();
            return;
        }
        var control = Interface.HitsAt(pixel) is [var top, ..] ? top.Object : null;
        var thing = control is null ? Aim.EntityAt(pixel) : null;
        // Whoever puts it back into the basket expects nothing.
        if (!IsAnswered(thing, game.Release, isDrop: true) && control?.GetAbove<WarehouseWidget>() is null)
            Miss($"{(dragged as IUserProduct)?.ProductId ?? dragged.GetType().Name} on {(control != null ? new Target(control).ToString() : thing?.Renderer.SpriteName ?? "the ground")}", thing?.Spatial.Cell ?? Cell.Empty);
    }

    private bool IsAnswered(GameEntity? thing, Action deed, bool isDrop = false)
    {
        var answers = new Answers(game, isDrop);
        deed();
        for (var frames = 0; frames < LongestAnswerFrames; frames++)
        {
            if (answers.HaveCome(thing))
                return true;
            game.Step();
        }
        return false;
    }

    /// <summary>The thing in the player's own park that a tap there reaches, or whose pin; none for the ground and for buttons, which are heard.</summary>
    private (string What, GameEntity Thing)? Touched(Vector2 pixel)
    {
        if (!IsInOwnPark)
            return null;
        var mode = game.Get<IInputManager>().GetCurrentInputMode()!;
        var held = game.Get<IInputManager>().IsDefaultInputMode() ? "" : $" in {mode.GetType().Name}";
        if (Interface.HitsAt(pixel) is [var top, ..])
            return (top.Object.Get<Pin>() ?? top.Object.GetAbove<Pin>())?.Config is { PinProvider.Entity: { } place } pin ? ($"the pin {pin.PinType} over {place.Renderer.SpriteName}{held}", place) : null;
        // What is being moved is in the hand already.
        return Aim.EntityAt(pixel) is { CurrentState: not GameEntityState.Placing } thing ? ($"{thing.Renderer.SpriteName} ({thing.Renderer.State}){held}", thing) : null;
    }

    private void Miss(string deed, Cell place)
    {
        if (!_unanswered.TryGetValue(deed, out var places))
            _unanswered[deed] = places = [];
        places.Add(place);
    }
}
