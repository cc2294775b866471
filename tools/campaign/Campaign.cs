using Tuppets.App;
using Tuppets.Items;
using Tuppets.Progress;

namespace Tuppets.Tools;

/// <summary>
/// The story, played in three short visits a day: the first hour by real input, the rest by calling what a tap would call.
/// It throws when game and server differ after a chapter or a visit, when a crystal is spent, and after a week without progress.
/// </summary>
public sealed class Campaign(PlayedGame game)
{
    private const int LeavingSeconds = 180;

    private static readonly TimeSpan _byHand = TimeSpan.FromHours(1), _patience = TimeSpan.FromDays(7);
    private static readonly (int Hour, int Minutes)[] _firstDay = [(9, 70), (20, 25)], _otherDays = [(9, 12), (14, 12), (20, 12)];

    private readonly Dictionary<int, TimeSpan> _levels = [];
    private readonly HashSet<string> _done = [];
    private readonly List<string> _astray = [];
    private DateTime _lastProgress;
    private int _level;
    private int _crystals;

    public Action<string>? TellLevel { get; init; }

    public Action<string>? TellQuest { get; init; }

    public Action<string>? TellDeed { get; init; }

    /// <summary>The mana that came as a present and found no room.</summary>
    public float LostMana { get; private set; }

    /// <summary>Each quest whose arrow doesn't lead to where it gets done.</summary>
    public IReadOnlyList<string> Astray => _astray;

    /// <summary>The age of the park at each level that was reached in this play.</summary>
    public IReadOnlyDictionary<int, TimeSpan> Levels => _levels;

    private TimeSpan Age => game.Age;

    private string When => Age.TotalHours < 2 ? $"{Age.TotalMinutes,5:0.0} minutes" : $"{Age.TotalDays,5:0.0} days";

    private int Level => game.Get<IUserManager>().User.EvoLevel;

    private IEnumerable<VOUserStoryTask> Quests => game.Get<IStoryTaskManager>().GetEpochs().SelectMany(epoch => epoch.WithParts());

    // The last epoch itself waits for a level that doesn't exist.
    private bool IsFeastOver => game.Get<IStoryTaskManager>().GetEpochs()[^1].ShownTasks.All(chapter => chapter.IsFinished);

    // People look around, read and laugh, above all in the first hour.
    private double Slowness => Age.TotalMinutes < 20 ? 6 : Age.TotalMinutes < 70 ? 4 : Age.TotalDays < 3 ? 2 : 1.4;

    /// <param name="until">A level; none: the end of the great feast.</param>
    public void Play(int? until = null)
    {
        (_level, _lastProgress) = (Level, game.Now);
        _done.UnionWith(Quests.Where(quest => quest.IsFinished).Select(quest => quest.StoryTaskId));
        var arrows = new QuestArrows(game)
        {
            TellAstray = quest =>
            {
                _astray.Add(quest);
                TellLevel?.Invoke($"{When}:   astray: {quest}");
            },
        };
        bool IsThere() => _level >= until || IsFeastOver;
        foreach (var (visit, next) in Visits().Zip(Visits().Skip(1)))
        {
            if (IsThere())
                break;
            if (visit.End <= game.Now)
                continue;
            if (visit.Start > game.Now)
                game.ComeBack(visit.Start - game.Now);
            Visit(visit.End, next.Start - visit.End, IsThere, arrows);
        }
        if (IsFeastOver)
            TellLevel?.Invoke($"{When}: the great feast is over");
    }

    private static IEnumerable<(DateTime Start, DateTime End)> Visits() =>
        from day in Enumerable.Range(0, int.MaxValue)
        from visit in day == 0 ? _firstDay : _otherDays
        let start = PlayedGame.FirstMorning.Date.AddDays(day).AddHours(visit.Hour)
        select (start, start.AddMinutes(visit.Minutes));

    private void Visit(DateTime end, TimeSpan pause, Func<bool> isThere, QuestArrows arrows)
    {
        var chief = new Chief(game) { Tell = TellDeed == null ? null : deed => TellDeed($"{game.Now:MMM d HH:mm:ss}   {deed}") };
        _ = new LostPresents(game, (what, amount) =>
        {
            LostMana += amount;
            TellQuest?.Invoke($"{When}:   lost {what}");
        });
        var (taps, calls) = (new Hands(game), new QuickHands(game));
        while (game.Now < end && !isThere())
        {
            var isLeaving = (end - game.Now).TotalSeconds < LeavingSeconds;
            var before = game.Now;
            arrows.Follow(Quests, chief.Place, chief.Errands);
            chief.SecondsLate += (game.Now - before).TotalSeconds;
            chief.Act(Age < _byHand ? taps : calls, Slowness, isLeaving ? pause : null);
            NoteProgress();
        }
        chief.Leave(calls);
        arrows.LastPlace = chief.Place;
        NoteProgress();
        Compare();
        TellDeed?.Invoke(chief.Describe());
        if (game.Now - _lastProgress > _patience)
            throw new PlayFailure($"{When}: no quest was finished for a week.\n{chief.Describe()}");
    }

    private void Compare()
    {
        for (var waits = 0; waits < 3 && game.HasFarewell; waits++)
        {
            game.Skip(TimeSpan.FromMinutes(1));
            game.ClosePopups();
            game.Hurry(5);
        }

        // The game hands out what lightning has struck when the flash is over.
        game.Until("no lightning strikes", () => !game.Entities.Any(thing => thing.GetModule<HarvestMaterialSupplierModule>() is { HarvestingWithEnergy: true }), 10);

        // A baby's name is sent when its popup is answered.
        game.ClosePopups();
        game.AssertBothSidesAgree();
    }

    private void NoteProgress()
    {
        var crystals = game.Stock(ProductManager.PRODUCT_CURRENCY_PREMIUM);
        if (crystals < _crystals)
            throw new PlayFailure($"{When}: {_crystals - crystals} crystals were spent.");
        _crystals = crystals;
        foreach (var quest in Quests.Where(quest => quest.IsFinished && _done.Add(quest.StoryTaskId)).ToArray())
        {
            _lastProgress = game.Now;
            TellQuest?.Invoke($"{When}:   {quest.StoryTaskId}");
            if (quest.Tasks is { Count: > 0 })
                Compare();
        }
        while (_level < Level)
        {
            _levels[++_level] = Age;
            TellLevel?.Invoke($"{When}: level {_level}, {game.Villagers.Length} villagers, {crystals} crystals");
        }
    }
}
