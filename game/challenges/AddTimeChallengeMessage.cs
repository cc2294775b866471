using Tuppets.Core;

namespace Tuppets.Challenges;

/// <summary>A challenge wants its button beside the park.</summary>
public class AddTimeChallengeMessage(object sender, BaseTimeChallenge timeChallenge, Action<VOTimeChallenge> onClick) : MessageBase(sender)
{
    public BaseTimeChallenge TimeChallenge { get; } = timeChallenge;

    public Action<VOTimeChallenge> OnClick { get; } = onClick;
}
