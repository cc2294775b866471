/*
 * Holds the challenges of the current player. The service counts as initialized once the templates
 * have come. Challenges enter from the user data, from quest rewards and from the park's
 * simulation news, and each goes through Add, which needs a user and a template and refuses a
 * second one of the same id. Each simulation tick then checks whether time has run out.
 */
using System.Collections;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Challenges;

/// <summary>Keeps the player's time challenges: those of the record, those that quests start, and those that the server brings.</summary>
public class TimeChallengeManager(IMessageBus bus) : InitializableService(bus), ITimeChallengeManager
{
    /// <summary>
    /// At most one per template id, since Add turns a second away.
    /// </summary>
    private readonly List<BaseTimeChallenge> _challenges = [];
    private List<VOTimeChallengeTemplate> _templates = [];
    private TimeChallengeService? _service;
    /// <summary>
    /// Null until user data comes and after Clear; Add takes nothing in while it is.
    /// </summary>
    private IUser? _user;

    public bool IsChallengeActive(string? challengeId) => GetChallenge(challengeId)?.IsRunning == true;

    public VOTimeChallengeTemplate? GetTemplate(string? id) => _templates.Find(template => template.Id == id);

    public BaseTimeChallenge? GetChallenge(string? id) => _challenges.Find(challenge => challenge.Data.TemplateId == id);

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<UserDataReceivedMessage>(message => OnUser(message.UserData)));
        AddSubscribtionForCleanup(_bus.Subscribe<StoryTaskDoneMessage>(message => OnStoryTaskDone(message.Task)));
        AddSubscribtionForCleanup(_bus.Subscribe<ParkBackendSimulationMessage>(message => OnNews(message.Simulation.TimeChallenges ?? [])));
        AddSubscribtionForCleanup(_bus.Subscribe<SimTickMessage>(_ => CheckTimes()));
        _service = ServiceLocator.Instance.GetService<TimeChallengeService>();
        // Attached before the request is sent, so that no answer can come unheard.
        _service.Templates.OnComplete += OnTemplates;
        _service.GetTemplates();
    }

    protected override void DeInitializeSelf()
    {
        _service?.Templates.OnComplete -= OnTemplates;
        Clear();
    }

    private void OnTemplates(List<VOTimeChallengeTemplate>? templates)
    {
        // No list counts as an empty one: the service still becomes ready, but Add then finds no
        // template.
        _templates = templates ?? [];
        IsInitializedSelf = true;
    }

    private void OnUser(GetUserResponse user)
    {
        // Must come before _user is set, because Clear empties it and Add would refuse every
        // record.
        Clear();
        _user = user;
        user.TimeChallenges ??= [];
        // Copied first, since Add may append the single TimeChallenge to the very list being
        // walked. OfType drops a null.
        foreach (var record in user.TimeChallenges.Append(user.TimeChallenge).OfType<VOTimeChallenge>().ToArray())
            Add(record);
    }

    private void OnStoryTaskDone(IStoryTask task)
    {
        foreach (var reward in task.Rewards?.Where(reward => reward.Type == RewardType.TimeChallenge) ?? [])
        {
            if (GetTemplate(reward.Param("time_challenge_id")) is not { } template)
                continue;
            var record = VOTimeChallengeConverter.CreateFor(template);
            (record.TemplateId, record.RemainingTime) = (template.Id, template.Duration);
            // A challenge that is known already ends here, so its start rewards are not granted
            // again.
            if (Add(record) is not { } challenge)
                continue;
            ServiceLocator.Get<IRewardManager>().GrantRewards(template.StartRewards);
            ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(Introduce(challenge));
        }
    }

    // The quest says its thanks first.
    private IEnumerator Introduce(BaseTimeChallenge challenge)
    {
        yield return null;
        // The list may have been cleared during the frame of waiting.
        if (_challenges.Contains(challenge))
            challenge.ShowPopup();
    }

    private void OnNews(List<VOTimeChallenge> records)
    {
        foreach (var record in records)
        {
            // A known challenge is updated in place, which keeps its object and its subscriptions.
            if (GetChallenge(record.TemplateId) is { } known)
                known.Update(record);
            else
                Add(record);
        }
        CheckTimes();
    }

    /// <summary>
    /// Walks a copy, so a change to the list during a check cannot break the loop.
    /// </summary>
    private void CheckTimes() => _challenges.ToList().ForEach(challenge => challenge.CheckTime());

    /// <returns>None for one that is known already, or that has been retired.</returns>
    private BaseTimeChallenge? Add(VOTimeChallenge record)
    {
        if (_user is null || GetChallenge(record.TemplateId) != null || GetTemplate(record.TemplateId) is not { } template)
            return null;
        var challenge = Create(template, record);
        _challenges.Add(challenge);
        if (!_user.TimeChallenges.Contains(record))
            _user.TimeChallenges.Add(record);
        // Comes after the lists are filled, so whoever hears it can already find the challenge by
        // id.
        challenge.Announce();
        return challenge;
    }

    /// <summary>
    /// Festival and epoch go by template, as their records are plain; the counting ones go by the
    /// record's class.
    /// </summary>
    private BaseTimeChallenge Create(VOTimeChallengeTemplate template, VOTimeChallenge record) => (template, record) switch
    {
        (VOUpgradeBuildingChallengeTemplate upgrade, _) => new UpgradeBuildingChallenge(_bus, upgrade, record),
        (VOEpochChallengeTemplate epoch, _) => new EpochChallenge(_bus, epoch, record),
        (_, VOProduceChallenge produce) => new ProduceChallenge(_bus, template, produce),
        (_, VOCollectChallenge collect) => new CollectChallenge(_bus, template, collect),
        (_, VOCashBackChallenge cashBack) => new CashBackChallenge(_bus, template, cashBack),
        _ => new BaseTimeChallenge(_bus, template, record),
    };

    private void Clear()
    {
        // Without this, dropped challenges would go on hearing messages and counting.
        _challenges.ForEach(challenge => challenge.Unsubscribe());
        _challenges.Clear();
        _user = null;
    }
}
