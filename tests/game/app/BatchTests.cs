/*
 * Checks how commands are gathered into batches, sent, answered and dropped at the end of a
 * session. Bake, a command that writes each of its stages to _events, shows the order in which
 * things happen. The session's transport keeps unanswered messages in Sent, and Answer stands in
 * for the server's reply to a batch. The batch manager is started in the constructor, and some
 * tests stop and restart it to play a reload or a new login.
 */
using System.Collections;
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Ui;

namespace Tuppets.App.Tests;

public sealed class BatchTests : IDisposable
{
    private readonly Session _session = new();
    private readonly BatchManager _manager;
    private readonly List<string> _events = [];

    public BatchTests()
    {
        // The tests count on both numbers: the third waiting command sends the batch, and so do
        // five seconds.
        _session.Constants["batch_size"] = 3;
        _session.Constants["batch_request_time"] = 5;
        _manager = new BatchManager(new BatchService(_session.Gateway), _session.Bus);
        _session.Services.RegisterInstance<IBatchManager>(null, _manager);
        // Subscribed before Initialize, so that a message published while the manager starts would
        // be heard too.
        _ = _session.Bus.Subscribe<PendingBatchMessage>(m => _events.Add(m.BatchesPending ? "saving" : "saved"));
        _manager.Initialize();
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void A_command_changes_the_model_then_travels_and_hears_its_result()
    {
        new Bake(_events, "rye").Execute();
        // An instant command sends the batch before it is full and takes the waiting rye along,
        // ahead of itself, in one message.
        new Bake(_events, "oats") { IsInstant = true }.Execute();

        Assert.Equal(["bake rye", "smell of rye", "saving", "rye queued", "bake oats", "smell of oats", "oats queued"], _events);
        Assert.StartsWith(
            """{"source":"commands","method":"executeBatch","params":[[{"command_name":"bake","grain":"rye"},{"command_name":"bake","grain":"oats"}],"batch_lazy"]""",
            _session.Transport.Sent[0].postData,
            StringComparison.Ordinal);

        _events.Clear();
        using var log = new RecordedLog();
        // Results belong to commands by their order. The second one, success 0, counts as failed:
        // it is logged, ActionDone isn't called, and the batch is still finished.
        Answer("""{"success":true,"data":{"loaves":2}},{"success":0}""");
        Assert.Equal(["rye done {\"loaves\":2}", "saved"], _events);
        Assert.Contains(("[Commands]Command 'bake' failed", LogLevel.Error), log.Entries);
        Assert.True(_manager.LazyBatch.IsEmpty);
    }

    [Fact]
    public void A_command_that_waits_for_the_players_word_does_nothing_before()
    {
        var command = new Bake(_events, "rye") { Asks = true };
        command.Execute();
        Assert.Empty(_events);
        command.Agree();
        Assert.Equal(["bake rye", "smell of rye", "saving", "rye queued"], _events);
    }

    [Fact]
    public void Batches_go_when_full_in_time_and_on_pause_but_one_at_a_time()
    {
        // Time passes with nothing queued, so nothing is sent. These five seconds must not be
        // carried over either, or the 4.9 below would send a and b.
        _manager.TimedUpdate(5);
        Assert.Empty(_session.Transport.Sent);

        Queue("a", "b");
        _manager.TimedUpdate(4.9f);
        Assert.Empty(_session.Transport.Sent);
        Queue("c");
        Assert.Single(_session.Transport.Sent);

        // Another batch is still on its way, so neither the time nor the pause may send d.
        Queue("d");
        _manager.TimedUpdate(5);
        _session.Bus.Publish(new GamePausedMessage(this));
        Assert.Single(_session.Transport.Sent);
        Answer("""{"success":true},{"success":true},{"success":true}""");
        Assert.Empty(_session.Transport.Sent);
        // d is still waiting here, yet BatchesPending is expected to be false until the pause
        // sends it.
        Assert.False(_manager.BatchesPending);

        _session.Bus.Publish(new GamePausedMessage(this));
        Assert.True(_manager.BatchesPending);
        // These three fill a batch while d is on its way, so it goes as soon as d is answered,
        // without waiting for time or a pause.
        Queue("e", "f", "g");
        Answer("""{"success":true}""");
        Assert.Contains("\"e\"", Assert.Single(_session.Transport.Sent).postData);
        Assert.True(_manager.BatchesPending);
    }

    /// <summary>
    /// Two commands are sent, so the first answer has a result too few. The second has the right
    /// count but another batch's id, and the third brings an exception instead of results.
    /// </summary>
    [Theory]
    [InlineData("""{"batch_id":"batch_lazy","batch":[{"success":true}]}""", TerminateError.CriticalCommunicationFault)]
    [InlineData("""{"batch_id":"other","batch":[{"success":true},{"success":true}]}""", TerminateError.CriticalCommunicationFault)]
    [InlineData("""{"batch_id":"batch_lazy","batch":null,"exception":{"message":"fire"}}""", TerminateError.UncaughtException)]
    public void An_answer_that_fits_no_batch_ends_the_session(string result, TerminateError expected)
    {
        Queue("a", "b");
        _manager.LazyBatch.Execute();
        _session.Answer($$$"""{"result":{{{result}}}}""");
        Assert.Equal(expected, Assert.Single(_session.Ends).ErrorType);
        // Even the one good result in the short answer must not reach its command. The text ends
        // in a space because a result without data adds nothing after "done".
        Assert.DoesNotContain("a done ", _events);
    }

    [Fact]
    public void A_reload_forgets_what_was_not_answered()
    {
        Queue("a");
        _manager.LazyBatch.Execute();
        _manager.DeInitialize();
        Assert.False(_manager.BatchesPending);
        Assert.Equal("saved", _events.Last());
        _manager.Initialize();
        Queue("b");
        _manager.LazyBatch.Execute();
        // The first message was never answered and still counts here; the second shows that it no
        // longer blocks sending.
        Assert.Equal(2, _session.Transport.Sent.Count);
    }

    [Fact]
    public void Between_two_sessions_nothing_is_sent_and_the_next_one_saves_only_its_own_actions()
    {
        Queue("unsent");
        _manager.DeInitialize();
        Assert.Equal("saved", _events.Last());
        // Three commands would fill a batch, but between sessions neither that nor the minute
        // after it sends anything.
        Queue("late", "later", "last");
        _manager.TimedUpdate(60);
        _session.Bus.Publish(new UserLoggedInMessage(this));
        new Bake(_events, "early") { IsInstant = true }.Execute();
        Assert.Empty(_session.Transport.Sent);

        _manager.Initialize();
        // Of what was queued, just "early", made after the login message, is sent, and not before
        // Initialize. The brackets around it prove that nothing else travels along.
        Assert.Contains("""[{"command_name":"bake","grain":"early"}]""", Assert.Single(_session.Transport.Sent).postData);
        Answer("""{"success":true}""");
        Assert.True(_manager.LazyBatch.IsEmpty);
    }

    [Fact]
    public void Maintenance_leaves_the_player_one_way_out()
    {
        ShowPopupMessage? popup = null;
        _ = _session.Bus.Subscribe<ShowPopupMessage>(message => popup = message);
        Queue("a");
        _manager.LazyBatch.Execute();
        _session.Answer("""{"error":{"code":-3,"message":"closed_today"}}""");
        Assert.Equal(typeof(SpecialErrorNotification), popup!.PopupType);
        Assert.Equal("<closed_today>", popup.Data.Content);
        // Assert.Single also returns the button, and pressing it has to quit the game.
        Assert.Single(popup.Buttons).OnUIButtonClicked();
        Assert.True(_session.World.System<Engine.Device>().HasQuit);
    }

    private void Queue(params string[] grains)
    {
        foreach (var grain in grains)
            new Bake(_events, grain).Execute();
    }

    /// <summary>
    /// Three braces mark the inserted text, so the single and double ones stay part of the JSON.
    /// </summary>
    private void Answer(string results) => _session.Answer($$$"""{"result":{"batch_id":"batch_lazy","batch":[{{{results}}}]}}""");

    private sealed class Bake(List<string> events, string grain) : AbstractCommand
    {
        public bool Asks { get; init; }

        public bool IsInstant
        {
            init => Batch = value ? BatchType.Instant : BatchType.Lazy;
        }

        public override string CommandName => "bake";

        public void Agree() => ExecutionValidated();

        public override void ActionDone(ExecutionBatchResult result)
            => events.Add($"{grain} done {result.data?.ToString(Newtonsoft.Json.Formatting.None)}");

        /// <summary>
        /// With Asks set the base call is left out, and the command stands still until Agree calls
        /// ExecutionValidated.
        /// </summary>
        protected override void ValidateExecution()
        {
            if (!Asks)
                base.ValidateExecution();
        }

        protected override void ExecuteCommand() => events.Add("bake " + grain);

        protected override IEnumerator PlayExecutionEffects()
        {
            // Noted before the yield, so it is heard on the routine's first step, ahead of
            // "saving".
            events.Add("smell of " + grain);
            yield return null;
        }

        protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("grain", grain);

        protected override void OnCommandAdded() => events.Add(grain + " queued");
    }
}
