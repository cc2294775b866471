/*
 * Drives RemoteServices without a network: the FakeWebMessageQueue lists what was sent, and a test
 * plays the server by calling Answer or Fail on one of those messages. An outcome then waits until
 * TimedUpdate, which hands on one for each call, so a test needs as many updates as it expects
 * outcomes. The constructor configures the gateway from Settings and builds _call, through which
 * most tests send.
 */
namespace Tuppets.Core.Tests;

public class RemoteServicesTests
{
    private readonly FakeWebMessageQueue _transport = new();
    private readonly MessageBus _bus = new();
    private readonly RemoteServices _gateway;
    private readonly TextCall _call;
    private readonly List<string> _heard = [];

    public RemoteServicesTests()
    {
        _gateway = new RemoteServices(new PlainJson(), _transport, _bus);
        _gateway.Configure(new Settings());
        _call = new TextCall(new BaseService(_gateway, "kitchen"), "bake");
    }

    [Fact]
    public void Requests_are_numbered_and_carry_the_gateways_address()
    {
        Send();
        Send("rye", 3);

        var first = _transport.Sent[0];
        var second = _transport.Sent[1];
        Assert.Equal($$"""{"source":"kitchen","method":"bake","params":[],"id":{{first.requestId}}}""", first.postData);
        // The second id is checked against the first instead of a fixed number, so the test does
        // not depend on where the numbering starts.
        Assert.Equal($$"""{"source":"kitchen","method":"bake","params":["rye",3],"id":{{first.requestId + 1}}}""", second.postData);
        Assert.Equal("http://server/api", second.url);
        Assert.Equal("gzip", second.headers["Accept-Encoding"]);
        Assert.Equal("Basic YTpi", second.headers["Authorization"]);
        Assert.Equal((20, 30), (_transport.Timeout, _transport.MaxTimeout));
    }

    [Fact]
    public void One_reply_a_frame_reaches_its_call()
    {
        _call.OnComplete += _heard.Add;
        Send();
        Send();
        // The answers arrive in reverse, and they are handed on in the order of arrival, not of
        // sending. The third update finds nothing left and adds nothing.
        _transport.Answer(_transport.Sent[1], "second");
        _transport.Answer(_transport.Sent[0], "first");
        _gateway.TimedUpdate(0);
        Assert.Equal(["second"], _heard);
        _gateway.TimedUpdate(0);
        _gateway.TimedUpdate(0);
        Assert.Equal(["second", "first"], _heard);
    }

    [Fact]
    public void A_failed_request_is_marked_and_sent_again_until_the_tries_are_used_up()
    {
        using var log = new RecordedLog();
        _call.OnError += error => _heard.Add($"{error.code} {error.message}");
        Send("msg_7");
        var message = _transport.Sent[0];
        // Settings allows 3 tries. The first two failures send the same message object again, and
        // the third is final, which gives three entries in Sent and one error.
        for (var i = 0; i < 3; i++)
        {
            _transport.Fail(message, "no line");
            _gateway.TimedUpdate(0);
        }
        Assert.Equal([message, message, message], _transport.Sent);
        // Each repeat puts "r_" before the msg_ text in the data, so two repeats turn msg_7 into
        // r_r_msg_7.
        Assert.Contains("\"r_r_msg_7\"", message.postData);
        Assert.Equal(["0 no line"], _heard);
        Assert.Equal("WebException (RequestCanceled) during calling " + message.postData + ": no line", log.Texts.Last());
    }

