using Engine;
using Tuppets.Buildings;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Challenges;

/// <summary>The building of a festival has reached a stage: what it will give when the festival is over.</summary>
public class TimeChallengeStageNotification : RewardsNotification<TimeChallengeStageNotificationData>
{
    public Label Title = null!;
    public Label StageName = null!;
    public Picture Image = null!;
    public SceneObject Rewards = null!;

    protected override void Init()
    {
        base.Init();
        if (_data is null)
            return;
        (Title.Text, StageName.Text, Image.Sprite) = (EventBuildingStages.GetText(_data.Number), _data.Stage.Name, _data.Stage.Icon);
        RewardViewModel.Fill(Rewards, RewardPrefab, _data.Rewards);
        PlaySound("main_task");
    }
}

/// <param name="number">0 is the building as it was built.</param>
public class TimeChallengeStageNotificationData(ChallengeStage stage, int number, IReadOnlyList<IReward> rewards) : PlainNotificationData
{
    public ChallengeStage Stage { get; } = stage;

    public int Number { get; } = number;

    public IReadOnlyList<IReward> Rewards { get; } = rewards;
}
