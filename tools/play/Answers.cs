using Engine;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>All that a player could take for an answer, remembered before a tap or a drop.</summary>
/// <param name="game">Goes on meanwhile.</param>
/// <param name="isDrop">Letting go of something changes what the hand is for; that is no answer.</param>
internal sealed class Answers(PlayedGame game, bool isDrop)
{
    // A finger that lifts lets the view coast a little.
    private const int FewCells = 4;

    // Whatever is touched is heard and may throw splinters; neither says what to do with it.
    private static readonly string[] _touchSounds = ["pin", "click", "dust"];
    private static readonly string[] _touchSources = ["bits", "OnClickMarker"];

    private readonly HashSet<object> _before = [.. Signs(game, isDrop)];
    private readonly Cell? _view = View;

    private static Cell? View => ParkInputComponent.Instance?.GetCurrentWorldViewCell();

    private bool HasMoved => _view is { } before && View is { } now && Math.Max(Math.Abs(now.X - before.X), Math.Abs(now.Y - before.Y)) >= FewCells;

    /// <summary>Whether something has come since, or a panel or menu of that thing is shown or has closed.</summary>
    public bool HaveCome(GameEntity? thing) => !game.IsRunning || Signs(game, isDrop).Any(sign => !_before.Contains(sign)) || HasMoved
        || (thing != null && _before.Concat(Signs(game, isDrop)).Any(view => (view as IngameInfo)?.Entity == thing || (view as ContextMenuBase)?.Entity == thing));

    private static IEnumerable<object> Signs(PlayedGame game, bool isDrop)
    {
        foreach (var view in game.World.Scenes.Roots.SelectMany(static root => root.AllBelow<Component>()))
        {
            if (view.IsActiveAndEnabled && view is IngameInfo or ContextMenuBase or INotification or BaseWindow or ScrollingTextBehavior or RandomMoveTo or HintRenderer)
                yield return view;
            else if (view is SoundSource { IsPlaying: true, Reach: 0, Sound.Name: { } sound } && IsAnswer(view, sound))
                yield return (view, sound);
        }
        if (!game.IsRunning)
            yield break;
        var mode = game.Get<IInputManager>().GetCurrentInputMode()!;
        if (!isDrop)
            yield return mode;
        if (mode is IPlacementInputMode placing)
            yield return ("held over", placing.OccupiedCells.FirstOrDefault());
        yield return ("selected", EmployeeDataProvider.CurrentSelected);
        yield return ("arrows", EntityHighlightRenderComponent.Places.Count());
        yield return ("things", game.Entities.Length);
    }

    private static bool IsAnswer(Component source, string sound) => !_touchSounds.Contains(sound) && !_touchSources.Contains(source.Object.Name) && source.Get<SoundEmitter>() is null;
}
