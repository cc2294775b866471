/*
 * Checks the message queue against a local web server, and the building of single and packed
 * JSON-RPC calls without any network. The first test sends a row of messages through the queue and
 * takes the replies in turn. The others prepare a WebMessage by hand and look at its body, and one
 * of them passes a made-up reply back to the packed calls.
 */
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;

namespace Tuppets.Core.Tests;

public class TransportTests
{
    private readonly BaseService _service = new(new RemoteServices(new PlainJson(), new FakeWebMessageQueue(), new MessageBus()) { Endpoint = "http://host" }, "user");

    [Fact]
    public void The_worker_keeps_the_order_and_outlives_every_failure()
    {
        var address = $"http://127.0.0.1:{FreePort()}/";
        // The path /echo returns the body it was sent; other paths answer with the page of
        // SendResponse.
        using var server = new WebServer(request => request.Url!.AbsolutePath == "/echo" ? new StreamReader(request.InputStream).ReadToEnd() : RemoteServices.SendResponse(request), address);
        server.Run();
        var queue = new MessageQueue();
        queue.Init();
        (string Url, WebExceptionStatus Status, string? Reply)[] cases =
        [
            (address + "echo", WebExceptionStatus.Success, "bär"),
            ("no address", WebExceptionStatus.UnknownError, null),
            ($"http://127.0.0.1:{FreePort()}/", WebExceptionStatus.ConnectFailure, null),
            (address + "?a=%3Cb%3E", WebExceptionStatus.Success, "<HTML><BODY>My web page.<br>/?a=%3Cb%3Ea: &lt;b&gt;</BODY></HTML>"),
        ];
        // The messages are queued before the first reply is taken, so a failure that stopped the
        // worker would show up as a lost or misplaced answer.
        foreach (var one in cases)
            queue.Send(new WebMessage { url = one.Url, postData = "bär", contentType = "text/plain; charset=utf-8" });
        foreach (var one in cases)
        {
            Assert.True(SpinWait.SpinUntil(queue.HasNewMessages, 60_000));
            var message = queue.Receive();
            Assert.Equal(one, (message.url!, message.status, message.result));
        }
        queue.Reset();
    }

    [Fact]
    public void Packed_calls_get_their_own_replies_and_show_no_password()
    {
        var (packed, message, heard) = (new MultiAsyncCall("http://host"), new WebMessage(), new List<string>());
        foreach (var method in new[] { "getUser", "changePassword" })
        {
            var call = new JsonRpcAsyncCall<int>(_service, "", method);
            call.OnComplete += result => heard.Add($"{method} {result}");
            call.OnError += error => heard.Add($"{method} {error.message}");
            packed.AddCall(call, Prepared(method, method == "getUser" ? "open" : "secret"));
        }
        packed.PrepareMessage(message);
        Assert.Contains("secret", message.postData);
        Assert.DoesNotContain("secret", message.GetLogText());

        // The reply is a list of JSON texts in the order the calls were added, so the result goes
        // to getUser and the error to changePassword.
        packed.HandleResult(message, RemoteServices.Converter.SerializeObject(new List<string> { """{"result":7}""", """{"error":{"message":"no"}}""" }));
        Assert.Equal(["getUser 7", "changePassword no"], heard);
    }

    [Fact]
    public void A_single_call_is_numbered_and_a_repeat_keeps_the_number()
    {
        var (packed, message, call) = (new MultiAsyncCall("http://host"), new WebMessage { requestId = 4 }, new JsonRpcAsyncCall<int>(_service, "/rpc", "add"));
        call.PrepareMessage(message, [1]);
        // The id is the message's requestId, and the address is the endpoint followed by the
        // call's path.
        Assert.Equal(("""{"jsonrpc":"2.0","method":"add","params":[1],"id":4}""", "http://host/rpc", "add"), (message.postData, message.url, message.headers["X-JSON-RPC"]));

        packed.AddCall(call, Prepared("getUser", "x"));
        packed.PrepareMessage(message);
        WebMessageManager.UpdateMessageToResend(message);
        var body = Assert.Single(RemoteServices.Converter.DeserializeObject<string[]>(message.postData!)!);
        // GetNextCallId takes a new number, so the call's own is one less; this holds only while
        // nothing else draws a number in between.
        Assert.Contains($"""["r_msg_{MultiAsyncCall.GetNextCallId() - 1}","x"]""", body);
    }

    private static WebMessage Prepared(string method, string parameter)
    {
        var message = new WebMessage { originalParameters = [parameter], currentPostData = new() { source = "user", method = method, @params = [parameter] } };
        message.BuildPostData();
        return message;
    }

    /// <summary>
    /// Port 0 lets the system choose. The listener is closed on return, which leaves the port to
    /// the server, or to nobody where a refused connection is wanted.
    /// </summary>
    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
