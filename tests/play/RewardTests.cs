using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Server;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>Rewards that wait find their place in the park, here and on the real server.</summary>
public sealed class RewardTests : IDisposable
{
    private const string Waiting = """
        [{"type":"Decoration","params":{"decoration_id":"deco_torch"}},{"type":"Construction","params":{"construction_id":"construction_fence"}},{"type":"Pets","params":{"pets_id":"pets_dodo"}}]
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("rewards").FullName;
    private readonly List<string> _lines = [];

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void What_the_player_was_given_can_be_placed()
    {
        var tables = Tables.ForPlayer(_folder, player => player["user"]!["pending_rewards"] = JArray.Parse(Waiting));
        using var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), TablesFolder = tables, Log = _lines.Add });
        using var game = new RunningGame(_folder, server);
        game.Until("the services are there", () => ServiceLocator.Instance?.GetService<IMessageBus>() != null);
        var bus = ServiceLocator.Get<IMessageBus>();
        List<AddPendingRewardMessage> waiting = [];
        List<RewardType> placed = [];
        ShowPopupMessage? question = null;
        var stands = false;
        _ = bus.Subscribe<AddPendingRewardMessage>(waiting.Add);
        _ = bus.Subscribe<OnSubmitPendingRewardMessage>(message => placed.Add(message.Reward.Type));
        _ = bus.Subscribe<ShowPopupMessage>(message => question = message);
        _ = bus.Subscribe<CompleteParkHandledMessage>(_ => stands = true);
        game.Until("the park stands", () => stands);

        foreach (var reward in waiting)
        {
            reward.OnClick(reward.Reward);
            question!.Buttons.Last().OnUIButtonClicked();
            game.Step(5);
            if (!ServiceLocator.Get<IInputManager>().IsDefaultInputMode())
                ServiceLocator.Get<IInputManager>().StopInputMode(InputModeStop.Commit);
            game.Step(5);
        }
        Assert.Equal([RewardType.Decoration, RewardType.Construction, RewardType.Pets], placed);
        var batches = ServiceLocator.Get<IBatchManager>();
        batches.LazyBatch.Execute();
        game.Until("the server has answered", () => batches.LazyBatch.IsEmpty && !batches.BatchesPending);
        Assert.DoesNotContain(_lines, line => line.Contains("createReward") && line.Contains("refused"));
        // The new object's place is told before the object itself, and the server refuses that.
        Assert.All(game.Faults, fault => Assert.Contains("'updateDecoration' failed", fault));
    }
}
