/*
 * Checks what a JSON call makes of the replies it may get: a result, an error, an exception
 * report, an empty text or no answer. The constructor listens on both sides, to the bus for the
 * end of the session and for popups, and to the call's own events. Session endings, results and
 * errors share the list _heard, so the tests can check their order as well as their content.
 */
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Ui;

namespace Tuppets.App.Tests;

public sealed class DunmarJsonCallTests : IDisposable
{
    private readonly Session _session = new();
    private readonly DunmarJsonCall<Cake> _call;
    private readonly List<string> _heard = [];
    private readonly List<string> _popups = [];

    public DunmarJsonCallTests()
    {
        _call = new DunmarJsonCall<Cake>(new BaseService(_session.Gateway, "kitchen"), "bake");
        _ = _session.Bus.Subscribe<TerminateGameMessage>(end => _heard.Add($"{end.ErrorType} {end.Error!.code} {end.Error.message}"));
        _ = _session.Bus.Subscribe<ShowPopupMessage>(popup => _popups.Add($"{popup.Data.Title}: {popup.Data.Content}"));
        // A null result still completes the call and is noted as "cake " with nothing after it.
        _call.OnComplete += cake => _heard.Add("cake " + cake?.weight);
        // Just the first line is kept, since some messages go on with further lines that the tests
        // don't fix.
        _call.OnError += error => _heard.Add("error " + error.message?.Split('\n')[0]);
    }

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// The word exception in a note, or an exception that is null, leaves the result valid. An
    /// error ends the session first and is then passed to OnError; an exception with forceRestart
    /// ends the session without either event of the call.
    /// </summary>
    [Theory]
    [InlineData("""{"result":{"weight":3},"id":"1","jsonrpc":"2.0"}""", "cake 3")]
    [InlineData("""{"result":{"weight":3,"note":"no exception"}}""", "cake 3")]
    [InlineData("""{"result":{"weight":3,"exception":null}}""", "cake 3")]
    [InlineData("""{"result":null,"error":null}""", "cake ")]
    [InlineData("""{"error":{"code":-2,"message":"gone"}}""", "CriticalCommunicationFault -2 gone|error gone")]
    [InlineData("", "CriticalCommunicationFault 0 the response is empty, not deserializeable and/or wrong formatted:|error the response is empty, not deserializeable and/or wrong formatted:")]
    [InlineData("""{"result":{"weight":3,"exception":{"message":"oven off","code":7,"forceRestart":true}}}""", "CriticalCommunicationFault 7 oven off")]
    public void A_reply_ends_in_a_result_or_ends_the_session(string reply, string expected)
    {
        _call.Call(null, null);
        _session.Answer(reply);
        Assert.Equal(expected, string.Join('|', _heard));
        Assert.Empty(_popups);
    }

    [Fact]
    public void A_list_that_speaks_of_exceptions_is_a_result_like_any_other()
    {
        var names = new List<string>();
        new DunmarJsonCall<List<string>>(new BaseService(_session.Gateway, "kitchen"), "names").Call(names.AddRange, null);
        // The result is an array here, so neither finding the word in it nor looking for an
        // exception field may spoil the reply.
        _session.Answer("""{"result":["exception"]}""");
        Assert.Equal(["exception"], names);
        Assert.Empty(_session.Ends);
    }

    [Fact]
    public void An_exception_report_is_shown_and_the_result_used()
    {
        _call.Call(null, null);
        _session.Answer("""{"result":{"weight":3,"exception":{"message":"oven smokes"}}}""");
        Assert.Equal(["cake 3"], _heard);
        // The report is shown as indented JSON, whose line ends differ by platform, so they are
        // made alike before comparing.
        Assert.Equal("<general_error>: <error_main_global_error_text>:\n{\n  \"message\": \"oven smokes\"\n}", Assert.Single(_popups).ReplaceLineEndings("\n"));
    }

    [Fact]
    public void A_handler_that_fails_makes_the_call_fail()
    {
        using var log = new RecordedLog();
        // OnComplete has heard the cake before this handler throws. The failure then ends the
        // session with code 0 and raises OnError, in that order.
        _call.Call(_ => throw new InvalidOperationException("burnt"), null);
        _session.Answer("""{"result":{"weight":3}}""");
        Assert.Equal("cake 3", _heard[0]);
        Assert.StartsWith("CriticalCommunicationFault 0 burnt\n", _heard[1], StringComparison.Ordinal);
        Assert.Equal("error burnt", _heard[2]);
        Assert.Contains("Error while trying to handle result (Cake):burnt", log.Texts.Last());
    }

    [Fact]
    public void A_transport_that_gives_up_ends_the_session_as_a_timeout()
    {
        _call.Call(null, null);
        var message = _session.Transport.Sent[0];
        // Set before failing the message, so that the gateway treats it as given up. The session
        // then ends as a timeout and not as a fault.
        message.tries = 3;
        _session.Transport.Fail(message, "no line");
        _session.Gateway.TimedUpdate(0);
        Assert.Equal(["CriticalCommunicationTimeout 0 no line", "error no line"], _heard);
    }

    public sealed class Cake
    {
        /// <summary>
        /// Has the same name as the key in the replies, which is how the value gets here.
        /// </summary>
        public int weight;
    }
}
