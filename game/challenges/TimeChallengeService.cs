/*
 * Fetches the challenge templates: GetTemplates sends the call built in the constructor, and the
 * answer comes through Templates.OnComplete.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Challenges;

public class TimeChallengeService : BaseService
{
    public TimeChallengeService(IRemoteServices remoteServices) : base(remoteServices, "Timechallenge")
    {
        Templates = new DunmarJsonCall<List<VOTimeChallengeTemplate>>(this, "getTimeChallenges");
    }

    public DunmarJsonCall<List<VOTimeChallengeTemplate>> Templates { get; }

    public virtual void GetTemplates() => Send(Templates);
}
