/*
 * Runs a game over a line that spoils chosen requests, then compares the stock of logs and the
 * popup's icon with what the server really did. A test spoils the line first, throws a log away,
 * sends the batch and waits until the batch is empty or a popup is there. After a popup it
 * restarts, so that the stock counted is the one the server knows.
 */
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>The player throws logs away over a bad line: each is gone once, and the popup says what happened.</summary>
public sealed class TroubleTests : IDisposable
{
    private const string Disconnected = "icon_disconnected";
    private const string Fault = "icon_unoccupied_dudes";

    private readonly BadLineGame _player = new();

    // Each of these troubles may end the session, which is logged as an error.
    public TroubleTests() => _player.Game.Expect("");

    private string? PopupIcon => (_player.Game.Popup as ErrorNotificationData)?.Icon;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Whatever_happens_to_an_answer_nothing_is_lost_or_done_twice()
    {
        _player.Start();
        var wood = BadLineGame.FirstWood;
        // The rows share one game, so each builds on the stock that the row before it left: 100
        // logs become 94 after the third popup-free kind and its followers up to Cut 3, stay 94
        // after Swallowed and end at 93. Two cut answers are got over in silence, three bring the
        // popup.
        foreach (var (trouble, times, popup, isDone) in new[]
        {
            (Trouble.Packed, 1, null, true),
            (Trouble.Twice, 1, null, true),
            (Trouble.Late, 1, null, true),
            (Trouble.Cut, 2, null, true),
            (Trouble.Silent, 1, null, true),
            (Trouble.Cut, 3, Disconnected, true),
            (Trouble.Swallowed, 3, Disconnected, false),
            (Trouble.NoJson, 1, Fault, true),
        })
        {
            _player.Spoil("executeBatch", trouble, times);
            _player.ThrowLogAway();
            _player.Batch.Execute();
            if (trouble == Trouble.Late)
            {
                // While the answer is held back the batch has to stay filled, or its calls would
                // be forgotten before the server has confirmed them.
                _player.Game.Step(100);
                Assert.False(_player.Batch.IsEmpty);
                _player.Line.Release();
            }
            _player.Game.Until($"{trouble} {times} has its outcome", () => _player.Batch.IsEmpty || _player.Game.Popup != null);
            Assert.Equal(popup, PopupIcon);
            if (popup != null)
                _player.Restart();
            wood -= isDone ? 1 : 0;
            Assert.True(wood == _player.Wood, $"{trouble} {times}: {_player.Wood} logs instead of {wood}.");
        }
    }

    [Fact]
    public void A_server_that_dies_in_the_middle_of_a_batch_has_done_it_once_when_it_is_back()
    {
        _player.Start();
        _player.Spoil("executeBatch", Trouble.Silent);
        _player.ThrowLogAway();
        _player.Batch.Execute();
        _player.Game.Step();
        // The server must have answered before it is stopped. Otherwise the batch might not be
        // done yet, and the count at the end would be 100 instead of 99.
        Assert.True(System.Threading.SpinWait.SpinUntil(() => _player.Line.Answered == _player.Line.Requests.Count, TimeSpan.FromMinutes(2)));
        _player.Game.StopServer();
        _player.Game.UntilPopup();
        Assert.Equal(Disconnected, PopupIcon);
        _player.Game.StartServer();
        _player.Restart();
        Assert.Equal(BadLineGame.FirstWood - 1, _player.Wood);
    }

    [Fact]
    public void A_missing_file_of_the_start_is_told_and_found_at_the_next_try()
    {
        // The line is spoiled without a Start before it, because the trouble has to hit the very
        // first load.
        _player.Spoil("/gameobjects.", Trouble.Missing, 10);
        _player.Game.UntilPopup();
        Assert.Equal(Disconnected, PopupIcon);
        _player.Restart();
        // This counts over both tries, so the failed start and the restart together may log in
        // once.
        Assert.Equal(1, _player.CountRequests("loginAction"));
        Assert.Equal(BadLineGame.FirstWood, _player.Wood);
    }
}
