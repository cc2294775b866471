using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Challenges;

/// <summary>Takes the prize of a challenge that was won.</summary>
public class CollectTimeChallengeCommand(BaseTimeChallenge challenge) : AbstractCommand
{
    public override string CommandName => "collectTimeChallenge";

    protected override void ExecuteCommand() => challenge.Data.State = TimeChallengeState.Collected;

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("template_id", challenge.Data.TemplateId);

    // The prize may finish quests. The server takes those only after this.
    protected override void OnCommandAdded() => ServiceLocator.Get<IRewardManager>().GrantRewards(challenge.Template.Rewards);
}

/// <summary>The player has been told that a challenge was missed.</summary>
public class SetTimeChallengeNotifiedCommand(VOTimeChallenge record) : AbstractCommand
{
    public override string CommandName => "setTimeChallengeNotified";

    protected override void ExecuteCommand() => record.UserNotified = true;

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("template_id", record.TemplateId);
}
