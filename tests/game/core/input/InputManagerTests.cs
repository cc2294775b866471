/*
 * Checks how the input manager switches modes and passes events to them. Mode writes the calls it
 * receives into the same log as the manager's change event, so each expected list fixes the order
 * of calls across both. Tests clear the log after their setup to leave only the step under test.
 * xUnit builds a new instance for each test, which gives each one a fresh manager and log.
 */
namespace Tuppets.Core.Tests;

public class InputManagerTests
{
    private static readonly Cell _cell = Cell.GetCell(3, 4, 0);

    private readonly List<string> _log = [];
    private readonly InputManager _input = new();

    /// <summary>
    /// Logs "?" if the event names a sender other than the manager, which would break the expected
    /// lists.
    /// </summary>
    public InputManagerTests() => _input.OnInputModeChanged += (sender, _) => _log.Add(sender == _input ? "changed" : "?");

    [Fact]
    public void Starting_a_mode_cancels_the_current_one()
    {
        var first = new Mode("A", _log);
        _input.StartInputMode(first);
        _input.InjectCurrentCell(_cell);
        _log.Clear();
        _input.StartInputMode(new Mode("B", _log));
        // The old mode is cancelled and cleaned up before the new one hears anything, and the new
        // one learns the current cell before it starts.
        Assert.Equal(["A cancel", "A clean", "B cell [3:4:0] True", "B start", "changed"], _log);

        _log.Clear();
        _input.StartInputMode(_input.GetCurrentInputMode()!);
        // The flag compares with the cell the mode itself held last: restarted, B still has 3,4
        // from its first run, so nothing changed for it.
        Assert.Equal(["B cancel", "B clean", "B cell [3:4:0] False", "B start", "changed"], _log);
    }

    [Fact]
    public void The_default_mode_follows_unless_another_was_started()
    {
        var second = new Mode("B", _log);
        // A starts B from within its own commit. A must then not be cancelled as well, its
        // clean-up comes after B has started, and the manager must not put the default mode over
        // B.
        _input.StartInputMode(new Mode("A", _log) { OnCommit = () => _input.StartInputMode(second) });
        _log.Clear();
        _input.StopInputMode(InputModeStop.Commit);
        Assert.Same(second, _input.GetCurrentInputMode());
        // The two spaces stand around an empty text: no cell was injected, so B gets null.
        Assert.Equal(["A commit", "B cell  False", "B start", "changed", "A clean"], _log);

        _log.Clear();
        _input.StopInputMode(InputModeStop.Cancel);
        Assert.True(_input.IsDefaultInputMode());
        Assert.Equal(["B cancel", "B clean", "changed"], _log);
    }

    [Fact]
    public void A_standing_mode_comes_back_until_it_is_taken_away()
    {
        var standing = new Mode("A", _log);
        _input.StandingInputMode = standing;
        _input.StartInputMode(new Mode("B", _log));
        _log.Clear();
        _input.StopInputMode(InputModeStop.Cancel);
        Assert.Equal(["B cancel", "B clean", "A cell  False", "A start", "changed"], _log);

        _input.StartInputMode(new Mode("B", _log));
        _log.Clear();
        // Taking the standing mode away while B runs leaves B alone.
        _input.StandingInputMode = null;
        Assert.Empty(_log);
        // Setting it again replaces the running B at once; otherwise B would still be current
        // after the next line, which ends the standing mode and brings back the default.
        _input.StandingInputMode = standing;
        _input.StandingInputMode = null;
        Assert.True(_input.IsDefaultInputMode());
    }

    [Fact]
    public void Events_go_to_the_current_mode()
    {
        var entity = new GameEntity();
        _input.StartInputMode(new Mode("A", _log) { OnCommit = () => _input.InjectClicked(_cell) });
        _log.Clear();
        _input.InjectDown(_cell);
        _input.InjectUp(_cell);
        // Mode does not override the handlers for double clicks and held entities, so these must
        // leave no entry, neither as a click nor as a selection.
        _input.InjectDoubleClick(_cell);
        _input.InjectClicked(_cell);
        _input.InjectEntitySelected(entity);
        _input.InjectEntityHeldDown(entity);
        Assert.Equal(["A down True", "A down False", "A clicked", "A selected"], _log);
        Assert.Equal((false, true), (_input.Handles(_cell), _input.SchouldScrollAtBorder));

        _log.Clear();
        _input.StopInputMode(InputModeStop.Commit);
        // The click injected during the commit is missing: a mode that is being stopped gets no
        // more events.
        Assert.Equal(["A commit", "A clean", "changed"], _log);
        Assert.Equal((true, false), (_input.Handles(_cell), _input.SchouldScrollAtBorder));
    }

    [Fact]
    public void Tells_where_the_view_was()
    {
        var mode = new Mode("A", _log);
        _input.StartInputMode(mode);
        // Without a world view there is no position to hand over, and the setter is not called.
        Assert.Null(mode.StartedAt);
        _input.WorldView = new View();
        _input.StartInputMode(mode);
        Assert.Same(_cell, mode.StartedAt);
    }

    private sealed class View : IWorldPositionProvider
    {
        public Cell GetCurrentWorldViewCell() => _cell;
    }

    /// <summary>
    /// Records the calls it gets and answers unlike the default mode for hot zones and scrolling,
    /// so that tests can tell which of the two was asked.
    /// </summary>
    private sealed class Mode(string name, List<string> log) : InputMode, IStartPositionInputMode
    {
        public Action? OnCommit;
        public Cell? StartedAt;

        public Cell StartPosition
        {
            set => StartedAt = value;
        }

        public override bool ShouldScrollAtBorder => true;

        public override bool IsHotZone(Cell cell) => false;

        public override void Start() => log.Add($"{name} start");

        public override void SetDown(bool down, Cell cell) => log.Add($"{name} down {down}");

        public override void OnClicked(Cell cell) => log.Add($"{name} clicked");

        public override void OnEntitySelected(GameEntity entity) => log.Add($"{name} selected");

        protected override void OnCurrentCellSet(Cell? cell, bool changed) => log.Add($"{name} cell {cell} {changed}");

        protected override void CommitInternal()
        {
            log.Add($"{name} commit");
            OnCommit?.Invoke();
        }

        protected override void CancelInternal() => log.Add($"{name} cancel");

        protected override void CleanUp() => log.Add($"{name} clean");
    }
}
