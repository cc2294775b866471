/*
 * Keeps the last highscore lists in memory and fetches new ones when they are due. GetHighscores
 * checks whose lists they are and how old, starts a request through HighscoresService if needed,
 * and answers from what it has. The reply arrives in OnGetHighscores, which replaces the lists and
 * tells listeners to ask again.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Faith;

public interface IHighscoresManager
{
    /// <summary>Answers at once with what is known. Lists that are too old are fetched, and a <see cref="HighscoresChangedMessage"/> follows.</summary>
    HighscoresList GetHighscores(HighscoresType type, HighscoresFilter filter);
}

public class HighscoresChangedMessage(object sender) : MessageBase(sender);

public class HighscoresManager : InitializableService, IHighscoresManager
{
    private readonly HighscoresService _service;
    /// <summary>
    /// Starts as two nulls, which match no user, so the first call resets and fetches.
    /// </summary>
    private (string Player, string Name) _owner;
    private List<HighscoresList>? _lists;
    private DateTime _nextRefresh = DateTime.MinValue;

    public HighscoresManager(IMessageBus bus, HighscoresService service)
        : base(bus)
    {
        _service = service;
        service.GetHighscoresCall.OnComplete += OnGetHighscores;
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.Done;

    public HighscoresList GetHighscores(HighscoresType type, HighscoresFilter filter)
    {
        // The player's own row is among them: another account or name needs new ones.
        var user = ServiceLocator.Get<IUserManager>().User;
        // The minimum date makes the check below start a fetch in this same call.
        if (_owner != (user.Id.Value ?? "", user.Username))
            (_owner, _lists, _nextRefresh) = ((user.Id.Value ?? "", user.Username), null, DateTime.MinValue);
        if (World.Current.Time.DeviceUtc > _nextRefresh)
            _service.GetHighscores();
        // A list that isn't known comes back as a new, empty one, so callers don't have to check
        // for null.
        return _lists?.Find(list => list.Type == type && list.Filter == filter) ?? new HighscoresList { Type = type, Filter = filter };
    }

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    private void OnGetHighscores(GetHighscoresResponse response)
    {
        (_lists, _nextRefresh) = (response.HighscoreLists, response.NextRefresh);
        // Published after both fields are set, since listeners call GetHighscores from within the
        // message.
        _bus.Publish(new HighscoresChangedMessage(this));
    }
}