    [Theory]
    [InlineData("validateLogin")]
    [InlineData("changePassword")]
    [InlineData("checkLogin")]
    [InlineData("changeEmail")]
    [InlineData("deleteAccount")]
    public void Secrets_stay_out_of_the_log(string method)
    {
        using var log = new RecordedLog();
        var login = new TextCall(new BaseService(_gateway, "User"), method);
        login.Call(null, null, "ann", "open sesame");
        // Nine is past the limit of 3 tries, so a single failure is final and its error text is
        // logged too.
        _transport.Sent[0].tries = 9;
        _transport.Fail(_transport.Sent[0], "no line");
        _gateway.TimedUpdate(0);
        // The server must still get the real parameters; only the logged copy has them replaced by
        // "***".
        Assert.Contains("open sesame", _transport.Sent[0].postData);
        Assert.Contains(log.Texts, text => text.Contains($$"""[RPC:b]{"source":"User","method":"{{method}}","params":["***"]"""));
        Assert.DoesNotContain(log.Texts, text => text.Contains("sesame"));
    }

    [Fact]
    public void Callbacks_of_a_request_hear_the_next_outcome_and_no_more()
    {
        _call.OnComplete += result => _heard.Add("always " + result);
        _call.Call(result => _heard.Add("a " + result), null);
        _call.Call(_ => throw new InvalidOperationException(), null);
        _transport.Answer(_transport.Sent[0], "1");
        _transport.Answer(_transport.Sent[1], "2");
        // The first reply runs OnComplete, then the callbacks of both requests, and the second of
        // these throws out of TimedUpdate. All were used up by that reply, so the second one
        // reaches only OnComplete.
        Assert.Throws<InvalidOperationException>(() => _gateway.TimedUpdate(0));
        _gateway.TimedUpdate(0);
        Assert.Equal(["always 1", "a 1", "always 2"], _heard);
    }

    [Fact]
    public void Callbacks_of_an_ended_session_hear_nothing_of_the_next()
    {
        _call.OnComplete += result => _heard.Add("always " + result);
        _call.Call(result => _heard.Add("old " + result), null);
        // Ending the session drops the callback still waiting from the first request, while the
        // OnComplete subscription stays. Only the request made afterwards is answered.
        _bus.Publish(new DeInitializeApplicationMessage(this));
        _call.Call(result => _heard.Add("new " + result), null);
        _transport.Answer(_transport.Sent[1], "2");
        _gateway.TimedUpdate(0);
        Assert.Equal(["always 2", "new 2"], _heard);
    }

    [Fact]
    public void Missing_settings_are_named()
    {
        var error = Assert.Throws<FormatException>(() => _gateway.Configure(new Settings { Timeout = "soon" }));
        Assert.Equal("The setting timeout has to be a whole number.", error.Message);
    }

    /// <summary>
    /// Does by hand what a call needs, without adding callbacks. The message is created first,
    /// because PrepareMessage copies its requestId into the data.
    /// </summary>
    private void Send(params object?[] parameters)
    {
        var message = _gateway.CreateMessage();
        _call.PrepareMessage(message, parameters);
        _gateway.QueueMessage(_call, message);
    }

    private sealed class TextCall(BaseService service, string method) : AsyncCall<string>(service, "")
    {
        /// <summary>
        /// The reply text is the result as it stands, so tests can compare it directly.
        /// </summary>
        public override void HandleResult(WebMessage message, string resultText) => FireResult(resultText);

        public override void PrepareMessage(WebMessage message, object?[] parameters)
        {
            message.currentPostData = new WebMessagePostData { source = Service.Name, method = method, @params = parameters, id = message.requestId };
            // Has to follow the assignment above, since postData is made from currentPostData.
            message.BuildPostData();
        }
    }

    private sealed class Settings : IConfig
    {
        public string Timeout { get; init; } = "20";

        /// <summary>
        /// A path that is not listed gives null. Timeout can be replaced by a test to provoke the
        /// format error.
        /// </summary>
        public string? GetValue(string path) => path switch
        {
            "remote/endpoint" => "http://server/api",
            "remote/credentials" => "a:b",
            "maxRetries" => "3",
            "timeout" => Timeout,
            "maxTimeout" => "30",
            _ => null,
        };

        public void SetValue(string value, string key) => throw new NotSupportedException();
    }
}
